// Bases for descriptions, which answer from what their constructors are given.
#pragma once

#include <string>

#include "platform/host/descriptions.h"

namespace hobs::factory {

/// The bits of a method's attribute word.
struct MethodAttributes {
  enum Bit : unsigned {
    Unlocked = 0x1,
    Hidden = 0x2,
    Sealed = 0x4,
    Static = 0x8,
    Abstract = 0x10,
    Destructible = 0x20,
    // Member access 5, 1 and 2; only hosts know what they allow.
    Access5 = 0x40,
    Access1 = 0x80,
    Access2 = 0x100,
    OverridesAll = 0x200,
    /// The receiver is the first argument, and the signature's `self` is empty.
    ExplicitReceiver = 0x1000,
  };

  unsigned word = 0;

  bool has(Bit bit) const { return (word & bit) != 0; }
  bool isLocked() const { return !has(Unlocked); }
  bool doesMethodOverrideAllSignatures() const { return has(OverridesAll); }
};

class HobsFactoryClassInfo : public HOBClassInfo {
 public:
  HobsFactoryClassInfo(std::string_view name, std::string_view description)
      : name_(name), description_(description) {}

  const char* getName() const override { return name_.c_str(); }
  const char* getDescription() const override { return description_.c_str(); }
  const char* getDetailedDescription() const override { return getDescription(); }
  bool hostClassQuery7() const override { return false; }
  bool hostClassQuery10() const override { return true; }
  bool hostClassQuery17() const override { return true; }

 private:
  std::string name_;
  std::string description_;
};

class HobsMethod : public HOBMethodInfo {
 public:
  HobsMethod(std::string_view name, MethodAttributes attributes, std::string_view description)
      : name_(name), description_(description), attributes_(attributes) {}

  const char* getName() const override { return name_.c_str(); }
  const char* getDescription() const override { return description_.c_str(); }
  int getMemberAccess() const override {
    using enum MethodAttributes::Bit;
    return attributes_.has(Access1)   ? 1
           : attributes_.has(Access2) ? 2
           : attributes_.has(Access5) ? 5
                                      : 0;
  }
  const HOBMethodSignature& getMethodSignature() const override { return signature_; }
  bool isStatic() const override { return attributes_.has(MethodAttributes::Static); }
  bool isAbstract() const override { return attributes_.has(MethodAttributes::Abstract); }
  bool isSealed() const override { return attributes_.has(MethodAttributes::Sealed); }
  bool isVisible() const override { return !attributes_.has(MethodAttributes::Hidden); }
  bool isDestructible() const override { return attributes_.has(MethodAttributes::Destructible); }
  bool isLocked() const override { return attributes_.isLocked(); }
  bool doesMethodOverrideAllSignatures() const override {
    return attributes_.doesMethodOverrideAllSignatures();
  }

 protected:
  std::string name_;
  std::string description_;
  HOBMethodSignature signature_;
  MethodAttributes attributes_;
};

}  // namespace hobs::factory
