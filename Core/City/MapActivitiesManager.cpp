/*
 * Pays for stories, sells newspapers and works out which edition of a paper the player gets.
 * Visits and purchases first ask the player's record whether the thing is already there, and then
 * change record and wallet together within one change of the user.
 */
#include "Core/City/MapActivitiesManager.h"

#include "Core/Quests/QuestsData.h"
#include "Core/Wallet/Wallet.h"
#include "backend-data/core/StringExtensions.h"
#include "engine/data/EnumNames.h"

namespace Wirecat::Core::City {

namespace {

const UserSystem::CurrencyTransaction Gem{"HARD", 1};

// A day's paper has another edition once this quest is done.
struct NewEdition {
    int Day;
    const char *Chapter, *Quest;
};
constexpr NewEdition NewEditions[] = {{3, "ninth", "ninth.candles"},  {9, "ninth", "ninth.coffee"},   {11, "ninth", "ninth.candles"},
                                      {18, "office", "office.key"},   {18, "ninth", "ninth.candles"}, {19, "ninth", "ninth.tram"},
                                      {28, "ninth", "ninth.candles"}, {29, "ninth", "ninth.statue"}};

}

std::string TranslationKeyOf(LoreNotes note) {
    return "CITY_ACTIVITIES/" + QUELVOAPI::Data::StringExtensions::WordToSnakeCase(NameOf(note));
}

int MapActivitiesManager::EditionOf(int day) const {
    const auto& completed = User().QuestsData->CompletedQuests();
    // Starts at 1 and adds one for each row of the day whose quest is done. Day 18 has two rows,
    // so it can reach edition 3; a day without rows stays at 1. A chapter that has no entry among
    // the completed quests counts as not done.
    return 1 + static_cast<int>(std::ranges::count_if(NewEditions, [&](const NewEdition& edition) {
               const auto* done = edition.Day == day ? completed.Find(edition.Chapter) : nullptr;
               return done && done->Contains(edition.Quest);
           }));
}

bool MapActivitiesManager::CheckAndBuyVisitedPlaces(const std::string& location) {
    if (CheckVisitedPlaces(location)) return false;
    User().Change([&](auto& user) {
        user.MapActivitiesData->VisitedPlaces.Add(location);
        user.Wallet->Add(Gem, true, "map_place", location);
    });
    return true;
}

bool MapActivitiesManager::CanWithdraw() const { return User().Wallet->HasEnough(_newsPrice); }

bool MapActivitiesManager::TryBuyNews(const std::string& newsId) {
    // Ownership is asked first, so a paper that the player already has brings up no message about
    // money.
    if (ChecKAlreadyBoughtNews(newsId) || !User().Wallet->HasEnoughWithPopUp(_newsPrice)) return false;
    User().Change([&](auto& user) {
        user.Wallet->Subtract(_newsPrice, "news", {newsId, "news"});
        user.Wallet->Add(Gem, true, "news", newsId);
        user.MapActivitiesData->BoughtNews.Add(newsId);
    });
    return true;
}

}
