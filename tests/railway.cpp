// Classes that use what a table can say, and the module's own tables don't.
#include "platform/kernel/metamodel.h"
#include "runtime/package_binding.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::railway {

namespace {

// `Signal` and `Route` refer to each other. The declaration gives `Signal` an object to refer to
// before its table is defined below.
extern const Class Route;

// Redefines an inherited property as well as two of its own: `Line` and `Light` stand for `Route`
// and `lamp` of this very table.
constexpr Class Signal{"Signal",
                       {&foundation::PackageableElement},
                       {
                           one("Designation", text).redefining("Name"),
                           optional("Route", Route).asOwner(),
                           optional("Line", Route).asOwner().redefining("Route"),
                           onePart("lamp", foundation::ValueSpecification),
                           onePart("Light", foundation::ValueSpecification).redefining("lamp"),
                       }};
// Narrowing states the property again under the same name.
constexpr Class MainSignal{"MainSignal", {&Signal}, {one("Designation", text).narrowing()}};
constexpr Class Depot{"Depot",
                      {&foundation::Package},
                      {parts("Tracks", foundation::Element).redefining("OwnedElement")}};
// `Sidings` redefines what `Tracks` in `Depot` already redefines, and `Lanes` redefines a hidden
// property.
constexpr Class Yard{"Yard",
                     {&Depot},
                     {parts("Sidings", foundation::Element).redefining("OwnedElement"),
                      parts("Loops", Signal).hidden(), parts("Lanes", Signal).redefining("Loops")}};
// Narrows the hidden `Loops` from `Signal` to its subclass `MainSignal`.
constexpr Class Shed{"Shed", {&Yard}, {parts("Loops", MainSignal).narrowing()}};
constexpr Class Route{"Route", {&foundation::PackageableElement}, {parts("Signals", Signal)}};

constexpr Class Platform{"Platform",
                         {&foundation::Element},
                         {
                             one("Length", integer),
                             one("Height", integer),
                             optional("Slope", integer),
                             optional("Side", foundation::SwCalibrationAccessKind),
                         }};
constexpr Class Covered{"Covered", {&Platform}};
// Two optional properties become preset here, `Slope` under the new name `Gradient` and `Side`
// under its own.
constexpr Class Sloping{"Sloping",
                        {&Platform},
                        {
                            one("Length", integer).narrowing(),
                            preset("Gradient", integer).redefining("Slope"),
                            preset("Side", foundation::SwCalibrationAccessKind).narrowing(),
                        }};
// Reaches `Platform` twice: unchanged through `Covered`, and narrowed through `Sloping`.
constexpr Class Ramp{"Ramp", {&Covered, &Sloping}};

constexpr Enumeration Aspect{"Aspect", {"Stop", "Clear"}};
// Has the same published name as `Aspect`, but another literal.
constexpr Enumeration other{"Aspect", {"Caution"}};

constexpr PackageTable package{"railway",
                               {Signal, MainSignal, Depot, Yard, Shed, Route, Platform, Covered,
                                Sloping, Ramp, Aspect, other}};
constexpr const PackageTable* packages[] = {&package};
// Objects in one file are initialized in the order of their definitions, so the metamodel exists
// before the binding.
const K2T::Metamodel known(packages);
K2T::mi::PackageBinding binding(package);

}  // namespace

// C linkage lets this be found by its plain name despite the namespace.
extern "C" void publishRailway() {
  binding.initialize();
}

}  // namespace Kestrix::metamodel::railway
