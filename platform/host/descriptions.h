// What a native module hands to the host: descriptions of packages, classes, methods and
// properties. `hobs` is the host object system. The host owns the descriptions, and asks them when
// a script first needs an answer. They answer more than this host asks: a real one also has
// editors, storage and rights.
#pragma once

#include <cstddef>
#include <string>
#include <typeinfo>
#include <vector>

#include "platform/host/name.h"
#include "platform/host/object.h"
#include "platform/host/utilities.h"
#include "platform/host/value.h"

namespace hobs {

class HOBClass;
class HOBPackage;

/// What a method is told about a call, besides the values.
struct HOBClient {
  /// The "K2T.Model" in `host.call("K2T.Model.cast")`, or empty.
  Name calledOn = {};
};

/// Base of what packages hold. Its memory comes from the host and is filled with zeros.
class Description {
 public:
  virtual ~Description() = default;
  virtual const char* getName() const = 0;
  /// Whether this is `other`, published again: then both are of one C++ class. Type information is
  /// compared by address, as each library has its own.
  virtual bool isSameAs(const Description& other) const { return &typeid(*this) == &typeid(other); }

  static void* operator new(std::size_t size) { return qvAllocateZeroed(size); }
  static void operator delete(void* memory) { qvFree(memory); }
};

class HOBPackageInfo : public Description {
 public:
  virtual const char* getDescription() const { return nullptr; }
  virtual const char* getDetailedDescription() const { return nullptr; }
  virtual const char* getMethodSelector() const { return nullptr; }
  /// Fills the package; called when a script first needs it.
  virtual void initializePackage(HOBPackage* package) = 0;
  virtual bool isDestructible() const { return true; }
  virtual bool isLocked() const { return true; }
  virtual const char* getH1Line() const { return nullptr; }
  virtual const char* getHelpText() const { return nullptr; }
};

class HOBClassInfo : public Description {
 public:
  virtual const char* getDescription() const = 0;
  virtual const char* getDetailedDescription() const = 0;
  virtual int getAccess() const { return 0; }
  /// Declares superclasses, methods and properties; called when a script first needs the class.
  virtual void initializeClass(HOBClass* hostClass, const HOBClient* client) = 0;
  // Hosts call the functions `hostClassQuery...` by their place in this class; what they ask is not
  // known.
  virtual bool hostClassQuery7() const = 0;
  /// Called when the host object that was bound to `native` gives `native` up. This function has to
  /// call `BindingRegistry::remove` then, unless it deletes `native`.
  virtual void handleReleasedHook(void* unused,
                                  factory::basic::Identity* native) const noexcept = 0;
  virtual void updateInstance(void*) {}
  virtual bool hostClassQuery10() const = 0;
  virtual bool isHidden() const { return false; }
  virtual bool isCompatibleInexactProperties() const { return false; }
  virtual bool isFullNameDisplayed() const { return false; }
  virtual bool hostClassQuery17() const = 0;
  virtual bool isHandleCompatible() const { return false; }
  /// False even for this module's enumerations: look for `HOBClass::literals()` instead.
  virtual bool isEnumeration() const { return false; }
  virtual int getConnectAccess() const { return 0; }
  virtual int getConnectivity() const { return 0; }
  virtual bool areChildrenSaved() const { return true; }
  /// False even for this module's abstract classes, which have no `HOBClass::constructors()`.
  virtual bool isAbstract() const { return false; }
  virtual bool useClassDefaultsOnLoad() const { return false; }
  virtual bool isSealed() const { return false; }
  virtual bool isPropertyTruncationAllowed() const { return false; }
  virtual bool isConstructedOnLoad() const { return true; }
  virtual bool arePropertiesCaseInsensitive() const { return false; }
  virtual bool isInstanceLeaf() const { return (getConnectivity() & ~2) == 0; }
  virtual bool isDestructible() const { return true; }
  virtual bool isLocked() const { return true; }
  virtual void* getModule() { return nullptr; }
  virtual bool areClassFunctionsAllowed() const { return false; }
  virtual bool areExtensionMethodsAllowed() const { return false; }
  virtual bool usesRootRecords() const { return false; }
  virtual bool doEventsHaveSeparateNamespace() const { return false; }
  virtual bool doesInexactPropertyNameIssueWarning() { return false; }
  virtual bool usesCustomChildrenList() const { return false; }
  virtual int getArrayNature() const { return 0; }
  virtual void classIsAbstract() {}
  virtual bool allowInstanceUpdates() const { return false; }
  virtual bool isIDConsistent() const { return false; }
};

/// Who may use a member: an access value, and two lists of exceptions.
struct ExtendedAccess {
  int access;
  std::vector<Name> granted, refused;
};

/// Types have the names that `Form` lists, or those of classes.
struct HOBMethodSignature {
  /// Separated by commas; empty if the arguments have no names.
  std::string argumentNames;
  Name result;
  /// The receiver's class. Empty if the method is static, or lists the receiver as its first
  /// argument.
  Name self;
  std::vector<Name> arguments;

  bool operator==(const HOBMethodSignature&) const = default;
};

class HOBMethodInfo : public Description {
 public:
  virtual const char* getDescription() const = 0;
  virtual bool isLookupScope() const { return true; }
  virtual const char* getDetailedDescription() const { return nullptr; }
  virtual int getMemberAccess() const = 0;
  virtual ExtendedAccess getExtendedAccess() const { return {getMemberAccess(), {}, {}}; }
  virtual const HOBMethodSignature& getMethodSignature() const = 0;
  /// The arguments' names for messages. Stored scripts know constructors' signatures without names.
  virtual const std::string& getArgumentNames() const { return getMethodSignature().argumentNames; }
  /// `resultCount`: before the call, how many results are wanted (0 also gets one); after it, how
  /// many there are. The caller releases the results. For a constructor, the caller puts a new
  /// `HOBInterface` into the first result, and the constructor binds it to a native object.
  ///
  /// The receiver, if any, is the first argument. The caller has checked that all other arguments
  /// are of the declared types. An argument whose type is a class or a text may also be empty, and
  /// one whose type is a class may hold several objects. The arguments stay the caller's: a method
  /// that keeps or returns an array adds a reference.
  virtual void invoke(const HOBClient* client, int& resultCount, HOBValue* results,
                      int argumentCount, const HOBValue* arguments) const = 0;
  virtual bool isFirstArgDispatch() const { return true; }
  virtual bool isStatic() const = 0;
  virtual bool isAbstract() const = 0;
  virtual bool isSealed() const = 0;
  virtual bool isVisible() const = 0;
  virtual bool isDestructible() const = 0;
  virtual bool isLocked() const = 0;
  virtual bool isExplicit() const { return false; }
  virtual bool doesMethodOverrideAllSignatures() const = 0;
  virtual bool isConstructor() const { return false; }
  bool isSameAs(const Description& other) const override {
    return Description::isSameAs(other) &&
           getMethodSignature() == static_cast<const HOBMethodInfo&>(other).getMethodSignature();
  }
};

class HOBPropInfo {
 public:
  virtual ~HOBPropInfo() = default;
  virtual const char* getName() const = 0;
  virtual const char* getDescription() const = 0;
  virtual const char* getDetailedDescription() const { return getDescription(); }
  /// The type of the values, by a name that `Form` lists, or that of a class. Objects of its
  /// subclasses are values too.
  virtual Name getDataType() const = 0;
  virtual int getMemberGetAccess() const { return 0; }
  virtual ExtendedAccess getExtendedGetAccess() const { return {getMemberGetAccess(), {}, {}}; }
  /// Not 0 if scripts may only read the property. 0 for a list that scripts can change, though they
  /// can't put another list in its place.
  virtual int getMemberSetAccess() const { return 0; }
  virtual ExtendedAccess getExtendedSetAccess() const { return {getMemberSetAccess(), {}, {}}; }
  /// Whether the property has the attribute with this number, such as `shown`.
  virtual bool hasAttribute(unsigned bit) const = 0;
  /// The attribute of properties that the host shows.
  static constexpr unsigned shown = 11;
  virtual bool hasInternalDefault() const { return false; }
  virtual bool isWarnOnCopyError() const { return false; }
  virtual bool isNeverAmbiguous() const { return false; }
  virtual double getPartialMatchPriority() const { return 1; }
  virtual bool isWeakReference() const { return false; }
  /// The property keeps the value. The host adds a reference of its own to an array, and then calls
  /// `releaseValue` for each value. There, a property that had made a new array destroys it; one
  /// that always gives the same array does nothing.
  virtual HOBValue getValue(HOBInterface* object) const = 0;
  /// The value is the caller's: a property that keeps an array adds a reference. The caller has
  /// checked that scripts may set the property, and that the value is of the declared type, or
  /// empty. If `checksValues()`, the caller only has to check numbers and logicals that travel
  /// without an array.
  virtual void setValue(HOBInterface* object, HOBValue value) const = 0;
  virtual void releaseValue(HOBInterface* object, HOBValue value) const = 0;
  /// Whether `setValue` itself refuses to set a read-only property, and arrays that don't fit, with
  /// better messages than the host's.
  virtual bool checksValues() const { return false; }
  virtual bool isDestructible() const { return true; }
};

}  // namespace hobs
