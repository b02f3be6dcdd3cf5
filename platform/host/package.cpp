#include "platform/host/package.h"

#include <algorithm>

namespace hobs {

namespace {

std::vector<std::unique_ptr<HOBPackage>>& allPackages() {
  static std::vector<std::unique_ptr<HOBPackage>> packages;
  return packages;
}

/// The package of this name; a new one when there is none yet.
HOBPackage& provide(Name name) {
  if (HOBPackage* known = HOBPackage::getPackage(name)) return *known;
  auto& made = *allPackages().emplace_back(std::make_unique<HOBPackage>(name));
  name.entry()->packageNamed = &made;
  return made;
}

}  // namespace

HOBPackage* HOBPackage::getPackage(Name name) {
  return name ? name.entry()->packageNamed : nullptr;
}

HOBPackage& HOBPackage::global() {
  return provide("(global)");
}

const HOBPackage* HOBPackage::find(Name name) {
  if (!name) return nullptr;
  if (!name.entry()->packageNamed) loadFor(name.text());
  HOBPackage* found = name.entry()->packageNamed;
  if (found) found->load();
  return found;
}

void HOBPackage::loadFor(std::string_view memberName) {
  if (auto dot = memberName.rfind('.'); dot != std::string_view::npos)
    find(memberName.substr(0, dot));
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
    state_ = State::Described;
    throw;
  }
  state_ = State::Loaded;
}

void HOBPackage::addSubPackage(std::unique_ptr<HOBPackageInfo> info) {
  HOBPackage& added = provide(std::string(name_.text()) + "." + info->getName());
  if (std::ranges::find(subPackages_, &added) == subPackages_.end()) subPackages_.push_back(&added);
  added.info_ = std::move(info);
  added.state_ = State::Described;
}

void HOBPackage::addClass(std::unique_ptr<HOBClassInfo> info, int) {
  const char* shortName = info->getName();
  const Name name(this == &global() ? shortName : std::string(name_.text()) + "." + shortName);
  HOBClass*& named = name.entry()->classNamed;
  auto added = std::make_unique<HOBClass>(name, *this, std::move(info));
  if (named) {
    auto place = std::ranges::find(classes_, named, &std::unique_ptr<HOBClass>::get);
    *place = std::move(added);
    named = place->get();
    return;
  }
  named = classes_.emplace_back(std::move(added)).get();
}

void HOBPackage::addFunction(std::unique_ptr<HOBMethodInfo> function) {
  auto place = std::ranges::find_if(functions_, [&](const auto& known) {
    return std::string_view(known->getName()) == function->getName();
  });
  if (place == functions_.end())
    functions_.push_back(std::move(function));
  else
    *place = std::move(function);
}

const HOBMethodInfo* HOBPackage::findFunction(std::string_view name) const {
  for (const auto& function : functions_)
    if (name == function->getName()) return function.get();
  return nullptr;
}

HOBPackage* factory::registerHobsPackage(const std::string& name,
                                         std::function<void(HOBPackage*)> load) {
  HOBPackage& made = provide(name);
  made.setLoadCallback(std::move(load));
  return &made;
}

void HOBPackage::destroyAll() noexcept {
  for (const auto& package : allPackages()) {
    for (const auto& made : package->classes_) made->getClassName().entry()->classNamed = nullptr;
    package->name_.entry()->packageNamed = nullptr;
  }
  allPackages().clear();
}

}  // namespace hobs
