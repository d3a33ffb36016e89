/*
 * Plays the part of an ads service with two delays and a film of its own. Load waits half a second
 * and then reports either a failure or a loaded ad, which lapses after half an hour. Show uses the
 * ad up, opens the film and passes on how it was closed.
 */
#include "screens/ads/LocalAds.h"

#include "engine/data/EnumNames.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/ads/AdFilm.h"

namespace Wirecat {

namespace {

constexpr float LoadSeconds = 0.5f;
constexpr float KeepSeconds = 30 * 60;

}

void LocalAds::Initialize(const std::string&, std::function<void()> onInitialized) { onInitialized(); }

void LocalAds::Load(AdType type) {
    _owner->Delay(LoadSeconds, [this, type] {
        if (IsAway) return Of(type).OnFailedToLoad();
        IsLoaded(type) = true;
        _expiries[static_cast<std::size_t>(type)] = _owner->Delay(KeepSeconds, [this, type] {
            if (std::exchange(IsLoaded(type), false)) Of(type).OnExpired();
        });
        Of(type).OnLoaded();
    });
}

void LocalAds::Show(AdType type) {
    // Without this the old timer could run out later and take a newer ad for the expired one.
    if (const auto expiry = _expiries[static_cast<std::size_t>(type)]) expiry->Kill();
    IsLoaded(type) = false;
    auto* film = PrefabsService::OpenUI<AdFilm>("AdFilm", PrefabType::Global);
    if (!film) return Of(type).OnShowFailed();
    // The service may be gone before the film.
    film->OnClosed.Add(_owner.Get(), [this, type](bool isFinished) {
        OnRevenue({.Network = "local", .Unit = NameOf(type), .Placement = "default", .Amount = 0, .Currency = "XTS"});
        Of(type).OnClosed(isFinished);
    });
}

}
