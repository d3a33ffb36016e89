#pragma once

#include "Core/LootBoxes/LootBoxOpener.h"
#include "Core/LootBoxes/LootBoxesManager.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Toggle.h"
#include "screens/lootboxes/LootBoxGetAllReward.h"

namespace Wirecat {

// The screen on which a loot box is opened. What is in it belongs to the player from the first moment; all that follows is for
// their pleasure. Plain parts come out by themselves, one after the other; a good one waits until they ask for it, or a moment if they
// like it faster; a legendary one always waits. The best comes last. Who likes it faster is asked once for all boxes in a row.
class LootBoxes2 : public CBehaviour {
public:
    using Box = Core::Managers::LootBoxesManager::Box;
    using Item = Core::LootBoxes::LootBoxOpener::Item;
    enum class OpenState { Idle, AwaitFirstTap, LowPhaseOpenGlow, GateWaitingTap, Finished };

    // Null, and the box stays, when there is no room for its parts; the player is told so. `purchaseElement` is what sells more
    // of its kind.
    static LootBoxes2* Open(const Box& lootBox, const Core::Purchasing::PurchaseElement* purchaseElement = nullptr);

    OpenState State() const { return _state; }

    static void Members(auto& type) {
        type.Field("chest", &LootBoxes2::_chest)
            .Field("shadow", &LootBoxes2::_shadow)
            .Field("open", &LootBoxes2::_open)
            .Field("beam", &LootBoxes2::_beam)
            .Field("lid", &LootBoxes2::_lid)
            .Field("key", &LootBoxes2::_key)
            .Field("rays", &LootBoxes2::_rays)
            .Field("glows", &LootBoxes2::_glows)
            .Field("badge", &LootBoxes2::_badge)
            .Field("boxName", &LootBoxes2::_name)
            .Field("itemsLeft", &LootBoxes2::itemsLeft)
            .Field("listContent", &LootBoxes2::listContent)
            .Field("rewardsParent", &LootBoxes2::rewardsParent)
            .Field("prize", &LootBoxes2::_prize)
            .Field("prizeIcon", &LootBoxes2::_prizeIcon)
            .Field("prizeText", &LootBoxes2::_prizeText)
            .Field("scraps", &LootBoxes2::_scraps)
            .Field("tapButton", &LootBoxes2::tapButton)
            .Field("nextBtn", &LootBoxes2::_nextBtn)
            .Field("nextText", &LootBoxes2::_nextText)
            .Field("skipBtn", &LootBoxes2::skipBtn)
            .Field("automatic", &LootBoxes2::_automatic)
            .Field("autoOpenToggle", &LootBoxes2::autoOpenToggle)
            .Field("stage", &LootBoxes2::_stage)
            .Field("summary", &LootBoxes2::lootBoxGetAllReward);
    }

protected:
    void OnStart() override;

private:
    void Init(Core::UserSystem::LootBoxType type, std::vector<Item> rewards, const Core::Purchasing::PurchaseElement* element);
    Routine Reveal();
    Routine Appear();
    Routine Unlock();
    void SpawnLow(const Item& item);
    Routine SpawnHigh(Item item);
    Routine Shiver();
    void AddToList(const Item& item);
    void ShowRays(const std::string& rarity);
    void ShowItemsLeft();
    // Waits until the player asks for what comes next.
    Routine WaitForTap(std::string key, bool mayComeByItself = false);
    void SetWaiting(bool isWaiting);
    void Skip();
    void ShowSummary();
    void OpenNext();

    // These fly about a prize.
    Ref<GameObject> _scraps;
    Ref<GameObject> _chest, _shadow, rewardsParent, listContent;
    Ref<Image> _open, _beam, _lid, _key, _badge, _prizeIcon;
    Ref<Graphic> _rays;
    Ref<CanvasGroup> _stage, _prize, _prizeText;
    // The rays behind, and the beam out of the chest.
    std::vector<Ref<CanvasGroup>> _glows;
    Ref<Label> _name, itemsLeft, _nextText;
    Ref<Button> tapButton, _nextBtn, skipBtn;
    // It is there once something comes that doesn't come by itself anyway.
    Ref<GameObject> _automatic;
    Ref<Toggle> autoOpenToggle;
    Ref<LootBoxGetAllReward> lootBoxGetAllReward;

    Core::UserSystem::LootBoxType _type{};
    const Core::Purchasing::PurchaseElement* _purchaseElement = nullptr;
    // In the order in which they come out, and how many have.
    std::vector<Item> _all;
    std::size_t _idx = 0;
    OpenState _state = OpenState::Idle;
    bool _isWaiting = false;
};

}
