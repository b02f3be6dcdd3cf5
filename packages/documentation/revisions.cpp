// The revisions of a document, with what each of them changed.
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::documentation {

constexpr Class DocRevision{"DocRevision", {&foundation::Element}, {
    one("date", text).with(0x800),
    optional("issuedBy", text).with(0x800),
    optional("revisionLabel", text).with(0x800),
    optional("revisionLabelP1", text).with(0x800),
    optional("revisionLabelP2", text).with(0x800),
    optional("state", text).with(0x800),
    parts("modification", Modification).with(0x800),
}};

constexpr Class Modification{"Modification", {&foundation::Element}, {
    onePart("change", MultiLanguageOverviewParagraph).with(0x800),
    optionalPart("reason", MultiLanguageOverviewParagraph).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::documentation
