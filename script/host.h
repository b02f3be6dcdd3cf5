// Lets C++ play a script: a host with one native module in it. A real host has its own script
// language in the place of this folder.
#pragma once

#include <array>
#include <memory>
#include <span>
#include <string>
#include <unordered_map>

#include "script/operators.h"

namespace hobs {

class Host {
 public:
  /// Opens the module and calls `ZuInitialize_<name of its file>`; the destructor calls
  /// `ZuTerminate_...`. Without a folder, the path means a file beside this library. An error while
  /// there is another host: a process has one set of packages, classes and objects.
  explicit Host(const std::string& modulePath, const Line& line = Line::here());
  ~Host();
  Host(const Host&) = delete;
  Host& operator=(const Host&) = delete;

  /// Calls a constructor by its class's name, a static method, or a function of a package.
  template <class... Arguments>
  Value call(const Member& name, const Arguments&... arguments) {
    Line::current = name.line();
    const std::array<Value, sizeof...(arguments)> given{Value(arguments)...};
    return Value::invoke(find(name.name(), given), false, given);
  }

 private:
  /// What a name means in a call. Each name is looked up once. `given` is for errors.
  const Overloads& find(Name name, std::span<const Value> given);

  /// Makes this the only host. In the end it detaches all objects, then destroys all descriptions.
  struct Session {
    explicit Session(const Line& line);
    ~Session();
  };
  std::unique_ptr<void, int (*)(void*)> library_;
  Session session_;
  void (*terminate_)() = nullptr;
  std::unordered_map<Name, Overloads> found_;
};

}  // namespace hobs
