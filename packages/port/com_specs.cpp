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
    optional("HandleOutOfRangeKind", HandleOutOfRangeKind).hidden(),
    optional("transAcqRequestTimeout", real).hidden(),
}, abstract};

constexpr Class DataSenderQueuedPortComSpec{
    "DataSenderQueuedPortComSpec", {&DataSenderPortComSpec}, {
    preset("UsesEndToEndProtection", boolean),
}};

constexpr Class DataSenderNonqueuedPortComSpec{
    "DataSenderNonqueuedPortComSpec", {&DataSenderPortComSpec}, {
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).hidden(),
    preset("UsesEndToEndProtection", boolean).hidden(),
}};

constexpr Class DataReceiverPortComSpec{"DataReceiverPortComSpec", {&PortComSpec}, {
    optional("HandleOutOfRangeKind", HandleOutOfRangeKind).hidden(),
}, abstract};

constexpr Class DataReceiverQueuedPortComSpec{
    "DataReceiverQueuedPortComSpec", {&DataReceiverPortComSpec}, {
    optional("QueueLength", integer),
    preset("UsesEndToEndProtection", boolean),
}};

constexpr Class DataReceiverNonqueuedPortComSpec{
    "DataReceiverNonqueuedPortComSpec", {&DataReceiverPortComSpec}, {
    optional("AliveTimeout", real),
    optional("EnableUpdate", boolean).hidden(),
    optional("HandleNeverReceived", boolean),
    optional("HandleTimeoutKind", HandleTimeoutKind).hidden(),
    optionalPart("filter", DataFilter).hidden(),
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).hidden(),
    preset("UsesEndToEndProtection", boolean).hidden(),
}};

constexpr Class DataFilter{"DataFilter", {&foundation::Element}, {
    optional("DataFilterKind", DataFilterKind),
    optional("mask", integer).hidden(),
    optional("max", integer).hidden(),
    optional("min", integer).hidden(),
    optional("offset", integer).hidden(),
    optional("Period", integer),
    optional("x", integer).hidden(),
}};

constexpr Class NvDataSenderPortComSpec{"NvDataSenderPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).hidden(),
    optional("InitValueROM", foundation::ValueSpecification).hidden(),
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitialValueROM", foundation::ValueSpecification),
}};

constexpr Class NvDataReceiverPortComSpec{"NvDataReceiverPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).hidden(),
    optional("InitialValue", foundation::ValueSpecification),
}};

constexpr Class ParameterSenderPortComSpec{"ParameterSenderPortComSpec", {&PortComSpec}, {
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).hidden(),
}};

constexpr Class ParameterReceiverPortComSpec{"ParameterReceiverPortComSpec", {&PortComSpec}, {
    optional("InitialValue", foundation::ValueSpecification),
    optional("InitValue", foundation::ValueSpecification).hidden(),
}};

constexpr Class PersistencyProvidedPortComSpec{"PersistencyProvidedPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).hidden(),
    optional("InitialValue", foundation::ValueSpecification),
}};

constexpr Class PersistencyReceiverPortComSpec{"PersistencyReceiverPortComSpec", {&PortComSpec}, {
    optional("InitValue", foundation::ValueSpecification).hidden(),
    optional("InitialValue", foundation::ValueSpecification),
}};

}  // namespace Kestrix::metamodel::orvanta::port
