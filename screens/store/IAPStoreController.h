#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// One page of the store, and the tab that leads there.
class IAPPanelIndex : public Component {
public:
    // Other screens ask for it by this name.
    const std::string& PageKey() const { return _pageKey; }
    Toggle& Tab() const { return *_tab; }
    // One that has nothing to sell is not there, nor is its tab.
    void SetOpen(bool isOpen) {
        Object()->SetActive(isOpen);
        _tab->Object()->SetActive(isOpen);
    }

    static void Members(auto& type) { type.Field("pageKey", &IAPPanelIndex::_pageKey).Field("tab", &IAPPanelIndex::_tab); }

private:
    std::string _pageKey;
    Ref<Toggle> _tab;
};

// The store: pages side by side on a strip, and a tab for each. There is one at a time.
class IAPStoreController : public CBehaviour {
public:
    // The open one.
    static inline Ref<IAPStoreController> Instance;

    Event<> OnClose;

    // Brings the one that is open to the front.
    static IAPStoreController* Open();
    // Once it has its place on screen. Nothing happens when there is no such page.
    void ScrollToPage(std::string key);
    // While something is being paid, nothing else can be pressed.
    void SetActiveBlocker(bool active) { _blocker->SetActive(active); }
    AnimationClips Clips() const override { return {"ShowIAPPanel", "HideIAPPanel"}; }

    static void Members(auto& type) {
        type.Field("strip", &IAPStoreController::_strip)
            .Field("pages", &IAPStoreController::_pages)
            .Field("blocker", &IAPStoreController::_blocker)
            .Field("closeBtn", &IAPStoreController::_closeBtn);
    }

protected:
    void OnCreate() override;
    void OnStart() override;

private:
    void ScrollToPanel(const IAPPanelIndex& page);
    // The tab of the page that stands nearest to the left edge is on.
    void FollowScroll();
    void Close();

    Ref<ScrollView> _strip;
    std::vector<Ref<IAPPanelIndex>> _pages;
    Ref<GameObject> _blocker;
    Ref<Button> _closeBtn;
    // On its way to a page that was asked for, and when it came there.
    Tween _scrolling;
    std::uint64_t _arrivedIn = 0;
};

}
