// A script class: its description, and what that has declared once a script needed the class.
#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <optional>
#include <span>
#include <unordered_map>
#include <vector>

#include "platform/host/descriptions.h"
#include "platform/host/errors.h"
#include "platform/host/name.h"

namespace hobs {

/// A method, with the answers that every call needs from its description.
struct Overload {
  explicit Overload(const HOBMethodInfo& method);

  const HOBMethodInfo* method;
  const HOBMethodSignature* signature;
  /// Whether the method gets the object that it is called on. Constructors and static methods
  /// don't.
  bool takesReceiver;
  /// The "K2T.Model" in `host.call("K2T.Model.cast")`, which may have inherited the method; empty
  /// if called on an object.
  Name calledOn;
};

/// The methods of one name, the most derived class's first.
using Overloads = std::vector<Overload>;

class HOBClass {
 public:
  HOBClass(HOBPackage& package, std::unique_ptr<HOBClassInfo> info);

  /// The class of this full name, with its package loaded and its description initialised; an error
  /// if there is none.
  static const HOBClass& get(Name name);
  /// The same, but null if there is no such class.
  static const HOBClass* find(Name name);
  /// Publishes a class that belongs to no package.
  static void addGlobalClass(std::unique_ptr<HOBClassInfo> info);

  Name getClassName() const;

  // `HOBClassInfo::initializeClass` declares the class with these functions. At any other time,
  // they throw.

  /// The superclass's methods and properties are then used on objects of this class, too. So the
  /// native objects behind these have to be what the superclass expects. Other hosts need the
  /// numbers, which this one ignores.
  void addSuperClass(Name name, int = 1, int = 0, int = 1);
  void addMethod(std::unique_ptr<HOBMethodInfo> method);
  void addProperty(std::unique_ptr<HOBPropInfo> property);
  /// Hides an inherited property.
  void withdrawProperty(Name name);
  /// Runs `add`, in which another library declares members. If `add` throws, none of these members
  /// stay. If the class is in use already, `add` doesn't run. In both cases, `extend` returns as
  /// usual, and `missingError` tells of the first failure. It throws only if there is no memory to
  /// note the failure.
  void extend(const std::function<void()>& add);

  // For scripts.
  /// A number that no other class ever gets. The address won't do: the next host may have another
  /// class there.
  std::uint64_t serial() const { return serial_; }
  const HOBClassInfo& info() const { return *info_; }
  /// Whether `initializeClass` has run.
  bool isReady() const { return name_ && name_.entry()->classNamed == this; }
  bool isKindOf(Name className) const;
  const HOBPropInfo* findProperty(Name name) const;
  /// The class's own properties, then the inherited ones.
  std::vector<const HOBPropInfo*> allProperties() const;
  const Overloads& findMethods(Name name) const;
  /// An error for a member that the class doesn't have, with what may be the reason: an extension
  /// that failed, or what `HOBPackage::missingError` knows.
  Error missingError(const std::string& message) const;
  /// The names of an enumeration's literals, in the order of their codes; none for other classes.
  std::vector<std::string_view> literals() const;
  const Overloads& constructors() const { return members_->constructors; }
  /// This class, then its superclasses; each stands before its own superclasses.
  std::span<const HOBClass* const> lineage() const { return members_->lineage; }
  std::span<const Name> superclasses() const { return members_->superclasses; }
  std::span<const std::unique_ptr<HOBMethodInfo>> methods() const { return members_->methods; }
  std::span<const std::unique_ptr<HOBPropInfo>> properties() const { return members_->properties; }

 private:
  struct Members {
    std::vector<Name> superclasses;
    std::vector<std::unique_ptr<HOBMethodInfo>> methods;
    std::vector<std::unique_ptr<HOBPropInfo>> properties;
    std::vector<Name> withdrawn;
    Overloads constructors;
    std::vector<const HOBClass*> lineage;
    /// The error of the first extension that failed.
    std::optional<Error> failure;
    // Caches of `findMethods` and `findProperty`.
    std::unordered_map<Name, Overloads> foundMethods;
    std::unordered_map<Name, const HOBPropInfo*> foundProperties;
  };

  void initialize();
  /// What the class declares; an error unless its `initializeClass` runs.
  Members& declared();
  void collectLineage();

  const std::uint64_t serial_;
  /// Empty until `getClassName` is called: most classes are never used.
  mutable Name name_;
  HOBPackage& package_;
  std::unique_ptr<HOBClassInfo> info_;
  std::unique_ptr<Members> members_;
};

}  // namespace hobs
