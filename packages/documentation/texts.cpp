// Texts in one language, and the containers that gather a text in several languages.
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::documentation {

constexpr Class DocumentationBlock{"DocumentationBlock", {&foundation::Element}};

constexpr Class LanguageSpecific{"LanguageSpecific", {&foundation::Comment}, {
    optional("language", text).with(0x800),
}, abstract};

constexpr Class LLongName{"LLongName", {&LanguageSpecific}};

constexpr Class LOverviewParagraph{"LOverviewParagraph", {&LanguageSpecific}};

constexpr Class LPlainText{"LPlainText", {&LanguageSpecific}};

constexpr Class MultiLanguageLongName{"MultiLanguageLongName", {&foundation::Element}, {
    parts("L4", LLongName).with(0x800),
}};

constexpr Class MultiLanguageOverviewParagraph{
    "MultiLanguageOverviewParagraph", {&foundation::Element}, {
    parts("L2", LOverviewParagraph).with(0x800),
}};

constexpr Class MultiLanguagePlainText{"MultiLanguagePlainText", {&foundation::Element}, {
    parts("L10", LPlainText).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::documentation
