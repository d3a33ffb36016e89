/*
 * Shows what a loot box held, then offers the next one. Init stores the box type and the purchase
 * element, dresses the chest, sets the buttons and starts a routine that lays out the tiles. The
 * buttons decide nothing themselves: they raise OnClose or OnGetOneMore, and whoever listens acts
 * on it.
 */
#include "screens/lootboxes/LootBoxGetAllReward.h"

#include "Core/LootBoxes/LootBoxesManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/lootboxes/LootBoxReward.h"
#include "screens/lootboxes/LootBoxSale.h"

namespace Wirecat {

void LootBoxGetAllReward::Init(const std::vector<Item>& rewards, Core::UserSystem::LootBoxType lootBoxType,
                               const Core::Purchasing::PurchaseElement* element) {
    _lootBoxType = lootBoxType;
    _element = element;
    Object()->SetActive(true);
    StartAnim();
    _title->SetText(QuelvoLocalization::Translate("CHEST/found", {Readable(rewards.size())}));
    // The pictures of one box share this prefix, so a new box type needs the plain, open, beam and
    // lid pictures under its name.
    const std::string picture = "chest-" + NameOf(lootBoxType);
    for (const auto& chest : _chests) chest->SetSprite(picture);
    _crate->SetSprite(picture + "-open");
    _beam->SetSprite(picture + "-beam");
    _lid->SetSprite(picture + "-lid-awake");
    // Comes after the pictures are set, since the size is taken from them.
    for (const auto& layer : {_crate, _beam, _lid}) layer->UseNativeSize();
    RefreshButtons();
    for (const auto& key : {closeBtn, _enoughBtn}) key->OnClick.Add(this, [this] { OnClose(); });
    getOneMoreBtn->OnClick.Add(this, [this] { OnGetOneMore(); });
    // The rewards come with the best one last, so they are turned round: from a, b, c the tiles
    // are made as c, b, a.
    StartRoutine(SpawnTiles({rewards.rbegin(), rewards.rend()}));
}

void LootBoxGetAllReward::RefreshButtons() {
    const int left = Core::UserService::Managers().LootBoxesManager->CountFreeLootBoxes(_lootBoxType);
    getOneMoreBtn->Object()->SetActive(left > 0);
    _left->SetActive(left > 0);
    _leftText->SetText(QuelvoLocalization::Translate("CHEST/left", {Readable(left)}));
    // The key that buys a box never takes the place where the free one was a moment ago.
    _enoughBtn->Object()->SetActive(left == 0);
    // Buying is offered only when no box is left. Without a purchase element the test stops before
    // it is used, and the button stays hidden.
    const bool canBuy = left == 0 && _element && _element->IsAvailable(*Core::UserSystem::User::Instance);
    _buyButton->Object()->SetActive(canBuy);
    if (canBuy) LootBoxSale::Bind(*_buyButton, _lootBoxType, this, [this] { OnGetOneMore(); });
}

// Takes the list by value, because the routine goes on after Init has returned. The first reward
// goes to the place of the best, the others to the common one, with one tile made per frame.
Routine LootBoxGetAllReward::SpawnTiles(std::vector<Item> rewards) {
    for (std::size_t i = 0; i < rewards.size(); ++i) {
        GameObject* parent = i == 0 ? _best.Get() : placeToSpawn.Get();
        Layout::Create("parts/LootTile", parent)->GetComponent<LootBoxReward>()->Set(rewards[i]);
        co_await EndOfFrame();
    }
}

}
