// The revisions of a document, with what each of them changed.
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::documentation {

constexpr Class DocRevision{"DocRevision", {&foundation::Element}, {
    one("date", text).hidden(),
    optional("issuedBy", text).hidden(),
    optional("revisionLabel", text).hidden(),
    optional("revisionLabelP1", text).hidden(),
    optional("revisionLabelP2", text).hidden(),
    optional("state", text).hidden(),
    parts("modification", Modification).hidden(),
}};

constexpr Class Modification{"Modification", {&foundation::Element}, {
    onePart("change", MultiLanguageOverviewParagraph).hidden(),
    optionalPart("reason", MultiLanguageOverviewParagraph).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::documentation
