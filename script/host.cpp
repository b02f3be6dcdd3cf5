#include "script/host.h"

#include <dlfcn.h>

#include <algorithm>
#include <filesystem>

#include "platform/host/errors.h"
#include "platform/host/package.h"
#include "platform/host/text.h"
#include "script/call.h"

namespace hobs {

Host::Session::Session(const Line& line) {
  Line::current = line;
  if (HOBPackage::hasHost) throw Error("There is a host already; a process has one at a time");
  HOBPackage::hasHost = true;
}

Host::Session::~Session() {
  HOBPackage::destroyAll();
  HOBPackage::hasHost = false;
}

namespace {

/// The module's file. A name without a folder means the file beside this library.
/// `dlopen` would find that file by its name alone, but not under the sanitizers.
std::string fileOf(const std::string& module) {
  static const char inThisLibrary = 0;
  Dl_info library;
  if (module.find('/') != std::string::npos || !dladdr(&inThisLibrary, &library)) return module;
  const std::string own = library.dli_fname;
  return own.substr(0, own.rfind('/') + 1) + module;
}

}  // namespace

Host::Host(const std::string& modulePath, const Line& line)
    : library_(dlopen(fileOf(modulePath).c_str(), RTLD_NOW | RTLD_LOCAL), dlclose), session_(line) {
  if (!library_) throw Error(dlerror());
  const std::string name = std::filesystem::path(modulePath).stem();
  const auto entryPoint = [&](const std::string& prefix) {
    auto* found = reinterpret_cast<void (*)()>(dlsym(library_.get(), (prefix + name).c_str()));
    if (!found) throw Error("'" + modulePath + "' has no entry point '" + prefix + name + "'");
    return found;
  };
  const auto initialize = entryPoint("ZuInitialize_");
  terminate_ = entryPoint("ZuTerminate_");
  withHostErrors(initialize);
}

Host::~Host() {
  Property::readUnread();
  try {
    terminate_();
  } catch (...) {
    // The module is unloaded all the same, and nobody is left to catch this.
  }
}

namespace {

[[noreturn]] void throwNoConstructor(const HOBClass& made, std::span<const Value> given) {
  const Name name = made.getClassName();
  std::string message =
      "'" + std::string(name.text()) + "' can't be created: it has no constructor";
  if (const auto literals = made.literals(); !literals.empty()) {
    const auto text = std::ranges::find_if(given, &Value::isText);
    message += suggestLiteral(text == given.end() ? "" : text->text(), name.text(), literals);
  }
  throw HOBPackage::missingError(name, message);
}

/// The constructors, methods or function of this name; empty if it isn't published in its packages.
Overloads meaningOf(Name name, std::span<const Value> given) {
  const LoadPackages loading(name);
  if (const HOBClass* const made = HOBClass::find(name)) {
    if (made->constructors().empty()) throwNoConstructor(*made, given);
    return made->constructors();
  }
  const Name scope = name.scope();
  Overloads meant;
  if (const HOBClass* const declaring = HOBClass::find(scope))
    meant = declaring->findMethods(name.shortName());
  if (const HOBPackage* package = HOBPackage::getScope(name); package && meant.empty())
    if (const HOBMethodInfo* function = package->findFunction(name.shortName()))
      meant.emplace_back(*function);
  for (Overload& method : meant) method.calledOn = scope;
  return meant;
}

[[noreturn]] void throwNothingThere(Name name) {
  if (const HOBClass* const declaring = HOBClass::find(name.scope()))
    throwNoMethod(*declaring, name.shortName());
  const std::string text(name.text());
  if (HOBPackage::getPackage(name)) throw Error("'" + text + "' is a package");
  const auto known = HOBPackage::allNames();
  std::string meant = suggest(text, known);
  // The class's name may be wrong, and not the method's.
  if (meant.empty() && !HOBPackage::getPackage(name.scope())) meant = suggest(name.scope(), known);
  throw HOBPackage::missingError(name,
                                 "There is no class, method or function '" + text + "'" + meant);
}

Overloads lookUp(Name name, std::span<const Value> given) {
  try {
    if (Overloads meant = meaningOf(name, given); !meant.empty()) return meant;
  } catch (const Error&) {
    // The second look throws this again, unless it finds what was missing.
  }
  // Run all other packages' callbacks, too: one of them may publish the name, or what its own
  // package or class needed.
  const LoadPackages loading;
  if (Overloads meant = meaningOf(name, given); !meant.empty()) return meant;
  throwNothingThere(name);
}

}  // namespace

const Overloads& Host::find(Name name, std::span<const Value> given) {
  if (auto known = found_.find(name); known != found_.end()) return known->second;
  return found_.emplace(name, withHostErrors([=] { return lookUp(name, given); })).first->second;
}

}  // namespace hobs
