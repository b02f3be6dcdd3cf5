// Texts in one language, and the containers that gather a text in several languages.
#include "packages/documentation/documentation.h"
#include "siblings/tables/foundation.h"

namespace Kestrix::metamodel::orvanta::documentation {

const Class DocumentationBlock{"DocumentationBlock", {&foundation::Element}};

const Class LanguageSpecific{"LanguageSpecific", {&foundation::Comment}, {
    optional("language", text).with(0x800),
}, abstract};

const Class LLongName{"LLongName", {&LanguageSpecific}};

const Class LOverviewParagraph{"LOverviewParagraph", {&LanguageSpecific}};

const Class LPlainText{"LPlainText", {&LanguageSpecific}};

const Class MultiLanguageLongName{"MultiLanguageLongName", {&foundation::Element}, {
    parts("L4", LLongName).with(0x800),
}};

const Class MultiLanguageOverviewParagraph{
    "MultiLanguageOverviewParagraph", {&foundation::Element}, {
    parts("L2", LOverviewParagraph).with(0x800),
}};

const Class MultiLanguagePlainText{"MultiLanguagePlainText", {&foundation::Element}, {
    parts("L10", LPlainText).with(0x800),
}};

}  // namespace Kestrix::metamodel::orvanta::documentation
