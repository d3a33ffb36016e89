#pragma once

#include "Core/LootBoxes/LootBoxOpener.h"
#include "Core/Purchasing/PurchaseElementsDb.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// All that was in a loot box, the best first and largest, and the way to the next one.
class LootBoxGetAllReward : public CBehaviour {
public:
    using Item = Core::LootBoxes::LootBoxOpener::Item;

    Event<> OnClose;
    // The player has another box of this kind and opens it.
    Event<> OnGetOneMore;

    void Init(const std::vector<Item>& rewards, Core::UserSystem::LootBoxType lootBoxType,
              const Core::Purchasing::PurchaseElement* element);
    // Offers the next box, or to buy one, by what the player has now.
    void RefreshButtons();

    static void Members(auto& type) {
        type.Field("closeBtn", &LootBoxGetAllReward::closeBtn)
            .Field("_enoughBtn", &LootBoxGetAllReward::_enoughBtn)
            .Field("getOneMoreBtn", &LootBoxGetAllReward::getOneMoreBtn)
            .Field("haveMore", &LootBoxGetAllReward::_left)
            .Field("leftText", &LootBoxGetAllReward::_leftText)
            .Field("buyButton", &LootBoxGetAllReward::_buyButton)
            .Field("chests", &LootBoxGetAllReward::_chests)
            .Field("crate", &LootBoxGetAllReward::_crate)
            .Field("beam", &LootBoxGetAllReward::_beam)
            .Field("lid", &LootBoxGetAllReward::_lid)
            .Field("placeToSpawn", &LootBoxGetAllReward::placeToSpawn)
            .Field("best", &LootBoxGetAllReward::_best)
            .Field("title", &LootBoxGetAllReward::_title);
    }

private:
    Routine SpawnTiles(std::vector<Item> rewards);

    Core::UserSystem::LootBoxType _lootBoxType{};
    const Core::Purchasing::PurchaseElement* _element = nullptr;
    Ref<Button> closeBtn, _enoughBtn, getOneMoreBtn;
    Ref<GameObject> _left, placeToSpawn, _best;
    Ref<Label> _leftText, _title;
    Ref<CostButton> _buyButton;
    std::vector<Ref<Image>> _chests;
    Ref<Image> _crate, _beam, _lid;
};

}
