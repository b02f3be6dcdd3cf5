// Notes on the communication of a port.
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Class PortAnnotation{"PortAnnotation", {&foundation::Element}, {}, abstract};

constexpr Class ClientServerPortAnnotation{
    "ClientServerPortAnnotation", {&PortAnnotation}, {}, abstract};

constexpr Class ClientPortAnnotation{"ClientPortAnnotation", {&ClientServerPortAnnotation}};

constexpr Class ServerPortAnnotation{"ServerPortAnnotation", {&ClientServerPortAnnotation}};

constexpr Class SenderReceiverPortAnnotation{"SenderReceiverPortAnnotation", {&PortAnnotation}, {
    optional("computed", boolean).hidden(),
    optional("limitKind", DataLimitKind).hidden(),
    optional("processingKind", ProcessingKind).hidden(),
}, abstract};

constexpr Class DataSenderPortAnnotation{
    "DataSenderPortAnnotation", {&SenderReceiverPortAnnotation}};

constexpr Class DataReceiverPortAnnotation{
    "DataReceiverPortAnnotation", {&SenderReceiverPortAnnotation}, {
    optional("signalAge", real).hidden(),
}};

constexpr Class NvDataPortAnnotation{"NvDataPortAnnotation", {&PortAnnotation}, {}, abstract};

constexpr Class NvDataSenderPortAnnotation{"NvDataSenderPortAnnotation", {&NvDataPortAnnotation}};

constexpr Class NvDataReceiverPortAnnotation{
    "NvDataReceiverPortAnnotation", {&NvDataPortAnnotation}};

constexpr Class ParameterPortAnnotation{"ParameterPortAnnotation", {&PortAnnotation}, {}, abstract};

constexpr Class ParameterSenderPortAnnotation{
    "ParameterSenderPortAnnotation", {&ParameterPortAnnotation}};

constexpr Class ParameterReceiverPortAnnotation{
    "ParameterReceiverPortAnnotation", {&ParameterPortAnnotation}};

constexpr Class ModeReceiverPortAnnotation{"ModeReceiverPortAnnotation", {&PortAnnotation}};

constexpr Class TriggerReceiverPortAnnotation{"TriggerReceiverPortAnnotation", {&PortAnnotation}};

}  // namespace Kestrix::metamodel::orvanta::port
