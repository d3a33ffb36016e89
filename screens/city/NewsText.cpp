/*
 * Builds the newspaper's translated texts from keys made of the part, the day and the edition.
 */
#include "screens/city/NewsText.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Session/UserService.h"
#include "backend/localization/LocalizationService.h"

namespace Wirecat {

std::string NewsText(const std::string& part, int day) {
    using QUELVOAPI::Localization::LocalizationService;
    const std::string first = Format("NEWS/news_{0}_{1}", part, day);
    // An edition may keep the weather of the one before.
    for (int edition = Core::UserService::Managers().MapActivitiesManager->EditionOf(day); edition > 1; edition--) {
        // For the weather of day 5 in edition 3 this tries NEWS/news_weather_5.3, then the same
        // with .2. Edition 1 has no suffix: the plain key below serves it, and whatever the loop
        // didn't find.
        if (const std::string* text = LocalizationService::GetLocalizationValue(Format("{0}.{1}", first, edition))) return *text;
    }
    return LocalizationService::Translate(first);
}

std::string DateOfNews(const DateTime& date) {
    return QUELVOAPI::Localization::LocalizationService::Translate(Format("NEWS/day_of_week_{0}", date.DayOfWeek())) + ", " +
           ReadableDay(date);
}

}
