// Checks a whole model through what scripts can read. The kernel only tells which elements there
// are, and which properties hold parts.
#pragma once

#include <gtest/gtest.h>

#include <map>
#include <ostream>
#include <set>
#include <string>
#include <vector>

#include "platform/kernel/model.h"
#include "script/operators.h"
#include "tests/kernel_object.h"

namespace hobs {
/// How a failed expectation shows a value.
inline void PrintTo(const Value& value, std::ostream* out) {
  *out << value.describe();
}
}  // namespace hobs

/// The host object of a kernel object.
inline hobs::Value valueOf(K2T::ReferenceCountingIntf& object) {
  bool isNew = false;
  const hobs::HOBValue value = hobs::factory::basic::BindingRegistry::announce(
      K2T::DeviantRegistry::getId(&object, false), object.getHobsName(false), &isNew);
  if (isNew) object.addRef();
  return hobs::Value(value.array());
}

/// All values of a list. Checks that iterators, `at` and `size` agree.
inline std::vector<hobs::Value> valuesIn(const hobs::Value& list) {
  std::vector<hobs::Value> values;
  const hobs::Value it = list.call("begin");
  for (; it.call("ne", list.call("end")) == true; it.call("getNext"))
    values.push_back(it.call("item"));
  for (auto last = values.rbegin(); last != values.rend(); ++last) {
    it.call("getPrev");
    EXPECT_EQ(it.call("item"), *last);
  }
  const int size = static_cast<int>(list.call("size").number());
  EXPECT_EQ(values.size(), static_cast<std::size_t>(size));
  for (int place = 1; place <= size; ++place) EXPECT_EQ(values[place - 1], list.call("at", place));
  if (size > 0) {
    EXPECT_EQ(values.back(), list.call("back"));
  }
  return values;
}

/// The names of the elements in a list; "-" for one that was destroyed.
inline std::string namesIn(const hobs::Value& list, const char* separator = "") {
  std::string names;
  for (const hobs::Value& element : valuesIn(list))
    names.append(names.empty() ? "" : separator)
        .append(element.call("isvalid") == true ? element["Name"].text() : "-");
  return names;
}

/// Expects that each element with an owner is in exactly one property, which is its owner's; that
/// no property shows a destroyed element; and that the read-only view shows the same values.
inline void expectSound(K2T::Model& model) {
  std::map<const void*, int> places;
  std::vector<hobs::Value> elements;
  model.forEachElement([&](K2T::Element& element) {
    // Scripts don't see elements whose class is gone with its library.
    if (hobs::HOBClass::find(element.getHobsName(false))) elements.push_back(valueOf(element));
  });
  for (const hobs::Value& element : elements) {
    const K2T::Shape& shape = kernelObject<K2T::Element>(element).shape();
    const hobs::Value readOnly = element.call("asImmutable");
    // One list of parts may have two names.
    std::set<unsigned> seen;
    for (const hobs::HOBPropInfo* property : element.object().getClass().allProperties()) {
      const std::string name = property->getName();
      SCOPED_TRACE(std::string(element.className()) + " " + name);
      const hobs::Value value = element[name], fixed = readOnly[name];
      if (!value.isObject() || value.isEmpty()) {
        EXPECT_TRUE(value.isEmpty() ? fixed.isEmpty() : value.describe() == fixed.describe());
        continue;
      }
      const bool isList = !value.object().getClass().findMethods("size").empty();
      const auto shown = isList ? valuesIn(value) : std::vector{value};
      const auto shownFixed = isList ? valuesIn(fixed) : std::vector{fixed};
      ASSERT_EQ(shown.size(), shownFixed.size());
      const auto slot = shape.findSlot(name);
      const bool holds = slot && shape.property(*slot).isPart && seen.insert(*slot).second;
      for (std::size_t i = 0; i < shown.size(); ++i) {
        if (!shown[i].isObject() || shown[i].object().getClass().findMethods("destroy").empty()) {
          EXPECT_EQ(shown[i], shownFixed[i]);
          continue;
        }
        EXPECT_EQ(shown[i].call("asImmutable"), shownFixed[i]);
        EXPECT_EQ(shown[i].call("isvalid"), true);
        if (!holds) continue;
        EXPECT_EQ(shown[i]["Owner"], element);
        ++places[&shown[i].object()];
      }
    }
  }
  for (const hobs::Value& element : elements)
    EXPECT_EQ(places[&element.object()], element["Owner"].isEmpty() ? 0 : 1) << element.className();
}
