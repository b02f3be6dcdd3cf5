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
  if (!name) return nullptr;
  return reportErrors([=] {
    HOBPackage*& named = name.entry()->packageNamed;
    // The package above this one may be what describes it.
    if (const auto dot = name.text().rfind('.'); !named && dot != std::string_view::npos)
      find(name.text().substr(0, dot));
    if (named) named->load();
    return named;
  });
}

HOBClass* HOBPackage::findClass(std::string_view fullName) {
  const auto dot = fullName.rfind('.');
  const bool isGlobal = dot == std::string_view::npos;
  HOBPackage* const package = isGlobal ? &global() : find(fullName.substr(0, dot));
  if (!package) return nullptr;
  auto& index = package->classIndex_;
  if (index.size() != package->classes_.size())
    for (const auto& listed : package->classes_) index[listed->info().getName()] = listed.get();
  const auto found = index.find(isGlobal ? fullName : fullName.substr(dot + 1));
  return found == index.end() ? nullptr : found->second;
}

std::vector<std::string_view> HOBPackage::allNames() {
  std::vector<std::string_view> names;
  // Who is loaded may describe others.
  for (std::size_t i = 0; i < packages.size(); ++i) {
    HOBPackage& package = *packages[i];
    try {
      package.load();
    } catch (...) {
      continue;
    }
    if (&package != &global()) names.push_back(package.name().text());
    for (const auto& listed : package.classes()) names.push_back(listed->getClassName().text());
  }
  return names;
}

std::string HOBPackage::fullName(std::string_view shortName) const {
  return this == &global() ? std::string(shortName)
                           : std::string(name_.text()).append(".").append(shortName);
}

void HOBPackage::load() {
  if (state_ != State::Described) return;
  state_ = State::Loading;
  try {
    if (info_)
      info_->initializePackage(this);
    else if (loadCallback_)
      loadCallback_(this);
  } catch (...) {
    // The next attempt starts anew. The packages below were described for good, and classes that
    // are ready may have objects.
    classIndex_.clear();
    std::erase_if(classes_, [](const auto& listed) { return !listed->isReady(); });
    functions_.clear();
    for (HOBPackage* below : subPackages_) below->mayBeTakenAgain_ = true;
    state_ = State::Described;
    throw;
  }
  state_ = State::Loaded;
}

void HOBPackage::take() {
  if ((info_ || loadCallback_) && !mayBeTakenAgain_)
    throw Error("There is a package '" + std::string(name_.text()) + "' already");
  mayBeTakenAgain_ = false;
}

void HOBPackage::addSubPackage(std::unique_ptr<HOBPackageInfo> info) {
  // With the room made first, nothing can fail between the package's name and its description.
  subPackages_.reserve(subPackages_.size() + 1);
  HOBPackage& added = provide(fullName(info->getName()));
  added.take();
  if (std::ranges::find(subPackages_, &added) == subPackages_.end()) subPackages_.push_back(&added);
  added.info_ = std::move(info);
  added.state_ = State::Described;
}

void HOBPackage::addClass(std::unique_ptr<HOBClassInfo> info) {
  classes_.push_back(std::make_unique<HOBClass>(*this, std::move(info)));
}

void HOBPackage::addFunction(std::unique_ptr<HOBMethodInfo> function) {
  functions_.push_back(std::move(function));
}

const HOBMethodInfo* HOBPackage::findFunction(std::string_view name) const {
  for (const auto& function : functions_)
    if (name == function->getName()) return function.get();
  return nullptr;
}

HOBPackage* factory::registerHobsPackage(const std::string& name,
                                         std::function<void(HOBPackage*)> load) {
  HOBPackage& made = provide(name);
  made.take();
  made.setLoadCallback(std::move(load));
  return &made;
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
