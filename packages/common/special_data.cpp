// Administrative data, with the special data that tools add to an element.
#include "packages/common/common.h"
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class AdminData{"AdminData", {&foundation::Element}, {
    optional("language", text).with(0x800),
    parts("docRevision", documentation::DocRevision).with(0x800),
    parts("sdg", Sdg).with(0x800),
    optionalPart("usedLanguage", documentation::MultiLanguagePlainText).with(0x800),
}};

constexpr Class SdgContents{"SdgContents", {&foundation::Element}};

constexpr Class Sd{"Sd", {&SdgContents, &foundation::Comment}, {
    one("gid", text).with(0x800),
    one("Value", text).with(0x800).redefining("Body"),
}};

constexpr Class Sdg{"Sdg", {&SdgContents}, {
    parts("sdgContents", SdgContents).with(0x800),
    one("gid", text).with(0x800),
    optionalPart("sdgCaption", SdgCaption).with(0x800),
    optional("sdgCaptionRef", SdgCaption).with(0x800),
}};

constexpr Class SdgCaption{"SdgCaption", {&Identifiable}};

constexpr Class Sdx{"Sdx", {&SdgContents}, {
    one("sdx", Referrable).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::common
