// The ports of the classic platform, and groups of ports.
#include "packages/port/port.h"
#include "packages/behavior/behavior.h"
#include "packages/common/common.h"
#include "packages/interface/interface.h"
#include "packages/variant/variant.h"

namespace Kestrix::metamodel::orvanta::port {

// The "Type" declared here is the general one. Each concrete port below redefines it under the
// name "Interface" with the interface class of its own kind, so renaming "Type" means changing the
// `redefining` call in each of them as well.
constexpr Class Port{"Port", {&common::Identifiable}, {
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
    optional("PortAPIOption", behavior::PortAPIOption).hidden(),
    one("Type", interface::PortInterface).hidden(),
}, abstract};

// This class and `RequiredPort` add no members to `Port`. The direction of a port shows only in
// which of the two it derives from.
constexpr Class ProvidedPort{"ProvidedPort", {&Port}, {}, abstract};

constexpr Class RequiredPort{"RequiredPort", {&Port}, {}, abstract};

// Both superclasses derive from `Port`, so a port of this kind counts as provided and as required
// at once. Code that tells directions apart has to ask both questions: a yes to `ProvidedPort`
// doesn't rule out `RequiredPort`.
constexpr Class ProvidedRequiredPort{
    "ProvidedRequiredPort", {&ProvidedPort, &RequiredPort}, {}, abstract};

// A group can list further groups of its own class, so groups nest to no fixed depth, and code
// that collects the ports of a group has to descend through "innerGroup" too.
constexpr Class PortGroup{"PortGroup", {&common::Identifiable}, {
    many("outerPort", Port).hidden(),
    many("innerGroup", PortGroup).hidden(),
    optionalPart("variationPoint", variant::VariationPoint).hidden(),
}};

// Client and server name the same interface class. What sets the two sides apart is the
// superclass: the client requires the interface, and the server provides it.
constexpr Class ClientPort{"ClientPort", {&RequiredPort}, {
    parts("info", ClientPortInfo).hidden(),
    one("Interface", interface::ClientServerInterface).redefining("Type"),
}};

constexpr Class ServerPort{"ServerPort", {&ProvidedPort}, {
    parts("info", ServerPortInfo).hidden(),
    one("Interface", interface::ClientServerInterface).redefining("Type"),
}};

constexpr Class DataSenderPort{"DataSenderPort", {&ProvidedPort}, {
    parts("info", DataSenderPortInfo).hidden(),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

constexpr Class DataReceiverPort{"DataReceiverPort", {&RequiredPort}, {
    parts("info", DataReceiverPortInfo).hidden(),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

// Deriving from `ProvidedRequiredPort` gives one port both directions over a single interface, so
// the interface isn't named once for each side.
constexpr Class DataSenderReceiverPort{"DataSenderReceiverPort", {&ProvidedRequiredPort}, {
    parts("info", DataSenderReceiverPortInfo).hidden(),
    one("Interface", interface::SenderReceiverInterface).redefining("Type"),
}};

// The part is spelled "Info" here but "info" in `DataSenderPort`. The two are different names, so
// keep the spelling of each class when an entry is copied.
constexpr Class NvDataSenderPort{"NvDataSenderPort", {&ProvidedPort}, {
    one("Interface", interface::NvDataInterface).redefining("Type"),
    parts("Info", NvDataSenderPortInfo).hidden(),
}};

constexpr Class NvDataReceiverPort{"NvDataReceiverPort", {&RequiredPort}, {
    one("Interface", interface::NvDataInterface).redefining("Type"),
    parts("Info", NvDataReceiverPortInfo).hidden(),
}};

constexpr Class NvDataSenderReceiverPort{"NvDataSenderReceiverPort", {&ProvidedRequiredPort}, {
    parts("Info", NvDataSenderReceiverPortInfo).hidden(),
    one("Interface", interface::NvDataInterface).redefining("Type"),
}};

constexpr Class ParameterSenderPort{"ParameterSenderPort", {&ProvidedPort}, {
    one("Interface", interface::ParameterInterface).redefining("Type"),
    parts("info", ParameterSenderPortInfo).hidden(),
}};

constexpr Class ParameterReceiverPort{"ParameterReceiverPort", {&RequiredPort}, {
    parts("info", ParameterReceiverPortInfo).hidden(),
    one("Interface", interface::ParameterInterface).redefining("Type"),
}};

constexpr Class ModeSenderPort{"ModeSenderPort", {&ProvidedPort}, {
    parts("Info", ModeSenderPortInfo).hidden(),
    one("Interface", interface::ModeSwitchInterface).redefining("Type"),
}};

// The two sides of a mode port differ in spelling: "info" here, "Info" in `ModeSenderPort`.
constexpr Class ModeReceiverPort{"ModeReceiverPort", {&RequiredPort}, {
    one("Interface", interface::ModeSwitchInterface).redefining("Type"),
    parts("info", ModeReceiverPortInfo).hidden(),
}};

constexpr Class TriggerReceiverPort{"TriggerReceiverPort", {&RequiredPort}, {
    one("Interface", interface::TriggerInterface).redefining("Type"),
    parts("Info", TriggerReceiverPortInfo).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::port
