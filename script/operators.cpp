#include "script/operators.h"

#include <algorithm>

#include "platform/host/text.h"

namespace hobs {

// Here and not in a test, as GoogleTest includes <math.h>, too.
static_assert(std::same_as<decltype(abs(0.5)), double>);

namespace {

/// The kinds of values, in their order in sets and maps. `orderOf` relies on it, too.
enum class Kind { Nothing, Number, Text, Object, Literal };

Kind kindOf(const Value& value) {
  static const Member fromString = "fromString";
  if (value.isText()) return Kind::Text;
  if (value.isNumber()) return Kind::Number;
  if (value.refersToNothing()) return Kind::Nothing;
  const HOBInterface* const object = value.asObject();
  return object && !fromString.methodsOf(object->getClass()).empty() ? Kind::Literal : Kind::Object;
}

/// The native object, which tells objects apart; or null. The host object won't do: if no script
/// holds it, the next look makes a new one.
const void* identityOf(const Value& value) {
  if (value.hasNoElements()) return nullptr;
  const HOBInterface* const object = value.asObject();
  return object ? static_cast<const void*>(object->getNativeObject()) : value.asArray();
}

[[noreturn]] void throwIncomparable(const Value& one, const Value& other) {
  throw Error("To compare " + one.describe() + " with " + other.describe() + " makes no sense");
}

std::partial_ordering orderOf(const Value& one, const Value& other) {
  static const Member fromString = "fromString", lt = "lt";
  using std::partial_ordering;
  if (one.isNumber() && other.isNumber()) return one.number() <=> other.number();
  const Kind kind = kindOf(one), otherKind = kindOf(other);
  if (kind < otherKind) return 0 <=> orderOf(other, one);
  if (kind == Kind::Text && otherKind == Kind::Text)
    return matrix::get_ustring(one.asArray()) <=> matrix::get_ustring(other.asArray());
  if (kind == Kind::Literal && otherKind == Kind::Text)
    return orderOf(one, Value::ask(fromString, {one, other}));
  if (kind == Kind::Literal && otherKind == Kind::Literal && identityOf(one) != identityOf(other))
    return Value::ask(lt, {one, other}) ? partial_ordering::less : partial_ordering::greater;
  // A null value comes before all objects. With other kinds, only an empty value is no error.
  if (kind == otherKind || (kind == Kind::Object && otherKind == Kind::Nothing))
    return std::compare_three_way()(identityOf(one), identityOf(other));
  if (other.hasNoElements()) return partial_ordering::unordered;
  throwIncomparable(one, other);
}

}  // namespace

bool areEqual(const Value& one, const Value& other) {
  static const Member eq = "eq";
  if (one.hasNoElements() || other.hasNoElements()) return one.isNull() && other.isNull();
  if (!one.isObject() || !other.isObject()) return orderOf(one, other) == 0;
  if (identityOf(one) == identityOf(other)) return true;
  if (one.isList() && other.isList())
    return std::equal(one.begin(Line::current), one.end(), other.begin(Line::current), other.end());
  if (!one.asObject() || !other.asObject()) return false;
  if (&one.object().getClass() == &other.object().getClass()) return Value::ask(eq, {one, other});
  // Literals of two enumerations can't be equal: an error.
  if (kindOf(one) == Kind::Literal && kindOf(other) == Kind::Literal) throwIncomparable(one, other);
  return false;
}

std::partial_ordering compare(const Value& one, const Value& other, bool isForSorting) {
  const std::partial_ordering found = orderOf(one, other);
  if (isForSorting && found == std::partial_ordering::unordered) throwIncomparable(one, other);
  return found;
}

bool isBefore(const Value& one, const Value& other) {
  // An empty text is as good as nothing.
  const auto kindIn = [](const Value& value) {
    return value.hasNoElements() ? Kind::Nothing : kindOf(value);
  };
  const Kind kind = kindIn(one), otherKind = kindIn(other);
  if (std::min(kind, otherKind) == Kind::Text && std::max(kind, otherKind) == Kind::Literal)
    throw Error("Sets and maps take literals or their names, but not both");
  if (kind != otherKind) return kind < otherKind;
  if (kind == Kind::Nothing) return false;
  if (kind == Kind::Object) return std::less()(identityOf(one), identityOf(other));
  // NaN has its place, too.
  if (kind == Kind::Number) return std::weak_order(one.number(), other.number()) < 0;
  if (kind == Kind::Literal && &one.object().getClass() != &other.object().getClass())
    return std::less()(&one.object().getClass(), &other.object().getClass());
  return orderOf(one, other) < 0;
}

Value sumOf(const Value& one, const Value& other) {
  const auto isNamed = [](const Value& value) {
    return kindOf(value) == Kind::Text || kindOf(value) == Kind::Literal;
  };
  if (isNamed(one) && isNamed(other)) return join(one, other);
  if (one.isList()) throw Error("A list takes no '+': call its 'append'");
  const double first = one.number(Line::current);
  return first + other.number(Line::current);
}

std::string join(const Value& one, const Value& other) {
  const Line line = Line::current;
  const std::string first = one.text(line);
  return first + other.text(line);
}

std::ostream& operator<<(std::ostream& out, const Value& value) {
  static const Member toString = "toString";
  if (value.form() == Form::Logical) return out << value.hostValue().logical();
  if (value.form() == Form::Integer) return out << value.hostValue().integer();
  if (value.isNumber()) {
    // Without a format of its own, a stream would cut numbers to six digits.
    const bool hasFormat = (out.flags() & std::ios::floatfield) || out.precision() != 6;
    return hasFormat ? out << value.number() : out << toText(value.number());
  }
  if (value.isText()) return out << value.text();
  if (value.refersToNothing()) return out;
  const Value text = Value::ask(toString, {value});
  return text.asArray() ? out << text : out << value.describe();
}

}  // namespace hobs
