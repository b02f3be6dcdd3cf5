#include "platform/host/questions.h"

namespace hobs {

const Questions& questions() {
  static const Questions all;
  return all;
}

Value ask(const Member& question, std::initializer_list<Value> given) {
  const Value& object = *given.begin();
  if (!isOneObject(object) || isNothing(object)) return {};
  const Overloads& answers = question.methodsOf(object.object().getClass());
  return answers.empty() ? Value() : Value::invoke(answers, true, given);
}

bool says(const Member& question, bool answer, std::initializer_list<Value> given) {
  const Value own = ask(question, given);
  return own.isNumber() && own.number() == answer;
}

bool isDestroyed(const Value& value) {
  return says(questions().isValid, false, {value});
}

}  // namespace hobs
