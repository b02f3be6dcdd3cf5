// The order in which package `documentation` is registered.
#include "packages/documentation/documentation.h"
#include "packages/all_packages.h"

namespace Kestrix::metamodel::orvanta::documentation {

constexpr PackageTable package{"Kestrix.metamodel.orvanta.documentation", {
    DocumentationBlock, LLongName, MultiLanguageLongName, MultiLanguageOverviewParagraph,
    LOverviewParagraph, DocRevision, Modification, MultiLanguagePlainText, LanguageSpecific,
    LPlainText,
}};

}  // namespace Kestrix::metamodel::orvanta::documentation
