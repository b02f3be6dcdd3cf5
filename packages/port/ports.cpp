// The ports of the classic platform, and groups of ports.
#include "packages/port/port.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::port {

constexpr Class Port{"Port", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
    optional("PortAPIOption", behavior::PortAPIOption).with(0x800),
    one("Type", interface::PortInterface).with(0x800),
}, abstract};

constexpr Class ProvidedPort{"ProvidedPort", {&Port}, {}, abstract};

constexpr Class RequiredPort{"RequiredPort", {&Port}, {}, abstract};

constexpr Class ProvidedRequiredPort{
    "ProvidedRequiredPort", {&ProvidedPort, &RequiredPort}, {}, abstract};

constexpr Class PortGroup{"PortGroup", {&common::Identifiable}, {
    many("outerPort", Port).with(0x800),
    many("innerGroup", PortGroup).with(0x800),
    optionalPart("variationPoint", variant::VariationPoint).with(0x800),
}};

constexpr Class ClientPort{"ClientPort", {&RequiredPort}, {
    parts("info", ClientPortInfo).with(0x800),
    one("Interface", interface::ClientServerInterface).redefining("Type"),
}};

constexpr Class ServerPort{"ServerPort", {&ProvidedPort}, {
    parts("info", ServerPortInfo).with(0x800),
    one("Interface", interface::ClientServerInterface).redefining("Type"),
}};

constexpr Class DataSenderPort{"DataSenderPort", {&ProvidedPort}, {
    parts("info", DataSenderPortInfo).with(0x800),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

constexpr Class DataReceiverPort{"DataReceiverPort", {&RequiredPort}, {
    parts("info", DataReceiverPortInfo).with(0x800),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

constexpr Class DataSenderReceiverPort{"DataSenderReceiverPort", {&ProvidedRequiredPort}, {
    parts("info", DataSenderReceiverPortInfo).with(0x800),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

constexpr Class NvDataSenderPort{"NvDataSenderPort", {&ProvidedPort}, {
    one("Interface", interface::NvDataInterface).redefining("Type"),
    parts("Info", NvDataSenderPortInfo).with(0x800),
}};

constexpr Class NvDataReceiverPort{"NvDataReceiverPort", {&RequiredPort}, {
    one("Interface", interface::NvDataInterface).redefining("Type"),
    parts("Info", NvDataReceiverPortInfo).with(0x800),
}};

constexpr Class NvDataSenderReceiverPort{"NvDataSenderReceiverPort", {&ProvidedRequiredPort}, {
    parts("Info", NvDataSenderReceiverPortInfo).with(0x800),
    one("Interface", interface::NvDataInterface).redefining("Type"),
}};

constexpr Class ParameterSenderPort{"ParameterSenderPort", {&ProvidedPort}, {
    one("Interface", interface::ParameterInterface).redefining("Type"),
    parts("info", ParameterSenderPortInfo).with(0x800),
}};

constexpr Class ParameterReceiverPort{"ParameterReceiverPort", {&RequiredPort}, {
    parts("info", ParameterReceiverPortInfo).with(0x800),
    one("Interface", interface::ParameterInterface).redefining("Type"),
}};

constexpr Class ModeSenderPort{"ModeSenderPort", {&ProvidedPort}, {
    parts("Info", ModeSenderPortInfo).with(0x800),
    one("Interface", interface::ModeSwitchInterface).redefining("Type"),
}};

constexpr Class ModeReceiverPort{"ModeReceiverPort", {&RequiredPort}, {
    one("Interface", interface::ModeSwitchInterface).redefining("Type"),
    parts("info", ModeReceiverPortInfo).with(0x800),
}};

constexpr Class TriggerReceiverPort{"TriggerReceiverPort", {&RequiredPort}, {
    one("Interface", interface::TriggerInterface).redefining("Type"),
    parts("Info", TriggerReceiverPortInfo).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::port
