// Texts in one language, and the containers that gather a text in several languages.
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::documentation {

constexpr Class DocumentationBlock{"DocumentationBlock", {&foundation::Element}};

constexpr Class LanguageSpecific{"LanguageSpecific", {&foundation::Comment}, {
    optional("language", text).hidden(),
}, abstract};

constexpr Class LLongName{"LLongName", {&LanguageSpecific}};

constexpr Class LOverviewParagraph{"LOverviewParagraph", {&LanguageSpecific}};

constexpr Class LPlainText{"LPlainText", {&LanguageSpecific}};

constexpr Class MultiLanguageLongName{"MultiLanguageLongName", {&foundation::Element}, {
    parts("L4", LLongName).hidden(),
}};

constexpr Class MultiLanguageOverviewParagraph{
    "MultiLanguageOverviewParagraph", {&foundation::Element}, {
    parts("L2", LOverviewParagraph).hidden(),
}};

constexpr Class MultiLanguagePlainText{"MultiLanguagePlainText", {&foundation::Element}, {
    parts("L10", LPlainText).hidden(),
}};

}  // namespace Kestrix::metamodel::orvanta::documentation
