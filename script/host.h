// A host with one native module in it.
#pragma once

#include <array>
#include <memory>
#include <string>
#include <unordered_map>

#include "script/operators.h"

namespace hobs {

class Host {
 public:
  /// Opens the module and calls its entry points, which bear the name of its file. An error while
  /// there is another host: packages, classes and objects are the process's.
  explicit Host(const std::string& modulePath, const Line& line = Line::here());
  ~Host();
  Host(const Host&) = delete;
  Host& operator=(const Host&) = delete;

  /// Calls a constructor by its class's name, a static method, or a function of a package.
  template <class... Arguments>
  Value call(const Member& name, const Arguments&... arguments) {
    Line::current = name.line();
    const std::array<Value, sizeof...(arguments)> given{Value(arguments)...};
    return Value::invoke(find(name.name()), false, given);
  }

 private:
  /// What a name means in a call; looked up once.
  const Overloads& find(Name name);

  /// What the host has of the process. In the end it gives back all objects, then all descriptions.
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
