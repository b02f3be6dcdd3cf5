// The containers behind sequences. They keep words, so that each is compiled once, whatever the
// words mean.
#pragma once

#include <memory>

#include "platform/kernel/word.h"

namespace K2T {

namespace Generic {

class SequenceIntf {
 public:
  virtual ~SequenceIntf() = default;

  virtual int size() const = 0;
  virtual Word at(int place) const = 0;
  /// The place of a value; -1 when it is not there.
  virtual int find(Word value) const = 0;
  /// Answers where the value is now: a container of unique values leaves out one that it has.
  virtual int insert(int place, Word value) = 0;
  virtual void replace(int place, Word value) = 0;
  virtual void erase(int first, int last) = 0;
  virtual int removeAll(Word value) = 0;

  // The checks that come before an access, each reported at the container's own place.
  enum class Access { At, Front, Back, Insert, Erase, PopBack, PopFront, Replace };
  void checkPlace(Access access, int place, int limit) const;
  void checkNotEmpty(Access access) const;

 protected:
  /// The source text that holds the container's checks, and the line of the first one for each
  /// access.
  struct Places {
    const char* file;
    int lines[8];
  };
  explicit SequenceIntf(const Places& places) : places_(places) {}

 private:
  const Places& places_;
};

}  // namespace Generic

/// What to build a sequence on.
struct SequenceRequest {
  enum Kind { STD_VECTOR = 0, MultiIndex = 1 };
  int kind = MultiIndex;
  bool isUnique = false;
};

std::unique_ptr<Generic::SequenceIntf> buildSequence(const SequenceRequest& request);

}  // namespace K2T
