#pragma once

#include "Core/City/LoreNotes.h"
#include "Core/City/MapActivitiesData.h"
#include "Core/Session/ManagerBase.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/objects/Event.h"

namespace Wirecat::Core::City {

// The rules over what there is to find in the city: stories, of which each pays a gem when it is read first, and a newspaper a day,
// which costs coins and has a gem between its pages. A month later the same paper comes again, and is still the player's.
class MapActivitiesManager : public Managers::ManagerBase {
public:
    explicit MapActivitiesManager(Managers::Session session, float newsPrice = 75)
        : ManagerBase(std::move(session)), _newsPrice("SOFT", newsPrice) {}

    // "News_Banner_9"
    static std::string NewsIdOf(int day) { return "News_Banner_" + std::to_string(day); }

    // Some papers tell of the tale. Once it has gone on, their news are others: the first edition is the one of the beginning.
    int EditionOf(int day) const;

    bool CheckVisitedPlaces(const std::string& location) const { return User().MapActivitiesData->VisitedPlaces.Contains(location); }
    // Notes a visit and pays for it; says whether it was the first.
    bool CheckAndBuyVisitedPlaces(const std::string& location);

    bool ChecKAlreadyBoughtNews(const std::string& newsId) const { return User().MapActivitiesData->BoughtNews.Contains(newsId); }
    float GetBuyNewsPrice() const { return _newsPrice.Amount; }
    bool CanWithdraw() const;
    // Says whether it is bought now. The player is told when there isn't enough money.
    bool TryBuyNews(const std::string& newsId);

    // A story is being read, for the first time or again.
    Event<LoreNotes> OnNoteOpened;

private:
    UserSystem::CurrencyTransaction _newsPrice;
};

}
