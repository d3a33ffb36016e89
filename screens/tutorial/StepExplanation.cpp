#include "screens/tutorial/StepExplanation.h"

#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

std::string StepExplanation::ShownText() const {
    if (TranslationKey.empty()) return Text;
    std::string translated = QuelvoLocalization::Translate(TranslationKey);
    // A key without a translation comes back as it is.
    return translated.starts_with(TranslationKey) ? Text : translated;
}

}
