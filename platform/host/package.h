// Script packages. What a package holds is registered when a script first needs it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "platform/host/class.h"
#include "platform/host/descriptions.h"

namespace hobs {

class HOBPackage {
 public:
  explicit HOBPackage(Name name) : name_(name) {}

  /// Whether a host is open. Without one there are no packages.
  static bool hasHost;

  /// The package of this full name as native modules know it, loaded or not; null if there is none.
  static HOBPackage* getPackage(Name name);
  /// The same for scripts: loaded. Null also when the name is no package.
  static HOBPackage* find(Name name);
  /// The class of this full name; loads the package that it would be in.
  static HOBClass* findClass(std::string_view fullName);
  static HOBPackage& global();
  /// The names of all packages and classes. Loads what can be loaded.
  static std::vector<std::string_view> allNames();
  /// Destroys all packages with everything in them.
  static void destroyAll() noexcept;

  void addSubPackage(std::unique_ptr<HOBPackageInfo> info);
  void addClass(std::unique_ptr<HOBClassInfo> info);
  void addFunction(std::unique_ptr<HOBMethodInfo> function);

  void setLoadCallback(std::function<void(HOBPackage*)> load) { loadCallback_ = std::move(load); }

  /// For who fills the package: an error if somebody does already.
  void take();

  Name name() const { return name_; }
  /// The full name of something in this package.
  std::string fullName(std::string_view shortName) const;
  const HOBMethodInfo* findFunction(std::string_view name) const;
  const std::vector<HOBPackage*>& subPackages() const { return subPackages_; }
  const std::vector<std::unique_ptr<HOBClass>>& classes() const { return classes_; }
  const std::vector<std::unique_ptr<HOBMethodInfo>>& functions() const { return functions_; }

 private:
  enum class State { Described, Loading, Loaded };

  void load();

  Name name_;
  State state_ = State::Described;
  std::unique_ptr<HOBPackageInfo> info_;
  /// The package above it failed to load, and will describe it again.
  bool mayBeTakenAgain_ = false;
  std::function<void(HOBPackage*)> loadCallback_;
  std::vector<HOBPackage*> subPackages_;
  std::vector<std::unique_ptr<HOBClass>> classes_;
  /// The classes by their short names; made when one is first looked for.
  std::unordered_map<std::string_view, HOBClass*> classIndex_;
  std::vector<std::unique_ptr<HOBMethodInfo>> functions_;
};

namespace factory {
/// Makes a package that has no description; `load` is called when a script first needs it.
HOBPackage* registerHobsPackage(const std::string& name, std::function<void(HOBPackage*)> load);
}  // namespace factory

}  // namespace hobs
