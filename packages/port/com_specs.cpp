// How a port communicates.
#include "packages/port/port.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Class PortComSpec{"PortComSpec", {&foundation::Element}, {}, abstract};

constexpr Class ClientPortComSpec{"ClientPortComSpec", {&PortComSpec}};

constexpr Class ServerPortComSpec{"ServerPortComSpec", {&PortComSpec}, {
    optional("QueueLength", integer),
}};

constexpr Class DataSenderPortComSpec{"DataSenderPortComSpec", {&PortComSpec}, {
    optional("HandleOutOfRangeKind", HandleOutOfRangeKind).with(0x800),
    optional("transAcqRequestTimeout", real).with(0x800),
}, abstract};

constexpr Class DataSenderQueuedPortComSpec{
    "DataSenderQueuedPortComSpec", {&DataSenderPortComSpec}, {
    preset("UsesEndToEndProtection", boolean),
}};

constexpr Class DataSenderNonqueuedPortComSpec{
    "DataSenderNonqueuedPortComSpec", {&DataSenderPortComSpec}, {
    optionalPart("InitialValue", foundation::ValueSpecification),
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    preset("UsesEndToEndProtection", boolean).with(0x800),
}};

constexpr Class DataReceiverPortComSpec{"DataReceiverPortComSpec", {&PortComSpec}, {
    optional("HandleOutOfRangeKind", HandleOutOfRangeKind).with(0x800),
}, abstract};

constexpr Class DataReceiverQueuedPortComSpec{
    "DataReceiverQueuedPortComSpec", {&DataReceiverPortComSpec}, {
    optional("QueueLength", integer),
    preset("UsesEndToEndProtection", boolean),
}};

constexpr Class DataReceiverNonqueuedPortComSpec{
    "DataReceiverNonqueuedPortComSpec", {&DataReceiverPortComSpec}, {
    optional("AliveTimeout", real),
    optional("EnableUpdate", boolean).with(0x800),
    optional("HandleNeverReceived", boolean),
    optional("HandleTimeoutKind", HandleTimeoutKind).with(0x800),
    optionalPart("filter", DataFilter).with(0x800),
    optionalPart("InitialValue", foundation::ValueSpecification),
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    preset("UsesEndToEndProtection", boolean).with(0x800),
}};

constexpr Class DataFilter{"DataFilter", {&foundation::Element}, {
    optional("DataFilterKind", DataFilterKind),
    optional("mask", integer).with(0x800),
    optional("max", integer).with(0x800),
    optional("min", integer).with(0x800),
    optional("offset", integer).with(0x800),
    optional("Period", integer),
    optional("x", integer).with(0x800),
}};

constexpr Class NvDataSenderPortComSpec{"NvDataSenderPortComSpec", {&PortComSpec}, {
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    optionalPart("InitValueROM", foundation::ValueSpecification).with(0x800),
    optionalPart("InitialValue", foundation::ValueSpecification),
    optionalPart("InitialValueROM", foundation::ValueSpecification),
}};

constexpr Class NvDataReceiverPortComSpec{"NvDataReceiverPortComSpec", {&PortComSpec}, {
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    optionalPart("InitialValue", foundation::ValueSpecification),
}};

constexpr Class ParameterSenderPortComSpec{"ParameterSenderPortComSpec", {&PortComSpec}, {
    optionalPart("InitialValue", foundation::ValueSpecification),
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
}};

constexpr Class ParameterReceiverPortComSpec{"ParameterReceiverPortComSpec", {&PortComSpec}, {
    optionalPart("InitialValue", foundation::ValueSpecification),
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
}};

constexpr Class PersistencyProvidedPortComSpec{"PersistencyProvidedPortComSpec", {&PortComSpec}, {
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    optionalPart("InitialValue", foundation::ValueSpecification),
}};

constexpr Class PersistencyReceiverPortComSpec{"PersistencyReceiverPortComSpec", {&PortComSpec}, {
    optionalPart("InitValue", foundation::ValueSpecification).with(0x800),
    optionalPart("InitialValue", foundation::ValueSpecification),
}};

}  // namespace Kestrix::metamodel::orvanta::port
