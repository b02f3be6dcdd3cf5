#include "platform/host/package.h"

#include <algorithm>
#include <list>
#include <utility>

namespace hobs {

namespace {

constexpr char globalName[] = "(global)";

/// A load callback that has to run before a script uses the package.
struct Task {
  HOBPackage* package;
  HOBPackage::LoadCallback load;
  /// Why the callback failed.
  std::optional<Error> failure = {};
};

auto& packages = makeLasting<std::vector<std::unique_ptr<HOBPackage>>>();
auto& waiting = makeLasting<std::list<Task>>();
/// What has failed since the outermost look-up began.
auto& failed = makeLasting<std::list<Task>>();
bool isLookingUp = false;
/// How many packages, classes and functions have been published.
std::size_t publishedCount = 0;

/// Whether this full name is the package's, or that of something in it or below.
bool encloses(const HOBPackage& package, Name name) {
  const std::string_view above = package.name().text(), text = name.text();
  return above == globalName ||
         (text.starts_with(above) && (text.size() == above.size() || text[above.size()] == '.'));
}

/// The package of this name, which is made if there is none.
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

LoadPackages::LoadPackages(Name name) noexcept : isOutermost_(!std::exchange(isLookingUp, true)) {
  if (isOutermost_) waiting.splice(waiting.begin(), failed);
  const auto isNeeded = [=](const Task& task) { return !name || encloses(*task.package, name); };
  for (;;) {
    // The previous task may have run lines of a script, even while its captures were destroyed.
    Line::current = line_;
    const auto next = std::ranges::find_if(waiting, isNeeded);
    if (next == waiting.end()) return;
    // Out of the queue first: a look-up within this task must not start it again.
    std::list<Task> current;
    current.splice(current.begin(), waiting, next);
    const std::size_t countBefore = publishedCount;
    try {
      withHostErrors([=] { next->load(next->package); });
      current.clear();
    } catch (const Error& error) {
      next->failure = error;
    }
    // Tasks that failed may have needed what this one has published: they get another try.
    if (publishedCount != countBefore) waiting.splice(waiting.begin(), failed);
    failed.splice(failed.end(), current);
  }
}

LoadPackages::~LoadPackages() {
  if (isOutermost_) isLookingUp = false;
  Line::current = line_;
}

HOBPackage* HOBPackage::getPackage(Name name) {
  return name ? name.entry()->packageNamed : nullptr;
}

HOBPackage& HOBPackage::global() {
  return provide(globalName);
}

HOBPackage* HOBPackage::find(Name name) {
  const LoadPackages loading(name);
  return getPackage(name);
}

HOBPackage* HOBPackage::getScope(Name name) {
  const Name scope = name.scope();
  return getPackage(scope ? scope : globalName);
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
  const LoadPackages loading;
  std::vector<std::string_view> names;
  for (const auto& package : packages) {
    if (package->name() != globalName) names.push_back(package->name().text());
    for (const auto& listed : package->classes()) names.push_back(listed->getClassName().text());
  }
  return names;
}

Error HOBPackage::missingError(Name name, const std::string& message) {
  const HOBPackage* nearest = nullptr;
  for (const auto& package : packages)
    if (package->clash_ && encloses(*package, name) &&
        (!nearest || encloses(*nearest, package->name())))
      nearest = package.get();
  const Error* reason = nearest ? &*nearest->clash_ : nullptr;
  // The first failure is the reason; later ones may only follow from it.
  const auto first =
      std::ranges::find_if(failed, [=](const Task& task) { return encloses(*task.package, name); });
  if (first != failed.end()) reason = &*first->failure;
  return Error(reason ? withReason(message, *reason) : message);
}

std::string HOBPackage::fullName(std::string_view shortName) const {
  return name_ == globalName ? std::string(shortName)
                             : std::string(name_.text()).append(".").append(shortName);
}

void HOBPackage::loadWaiting() const {
  if (isLookingUp) return;
  const LoadPackages loading(name_);
}

bool HOBPackage::isTaken(const Description& published, const Description* known) {
  if (known && !known->isSameAs(published))
    clash_ = Error("There is another '" + fullName(published.getName()) + "' already");
  return known;
}

bool HOBPackage::isTaken(const Description& published) {
  if (const HOBClass* known = findClass(published.getName()))
    return isTaken(published, &known->info());
  return isTaken(published, findFunction(published.getName()));
}

void HOBPackage::addSubPackage(std::unique_ptr<HOBPackageInfo> info) {
  loadWaiting();
  HOBPackage& added = provide(fullName(info->getName()));
  if (isTaken(*info, added.info_.get())) return;
  // With this room, nothing can fail once the package has its description.
  subPackages_.reserve(subPackages_.size() + 1);
  // In front: the package's own description fills it before other libraries add to it.
  waiting.push_front(
      {&added, [&info = *info](HOBPackage* package) { info.initializePackage(package); }});
  added.info_ = std::move(info);
  subPackages_.push_back(&added);
  ++publishedCount;
}

void HOBPackage::addClass(std::unique_ptr<HOBClassInfo> info, int) {
  loadWaiting();
  if (isTaken(*info)) return;
  classes_.push_back(std::make_unique<HOBClass>(*this, std::move(info)));
  ++publishedCount;
}

void HOBPackage::addFunction(std::unique_ptr<HOBMethodInfo> function) {
  loadWaiting();
  if (isTaken(*function)) return;
  functions_.push_back(std::move(function));
  ++publishedCount;
}

const HOBMethodInfo* HOBPackage::findFunction(std::string_view name) const {
  for (const auto& function : functions_)
    if (name == function->getName()) return function.get();
  return nullptr;
}

HOBPackage* factory::registerHobsPackage(const std::string& name, HOBPackage::LoadCallback load) {
  HOBPackage& known = provide(name);
  if (load) waiting.push_back({&known, std::move(load)});
  return &known;
}

void HOBPackage::destroyAll() noexcept {
  // Destructors may look things up, make objects and publish: repeat until nothing is left.
  while (!packages.empty()) {
    HOBInterface::releaseAll();
    const auto ending = std::exchange(packages, {});
    waiting.splice(waiting.end(), failed);
    const auto undone = std::exchange(waiting, {});
    for (const auto& package : ending) {
      package->name_.entry()->packageNamed = nullptr;
      for (const auto& listed : package->classes_)
        if (listed->isReady()) listed->getClassName().entry()->classNamed = nullptr;
    }
  }
}

}  // namespace hobs
