/*
 * Keeps one store window at a time and ties its strip of pages to the tabs in both directions. A
 * tab that is switched on glides the strip to its page, and a strip that is moved switches on the
 * tab of the nearest page. Tabs set from here are set silently, so that neither direction sets off
 * the other.
 */
#include "screens/store/IAPStoreController.h"

#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

constexpr float ScrollSeconds = 0.5f;
// Then all pages know what is on them, and how wide they are.
constexpr int FramesToArrange = 3;

float PlaceOf(const IAPPanelIndex& page) { return page.Object()->Transform.LocalRect().X; }

}

IAPStoreController* IAPStoreController::Open() {
    if (Instance)
        Instance->Object()->SetIndex(Instance->Object()->Parent()->Children().size() - 1);
    else
        PrefabsService::OpenUI<IAPStoreController>("IAPPanel", PrefabType::Global);
    // OnCreate sets Instance, so callers that use the result at once count on OpenUI having run
    // it.
    return Instance.Get();
}

void IAPStoreController::OnCreate() {
    Instance = this;
    EventLogsAdapter::LogEvent(IAPTags::OpenPremiumShop);
}

void IAPStoreController::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &IAPStoreController::Close);
    for (const auto& page : _pages) {
        page->Tab().OnValueChange.Add(this, [this, page](bool isOn) {
            if (isOn) ScrollToPanel(*page);
        });
    }
    _strip->OnScroll.Add(this, &IAPStoreController::FollowScroll);
    // A drag stops the glide, so that the tween doesn't pull against the player's hand.
    _strip->OnDragStart.Add(this, [this] { _scrolling.Kill(); });
}

void IAPStoreController::ScrollToPage(std::string key) {
    const auto scroll = [this, key = std::move(key)] {
        const auto page = std::ranges::find(_pages, key, [](const auto& one) { return one->PageKey(); });
        // Looked up only after the wait, since pages open or close themselves in their own
        // OnStart.
        if (page == _pages.end() || !(*page)->Object()->IsActive()) return;
        (*page)->Tab().SetOnSilently(true);
        ScrollToPanel(**page);
    };
    SkipFrames(scroll, FramesToArrange);
}

void IAPStoreController::ScrollToPanel(const IAPPanelIndex& page) {
    _scrolling.Kill();
    // Offsets count from the first active page: with pages at 40 and 640 the second needs 600, or
    // less if the strip's range ends sooner. At least one page has to be active here.
    const float first = PlaceOf(**std::ranges::find_if(_pages, [](const auto& one) { return one->Object()->IsActive(); }));
    _scrolling = Tween::To(this, _strip->Offset().X, std::min(PlaceOf(page) - first, _strip->Range().X), ScrollSeconds,
                           [this](float place) {
                               _strip->SetOffset({place, 0});
                           })
                     .Ease(Easing::OutCubic)
                     .OnComplete([this] { _arrivedIn = Clock::Frame(); });
}

void IAPStoreController::FollowScroll() {
    // Ignores the scrolling that ScrollToPage has caused; its last event comes a frame after the end.
    if (_scrolling.IsPlaying() || Clock::Frame() <= _arrivedIn + 1) return;
    const IAPPanelIndex* nearest = nullptr;
    const auto distance = [this](const IAPPanelIndex& page) { return std::abs(PlaceOf(page) - _strip->Offset().X); };
    for (const auto& page : _pages) {
        if (page->Object()->IsActive() && (!nearest || distance(*page) < distance(*nearest))) nearest = page.Get();
    }
    if (nearest) nearest->Tab().SetOnSilently(true);
}

void IAPStoreController::Close() {
    // The next call of Open makes a new window while this one is leaving.
    Instance = nullptr;
    // Listeners find Instance already empty, so one that calls Open gets a new window and not this
    // one.
    OnClose();
    RmDropFromPool();
}

}
