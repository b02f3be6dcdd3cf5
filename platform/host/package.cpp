#include "platform/host/package.h"

#include <utility>

#include "platform/host/errors.h"

namespace hobs {

namespace {

auto& packages = makeLasting<std::vector<std::unique_ptr<HOBPackage>>>();

/// The package of this name; a new one when there is none yet.
HOBPackage& provide(Name name) {
  if (!name) throw Error("A package needs a name");
  if (HOBPackage* known = HOBPackage::getPackage(name)) return *known;
  if (!HOBPackage::hasHost) throw Error("There is no host to publish to");
  auto& made = *packages.emplace_back(std::make_unique<HOBPackage>(name));
  name.entry()->packageNamed = &made;
  return made;
}

}  // namespace

bool HOBPackage::hasHost = false;
std::uint64_t HOBPackage::Attempt::newest_ = 0;
int HOBPackage::Attempt::depth_ = 0;
std::optional<Error>* HOBPackage::clash_ = nullptr;

HOBPackage* HOBPackage::getPackage(Name name) {
  return name ? name.entry()->packageNamed : nullptr;
}

HOBPackage& HOBPackage::global() {
  return provide("(global)");
}

HOBPackage* HOBPackage::find(Name name) {
  return reportErrors([=] {
    const std::optional<Error> failure = load(name);
    HOBPackage* const found = getPackage(name);
    // That one above it fails is no matter once this one is complete.
    if (failure && (!found || !found->waiting_.empty())) throw *failure;
    return found;
  });
}

std::optional<Error> HOBPackage::load(Name name) {
  if (!name) return {};
  const Attempt attempt;
  // The packages above may describe this one, or add to it.
  std::optional<Error> failure = load(name.scope());
  if (HOBPackage* const known = getPackage(name))
    if (const std::optional<Error> own = known->load(); !failure) failure = own;
  return failure;
}

std::optional<Error> HOBPackage::load() {
  std::optional<Error> failure;
  for (auto next = waiting_.begin(); next != waiting_.end();) {
    // It may be what is being done: what that looks for may lie in this very package.
    if (std::exchange(next->attempt, Attempt::newest_) == Attempt::newest_) {
      ++next;
      continue;
    }
    const Line line = Line::current;
    std::optional<Error> own;
    std::optional<Error>* const outerClash = std::exchange(clash_, &own);
    try {
      reportErrors([&] { next->work(this); });
    } catch (const Error& error) {
      own = error;
    }
    clash_ = outerClash;
    Line::current = line;
    if (!failure) failure = own;
    next = own ? std::next(next) : waiting_.erase(next);
  }
  return failure;
}

HOBPackage* HOBPackage::getScope(Name name) {
  const Name scope = name.scope();
  return scope ? getPackage(scope) : &global();
}

HOBClass* HOBPackage::getClass(Name name) {
  HOBPackage* const package = getScope(name);
  return package ? package->findClass(name.shortName()) : nullptr;
}

HOBClass* HOBPackage::findClass(std::string_view shortName) {
  while (classIndex_.size() < classes_.size()) {
    HOBClass* const next = classes_[classIndex_.size()].get();
    classIndex_.emplace(next->info().getName(), next);
  }
  const auto found = classIndex_.find(shortName);
  return found == classIndex_.end() ? nullptr : found->second;
}

std::vector<std::string_view> HOBPackage::allNames() {
  const Attempt attempt;
  std::vector<std::string_view> names;
  // Who is loaded may describe others.
  for (std::size_t i = 0; i < packages.size(); ++i) {
    HOBPackage& package = *packages[i];
    // Of one that can't be loaded, there are the names that it has.
    load(package.name());
    if (&package != &global()) names.push_back(package.name().text());
    for (const auto& listed : package.classes()) names.push_back(listed->getClassName().text());
  }
  return names;
}

std::string HOBPackage::fullName(std::string_view shortName) const {
  return this == &global() ? std::string(shortName)
                           : std::string(name_.text()).append(".").append(shortName);
}

bool HOBPackage::isKnown(const Description* known, const Description& published) const {
  if (!known || known->isSameAs(published)) return known;
  const Error clash("There is another '" + fullName(published.getName()) + "' already");
  if (!clash_) throw clash;
  *clash_ = clash;
  return true;
}

bool HOBPackage::has(const Description& published) {
  if (const HOBClass* known = findClass(published.getName()))
    return isKnown(&known->info(), published);
  return isKnown(findFunction(published.getName()), published);
}

void HOBPackage::addSubPackage(std::unique_ptr<HOBPackageInfo> info) {
  HOBPackage& added = provide(fullName(info->getName()));
  if (isKnown(added.info_.get(), *info)) return;
  // With the room made first, nothing can fail once the package has its description.
  subPackages_.reserve(subPackages_.size() + 1);
  added.waiting_.push_front(
      {[&info = *info](HOBPackage* package) { info.initializePackage(package); }});
  added.info_ = std::move(info);
  subPackages_.push_back(&added);
}

void HOBPackage::addClass(std::unique_ptr<HOBClassInfo> info) {
  if (!has(*info)) classes_.push_back(std::make_unique<HOBClass>(*this, std::move(info)));
}

void HOBPackage::addFunction(std::unique_ptr<HOBMethodInfo> function) {
  if (!has(*function)) functions_.push_back(std::move(function));
}

const HOBMethodInfo* HOBPackage::findFunction(std::string_view name) const {
  for (const auto& function : functions_)
    if (name == function->getName()) return function.get();
  return nullptr;
}

HOBPackage* factory::registerHobsPackage(const std::string& name, HOBPackage::Work load) {
  HOBPackage& known = provide(name);
  if (load) known.addLoadCallback(std::move(load));
  return &known;
}

void HOBPackage::destroyAll() noexcept {
  // What ends may look for others, make objects and publish: then there is one more round.
  while (!packages.empty()) {
    HOBInterface::releaseAll();
    const auto ending = std::exchange(packages, {});
    for (const auto& package : ending) {
      package->name_.entry()->packageNamed = nullptr;
      for (const auto& listed : package->classes_)
        if (listed->isReady()) listed->getClassName().entry()->classNamed = nullptr;
    }
  }
}

}  // namespace hobs
