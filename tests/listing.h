// Lists what packages publish as text, so that a diff shows what a change does to scripts.
#pragma once

#include <algorithm>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "platform/host/package.h"
#include "platform/kernel/metamodel.h"

/// Lists each class and enumeration of a metamodel with the script classes that follow from it.
class Listing {
 public:
  void add(const hobs::HOBPackage& package) {
    text_ += "\npackage " + std::string(package.name().text()) + "\n";
    for (const auto& function : package.functions()) text_ += describe(*function);
    for (const auto& listed : package.classes()) {
      const hobs::HOBClass& published = hobs::HOBClass::get(listed->getClassName());
      const Origin& origin = originOf(published.getClassName());
      if (origin.entry != entry_) addEntry(origin.entry);
      std::string title = "    " + origin.pattern + " <", methods;
      for (Name above : published.superclasses()) title += " " + describe(above);
      title.append(": ").append(published.info().getDescription()).append("\n");
      const auto literals = published.literals();
      if (!literals.empty()) title += "    literals:" + join(literals) + "\n";
      if (origin.pattern != "*MetaProperty")
        for (const auto& method : published.methods())
          if (!method->isConstructor() && !std::ranges::count(literals, method->getName()))
            methods += describe(*method);
      addNews(origin.pattern, title);
      addNews(origin.pattern + "'s methods", methods);
    }
  }
  const std::string& text() const { return text_; }

 private:
  using Name = hobs::Name;

  /// The class or enumeration that a script class is made for, and the script class's name with *
  /// for the entry's: "SequenceOf*".
  struct Origin {
    Name entry;
    std::string pattern;
  };

  const Origin& originOf(Name name) {
    Origin& origin = origins_[name.text()];
    if (origin.entry) return origin;
    std::string entry(name.text()), before, behind;
    for (const std::string part : {"MetaProperty", "Iterator", "Immutable"})
      if (entry.ends_with(part)) {
        entry.resize(entry.size() - part.size());
        behind = part + behind;
      }
    const auto start = entry.rfind('.') + 1;
    for (const std::string part : {"Immutable", "SequenceOf", "Immutable"})
      if (entry.compare(start, part.size(), part) == 0) {
        entry.erase(start, part.size());
        before += part;
      }
    return origin = {entry, before + "*" + behind};
  }

  /// The short name of a type: "SequenceOf*" if the type is made for the present entry,
  /// "SequenceOf^" if for one of its superclasses.
  std::string describe(Name type) {
    const Origin& origin = originOf(type);
    std::string pattern = origin.pattern;
    if (origin.entry && origin.entry == entry_) return pattern;
    if (table_ && std::ranges::any_of(table_->superclasses, [&](const auto* above) {
          return K2T::scriptName(*above) == origin.entry.text();
        }))
      return pattern.replace(pattern.find('*'), 1, "^");
    static constexpr std::string_view root = "Kestrix.metamodel.orvanta.";
    return std::string(type.text().substr(type.text().starts_with(root) ? root.size() : 0));
  }

  std::string describe(const hobs::HOBMethodInfo& method) {
    const hobs::HOBMethodSignature& signature = method.getMethodSignature();
    std::string line = "      ";
    if (signature.self) line += describe(signature.self) + ".";
    line.append(method.getName()).append("(");
    for (Name type : signature.arguments) line += describe(type) + ",";
    line += signature.argumentNames + "): " + describe(signature.result);
    if (method.isStatic()) line += ", static";
    if (!method.isVisible()) line += ", hidden";
    if (method.doesMethodOverrideAllSignatures()) line += ", overriding";
    return line + "\n";
  }

  /// Adds the lines, unless the last entry with the same number of superclasses had the same lines.
  void addNews(const std::string& subject, const std::string& lines) {
    const std::size_t count = table_ ? table_->superclasses.size() : 0;
    if (std::string& last = last_[{subject, count}]; last != lines) text_ += last = lines;
  }

  void addEntry(Name name) {
    entry_ = name;
    table_ = K2T::Metamodel::findClass(name.text());
    text_ += std::string(name.text()) + "\n";
    if (!table_) return;
    for (const auto* above : table_->superclasses) text_ += "  < " + K2T::scriptName(*above) + "\n";
    const auto published = hobs::HOBClass::get(K2T::scriptName(*table_, "Immutable")).properties();
    auto next = published.begin();
    for (const metamodel::Property& property : table_->properties) {
      const bool isPublished = next != published.end() && property.name == (*next)->getName();
      add(property, isPublished ? (next++)->get() : nullptr);
    }
    addMetaProperties();
  }

  void add(const metamodel::Property& property, const hobs::HOBPropInfo* published) {
    static constexpr const char* counts[] = {", optional", ", one", ", many"};
    const metamodel::Type& type = property.type;
    text_.append("  ").append(property.name).append(": ");
    text_ += published         ? describe(published->getDataType())
             : type.classEntry ? K2T::scriptName(*type.classEntry) + ", not for scripts"
                               : "not for scripts";
    text_ += counts[static_cast<int>(property.multiplicity)];
    if (property.isPreset) text_ += ", preset";
    if (property.isPart) text_ += ", part";
    for (unsigned bit = 0; published && bit < 16; ++bit)
      if (published->hasAttribute(bit)) text_ += ", attribute " + std::to_string(bit);
    text_ += "\n";
  }

  static std::vector<std::string_view> metaPropertiesOf(const metamodel::Class& table) {
    std::vector<std::string_view> names;
    for (const auto& method :
         hobs::HOBClass::get(K2T::scriptName(table, "", "MetaProperty")).methods())
      names.emplace_back(method->getName());
    return names;
  }
  /// Lists the meta-properties that the entry adds to those of its superclasses, and the inherited
  /// ones that it drops.
  void addMetaProperties() {
    const auto all = metaPropertiesOf(*table_);
    std::vector<std::string_view> own = all, gone;
    for (const auto* above : table_->superclasses)
      for (std::string_view inherited : metaPropertiesOf(*above)) {
        std::erase(own, inherited);
        if (!std::ranges::count(all, inherited)) gone.push_back(inherited);
      }
    text_ += "  meta-properties:" + join(own) + (gone.empty() ? "" : ", not" + join(gone)) + "\n";
  }

  static std::string join(const std::vector<std::string_view>& names) {
    std::string joined;
    for (std::string_view name : names) joined.append(" ").append(name);
    return joined;
  }

  std::string text_ =
      "Each class and enumeration, with its superclasses and properties. Deeper lines are the "
      "script\n"
      "classes that follow from it, * being its name and ^ a superclass's. They are left out where "
      "the\n"
      "last entry with as many superclasses has the same.\n";
  std::map<std::string_view, Origin> origins_;
  /// The last lines added, by subject ("SequenceOf*") and number of superclasses.
  std::map<std::pair<std::string, std::size_t>, std::string> last_;
  /// The entry that is being listed, and its table if it is a class.
  Name entry_;
  const metamodel::Class* table_ = nullptr;
};
