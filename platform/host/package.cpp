#include "platform/host/package.h"

#include <algorithm>
#include <utility>

#include "platform/host/errors.h"

namespace hobs {

namespace {

auto& packages = makeLasting<std::vector<std::unique_ptr<HOBPackage>>>();

/// The package of this name; a new one when there is none yet.
HOBPackage& provide(Name name) {
  if (HOBPackage* known = HOBPackage::getPackage(name)) return *known;
  if (!HOBPackage::hasHost) throw Error("There is no host to publish to");
  auto& made = *packages.emplace_back(std::make_unique<HOBPackage>(name));
  name.entry()->packageNamed = &made;
  return made;
}

}  // namespace

bool HOBPackage::hasHost = false;

HOBPackage* HOBPackage::getPackage(Name name) {
  return name ? name.entry()->packageNamed : nullptr;
}

HOBPackage& HOBPackage::global() {
  return provide("(global)");
}

HOBPackage* HOBPackage::find(Name name) {
  return reportErrors([=] {
    if (const std::exception_ptr failure = load(name)) std::rethrow_exception(failure);
    return getPackage(name);
  });
}

std::exception_ptr HOBPackage::load(Name name) {
  if (!name) return nullptr;
  // The packages above may describe this one, or add to it.
  std::exception_ptr failure = load(name.scope());
  if (HOBPackage* const known = getPackage(name))
    if (const std::exception_ptr own = known->load(); !failure) failure = own;
  return failure;
}

std::exception_ptr HOBPackage::load() {
  std::exception_ptr failure;
  std::list<Work> failed;
  while (!waiting_.empty()) {
    // It doesn't wait any more while it is done: what it looks for may lie in this very package.
    std::list<Work> current;
    current.splice(current.begin(), waiting_, waiting_.begin());
    try {
      current.front()(this);
    } catch (...) {
      if (!failure) failure = std::current_exception();
      failed.splice(failed.end(), current);
    }
  }
  waiting_.swap(failed);
  return failure;
}

HOBClass* HOBPackage::getClass(Name name) {
  const Name scope = name.scope();
  HOBPackage* const package = scope ? getPackage(scope) : &global();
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

bool HOBPackage::has(const Description& published) {
  const std::string_view name = published.getName();
  const Description* known = findFunction(name);
  if (const HOBClass* listed = findClass(name)) known = &listed->info();
  for (const HOBPackage* below : subPackages_)
    if (name == below->info_->getName()) known = below->info_.get();
  if (known && !known->isSameAs(published))
    throw Error("There is another '" + fullName(name) + "' already");
  return known;
}

void HOBPackage::addSubPackage(std::unique_ptr<HOBPackageInfo> info) {
  if (has(*info)) return;
  HOBPackage& added = provide(fullName(info->getName()));
  // With the room made first, nothing can fail once the package has its description.
  subPackages_.reserve(subPackages_.size() + 1);
  added.waiting_.push_front(
      [&info = *info](HOBPackage* package) { info.initializePackage(package); });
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
  // A description that ends may look for others, and publish: then there is one more round.
  while (!packages.empty()) {
    const auto ending = std::exchange(packages, {});
    for (const auto& package : ending) {
      package->name_.entry()->packageNamed = nullptr;
      for (const auto& listed : package->classes_)
        if (listed->isReady()) listed->getClassName().entry()->classNamed = nullptr;
    }
  }
}

}  // namespace hobs
