// What packages publish, as a text that shows people what a change does to it.
#pragma once

#include <gtest/gtest.h>

#include <regex>
#include <string>
#include <string_view>
#include <unordered_map>

#include "platform/host/describe.h"
#include "platform/host/package.h"
#include "platform/kernel/metamodel.h"

/// Lists what packages publish: each entry of their tables, and the script classes that follow from
/// it. Those are much the same for all entries, so a line of them is left out where it comes behind
/// the same line as the last time.
class Listing {
 public:
  Listing() {
    for (const auto& method : hobs::HOBClass::get("Kestrix.metamodel.orvanta.Factory").methods())
      if (isCreation(*method))
        creations_[method->getMethodSignature().result] = hobs::describe(*method);
  }

  void add(const hobs::HOBPackage& package) {
    text_ += "\npackage " + std::string(package.name().text()) + "\n";
    for (const auto& function : package.functions()) text_ += "    " + describe(*function) + "\n";
    for (const auto& listed : package.classes()) {
      const hobs::HOBClass& published = hobs::HOBClass::get(listed->getClassName());
      const Origin& origin = originOf(published.getClassName());
      if (origin.entry != name_) addEntry(origin.entry);
      add(published, origin.pattern);
    }
  }
  const std::string& text() const { return text_; }

 private:
  using Name = hobs::Name;
  static constexpr std::string_view root = "Kestrix.metamodel.orvanta.";

  /// The entry that a script class follows from, and how: "SequenceOf*".
  struct Origin {
    Name entry;
    std::string pattern;
  };

  const Origin& originOf(Name name) {
    static const std::regex parts(
        "(.*\\.)((?:Immutable)?(?:SequenceOf)?(?:Immutable)?)(.*?)"
        "(MetaProperty|(?:Immutable)?Iterator)?");
    Origin& origin = origins_[name];
    const std::string text(name.text());
    if (std::smatch found; !origin.entry && std::regex_match(text, found, parts))
      origin = {found.str(1) + found.str(3), found.str(2) + "*" + found.str(4)};
    return origin;
  }

  static bool isCreation(const hobs::HOBMethodInfo& method) {
    return std::string_view(method.getName()).starts_with("createmetamodel");
  }

  static std::string replaced(std::string text, std::string_view part, std::string_view other) {
    for (std::size_t at; (at = text.find(part)) != std::string::npos;)
      text.replace(at, part.size(), other);
    return text;
  }
  std::string describe(Name type, Name entry) {
    const Origin& origin = originOf(type);
    if (origin.entry && origin.entry == entry) return origin.pattern;
    return replaced(std::string(type.text()), root, "");
  }
  std::string describe(const hobs::HOBMethodInfo& method) {
    const hobs::HOBMethodSignature& signature = method.getMethodSignature();
    std::string text = signature.self ? describe(signature.self, name_) + "." : "";
    text.append(method.getName()).append("(");
    for (Name type : signature.arguments) text += describe(type, name_) + ",";
    text += signature.argumentNames + "): " + describe(signature.result, name_);
    if (method.isStatic()) text += ", static";
    if (!method.isVisible()) text += ", hidden";
    if (method.doesMethodOverrideAllSignatures()) text += ", overriding";
    return text;
  }

  void addEntry(Name name) {
    static constexpr metamodel::Class noClass{"", {}};
    const auto* const found = K2T::Metamodel::findClass(name.text());
    name_ = name;
    entry_ = found ? found : &noClass;
    std::string title(name.text());
    if (const std::string& creation = creations_[name]; !creation.empty())
      title += creation.substr(creation.find('('), creation.rfind(':') - creation.find('('));
    for (const auto* above : entry_->superclasses) title += " < " + K2T::scriptName(*above);
    text_ += replaced(title, root, "") + "\n";
    if (!found) return;
    const auto published = hobs::HOBClass::get(K2T::scriptName(*found, "Immutable")).properties();
    auto next = published.begin();
    for (const metamodel::Property& property : found->properties) {
      const bool isPublished = next != published.end() && property.name == (*next)->getName();
      add(property, isPublished ? (next++)->get() : nullptr);
    }
    EXPECT_EQ(next, published.end()) << title;
  }

  void add(const metamodel::Property& property, const hobs::HOBPropInfo* published) {
    static constexpr const char* kinds[] = {"", "", "logical", "integer", "real", "text"};
    static constexpr const char* counts[] = {", optional", "", ", many"};
    const metamodel::Type& type = property.type;
    const std::string name = type.classEntry    ? K2T::scriptName(*type.classEntry)
                             : type.enumeration ? K2T::scriptName(*type.enumeration)
                                                : kinds[static_cast<int>(type.kind)];
    std::string words = counts[static_cast<int>(property.multiplicity)];
    if (property.isPreset) words += ", preset";
    if (property.isPart) words += ", part";
    if (property.derivation != metamodel::Derivation::None) words += ", derived";
    if (property.isHidden) words += ", hidden";
    if (!published) words += ", not for scripts";
    text_ += "  " + std::string(property.name) + ": " + replaced(name, root, "") + words + "\n";
    if (!published) return;
    std::string told = describe(published->getDataType(), name);
    for (unsigned bit = 0; bit < 16; ++bit)
      if (published->hasAttribute(bit)) told += ", attribute " + std::to_string(bit);
    addBehind(std::to_string(static_cast<int>(type.kind)) + words, told);
  }

  void add(const hobs::HOBClass& published, const std::string& pattern) {
    std::string title = pattern;
    auto above = entry_->superclasses.begin();
    for (Name superclass : published.superclasses()) {
      const bool isAlike = above != entry_->superclasses.end() &&
                           describe(superclass, K2T::scriptName(**above)) == pattern;
      title += " < " + (isAlike ? "..." : describe(superclass, name_));
      above += isAlike;
    }
    const std::string_view name = name_.text();
    if (const std::string text = published.info().getDescription(); !text.empty())
      title += ": " + replaced(text, name.substr(name.rfind('.') + 1), "*");
    addBehind(pattern + std::to_string(entry_->superclasses.size()) + previous_, title);
    previous_ = title;

    auto method = published.methods().begin();
    const auto end = published.methods().end();
    if (pattern == "*MetaProperty") {
      // Its own come first; they are listed as properties.
      for (const metamodel::Property& own : entry_->properties) {
        if (own.name.empty()) continue;
        if (method != end && metamodel::CapitalName(own.name).text() == (*method)->getName())
          ++method;
        else
          text_ += "    no meta-property " + std::string(own.name) + "\n";
      }
      for (const auto* inherited : entry_->superclasses) previous_ += inherited->name;
    }
    // The views of a class have more methods when it has several superclasses.
    const bool isView = pattern == "*" || pattern == "Immutable*";
    for (; method != end; ++method) {
      if ((*method)->isConstructor() || isCreation(**method)) continue;
      const std::string line = describe(**method);
      addBehind((isView ? title : pattern) + previous_, line);
      previous_ = line;
    }
  }

  void addBehind(const std::string& place, const std::string& line) {
    std::string& last = last_[place];
    if (last != line) text_ += "    " + line + "\n";
    last = line;
  }

  std::string text_ =
      "Each class and enumeration of the metamodel: the values that one is created with, its\n"
      "superclasses, and its properties. Deeper lines are what the host is told because of them,\n"
      "with * for the name; one that comes behind the same line as the last time is left out.\n";
  std::unordered_map<Name, Origin> origins_;
  /// The factory's method for each class; of two, the one that takes values.
  std::unordered_map<Name, std::string> creations_;
  /// What came last behind each line.
  std::unordered_map<std::string, std::string> last_;
  std::string previous_;
  /// The entry that is being listed.
  Name name_;
  const metamodel::Class* entry_ = nullptr;
};
