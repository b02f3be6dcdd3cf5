/*
 * Builds a script class when it is first needed and answers lookups of its members. `find` loads
 * the package and calls `initialize`, which lets the class's description declare members through
 * the `add` functions, then works out the lineage and finally publishes the class under its name.
 * That last step makes `isReady` true, and from then on `declared` refuses further members.
 * Lookups walk the lineage from the class upwards and keep what they find in `Members`.
 */
#include "platform/host/class.h"

#include <algorithm>

#include "platform/host/package.h"

namespace hobs {

// The overload only points into the method's description. `Members` holds methods by `unique_ptr`,
// so these pointers survive when its vector grows.
Overload::Overload(const HOBMethodInfo& method)
    : method(&method),
      signature(&method.getMethodSignature()),
      takesReceiver(!method.isStatic() && !method.isConstructor()) {}

namespace {
// The first class gets 1, so 0 is never a class's serial.
std::uint64_t newestClass = 0;
}

HOBClass::HOBClass(HOBPackage& package, std::unique_ptr<HOBClassInfo> info)
    : serial_(++newestClass), package_(package), info_(std::move(info)) {}

Name HOBClass::getClassName() const {
  if (!name_) name_ = package_.fullName(info_->getName());
  return name_;
}

const HOBClass* HOBClass::find(Name name) {
  if (!name) return nullptr;
  // Only a fully initialised class is entered here, so this short way never yields a half-built
  // one.
  if (const HOBClass* ready = name.entry()->classNamed) return ready;
  return withHostErrors([=] {
    // This object lives to the end of the lambda, so it also spans the initialisation below.
    const LoadPackages loading(name);
    HOBClass* const found = HOBPackage::getClass(name);
    if (found && !found->isReady()) found->initialize();
    return found;
  });
}

const HOBClass& HOBClass::get(Name name) {
  if (const HOBClass* found = find(name)) return *found;
  throw HOBPackage::missingError(name, "There is no class '" + std::string(name.text()) + "'");
}

void HOBClass::addGlobalClass(std::unique_ptr<HOBClassInfo> info) {
  HOBPackage::global().addClass(std::move(info));
}

void HOBClass::initialize() {
  // Members without readiness mean that `initialize` is still running further up the stack. This
  // happens if A derives from B and B from A: the lineage of A asks for B, whose lineage asks for
  // A again.
  if (members_)
    throw Error("'" + std::string(name_.text()) + "' can't be used while it is initialised");
  // Called for its effect: it fills `name_`, which the last line, `isReady` and the error messages
  // read.
  getClassName();
  members_ = std::make_unique<Members>();
  try {
    static constexpr HOBClient client;
    info_->initializeClass(this, &client);
    for (const auto& method : members_->methods)
      if (method->isConstructor()) members_->constructors.emplace_back(*method);
    // This has to wait until the description has named all superclasses. It initialises each of
    // them through `get`.
    collectLineage();
    // Forget what was looked up while the class was incomplete.
    members_->foundMethods.clear();
  } catch (...) {
    // Without this, the next attempt would report a class that is being initialised instead of the
    // real error.
    members_.reset();
    throw;
  }
  // This comes last, so that no one finds the class by name before it is complete.
  name_.entry()->classNamed = this;
}

/// Depth first. A class that is met again moves behind the last one that derives from it.
void HOBClass::collectLineage() {
  auto& lineage = members_->lineage;
  lineage.push_back(this);
  for (Name name : members_->superclasses)
    for (const HOBClass* above : get(name).lineage()) {
      // If D derives from B and C, and both derive from A, the list grows to D, B, A; then C is
      // added and A moves behind it, which gives D, B, C, A.
      std::erase(lineage, above);
      lineage.push_back(above);
    }
}

HOBClass::Members& HOBClass::declared() {
  if (members_ && !isReady()) return *members_;
  throw Error("'" + std::string(getClassName().text()) +
              "' takes members only while it is initialised");
}

void HOBClass::addSuperClass(Name name, int, int, int) {
  declared().superclasses.push_back(name);
}

void HOBClass::addMethod(std::unique_ptr<HOBMethodInfo> method) {
  declared().methods.push_back(std::move(method));
}

void HOBClass::addProperty(std::unique_ptr<HOBPropInfo> property) {
  declared().properties.push_back(std::move(property));
}

void HOBClass::withdrawProperty(Name name) {
  declared().withdrawn.push_back(name);
}

void HOBClass::extend(const std::function<void()>& add) {
  // A class that is in use takes no members, but its `Members` keep the failure for `missingError`.
  Members& own = members_ ? *members_ : declared();
  // Members are only ever appended, so the old sizes are enough to undo an extension.
  const std::size_t counts[] = {own.superclasses.size(), own.methods.size(), own.properties.size(),
                                own.withdrawn.size()};
  try {
    withHostErrors([&] {
      // For a class in use this throws before `add` runs, and the handler below notes the failure.
      declared();
      add();
      // Look for the new superclasses now: later, a missing one would make the whole class fail.
      // Any package may publish a superclass, so load all packages before the second try.
      for (std::size_t i = counts[0]; i < own.superclasses.size(); ++i)
        if (!find(own.superclasses[i])) {
          const LoadPackages loading;
          get(own.superclasses[i]);
        }
    });
  } catch (const Error& error) {
    // Cutting the lists back destroys just what this extension added; members declared earlier
    // stay.
    own.superclasses.resize(counts[0]);
    own.methods.resize(counts[1]);
    own.properties.resize(counts[2]);
    own.withdrawn.resize(counts[3]);
    // Only the first failure is kept.
    if (!own.failure)
      own.failure =
          Error("An extension of '" + std::string(name_.text()) + "' failed: " + error.text());
  }
}

bool HOBClass::isKindOf(Name className) const {
  // The lineage starts with the class itself, so a class is a kind of its own name.
  return std::ranges::any_of(lineage(), [=](auto* above) { return above->name_ == className; });
}

const HOBPropInfo* HOBClass::findProperty(Name name) const {
  auto& found = members_->foundProperties;
  if (auto known = found.find(name); known != found.end()) return known->second;
  for (const HOBClass* declaring : lineage()) {
    for (const auto& property : declaring->members_->properties)
      if (property->getName() == name.text()) return found[name] = property.get();
    // A class's own properties are checked before its withdrawals, so it can hide an inherited
    // property and declare another of the same name. The break ends the whole walk: in the order
    // D, B, C, A, a withdrawal in B also hides the property of C from D.
    if (std::ranges::find(declaring->members_->withdrawn, name) !=
        declaring->members_->withdrawn.end())
      break;
  }
  return nullptr;
}

std::vector<const HOBPropInfo*> HOBClass::allProperties() const {
  std::vector<const HOBPropInfo*> all;
  for (const HOBClass* declaring : lineage())
    for (const auto& property : declaring->members_->properties)
      if (findProperty(property->getName()) == property.get()) all.push_back(property.get());
  // Comparing with `findProperty` leaves out properties that are redeclared lower down or
  // withdrawn.
  return all;
}

const Overloads& HOBClass::findMethods(Name name) const {
  auto& found = members_->foundMethods;
  if (auto known = found.find(name); known != found.end()) return known->second;
  // Overridden methods stay in the list, behind those that override them, and `choose` settles
  // which one runs.
  Overloads overloads;
  for (const HOBClass* declaring : lineage())
    for (const auto& method : declaring->members_->methods)
      if (!method->isConstructor() && method->getName() == name.text())
        overloads.emplace_back(*method);
  // An empty result is kept too. The reference stays valid when the map grows, because an
  // `unordered_map` doesn't move its elements.
  return found.emplace(name, std::move(overloads)).first->second;
}

Error HOBClass::missingError(const std::string& message) const {
  // A failed extension of a superclass may explain the missing member as well, so the whole
  // lineage is asked, nearest class first.
  for (const HOBClass* declaring : lineage())
    if (const auto& failure = declaring->members_->failure)
      return Error(withReason(message, *failure));
  return HOBPackage::missingError(getClassName(), message);
}

std::vector<std::string_view> HOBClass::literals() const {
  std::vector<std::string_view> literals;
  // A literal is a static method without arguments that returns an object of its class.
  for (const auto& method : members_->methods)
    if (const auto& signature = method->getMethodSignature();
        method->isStatic() && signature.arguments.empty() && signature.result == name_)
      literals.emplace_back(method->getName());
  return literals;
}

}  // namespace hobs
