// Script packages, filled when a script first needs them.
//
// Libraries publish in any order. What is published stays until the host closes, and its library
// has to stay loaded as long (`-Wl,-z,nodelete`). Publishing it again changes nothing. If something
// else has the name already, the new one is left out; the error for anything missing in that
// package tells so.
//
// Load callbacks wait in one queue. Each look-up first runs those of the packages that the name
// could be in, with those that are added meanwhile. Two libraries that keep adding callbacks for
// each other never end.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/host/class.h"
#include "platform/host/descriptions.h"
#include "platform/host/errors.h"

namespace hobs {

class HOBPackage {
 public:
  /// Publishes something in the package.
  using LoadCallback = std::function<void(HOBPackage*)>;

  explicit HOBPackage(Name name) : name_(name) {}

  /// Whether a host is open. Without a host there are no packages.
  ///
  /// A host sets this, opens a module `NAME.so`, and calls the module's `void ZuInitialize_NAME()`.
  /// In the end, the host calls `void ZuTerminate_NAME()` and `destroyAll`, clears this, and closes
  /// the module.
  static bool hasHost;

  /// The package of this full name, loaded or not; null if there is none. For native modules.
  static HOBPackage* getPackage(Name name);
  /// The same, but loaded. For scripts.
  static HOBPackage* find(Name name);
  /// The package that a class or function of this full name would be in, loaded or not.
  static HOBPackage* getScope(Name name);
  /// The class of this full name, whose description may not have been initialised; null if there is
  /// none.
  static HOBClass* getClass(Name name);
  static HOBPackage& global();
  /// The full names of all packages and classes, loading all packages.
  static std::vector<std::string_view> allNames();
  /// An error for something missing, with what may be the reason: a load that failed, or a clash.
  static Error missingError(Name name, const std::string& message);
  /// Destroys all packages with everything in them.
  static void destroyAll() noexcept;

  void addSubPackage(std::unique_ptr<HOBPackageInfo> info);
  /// Other hosts need the number, an access value, which this one ignores.
  void addClass(std::unique_ptr<HOBClassInfo> info, int = 2);
  void addFunction(std::unique_ptr<HOBMethodInfo> function);

  Name name() const { return name_; }
  /// The full name of something in this package.
  std::string fullName(std::string_view shortName) const;
  const HOBMethodInfo* findFunction(std::string_view name) const;
  const std::vector<HOBPackage*>& subPackages() const { return subPackages_; }
  const std::vector<std::unique_ptr<HOBClass>>& classes() const { return classes_; }
  const std::vector<std::unique_ptr<HOBMethodInfo>>& functions() const { return functions_; }

 private:
  HOBClass* findClass(std::string_view shortName);
  /// Runs the load callbacks that wait for this package, before something new is added to it: their
  /// libraries came first, so what they publish keeps its name. Does nothing during a look-up.
  void loadWaiting() const;
  /// Whether the name is taken, so that `published` must not be added. If something else has the
  /// name, `clash_` tells.
  bool isTaken(const Description& published);
  /// The same; `known` has the name, or is null.
  bool isTaken(const Description& published, const Description* known);

  Name name_;
  std::unique_ptr<HOBPackageInfo> info_;
  /// The error for the last name that something else had already.
  std::optional<Error> clash_;
  std::vector<HOBPackage*> subPackages_;
  std::vector<std::unique_ptr<HOBClass>> classes_;
  /// `classes_` by short name. Classes that are new since the last look-up are still missing.
  std::unordered_map<std::string_view, HOBClass*> classIndex_;
  std::vector<std::unique_ptr<HOBMethodInfo>> functions_;
};

/// Runs load callbacks for a look-up, and lasts as long. Callbacks that fail are tried again once
/// something new has been published, and in the next look-up. A host that doesn't find a name makes
/// a second `LoadPackages`, for all packages, and looks again: any package may publish the name.
class LoadPackages {
 public:
  /// Runs the waiting load callbacks of the packages that this name could be in; without a name,
  /// all.
  explicit LoadPackages(Name name = {}) noexcept;
  /// Restores the script's line, which native code may have changed.
  ~LoadPackages();
  LoadPackages(const LoadPackages&) = delete;
  LoadPackages& operator=(const LoadPackages&) = delete;

 private:
  const Line line_ = Line::current;
  const bool isOutermost_;
};

namespace factory {
/// The package of this name, which needs no description. `load`, unless empty, is called when a
/// script first needs the package. Other hosts need a callback even where there is nothing to do.
HOBPackage* registerHobsPackage(
    const std::string& name, HOBPackage::LoadCallback load = [](HOBPackage*) {});
}  // namespace factory

}  // namespace hobs
