// A model owns its elements. It lives as long as anybody holds it or one of them.
#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "platform/kernel/assertions.h"
#include "platform/kernel/element.h"
#include "platform/kernel/object.h"

namespace K2T {

struct InitialValue {
  const metamodel::Property* property;
  /// A number, or an `Element*`.
  Word word;
  std::u16string_view text;
};

class Model final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Model;

  Model() noexcept;
  ~Model() override;

  hobs::Name getHobsName(bool immutable) const override;

  /// A new element with the given values. If one does not fit, nothing has happened.
  Ref<Element> create(const metamodel::Class& entry, std::span<const InitialValue> values = {});

  /// Tells this model from all others there have been.
  std::uint64_t deviant() const { return deviant_; }
  const std::u16string& uri() const { return uri_; }
  /// If the model is bound, it is bound to the new one from now on.
  void setUri(const std::u16string& uri);
  bool isReadOnly() const { return isReadOnly_; }
  void setReadOnly(bool readOnly) { isReadOnly_ = readOnly; }

  /// The one copy of a text that sequences of the model keep, so that equal texts are one pointer.
  const std::u16string* keep(std::u16string_view text);
  /// Changes whenever an element is destroyed, so that sequences know when to look.
  std::uint32_t destroyedCount() const { return destroyedCount_; }

 private:
  friend class Element;
  friend class ModelCache;

  Element* place(std::size_t index) const;
  void removeNewest() noexcept;

  const std::uint64_t deviant_;
  std::u16string uri_;
  bool isReadOnly_ = false;
  std::uint32_t destroyedCount_ = 0;
  std::size_t elementCount_ = 0;
  std::vector<std::unique_ptr<std::byte[]>> blocks_;
  std::unordered_set<std::u16string> texts_;
};

/// Finds models by their URI; it keeps none alive.
class ModelCache {
 public:
  static ModelCache& instance();
  static constexpr char16_t UNTITLED[] = u"untitled";

  /// The base name, with a number behind it that makes it new.
  std::u16string getNextAvailableModelUri(std::u16string_view baseName) const;
  /// Gives the model the URI, and finds it under this one only.
  void bindModel(const std::u16string& uri, Model& model);
  Model* find(const std::u16string& uri) const;
  void forget(const Model& model) noexcept;

 private:
  std::unordered_map<std::u16string, Model*> models_;
};

/// The checks that keep scripts from writing where they may not.
struct DeviantAssertions {
  static bool sAssertionsEnabled;

  /// Switches the checks on or off and answers how they were.
  static bool enableAssertions(bool enabled) { return std::exchange(sAssertionsEnabled, enabled); }
  static void assertWritable(const Model& model) {
    if (sAssertionsEnabled && model.isReadOnly()) [[unlikely]]
      throw Exception("The model is read-only");
  }
};

}  // namespace K2T
