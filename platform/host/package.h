// Script packages. What a package holds is registered when a script first needs it.
//
// Libraries publish in any order. What is published stays until the host closes, and the library
// that it comes from stays loaded as long. To publish it again changes nothing; to publish
// something else of the same name is an error.
#pragma once

#include <cstdint>
#include <functional>
#include <list>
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

  /// An attempt to find something, with all others that it leads to. Work that fails is done once
  /// in each.
  class Attempt {
   public:
    Attempt() { newest_ += depth_++ == 0; }
    ~Attempt() { --depth_; }
    Attempt(const Attempt&) = delete;
    Attempt& operator=(const Attempt&) = delete;

   private:
    friend HOBPackage;
    static std::uint64_t newest_;
    static int depth_;
  };

  explicit HOBPackage(Name name) : name_(name) {}

  /// Whether a host is open. Without one there are no packages.
  static bool hasHost;

  /// The package of this full name as native modules know it, loaded or not; null if there is none.
  static HOBPackage* getPackage(Name name);
  /// The same for scripts: loaded. Null also when the name is no package.
  static HOBPackage* find(Name name);
  /// Loads the package of this name after the ones above it, as far as that works. Answers what
  /// first failed, for whoever then misses something.
  static std::optional<Error> load(Name name);
  /// The package that something of this full name would be in, loaded or not.
  static HOBPackage* getScope(Name name);
  /// The class of this full name, which may not be ready for use; null if nobody has published it.
  static HOBClass* getClass(Name name);
  static HOBPackage& global();
  /// The names of all packages and classes. Loads what can be loaded.
  static std::vector<std::string_view> allNames();
  /// Destroys all packages with everything in them.
  static void destroyAll() noexcept;

  void addSubPackage(std::unique_ptr<HOBPackageInfo> info);
  void addClass(std::unique_ptr<HOBClassInfo> info);
  void addFunction(std::unique_ptr<HOBMethodInfo> function);

  /// Adds work for when a script needs the package. It is done once.
  void addLoadCallback(Work load) { waiting_.push_back({std::move(load)}); }

  Name name() const { return name_; }
  /// The full name of something in this package.
  std::string fullName(std::string_view shortName) const;
  const HOBMethodInfo* findFunction(std::string_view name) const;
  const std::vector<HOBPackage*>& subPackages() const { return subPackages_; }
  const std::vector<std::unique_ptr<HOBClass>>& classes() const { return classes_; }
  const std::vector<std::unique_ptr<HOBMethodInfo>>& functions() const { return functions_; }

 private:
  struct Waiting {
    Work work;
    /// The last one in which it was done.
    std::uint64_t attempt = 0;
  };

  std::optional<Error> load();

  HOBClass* findClass(std::string_view shortName);
  /// Whether a class or function is published here already.
  bool has(const Description& published);
  /// Whether there is one of this name, and it is the same. Another one is an error. Work that
  /// meets it goes on with its other names, and fails in the end.
  bool isKnown(const Description* known, const Description& published) const;

  /// What the work that is being done has failed to publish; null while there is none.
  static std::optional<Error>* clash_;

  Name name_;
  std::unique_ptr<HOBPackageInfo> info_;
  std::list<Waiting> waiting_;
  std::vector<HOBPackage*> subPackages_;
  std::vector<std::unique_ptr<HOBClass>> classes_;
  /// The first of the classes by their short names. The others follow when one is looked for.
  std::unordered_map<std::string_view, HOBClass*> classIndex_;
  std::vector<std::unique_ptr<HOBMethodInfo>> functions_;
};

namespace factory {
/// The package of this name, which needs no description. `load`, if there is any, is called when a
/// script first needs it.
HOBPackage* registerHobsPackage(const std::string& name, HOBPackage::Work load);
}  // namespace factory

}  // namespace hobs
