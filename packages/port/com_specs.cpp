// How a port communicates.
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::port {

const Class PortComSpec{"PortComSpec", {&foundation::Element}, {}, abstract};

const Class ClientPortComSpec{"ClientPortComSpec", {&PortComSpec}};

const Class ServerPortComSpec{"ServerPortComSpec", {&PortComSpec}, {
    optional("QueueLength", integer),
}};

const Class DataSenderPortComSpec{"DataSenderPortComSpec", {&PortComSpec}, {
    optional("HandleOutOfRangeKind", HandleOutOfRangeKind).with(0x800),
    optional("transAcqRequestTimeout", real).with(0x800),
}, abstract};

const Class DataSenderQueuedPortComSpec{"DataSenderQueuedPortComSpec", {&DataSenderPortComSpec}, {
    preset("UsesEndToEndProtection", boolean),
}};

const Class DataSenderNonqueuedPortComSpec{
    "DataSenderNonqueuedPortComSpec", {&DataSenderPortComSpec}, {
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).with(0x800),
    preset("UsesEndToEndProtection", boolean).with(0x800),
}};

const Class DataReceiverPortComSpec{"DataReceiverPortComSpec", {&PortComSpec}, {
    optional("HandleOutOfRangeKind", HandleOutOfRangeKind).with(0x800),
}, abstract};

const Class DataReceiverQueuedPortComSpec{
    "DataReceiverQueuedPortComSpec", {&DataReceiverPortComSpec}, {
    optional("QueueLength", integer),
    preset("UsesEndToEndProtection", boolean),
}};

const Class DataReceiverNonqueuedPortComSpec{
    "DataReceiverNonqueuedPortComSpec", {&DataReceiverPortComSpec}, {
    optional("AliveTimeout", real),
    optional("EnableUpdate", boolean).with(0x800),
    optional("HandleNeverReceived", boolean),
    optional("HandleTimeoutKind", HandleTimeoutKind).with(0x800),
    optional("filter", DataFilter).with(0x800),
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).with(0x800),
    preset("UsesEndToEndProtection", boolean).with(0x800),
}};

const Class DataFilter{"DataFilter", {&foundation::Element}, {
    optional("DataFilterKind", DataFilterKind),
    optional("mask", integer).with(0x800),
    optional("max", integer).with(0x800),
    optional("min", integer).with(0x800),
    optional("offset", integer).with(0x800),
    optional("Period", integer),
    optional("x", integer).with(0x800),
}};

const Class NvDataSenderPortComSpec{"NvDataSenderPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).with(0x800),
    optional("InitValueROM", foundation::ValueSpecification).with(0x800),
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitialValueROM", foundation::ValueSpecification),
}};

const Class NvDataReceiverPortComSpec{"NvDataReceiverPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).with(0x800),
    optional("InitialValue", foundation::ValueSpecification),
}};

const Class ParameterSenderPortComSpec{"ParameterSenderPortComSpec", {&PortComSpec}, {
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).with(0x800),
}};

const Class ParameterReceiverPortComSpec{"ParameterReceiverPortComSpec", {&PortComSpec}, {
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).with(0x800),
}};

const Class PersistencyProvidedPortComSpec{"PersistencyProvidedPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).with(0x800),
    optional("InitialValue", foundation::ValueSpecification),
}};

const Class PersistencyReceiverPortComSpec{"PersistencyReceiverPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).with(0x800),
    optional("InitialValue", foundation::ValueSpecification),
}};

}  // namespace Kestrix::metamodel::orvanta::port
