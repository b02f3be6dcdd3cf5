// What a port says of the single elements of its interface.
#include "packages/port/port.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Class PortInfo{"PortInfo", {&foundation::Element}, {
    optional("portCommSpec", PortComSpec).with(0x800).asUnion(),
    optional("portAnnotation", PortAnnotation).with(0x800).asUnion(),
}, abstract};

constexpr Class ServiceProviderPortInfo{"ServiceProviderPortInfo", {&PortInfo}, {}, abstract};

constexpr Class ServiceReceiverPortInfo{"ServiceReceiverPortInfo", {&PortInfo}, {}, abstract};

constexpr Class ClientServerPortInfo{"ClientServerPortInfo", {&PortInfo}, {
    one("Operations", interface::Operation),
}, abstract};

constexpr Class ClientPortInfo{
    "ClientPortInfo", {&ClientServerPortInfo, &ServiceReceiverPortInfo}, {
    optionalPart("comSpec", ClientPortComSpec).with(0x800),
    optionalPart("annotation", ClientPortAnnotation).with(0x800),
}};

constexpr Class ServerPortInfo{
    "ServerPortInfo", {&ClientServerPortInfo, &ServiceProviderPortInfo}, {
    optionalPart("comSpec", ServerPortComSpec).with(0x800),
    optionalPart("annotation", ServerPortAnnotation).with(0x800),
}};

constexpr Class DataPortInfo{"DataPortInfo", {&PortInfo}, {
    one("DataElements", common::Data),
}, abstract};

constexpr Class DataSenderReceiverPortInfo{
    "DataSenderReceiverPortInfo", {&DataPortInfo}, {}, abstract};

constexpr Class DataSenderPortInfo{
    "DataSenderPortInfo", {&DataSenderReceiverPortInfo, &ServiceProviderPortInfo}, {
    optionalPart("comSpec", DataSenderPortComSpec).with(0x800),
    optionalPart("annotation", DataSenderPortAnnotation).with(0x800),
}};

constexpr Class DataReceiverPortInfo{
    "DataReceiverPortInfo", {&DataSenderReceiverPortInfo, &ServiceReceiverPortInfo}, {
    optionalPart("comSpec", DataReceiverPortComSpec).with(0x800),
    optionalPart("annotation", DataReceiverPortAnnotation).with(0x800),
}};

constexpr Class NvDataSenderReceiverPortInfo{"NvDataSenderReceiverPortInfo", {&DataPortInfo}};

constexpr Class NvDataSenderPortInfo{"NvDataSenderPortInfo", {&NvDataSenderReceiverPortInfo}, {
    optionalPart("ComSpec", NvDataSenderPortComSpec).with(0x800),
    optionalPart("Annotation", NvDataSenderPortAnnotation).with(0x800),
}};

constexpr Class NvDataReceiverPortInfo{"NvDataReceiverPortInfo", {&NvDataSenderReceiverPortInfo}, {
    optionalPart("ComSpec", NvDataReceiverPortComSpec).with(0x800),
    optionalPart("Annotation", NvDataReceiverPortAnnotation).with(0x800),
}};

constexpr Class ParameterSenderPortInfo{"ParameterSenderPortInfo", {&DataPortInfo}, {
    optionalPart("comSpec", ParameterSenderPortComSpec).with(0x800),
    optionalPart("annotation", ParameterSenderPortAnnotation).with(0x800),
}};

constexpr Class ParameterReceiverPortInfo{"ParameterReceiverPortInfo", {&DataPortInfo}, {
    optionalPart("comSpec", ParameterReceiverPortComSpec).with(0x800),
    optionalPart("annotation", ParameterReceiverPortAnnotation).with(0x800),
}};

constexpr Class TriggerReceiverPortInfo{"TriggerReceiverPortInfo", {&DataPortInfo}, {
    optionalPart("annotation", TriggerReceiverPortAnnotation).with(0x800),
}};

constexpr Class PersistencyProvidedRequiredPortInfo{
    "PersistencyProvidedRequiredPortInfo", {&DataPortInfo}};

constexpr Class PersistencyProvidedPortInfo{
    "PersistencyProvidedPortInfo", {&PersistencyProvidedRequiredPortInfo}, {
    optionalPart("comSpec", PersistencyProvidedPortComSpec).with(0x800),
}};

constexpr Class PersistencyReceiverPortInfo{
    "PersistencyReceiverPortInfo", {&PersistencyProvidedRequiredPortInfo}, {
    optionalPart("comSpec", PersistencyReceiverPortComSpec).with(0x800),
}};

constexpr Class ModePortInfo{"ModePortInfo", {&PortInfo}, {
    one("ModeGroup", common::ModeDeclarationGroup),
}, abstract};

constexpr Class ModeSenderPortInfo{"ModeSenderPortInfo", {&ModePortInfo}};

constexpr Class ModeReceiverPortInfo{"ModeReceiverPortInfo", {&ModePortInfo}, {
    optionalPart("annotation", ModeReceiverPortAnnotation).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::port
