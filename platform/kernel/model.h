// A model owns its elements. It lives as long as anybody holds it or one of them.
#pragma once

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

/// A text in sequences of a model, and how often it is there. Equal texts are one.
using SharedText = std::pair<const std::u16string, std::uint32_t>;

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

  /// Visits all elements that have not been destroyed.
  template <class Visit>
  void forEachElement(Visit visit) {
    for (Element& element : elements_)
      if (!element.isDestroyed()) visit(element);
  }

  SharedText* keepText(std::u16string_view text);
  void dropText(SharedText* text) noexcept;
  /// Null when no sequence has the text.
  SharedText* findText(std::u16string_view text);

  /// How many elements were destroyed that lists of others show, so that these know when to look.
  std::uint32_t destroyedCount() const { return destroyedCount_; }
  /// One of them by its number, from 0; it has to be among the last ones. Its memory may be another
  /// element's by now.
  const Element* destroyed(std::uint32_t number) const { return destroyed_[number % remembered]; }
  static constexpr std::uint32_t remembered = 64;

 private:
  friend class Element;
  friend class ModelCache;

  using ElementBlocks = boost::container::deque_options<boost::container::block_size<256>>::type;
  struct TextHash : std::hash<std::u16string_view> {
    using is_transparent = void;
  };

  /// Uses the memory of a destroyed element for new ones. The newest one goes at once, so that
  /// nothing is left of a creation that failed.
  void recycle(Element& element) noexcept;

  const std::uint64_t deviant_;
  std::u16string uri_;
  bool isReadOnly_ = false;
  std::uint32_t destroyedCount_ = 0;
  std::array<const Element*, remembered> destroyed_;
  /// In the order in which they were created. `std::deque` would allocate in its constructor.
  boost::container::deque<Element, void, ElementBlocks> elements_;
  /// Elements whose memory is free, linked by their owners.
  Element* unused_ = nullptr;
  std::unordered_map<std::u16string, std::uint32_t, TextHash, std::equal_to<>> texts_;
};

/// Finds models by their URI; it keeps none alive.
class ModelCache {
 public:
  static ModelCache& instance();
  static constexpr char16_t UNTITLED[] = u"untitled";

  /// The base name, with a number behind it that makes it new.
  std::u16string getNextAvailableModelUri(std::u16string_view baseName);
  /// Gives the model the URI, and finds it under this one only.
  void bindModel(const std::u16string& uri, Model& model);
  Model* find(const std::u16string& uri) const;
  void forget(const Model& model) noexcept;

 private:
  std::unordered_map<std::u16string, Model*> models_;
  /// No number is used twice; a search for a free one would take long among many models.
  std::uint64_t newestNumber_ = 0;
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
