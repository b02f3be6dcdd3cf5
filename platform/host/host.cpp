#include "platform/host/host.h"

#include <dlfcn.h>

#include <filesystem>

#include "platform/host/call.h"
#include "platform/host/errors.h"
#include "platform/host/package.h"
#include "platform/host/text.h"

namespace hobs {

Host::Session::Session(const Place& place) {
  Place::current = place;
  if (HOBPackage::hasHost) throw Error("There is a host already; a process has one at a time");
  HOBPackage::hasHost = true;
}

Host::Session::~Session() {
  HOBInterface::releaseAll();
  HOBPackage::destroyAll();
  HOBPackage::hasHost = false;
}

void Host::Closer::operator()(void* library) const {
  dlclose(library);
}

Host::Host(const std::string& modulePath, const Place& place)
    : library_(dlopen(modulePath.c_str(), RTLD_NOW | RTLD_LOCAL)), session_(place) {
  if (!library_) throw Error(dlerror());
  const std::string name = std::filesystem::path(modulePath).stem();
  const auto entryPoint = [&](const std::string& prefix) {
    auto* found = reinterpret_cast<void (*)()>(dlsym(library_.get(), (prefix + name).c_str()));
    if (!found) throw Error("'" + modulePath + "' has no entry point '" + prefix + name + "'");
    return found;
  };
  const auto initialize = entryPoint("ZuInitialize_");
  terminate_ = entryPoint("ZuTerminate_");
  reportErrors(initialize);
}

Host::~Host() {
  try {
    terminate_();
  } catch (...) {
    // The module goes all the same, and nobody is left to be told.
  }
}

const Overloads& Host::find(Name name) {
  if (auto known = found_.find(name); known != found_.end()) return known->second;
  return found_.emplace(name, reportErrors([=] { return lookUp(name); })).first->second;
}

namespace {

[[noreturn]] void throwNothingThere(std::string_view name) {
  if (HOBPackage::find(name)) throw Error("'" + std::string(name) + "' is a package");
  const auto known = HOBPackage::allNames();
  std::string meant = suggest(name, known);
  // The class may be misspelt, and not its method.
  const std::string_view scope = name.substr(0, name.rfind('.'));
  if (meant.empty() && !HOBPackage::find(scope)) meant = suggest(scope, known);
  throw Error("There is no class, method or function '" + std::string(name) + "'" + meant);
}

}  // namespace

Overloads Host::lookUp(Name name) {
  Overloads meant;
  if (const HOBClass* constructed = HOBClass::find(name)) {
    meant = constructed->constructors();
    if (meant.empty())
      throw Error("'" + std::string(name.text()) + "' can't be created: it has no constructor");
    return meant;
  }
  if (const auto dot = name.text().rfind('.'); dot != std::string_view::npos) {
    const Name scope = name.text().substr(0, dot);
    const std::string_view member = name.text().substr(dot + 1);
    if (const HOBClass* declaring = HOBClass::find(scope)) {
      meant = declaring->findMethods(member);
      if (meant.empty()) throwNoMethod(*declaring, member);
    } else if (const HOBPackage* package = HOBPackage::find(scope)) {
      if (const HOBMethodInfo* function = package->findFunction(member))
        meant.emplace_back(*function);
    }
    for (Overload& method : meant) method.calledOn = scope;
  }
  if (meant.empty()) throwNothingThere(name.text());
  return meant;
}

}  // namespace hobs
