// The entries of package `documentation`.
#pragma once

#include "metamodel/tables.h"

namespace Kestrix::metamodel::orvanta::documentation {

extern const Class DocumentationBlock, LanguageSpecific, LLongName, LOverviewParagraph,
    LPlainText, MultiLanguageLongName, MultiLanguageOverviewParagraph, MultiLanguagePlainText;
extern const Class DocRevision, Modification;

}  // namespace Kestrix::metamodel::orvanta::documentation
