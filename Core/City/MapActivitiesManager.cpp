#include "Core/City/MapActivitiesManager.h"

#include "Core/Wallet/Wallet.h"
#include "backend-data/core/StringExtensions.h"
#include "engine/data/EnumNames.h"

namespace Wirecat::Core::City {

namespace {

const UserSystem::CurrencyTransaction Gem{"HARD", 1};

}

std::string TranslationKeyOf(LoreNotes note) {
    return "CITY_ACTIVITIES/" + QUELVOAPI::Data::StringExtensions::WordToSnakeCase(NameOf(note));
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
    if (ChecKAlreadyBoughtNews(newsId) || !User().Wallet->HasEnoughWithPopUp(_newsPrice)) return false;
    User().Change([&](auto& user) {
        user.Wallet->Subtract(_newsPrice, "news", {newsId, "news"});
        user.Wallet->Add(Gem, true, "news", newsId);
        user.MapActivitiesData->BoughtNews.Add(newsId);
    });
    return true;
}

}
