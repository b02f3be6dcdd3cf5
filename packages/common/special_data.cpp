// Administrative data, with the special data that tools add to an element.
#include "packages/common/common.h"
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::common {

constexpr Class AdminData{"AdminData", {&foundation::Element}, {
    optional("language", text).hidden(),
    parts("docRevision", documentation::DocRevision).hidden(),
    parts("sdg", Sdg).hidden(),
    optionalPart("usedLanguage", documentation::MultiLanguagePlainText).hidden(),
}};

constexpr Class SdgContents{"SdgContents", {&foundation::Element}};

constexpr Class Sd{"Sd", {&SdgContents, &foundation::Comment}, {
    one("gid", text).hidden(),
    one("Value", text).hidden().redefining("Body"),
}};

constexpr Class Sdg{"Sdg", {&SdgContents}, {
    parts("sdgContents", SdgContents).hidden(),
    one("gid", text).hidden(),
    optionalPart("sdgCaption", SdgCaption).hidden(),
    optional("sdgCaptionRef", SdgCaption).hidden(),
}};

constexpr Class SdgCaption{"SdgCaption", {&Identifiable}};

constexpr Class Sdx{"Sdx", {&SdgContents}, {
    one("sdx", Referrable).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::common
