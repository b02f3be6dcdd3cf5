// Script packages. What a package holds is registered when a script first needs it.
#pragma once

#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "platform/host/class.h"
#include "platform/host/descriptions.h"

namespace hobs {

class HOBPackage {
 public:
  explicit HOBPackage(Name name) : name_(name) {}

  /// The package of this full name as native modules know it, loaded or not; null if there is none.
  static HOBPackage* getPackage(Name name);
  /// The same for scripts: loaded. Null also when the name is no package.
  static const HOBPackage* find(Name name);
  void load();
  /// Loads the package that would hold the member of this full name, if there is one.
  static void loadFor(std::string_view memberName);
  static HOBPackage& global();
  /// Destroys all packages with everything in them.
  static void destroyAll() noexcept;

  // A second addition under the same name takes the first one's place.
  void addSubPackage(std::unique_ptr<HOBPackageInfo> info);
  void addClass(std::unique_ptr<HOBClassInfo> info, int access);
  void addFunction(std::unique_ptr<HOBMethodInfo> function);

  void setLoadCallback(std::function<void(HOBPackage*)> load) { loadCallback_ = std::move(load); }

  Name name() const { return name_; }
  const HOBMethodInfo* findFunction(std::string_view name) const;
  const std::vector<HOBPackage*>& subPackages() const { return subPackages_; }
  const std::vector<std::unique_ptr<HOBClass>>& classes() const { return classes_; }
  const std::vector<std::unique_ptr<HOBMethodInfo>>& functions() const { return functions_; }

 private:
  enum class State { Described, Loading, Loaded };

  Name name_;
  State state_ = State::Described;
  std::unique_ptr<HOBPackageInfo> info_;
  std::function<void(HOBPackage*)> loadCallback_;
  std::vector<HOBPackage*> subPackages_;
  std::vector<std::unique_ptr<HOBClass>> classes_;
  std::vector<std::unique_ptr<HOBMethodInfo>> functions_;
};

namespace factory {
/// Makes a package that has no description; `load` is called when a script first needs it.
HOBPackage* registerHobsPackage(const std::string& name, std::function<void(HOBPackage*)> load);
}  // namespace factory

}  // namespace hobs
