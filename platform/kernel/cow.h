// Containers that share their data until one of them changes it.
#pragma once

#include <atomic>
#include <cstddef>
#include <utility>

namespace Performance {

template <class T>
struct COWWrapperTypedData {
  std::atomic<int> count{1};
  T value;

  /// The empty block that all new wrappers share.
  static COWWrapperTypedData& getSharedNull() {
    static COWWrapperTypedData null;
    return null;
  }
};

template <class T>
class COWWrapper {
 public:
  COWWrapper() noexcept : data_(&COWWrapperTypedData<T>::getSharedNull()) { ++data_->count; }
  COWWrapper(const COWWrapper& other) noexcept : data_(other.data_) { ++data_->count; }
  COWWrapper& operator=(COWWrapper other) noexcept {
    std::swap(data_, other.data_);
    return *this;
  }
  virtual ~COWWrapper() { release(data_); }

  /// Gives the wrapper data of its own, if others share what it has.
  void detach() {
    if (data_->count == 1) return;
    auto* own = new COWWrapperTypedData<T>{1, data_->value};
    release(std::exchange(data_, own));
  }
  /// The data, for reading and writing.
  T& publicDataRef() {
    detach();
    return data_->value;
  }
  const T& get() const { return data_->value; }

 private:
  static void release(COWWrapperTypedData<T>* data) noexcept {
    if (--data->count == 0) delete data;
  }

  COWWrapperTypedData<T>* data_;
};

template <class T>
class COWWrapperContainer : public COWWrapper<T> {
 public:
  std::size_t size() const { return this->get().size(); }
};

/// Positions stay meaningful over a change that gives the container data of its own.
template <class T>
class COWWrapperContainerSequential : public COWWrapperContainer<T> {
 public:
  using Position = typename T::const_iterator;

  Position insert(Position position, typename T::value_type value) {
    const auto offset = position - this->get().begin();
    T& own = this->publicDataRef();
    return own.insert(own.begin() + offset, value);
  }
  Position erase(Position position) {
    const auto offset = position - this->get().begin();
    T& own = this->publicDataRef();
    return own.erase(own.begin() + offset);
  }
};

}  // namespace Performance
