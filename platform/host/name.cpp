#include "platform/host/name.h"

#include <memory>
#include <unordered_map>

#include "platform/host/errors.h"
#include "platform/host/utilities.h"

namespace hobs::internal {

namespace {
class Names {
 public:
  Names() {
    for (auto [text, form] : {std::pair{"void", Form::Void},
                              {"logical scalar", Form::Logical},
                              {"int32 scalar", Form::Integer},
                              {"double scalar", Form::Real},
                              {"k2tlogical", Form::Optional},
                              {"k2tint32", Form::Optional},
                              {"k2tdouble", Form::Optional},
                              {"char", Form::Text},
                              {"char vector", Form::Text}})
      intern(text)->form = form;
  }

  Interned* intern(std::string_view text) {
    if (auto found = entries_.find(text); found != entries_.end()) return found->second.get();
    std::unique_ptr<Interned> entry(new Interned{std::string(text)});
    std::string_view key = entry->text;
    return entries_.emplace(key, std::move(entry)).first->second.get();
  }

 private:
  std::unordered_map<std::string_view, std::unique_ptr<Interned>> entries_;
};

Names& names = makeLasting<Names>();
}  // namespace

Interned* makeInterned(std::string_view text) {
  return withHostErrors([=] { return names.intern(text); });
}

}  // namespace hobs::internal
