// What a port says of the single elements of its interface.
#include "packages/port/port.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Class PortInfo{"PortInfo", {&foundation::Element}, {
    optional("portCommSpec", PortComSpec).hidden().asUnion(),
    optional("portAnnotation", PortAnnotation).hidden().asUnion(),
}, abstract};

constexpr Class ServiceProviderPortInfo{"ServiceProviderPortInfo", {&PortInfo}, {}, abstract};

constexpr Class ServiceReceiverPortInfo{"ServiceReceiverPortInfo", {&PortInfo}, {}, abstract};

constexpr Class ClientServerPortInfo{"ClientServerPortInfo", {&PortInfo}, {
    one("Operations", interface::Operation),
}, abstract};

constexpr Class ClientPortInfo{
    "ClientPortInfo", {&ClientServerPortInfo, &ServiceReceiverPortInfo}, {
    optionalPart("comSpec", ClientPortComSpec).hidden(),
    optionalPart("annotation", ClientPortAnnotation).hidden(),
}};

constexpr Class ServerPortInfo{
    "ServerPortInfo", {&ClientServerPortInfo, &ServiceProviderPortInfo}, {
    optionalPart("comSpec", ServerPortComSpec).hidden(),
    optionalPart("annotation", ServerPortAnnotation).hidden(),
}};

constexpr Class DataPortInfo{"DataPortInfo", {&PortInfo}, {
    one("DataElements", common::Data),
}, abstract};

constexpr Class DataSenderReceiverPortInfo{
    "DataSenderReceiverPortInfo", {&DataPortInfo}, {}, abstract};

constexpr Class DataSenderPortInfo{
    "DataSenderPortInfo", {&DataSenderReceiverPortInfo, &ServiceProviderPortInfo}, {
    optionalPart("comSpec", DataSenderPortComSpec).hidden(),
    optionalPart("annotation", DataSenderPortAnnotation).hidden(),
}};

constexpr Class DataReceiverPortInfo{
    "DataReceiverPortInfo", {&DataSenderReceiverPortInfo, &ServiceReceiverPortInfo}, {
    optionalPart("comSpec", DataReceiverPortComSpec).hidden(),
    optionalPart("annotation", DataReceiverPortAnnotation).hidden(),
}};

constexpr Class NvDataSenderReceiverPortInfo{"NvDataSenderReceiverPortInfo", {&DataPortInfo}};

constexpr Class NvDataSenderPortInfo{"NvDataSenderPortInfo", {&NvDataSenderReceiverPortInfo}, {
    optionalPart("ComSpec", NvDataSenderPortComSpec).hidden(),
    optionalPart("Annotation", NvDataSenderPortAnnotation).hidden(),
}};

constexpr Class NvDataReceiverPortInfo{"NvDataReceiverPortInfo", {&NvDataSenderReceiverPortInfo}, {
    optionalPart("ComSpec", NvDataReceiverPortComSpec).hidden(),
    optionalPart("Annotation", NvDataReceiverPortAnnotation).hidden(),
}};

constexpr Class ParameterSenderPortInfo{"ParameterSenderPortInfo", {&DataPortInfo}, {
    optionalPart("comSpec", ParameterSenderPortComSpec).hidden(),
    optionalPart("annotation", ParameterSenderPortAnnotation).hidden(),
}};

constexpr Class ParameterReceiverPortInfo{"ParameterReceiverPortInfo", {&DataPortInfo}, {
    optionalPart("comSpec", ParameterReceiverPortComSpec).hidden(),
    optionalPart("annotation", ParameterReceiverPortAnnotation).hidden(),
}};

constexpr Class TriggerReceiverPortInfo{"TriggerReceiverPortInfo", {&DataPortInfo}, {
    optionalPart("annotation", TriggerReceiverPortAnnotation).hidden(),
}};

constexpr Class PersistencyProvidedRequiredPortInfo{
    "PersistencyProvidedRequiredPortInfo", {&DataPortInfo}};

constexpr Class PersistencyProvidedPortInfo{
    "PersistencyProvidedPortInfo", {&PersistencyProvidedRequiredPortInfo}, {
    optionalPart("comSpec", PersistencyProvidedPortComSpec).hidden(),
}};

constexpr Class PersistencyReceiverPortInfo{
    "PersistencyReceiverPortInfo", {&PersistencyProvidedRequiredPortInfo}, {
    optionalPart("comSpec", PersistencyReceiverPortComSpec).hidden(),
}};

constexpr Class ModePortInfo{"ModePortInfo", {&PortInfo}, {
    one("ModeGroup", common::ModeDeclarationGroup),
}, abstract};

constexpr Class ModeSenderPortInfo{"ModeSenderPortInfo", {&ModePortInfo}};

constexpr Class ModeReceiverPortInfo{"ModeReceiverPortInfo", {&ModePortInfo}, {
    optionalPart("annotation", ModeReceiverPortAnnotation).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::port
