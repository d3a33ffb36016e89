/*
 * Loads the offers and moves each between waiting for its conditions, running and resting. Start
 * binds the conditions; Run waits for the end of the tutorial, sorts the offers by the player's
 * record and then checks them every second. Met conditions lead to Activate, a finished time or a
 * purchase to End, and Rest decides whether there is another turn. The lists here mirror the
 * record, so Activate and End change both.
 */
#include "Core/Offers/OffersManager.h"

#include "Core/Statistics/Statistics.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/modules/StorageModule.h"
#include "engine/storage/Files.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat::Core::Offers {

using QUELVOAPI::QUELVO_API;

namespace {

constexpr const char* Folder = "Offers/";
// The start waits for it.
constexpr double DownloadPatience = 3;
constexpr double SecondsBetweenChecks = 1;

}

void OffersManager::LogOfferOpened(const Offer& offer) { EventLogsAdapter::LogEvent(GameOfferTag::Opened, {{"offer_id", offer.Name}}); }

Task<> OffersManager::LoadOffers() {
    const Ref<OffersManager> self = this;
    const std::string file = Folder + _fileName + ".json";
    const auto request = QUELVO_API::Storage().Download<std::string>(QUELVOAPI::Modules::StorageDownloadSingleMode::DownloadOrCache);
    const auto answer = co_await request.Child(file).SetTimeout(QUELVO_API::Patience(DownloadPatience)).ExecuteAsync();
    // The manager may be gone when the answer comes; no member may be touched before this.
    if (!self) co_return;
    // A failed download and definitions that can't be read both end in the catch. Read throws
    // before anything is stored, so the second Start begins with nothing left over from the first.
    try {
        if (!answer.IsSuccess) throw Exception(answer.Error.ToString());
        Start(answer.Data.Content);
        co_return;
    } catch (const Exception& error) { Log::Warning("The offers of the backend can't be used: " + error.Message()); }
    Start(Files::Read(QUELVOAPI::Device::Resources / file));
}

void OffersManager::Start(std::string_view definitions) {
    // This list owns the offers. The handlers below and the lists of active and resting offers
    // only point into it, so it must not be replaced while they are in use.
    _allOffers = Read(definitions);
    for (const auto& offer : _allOffers) {
        if (offer->Duration.IsNone()) {
            Log::Error("Duration of \"" + offer->FullScreenName +
                       "\" is set to \"None\". If that was intentional, set \"Infinite\" instead");
        }
        offer->Conditions.Bind(ShareProgress(*offer));
        offer->Conditions.OnStateChanged.Add(this, [this, &offer = *offer](bool isMet) {
            if (isMet) Activate(offer);
        });
    }
    Run().Start(this);
}

Routine OffersManager::Run() {
    const auto& statistics = *User().Statistics;
    if (!statistics.IsTutorialFinished()) co_await Until([&statistics] { return statistics.IsTutorialFinished(); });
    Sort();
    for (;;) {
        co_await Seconds(SecondsBetweenChecks);
        Check();
    }
}

void OffersManager::Sort() {
    std::vector<Offer*> ready;
    // The active ones are tested first. An offer with neither a run nor an end on record waits for
    // its conditions like a new one.
    for (const auto& offer : _allOffers) {
        const OfferInfo* info = InfoOf(*offer);
        if (User().OffersData->ActiveOffers.Contains(offer->Id))
            _activeOffers.push_back(offer.get());
        else if (info && info->LastDeactivationTime)
            Rest(*offer);
        else
            ready.push_back(offer.get());
    }
    // An offer whose time ran out while the game was closed still gets this one run; the first
    // Check ends it a second later.
    for (Offer* offer : std::vector(_activeOffers)) OnRun(*offer);
    OnStarted();
    // Subscribed last, so that an offer which begins now isn't also in the list that was run
    // above.
    for (Offer* offer : ready) offer->Conditions.Subscribe();
}

void OffersManager::Check() {
    // Both loops walk copies, because End and the return from rest erase from the lists
    // themselves.
    for (Offer* offer : std::vector(_activeOffers)) {
        // The time left never falls below zero, so equality is enough: an offer of 60 minutes that
        // began 61 minutes ago has exactly zero left.
        if (offer->Duration.IsFinite() && GetTimeLeft(*offer).Value() == TimeSpan::Zero)
            End(*offer, true);
        else
            OnRun(*offer);
    }
    for (Offer* offer : std::vector(_restingOffers)) {
        if (offer->ShowPolicy.GetTimeToShow(TimeNow(), *InfoOf(*offer)) > TimeSpan::Zero) continue;
        std::erase(_restingOffers, offer);
        offer->Conditions.Subscribe();
    }
}

void OffersManager::Activate(Offer& offer) {
    // While the offer runs, its own conditions must not start it again. Check or Sort subscribes
    // them anew when it may return.
    offer.Conditions.Unsubscribe();
    _activeOffers.push_back(&offer);
    User().Change([&](auto& user) {
        user.OffersData->ActiveOffers.Add(offer.Id);
        OfferInfo& info = user.OffersData->Infos[offer.Id];
        info.LastActivationTime = TimeNow();
        // An end on record would make Sort and GetTimeToShow take the running offer for a resting
        // one.
        info.LastDeactivationTime.reset();
        ++info.ShowCount;
    });
    OnRun(offer);
    OnOfferActivated(offer);
    EventLogsAdapter::LogEvent(GameOfferTag::Available, {{"offer_id", offer.Name}});
}

void OffersManager::End(Offer& offer, bool isTimeOut) {
    std::erase(_activeOffers, &offer);
    // The offer may end a second time while it already waits for its return, which has subscribed its conditions again.
    offer.Conditions.Unsubscribe();
    User().Change([&](auto& user) {
        // Called while the offer still counts as active in the record, and within the same change,
        // so that what it writes is saved together with the end.
        OnEnd(offer);
        user.OffersData->ActiveOffers.Remove(offer.Id);
        user.OffersData->Infos[offer.Id].LastDeactivationTime = TimeNow();
    });
    // Has to follow the change: GetTimeToShow gives nothing until the time of the end is noted.
    Rest(offer);
    OnOfferDeactivated(offer);
    EventLogsAdapter::LogEvent(GameOfferTag::Ended, {{"offer_id", offer.Name}, {"timeout", isTimeOut}});
}

void OffersManager::Rest(Offer& offer) {
    const OfferInfo& info = *InfoOf(offer);
    // An offer that ends a second time may be in the list already, and must not be there twice.
    std::erase(_restingOffers, &offer);
    // An offer that is bought up, or has no shows left, stays out of the list and so isn't
    // subscribed again. With a limit of 3, that is so after the third show, as 3 < 3 fails.
    if (IsBuyable(offer, info) && offer.ShowPolicy.GetTimeToShow(TimeNow(), info)) _restingOffers.push_back(&offer);
}

std::optional<TimeSpan> OffersManager::GetRest(const Offer& offer) const {
    const OfferInfo* info = InfoOf(offer);
    // The count includes the present run. With a limit of 2, the first run gives the cooldown and
    // the second gives nothing.
    return offer.ShowPolicy.Limit.Allow(info ? info->ShowCount : 0) ? std::optional(offer.ShowPolicy.Cooldown.Value()) : std::nullopt;
}

Offer* OffersManager::FindOffer(std::string_view id) const {
    const auto found = std::ranges::find(_allOffers, id, [](const auto& offer) { return std::string_view(offer->Id); });
    return found == _allOffers.end() ? nullptr : found->get();
}

const OfferInfo* OffersManager::InfoOf(const Offer& offer) const { return User().OffersData->Infos.Find(offer.Id); }

std::shared_ptr<OfferProgress> OffersManager::ShareProgress(const Offer& offer) const {
    return std::make_shared<OfferProgress>(User(), offer.Id);
}

}
