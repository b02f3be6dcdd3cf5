// What a native module hands to the host: descriptions of packages, classes, methods and
// properties. The host owns them and asks them when a script first needs an answer. They answer
// more than this host asks: a real one also has editors, storage and rights.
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

/// What the host tells of a call besides its values.
struct HOBClient {
  /// The class on which a script calls a static method.
  Name calledOn = {};
};

/// Base of what packages hold. It lies in zero-filled memory of the host.
class Description {
 public:
  virtual ~Description() = default;
  virtual const char* getName() const = 0;
  /// Whether this is the same, published once more: then it is of the same type. Each library has
  /// type information of its own.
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
  virtual bool hostClassQuery7() const = 0;
  /// The host object bound to the native one is gone.
  virtual void handleReleasedHook(void* unused,
                                  factory::basic::Identity* native) const noexcept = 0;
  virtual void updateInstance(void*) {}
  virtual bool hostClassQuery10() const = 0;
  virtual bool isHidden() const { return false; }
  virtual bool isCompatibleInexactProperties() const { return false; }
  virtual bool isFullNameDisplayed() const { return false; }
  virtual bool hostClassQuery17() const = 0;
  virtual bool isHandleCompatible() const { return false; }
  virtual bool isEnumeration() const { return false; }
  virtual int getConnectAccess() const { return 0; }
  virtual int getConnectivity() const { return 0; }
  virtual bool areChildrenSaved() const { return true; }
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

/// Who may reach a member: an access value and the two lists of exceptions to it.
struct ExtendedAccess {
  int access;
  std::vector<Name> granted, refused;
};

struct HOBMethodSignature {
  /// Separated by commas; empty when the arguments have no names.
  std::string argumentNames;
  Name result;
  /// The receiver's class; empty for methods that take all they need as arguments.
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
  /// What messages call the arguments. Not all signatures may say it.
  virtual const std::string& getArgumentNames() const { return getMethodSignature().argumentNames; }
  /// `resultCount` says how many results are wanted, and afterwards how many there are. The first
  /// argument of a method with a receiver is that receiver. A result is the caller's: it gives back
  /// the hold that comes with it.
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
  /// The type of the values; for a class, objects of its subclasses are values too.
  virtual Name getDataType() const = 0;
  virtual int getMemberGetAccess() const { return 0; }
  virtual ExtendedAccess getExtendedGetAccess() const { return {getMemberGetAccess(), {}, {}}; }
  /// 0 unless scripts may only read it.
  virtual int getMemberSetAccess() const { return 0; }
  virtual ExtendedAccess getExtendedSetAccess() const { return {getMemberSetAccess(), {}, {}}; }
  /// One bit of the attribute word.
  virtual bool hasAttribute(unsigned bit) const = 0;
  /// The bit that says that the host shows the property.
  static constexpr unsigned shown = 11;
  virtual bool hasInternalDefault() const { return false; }
  virtual bool isWarnOnCopyError() const { return false; }
  virtual bool isNeverAmbiguous() const { return false; }
  virtual double getPartialMatchPriority() const { return 1; }
  virtual bool isWeakReference() const { return false; }
  /// The value stays the property's. The host takes a hold of its own on an array, and then returns
  /// each value through `releaseValue`: a property that made a new array destroys it there, one
  /// that always gives out the same one does nothing.
  virtual HOBValue getValue(HOBInterface* object) const = 0;
  /// The value is the caller's; a property that keeps an array takes a hold on it. It is
  /// of the declared type, or nothing.
  virtual void setValue(HOBInterface* object, HOBValue value) const = 0;
  virtual void releaseValue(HOBInterface* object, HOBValue value) const = 0;
  /// Whether `setValue` itself refuses what doesn't fit, as it can say more of what was expected.
  virtual bool checksValues() const { return false; }
  virtual bool isDestructible() const { return true; }
};

}  // namespace hobs
