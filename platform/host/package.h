// Script packages. What a package holds is published when a script first needs it.
//
// Libraries publish in any order. What is published stays until the host closes, and the library
// that it comes from stays loaded as long. To publish it again changes nothing. What has the name
// of something else is left out, and whoever then misses something in the package is told.
//
// All work of publishing waits in one queue, each piece for its package. Whoever looks something up
// does what waits for the packages that this would be in, until nothing does: also what is added on
// the way. If two libraries keep making each other publish, that never ends.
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
  using Work = std::function<void(HOBPackage*)>;

  explicit HOBPackage(Name name) : name_(name) {}

  /// Whether a host is open. Without one there are no packages.
  static bool hasHost;

  /// The package of this full name as native modules know it, loaded or not; null if there is none.
  static HOBPackage* getPackage(Name name);
  /// The same for scripts: with all that can be published in it.
  static HOBPackage* find(Name name);
  /// The package that something of this full name would be in, loaded or not.
  static HOBPackage* getScope(Name name);
  /// The class of this full name, which may not be ready for use; null if nobody has published it.
  static HOBClass* getClass(Name name);
  static HOBPackage& global();
  /// The names of all packages and classes that can be published.
  static std::vector<std::string_view> allNames();
  /// The error that something of this name is missing. It adds what may be the reason.
  static Error missingError(Name name, std::string message);
  /// Destroys all packages with everything in them.
  static void destroyAll() noexcept;

  void addSubPackage(std::unique_ptr<HOBPackageInfo> info);
  void addClass(std::unique_ptr<HOBClassInfo> info);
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
  /// Leaves a class or function out if there is one of its name, and answers whether it did.
  bool isTaken(const Description& published);
  /// The same, given what has the name. If that is something else, whoever misses something is
  /// told.
  bool isTaken(const Description& published, const Description* known);

  Name name_;
  std::unique_ptr<HOBPackageInfo> info_;
  /// Tells of the last name that was left out.
  std::optional<Error> clash_;
  std::vector<HOBPackage*> subPackages_;
  std::vector<std::unique_ptr<HOBClass>> classes_;
  /// The first of the classes by their short names. The others follow when one is looked for.
  std::unordered_map<std::string_view, HOBClass*> classIndex_;
  std::vector<std::unique_ptr<HOBMethodInfo>> functions_;
};

/// A look-up from its beginning to its end, with all others that it leads to. Work that fails is
/// tried again in the next one, or once other work is done that had led to it.
class LoadPackages {
 public:
  /// Does what waits for the packages that something of this name would be in; without a name, for
  /// all of them.
  explicit LoadPackages(Name name = {}) noexcept;
  /// Whatever lines native code has run, the script is where it was.
  ~LoadPackages();
  LoadPackages(const LoadPackages&) = delete;
  LoadPackages& operator=(const LoadPackages&) = delete;

 private:
  const Line line_ = Line::current;
  const bool isOutermost_;
};

namespace factory {
/// The package of this name, which needs no description. `load`, if there is any, is called when a
/// script first needs it.
HOBPackage* registerHobsPackage(const std::string& name, HOBPackage::Work load);
}  // namespace factory

}  // namespace hobs
