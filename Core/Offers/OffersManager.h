#pragma once

#include "Core/Offers/Offers.h"
#include "Core/Session/ManagerBase.h"
#include "engine/time/Routine.h"
#include "engine/time/Task.h"

namespace Wirecat::Core::Offers {

// Runs offers of one kind, from the moment that the player has learned the game: each begins when its conditions are met, and ends when
// its time is over or it is bought up. After a rest it may come back, as often as it is defined to, and never more often, however
// often the game is started. All that has begun or ended is saved at once.
class OffersManager : public Managers::ManagerBase, public Listener {
public:
    virtual ~OffersManager() = default;

    Event<Offer&> OnOfferActivated;
    Event<Offer&> OnOfferDeactivated;

    // From the backend or, if there are none that can be read, those that were shipped.
    Task<> LoadOffers();
    // Takes a list of definitions, once. Throws when it can't be read.
    void Start(std::string_view definitions);

    const std::vector<std::shared_ptr<Offer>>& AllOffers() const { return _allOffers; }
    // Those that run now, in the order in which they began.
    const std::vector<Offer*>& ActiveOffers() const { return _activeOffers; }
    bool IsActive(const Offer& offer) const { return std::ranges::count(_activeOffers, &offer) > 0; }
    SerializableTimeSpan GetTimeLeft(const Offer& offer) const { return offer.GetTimeLeft(TimeNow(), User()); }

    // How long it rests when its time is over; nothing when it won't come back.
    std::optional<TimeSpan> GetRest(const Offer& offer) const;

    static void LogOfferOpened(const Offer& offer);

protected:
    OffersManager(Managers::Session session, std::string fileName) : ManagerBase(std::move(session)), _fileName(std::move(fileName)) {}

    virtual std::vector<std::shared_ptr<Offer>> Read(std::string_view definitions) const = 0;
    // Whether there is still something to buy, after what the player has bought.
    virtual bool IsBuyable(const Offer& offer, const OfferInfo& info) const = 0;
    // To be done when an offer begins, or goes on at a new start; then every second; and when it ends.
    virtual void OnRun(Offer&) {}
    virtual void OnEnd(Offer&) {}
    // Once, when all offers are known.
    virtual void OnStarted() {}

    // Null when there is none.
    Offer* FindOffer(std::string_view id) const;
    // Null when it never began.
    const OfferInfo* InfoOf(const Offer& offer) const;
    std::shared_ptr<OfferProgress> ShareProgress(const Offer& offer) const;
    // Takes an offer off, within the change that notes why.
    void End(Offer& offer, bool isTimeOut);

private:
    Routine Run();
    void Sort();
    void Check();
    void Activate(Offer& offer);
    void Rest(Offer& offer);

    std::string _fileName;
    std::vector<std::shared_ptr<Offer>> _allOffers;
    std::vector<Offer*> _activeOffers;
    // Offers that have ended and may come back.
    std::vector<Offer*> _restingOffers;
};

}
