#pragma once

#include "Core/Quests/Story.h"
#include "backend/localization/LocalizationService.h"

namespace Wirecat {

// The name of a chapter that has one, such as the clearing up; null for those of the tale, which are counted.
inline const std::string* FindChapterTitle(const Core::Quests::Chapter& chapter) {
    return QUELVOAPI::Localization::LocalizationService::GetLocalizationValue("QUESTS/" + chapter.Identifier + "_title");
}

}
