#include "platform/host/operators.h"

#include <algorithm>

#include "platform/host/errors.h"
#include "platform/host/questions.h"
#include "platform/host/text.h"

namespace hobs {

namespace {

enum class Kind { Nothing, Number, Text, Object, Literal };

Kind kindOf(const Value& value) {
  if (isText(value)) return Kind::Text;
  if (value.isNumber()) return Kind::Number;
  if (isNothing(value)) return Kind::Nothing;
  if (!isOneObject(value)) return Kind::Object;
  const HOBClass& hostClass = value.object().getClass();
  return questions().fromString.methodsOf(hostClass).empty() ? Kind::Object : Kind::Literal;
}

/// What tells objects apart; null for nothing. An element that no script holds has another host
/// object at each look.
const void* identityOf(const Value& value) {
  if (isVoid(value)) return nullptr;
  return isOneObject(value) ? static_cast<const void*>(value.object().getNativeObject())
                            : value.asArray();
}

[[noreturn]] void throwIncomparable(const Value& one, const Value& other) {
  throw Error("To compare " + one.describe() + " with " + other.describe() + " makes no sense");
}

}  // namespace

bool areEqual(const Value& one, const Value& other) {
  if (isVoid(one) || isVoid(other)) return one.isNull() && other.isNull();
  if (!one.isObject() || !other.isObject()) return compare(one, other) == 0;
  if (identityOf(one) == identityOf(other)) return true;
  if (one.isList() && other.isList())
    return std::equal(one.begin(), one.end(), other.begin(), other.end());
  if (!isOneObject(one) || !isOneObject(other)) return false;
  if (&one.object().getClass() == &other.object().getClass())
    return says(questions().eq, true, {one, other});
  // Literals of two enumerations are never equal.
  if (kindOf(one) == Kind::Literal && kindOf(other) == Kind::Literal) throwIncomparable(one, other);
  return false;
}

std::partial_ordering compare(const Value& one, const Value& other) {
  using std::partial_ordering;
  if (one.isNumber() && other.isNumber()) return one.number() <=> other.number();
  const Kind kind = kindOf(one), otherKind = kindOf(other);
  if (kind < otherKind) return 0 <=> compare(other, one);
  if (kind == Kind::Text && otherKind == Kind::Text)
    return matrix::get_ustring(one.asArray()) <=> matrix::get_ustring(other.asArray());
  if (kind == Kind::Literal && otherKind == Kind::Text)
    return compare(one, ask(questions().fromString, {one, other}));
  if (kind == Kind::Literal && otherKind == Kind::Literal && identityOf(one) != identityOf(other))
    return says(questions().lt, true, {one, other}) ? partial_ordering::less
                                                    : partial_ordering::greater;
  // Nothing comes before all objects, but has no place among numbers, texts and literals.
  if (kind == otherKind || (kind == Kind::Object && otherKind == Kind::Nothing))
    return std::compare_three_way()(identityOf(one), identityOf(other));
  if (isVoid(other)) return partial_ordering::unordered;
  throwIncomparable(one, other);
}

std::partial_ordering order(const Value& one, const Value& other) {
  const std::partial_ordering found = compare(one, other);
  if (found == std::partial_ordering::unordered) throwIncomparable(one, other);
  return found;
}

bool isBefore(const Value& one, const Value& other) {
  // An empty text is as good as nothing.
  const auto kindIn = [](const Value& value) {
    return isVoid(value) ? Kind::Nothing : kindOf(value);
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
  return compare(one, other) < 0;
}

Value sumOf(const Value& one, const Value& other) {
  const auto isNamed = [](const Value& value) {
    return kindOf(value) == Kind::Text || kindOf(value) == Kind::Literal;
  };
  const Line line = Line::current;
  if (isNamed(one) && isNamed(other)) return one.text(line) + other.text(line);
  return one.number(line) + other.number(line);
}

std::ostream& operator<<(std::ostream& out, const Value& value) {
  if (value.form() == Form::Logical) return out << value.word().logical();
  if (value.form() == Form::Integer) return out << value.word().integer();
  if (value.isNumber()) {
    // A stream's own format leaves digits out.
    const bool hasFormat = (out.flags() & std::ios::floatfield) || out.precision() != 6;
    return hasFormat ? out << value.number() : out << toText(value.number());
  }
  if (isText(value)) return out << value.text();
  if (isNothing(value)) return out;
  const Value text = ask(questions().toString, {value});
  return text.asArray() ? out << text : out << value.describe();
}

}  // namespace hobs
