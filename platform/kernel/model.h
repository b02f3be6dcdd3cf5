// A model owns its elements. It lives as long as somebody keeps the model, one of its elements, or
// a sequence made for it.
#pragma once

#include <algorithm>
#include <array>
#include <boost/container/deque.hpp>
#include <cstdint>
#include <span>
#include <string>
#include <unordered_map>
#include <utility>

#include "platform/kernel/element.h"
#include "platform/kernel/errors.h"
#include "platform/kernel/object.h"

namespace K2T {

struct InitialValue {
  unsigned slot;
  Input value;
};

/// A text in sequences of a model, with the number of places where it is. Equal texts are one
/// `SharedText`.
using SharedText = std::pair<const std::u16string, std::uint32_t>;
/// The text that a sequence of texts keeps as this word.
inline const std::u16string& textOf(Word word) {
  return word.as<const SharedText*>()->first;
}

class Model final : public ReferenceCountingIntf {
 public:
  static constexpr Kind theKind = Kind::Model;

  Model() noexcept;
  ~Model() override;

  hobs::Name getHobsName(bool immutable) const override;

  /// A new element with these values. If a value does not fit, nothing has changed.
  Ref<Element> create(const metamodel::Class& entry, std::span<const InitialValue> values = {});

  /// "Deviant" is the kernel's word for the model that an object is seen from. Each model has a
  /// number of its own, which no later one gets.
  std::uint64_t deviant() const { return deviant_; }
  const std::u16string& uri() const { return uri_; }
  /// If `ModelCache` finds the model, it finds it by the new URI from now on.
  void setUri(const std::u16string& uri);
  bool isReadOnly() const { return isReadOnly_; }
  void setReadOnly(bool readOnly) { isReadOnly_ = readOnly; }

  /// Visits all elements that have not been destroyed. The visit may create and destroy elements,
  /// and may meet some of those that it creates.
  template <class Visit>
  void forEachElement(Visit visit) {
    const std::size_t count = elements_.size();
    for (std::size_t i = 0; i < std::min(count, elements_.size()); ++i)
      // Keep the element, which the visit may destroy.
      if (!elements_[i].isDestroyed()) visit(*Ref<Element>(&elements_[i]));
  }

  SharedText* keepText(std::u16string_view text);
  void dropText(SharedText* text) noexcept;
  /// Null if no sequence has the text.
  SharedText* findText(std::u16string_view text);

  /// How many elements were destroyed that were in lists of other elements. Lists compare this with
  /// the count that they saw last.
  std::uint32_t destroyedCount() const { return destroyedCount_; }
  /// The address of the destroyed element with this number, from 0; only the last `remembered` are
  /// known. Only compare it: a new element may be there.
  const Element* destroyed(std::uint32_t number) const { return destroyed_[number % remembered]; }
  static constexpr std::uint32_t remembered = 64;

 private:
  friend class Element;
  friend class ModelCache;

  using ElementBlocks = boost::container::deque_options<boost::container::block_size<256>>::type;
  struct TextHash : std::hash<std::u16string_view> {
    using is_transparent = void;
  };

  /// Keeps the memory of a destroyed element for a new one. The newest element is removed at once,
  /// so that nothing is left of a creation that failed.
  void recycle(Element& element) noexcept;

  const std::uint64_t deviant_;
  std::u16string uri_;
  bool isReadOnly_ = false;
  std::uint32_t destroyedCount_ = 0;
  std::array<const Element*, remembered> destroyed_;
  /// In no order, as memory is used again. `std::deque` would allocate in its constructor.
  boost::container::deque<Element, void, ElementBlocks> elements_;
  /// Destroyed elements whose memory can be used again, linked by `owner_`.
  Element* unused_ = nullptr;
  std::unordered_map<std::u16string, std::uint32_t, TextHash, std::equal_to<>> texts_;
};

/// Finds models by their URI. It doesn't keep them alive.
class ModelCache {
 public:
  static ModelCache& instance();
  static constexpr char16_t UNTITLED[] = u"untitled";

  /// The base name with a number behind it that makes it new.
  std::u16string getNextAvailableModelUri(std::u16string_view baseName);
  /// Gives the model the URI, and finds it by this one only.
  void bindModel(const std::u16string& uri, Model& model);
  Model* find(const std::u16string& uri) const;
  void forget(const Model& model) noexcept;

 private:
  std::unordered_map<std::u16string, Model*> models_;
  /// The next number is above this one: a search from 1 would take long.
  std::uint64_t newestNumber_ = 0;
};

/// Keeps scripts from changing read-only models.
struct DeviantAssertions {
  static bool sAssertionsEnabled;

  /// Switches the check on or off. Returns whether it was on.
  static bool enableAssertions(bool enabled) { return std::exchange(sAssertionsEnabled, enabled); }
  static void assertWritable(const Model& model) {
    if (sAssertionsEnabled && model.isReadOnly()) [[unlikely]]
      throw Exception("The model is read-only");
  }
};

}  // namespace K2T
