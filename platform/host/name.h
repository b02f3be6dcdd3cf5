// Interned names: each text is kept once, so that names are compared and looked up as pointers.
#pragma once

#include <functional>
#include <string>
#include <string_view>

namespace hobs {

class HOBClass;
class HOBPackage;

/// How a value travels in a `HOBValue`, which depends on the name of its declared type. Those names
/// stand in quotation marks here. Any other name, even "double", is a script class's.
enum class Form : unsigned char {
  Object,    // an array whose first element is the object
  Void,      // "void": nothing
  Logical,   // "logical scalar": the value itself
  Integer,   // "int32 scalar": the value itself
  Real,      // "double scalar": the value itself
  Optional,  // "k2tlogical", "k2tint32", "k2tdouble": the value in an array, or an empty array
  Text,      // "char", "char vector": a character array
};

constexpr bool isScalar(Form form) {
  return form == Form::Logical || form == Form::Integer || form == Form::Real;
}

namespace internal {
struct Interned {
  std::string text;
  // What the name stands for. Kept here, it is found without another look-up.
  Form form = Form::Object;
  HOBClass* classNamed = nullptr;  // once it is ready for use
  HOBPackage* packageNamed = nullptr;
};

/// The entry of a text that is not empty.
Interned* makeInterned(std::string_view text);
}  // namespace internal

class Name {
 public:
  constexpr Name() = default;
  Name(std::string_view text) : entry_(text.empty() ? nullptr : internal::makeInterned(text)) {}
  Name(const char* text) : Name(text ? std::string_view(text) : std::string_view()) {}
  Name(const std::string& text) : Name(std::string_view(text)) {}

  explicit operator bool() const { return entry_ != nullptr; }
  friend bool operator==(Name, Name) = default;

  std::string_view text() const { return entry_ ? std::string_view(entry_->text) : ""; }
  /// The last part: "Port" of "port.Port".
  std::string_view shortName() const { return text().substr(text().rfind('.') + 1); }
  /// All before the last dot: "port" of "port.Port"; empty without a dot.
  std::string_view scope() const {
    const auto dot = text().rfind('.');
    return text().substr(0, dot == std::string_view::npos ? 0 : dot);
  }
  internal::Interned* entry() const { return entry_; }
  Form form() const { return entry_ ? entry_->form : Form::Void; }

 private:
  internal::Interned* entry_ = nullptr;
};

}  // namespace hobs

template <>
struct std::hash<hobs::Name> {
  std::size_t operator()(hobs::Name name) const noexcept {
    return std::hash<const void*>()(name.entry());
  }
};
