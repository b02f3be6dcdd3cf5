// The ports of the classic platform, and groups of ports.
#include "packages/port/port.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::port {

const Class Port{"Port", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    optional("PortAPIOption", behavior::PortAPIOption).with(0x800),
    one("Type", interface::PortInterface).with(0x800),
}, abstract};

const Class ProvidedPort{"ProvidedPort", {&Port}, {}, abstract};

const Class RequiredPort{"RequiredPort", {&Port}, {}, abstract};

const Class ProvidedRequiredPort{
    "ProvidedRequiredPort", {&ProvidedPort, &RequiredPort}, {}, abstract};

const Class PortGroup{"PortGroup", {&common::Identifiable}, {
    many("outerPort", Port).with(0x800),
    many("innerGroup", PortGroup).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

const Class ClientPort{"ClientPort", {&RequiredPort}, {
    parts("info", ClientPortInfo).with(0x800),
    one("Interface", interface::ClientServerInterface).redefining("Type"),
}};

const Class ServerPort{"ServerPort", {&ProvidedPort}, {
    parts("info", ServerPortInfo).with(0x800),
    one("Interface", interface::ClientServerInterface).redefining("Type"),
}};

const Class DataSenderPort{"DataSenderPort", {&ProvidedPort}, {
    parts("info", DataSenderPortInfo).with(0x800),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

const Class DataReceiverPort{"DataReceiverPort", {&RequiredPort}, {
    parts("info", DataReceiverPortInfo).with(0x800),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

const Class DataSenderReceiverPort{"DataSenderReceiverPort", {&ProvidedRequiredPort}, {
    parts("info", DataSenderReceiverPortInfo).with(0x800),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

const Class NvDataSenderPort{"NvDataSenderPort", {&ProvidedPort}, {
    one("Interface", interface::NvDataInterface).redefining("Type"),
    parts("Info", NvDataSenderPortInfo).with(0x800),
}};

const Class NvDataReceiverPort{"NvDataReceiverPort", {&RequiredPort}, {
    one("Interface", interface::NvDataInterface).redefining("Type"),
    parts("Info", NvDataReceiverPortInfo).with(0x800),
}};

const Class NvDataSenderReceiverPort{"NvDataSenderReceiverPort", {&ProvidedRequiredPort}, {
    parts("Info", NvDataSenderReceiverPortInfo).with(0x800),
    one("Interface", interface::NvDataInterface).redefining("Type"),
}};

const Class ParameterSenderPort{"ParameterSenderPort", {&ProvidedPort}, {
    one("Interface", interface::ParameterInterface).redefining("Type"),
    parts("info", ParameterSenderPortInfo).with(0x800),
}};

const Class ParameterReceiverPort{"ParameterReceiverPort", {&RequiredPort}, {
    parts("info", ParameterReceiverPortInfo).with(0x800),
    one("Interface", interface::ParameterInterface).redefining("Type"),
}};

const Class ModeSenderPort{"ModeSenderPort", {&ProvidedPort}, {
    parts("Info", ModeSenderPortInfo).with(0x800),
    one("Interface", interface::ModeSwitchInterface).redefining("Type"),
}};

const Class ModeReceiverPort{"ModeReceiverPort", {&RequiredPort}, {
    one("Interface", interface::ModeSwitchInterface).redefining("Type"),
    parts("info", ModeReceiverPortInfo).with(0x800),
}};

const Class TriggerReceiverPort{"TriggerReceiverPort", {&RequiredPort}, {
    one("Interface", interface::TriggerInterface).redefining("Type"),
    parts("Info", TriggerReceiverPortInfo).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::port
