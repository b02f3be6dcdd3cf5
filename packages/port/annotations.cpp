// Notes on the communication of a port.
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::port {

const Class PortAnnotation{"PortAnnotation", {&foundation::Element}, {}, abstract};

const Class ClientServerPortAnnotation{
    "ClientServerPortAnnotation", {&PortAnnotation}, {}, abstract};

const Class ClientPortAnnotation{"ClientPortAnnotation", {&ClientServerPortAnnotation}};

const Class ServerPortAnnotation{"ServerPortAnnotation", {&ClientServerPortAnnotation}};

const Class SenderReceiverPortAnnotation{"SenderReceiverPortAnnotation", {&PortAnnotation}, {
    optional("computed", boolean).with(0x800),
    optional("limitKind", DataLimitKind).with(0x800),
    optional("processingKind", ProcessingKind).with(0x800),
}, abstract};

const Class DataSenderPortAnnotation{"DataSenderPortAnnotation", {&SenderReceiverPortAnnotation}};

const Class DataReceiverPortAnnotation{
    "DataReceiverPortAnnotation", {&SenderReceiverPortAnnotation}, {
    optional("signalAge", real).with(0x800),
}};

const Class NvDataPortAnnotation{"NvDataPortAnnotation", {&PortAnnotation}, {}, abstract};

const Class NvDataSenderPortAnnotation{"NvDataSenderPortAnnotation", {&NvDataPortAnnotation}};

const Class NvDataReceiverPortAnnotation{"NvDataReceiverPortAnnotation", {&NvDataPortAnnotation}};

const Class ParameterPortAnnotation{"ParameterPortAnnotation", {&PortAnnotation}, {}, abstract};

const Class ParameterSenderPortAnnotation{
    "ParameterSenderPortAnnotation", {&ParameterPortAnnotation}};

const Class ParameterReceiverPortAnnotation{
    "ParameterReceiverPortAnnotation", {&ParameterPortAnnotation}};

const Class ModeReceiverPortAnnotation{"ModeReceiverPortAnnotation", {&PortAnnotation}};

const Class TriggerReceiverPortAnnotation{"TriggerReceiverPortAnnotation", {&PortAnnotation}};

}  // namespace Kestrix::metamodel::orvanta::port
