/*
 * Shows one computer in a panel that serves two occasions: AskToPutUp, before it goes on a stall,
 * and Open, when it stands on one. Both go through Create, which takes _instance, so a request
 * while a panel is open does nothing. Each binds its keys to calls of the market's manager. A key
 * closes the panel first and then makes its call, and Close frees _instance at once, so the next
 * panel can open while this one still plays its closing animation.
 */
#include "screens/darkmarket/DarkMarketConfirmPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/Session/UserService.h"
#include "engine/scene/Child.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/ComputerText.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

namespace {

// While nobody has come yet, the market's owner answers.
constexpr const char* OwnersFace = "face-ostrow";

// A computer may have no case, so the reference is checked here and the callers needn't do it.
std::string CaseOf(const Core::ComputerSystem::Computer& computer) {
    const auto pcCase = computer.GetItemReference(ItemCategory::Case);
    return pcCase ? std::string(pcCase->DatabaseID()) : "";
}

}

// Without a shadow the picture also keeps the size its layout gave it, as in this panel. The
// stalls pass a shadow and get both pictures at their own size.
void DarkMarketConfirmPanel::ShowCase(const Core::ComputerSystem::Computer& computer, Image& picture, Image* shadow) {
    const std::string id = CaseOf(computer);
    picture.SetSprite(AssetsService::GetCase(id));
    if (!shadow) return;
    picture.UseNativeSize();
    shadow->SetSprite(AssetsService::GetCaseShadow(id));
    // A case may have no shadow picture, and then there is no size to take.
    if (!shadow->Sprite().empty()) shadow->UseNativeSize();
}

DarkMarketConfirmPanel* DarkMarketConfirmPanel::Create() {
    if (_instance) return nullptr;
    _instance = PrefabsService::OpenUI<DarkMarketConfirmPanel>("DarkMarketConfirmPanel", PrefabType::Global);
    _instance->StartAnim();
    _instance->closeBtn->OnClick.Add(_instance.Get(), &DarkMarketConfirmPanel::Close);
    return _instance.Get();
}

void DarkMarketConfirmPanel::Open(const Slot& slot) {
    if (auto* panel = Create()) panel->ShowOffer(slot);
}

void DarkMarketConfirmPanel::AskToPutUp(const Slot& slot, const std::shared_ptr<Core::ComputerSystem::Computer>& computer) {
    auto* panel = Create();
    if (!panel) return;
    auto& market = *Core::UserService::Managers().DarkMarketManager;
    // Before anything that may fail, so that no keys for another occasion are left.
    for (const Ref<Button>& key : {panel->confirmBtn, panel->_putUpBtn, panel->_takeOffBtn}) key->Object()->SetActive(false);
    // These two belong to this occasion alone. ShowOffer doesn't touch them and relies on the
    // layout for whether they are seen.
    for (const Ref<Button>& key : {panel->_offerBtn, panel->_keepBtn}) key->Object()->SetActive(true);
    panel->_note->Object()->SetActive(false);
    // Slot and computer are captured as shared pointers, so they live as long as the key may be
    // pressed. The market is held by reference and must outlive the panel.
    panel->Bind(*panel->_offerBtn, [&market, slot, computer] { market.SetComputerForSale(slot, computer); });
    // No work of its own: Bind closes the panel, and the computer stays where it is.
    panel->Bind(*panel->_keepBtn, [] {});
    panel->ShowComputer(computer);
    const std::string price = Format("{0:N0}", market.GetUsualPrice(*computer));
    panel->_usualPrice->SetText(price);
    // The price stands in two places, in its own label and in the owner's words, and both use the
    // same text.
    panel->Write("MARKET/put_up", OwnersFace, "MARKET/owner", QuelvoLocalization::Translate("MARKET/usual_price", {price}));
    const std::string software = ComputerText::PaidSoftware(*computer);
    // The warning is seen only if there is unpaid software to name.
    panel->_unpaid->Object()->SetActive(!software.empty());
    panel->_unpaid->SetText(QuelvoLocalization::Translate("MARKET/unpaid_software", {software}));
}

void DarkMarketConfirmPanel::ShowComputer(const std::shared_ptr<Core::ComputerSystem::Computer>& computer) {
    ShowCase(*computer, *computerIcon, nullptr);
    // The catalogue may not know the case, and then the name stays blank.
    const auto pcCase = (*Core::Databases::ComputerItemsDb::Instance)[CaseOf(*computer)];
    _computerName->SetText(pcCase ? pcCase->Model : "");
    _points->SetText(
        QuelvoLocalization::Translate("ORDERS_MENU/points", {Core::ComputerSystem::ComputerExtensions::GetTotalScore(*computer).Text}));
    // The overview is a hook that may not be set. Then the key is hidden, so that the empty hook
    // is never called by a press.
    overviewBtn->Object()->SetActive(ComputerWork::ShowOverview != nullptr);
    // Not bound through Bind, so the panel stays open behind the overview.
    overviewBtn->OnClick.Add(this, [computer] { ComputerWork::ShowOverview(computer); });
}

void DarkMarketConfirmPanel::ShowOffer(const Slot& slot) {
    auto& market = *Core::UserService::Managers().DarkMarketManager;
    // The slot must have a computer, which is used without a check. SlotView::Click opens the
    // panel only for such a slot.
    ShowComputer(slot->ItemInfo.Computer());
    sellPriceText->SetText(Format("{0:N0}", slot->ItemInfo.OfferPrice()));
    // Drawn once right away, since the buyer may come while the panel is open and the interval
    // below keeps the time and the keys up to date.
    ShowBuyer(*slot);
    Interval(1, [this, slot] {
        // A panel that is closing isn't updated any more.
        if (_instance.Get() == this) ShowBuyer(*slot);
    });
    Bind(*confirmBtn, [&market, slot] { market.CompleteSale(slot); });
    Bind(*_putUpBtn, [&market, slot] { market.RestartSale(slot); });
    // ShowBuyer leaves this key alone, so a computer can be taken off whether or not a buyer has
    // come.
    Bind(*_takeOffBtn, [&market, slot] { market.RemovePC(slot); });
}

void DarkMarketConfirmPanel::ShowBuyer(const Core::DarkMarketSystem::SlotInfo& slot) {
    const TimeSpan left = Core::UserService::Managers().DarkMarketManager->GetTimeLeft(slot);
    // Counts on GetTimeLeft stopping at exactly zero. A negative rest would be shown as still
    // waiting.
    const bool isBuyerHere = left == TimeSpan::Zero;
    // One number picks the face, the name and the words, so a new buyer needs all three. Index 1
    // gives buyer-2, buyer_2 and words_2, and an index below 0 is treated as the first buyer.
    const std::string buyer = std::to_string(std::max(slot.ItemInfo.BuyerIdx, 0) + 1);
    if (isBuyerHere)
        Write("MARKET/offer", "buyer-" + buyer, "MARKET/buyer_" + buyer, QuelvoLocalization::Translate("MARKET/words_" + buyer));
    else
        Write("MARKET/no_offer", OwnersFace, "MARKET/owner",
              QuelvoLocalization::Translate("MARKET/patience", {TimeSpanConverters::TotalTime(left)}));
    // Who comes brings keys along, and the others make room for them.
    if (confirmBtn->Object()->IsSelfActive() != isBuyerHere) _keys->Wait();
    // Has to come after the check above, which compares with the key's state from the last call.
    // Otherwise the keys would never be told to make room.
    confirmBtn->Object()->SetActive(isBuyerHere);
    _putUpBtn->Object()->SetActive(isBuyerHere);
    _note->Object()->SetActive(isBuyerHere);
}

// Title and name are keys that are translated here, and face is a sprite's name. The words come
// translated already, because some of them have a price or a time put in.
void DarkMarketConfirmPanel::Write(const std::string& title, const std::string& face, const std::string& name, const std::string& words) {
    Child<Label>(*Object(), "Title").SetText(QuelvoLocalization::Translate(title));
    character->SetSprite(face);
    _buyerName->SetText(QuelvoLocalization::Translate(name));
    _words->SetText(words);
}

void DarkMarketConfirmPanel::Bind(Button& button, std::function<void()> work) {
    button.OnClick.Add(this, [this, work = std::move(work)] {
        // Closing first turns the keys off, so the work can't be started twice, and frees
        // _instance before the work runs.
        Close();
        work();
    });
}

void DarkMarketConfirmPanel::Close() {
    // Emptied before the animation, which also tells the interval in ShowOffer to stop updating
    // this panel.
    _instance = nullptr;
    // The panel is still on screen until EndAnim is done, and a press in that time must not reach
    // a key.
    GetComponent<CanvasGroup>()->Interactable = false;
    EndAnim([this] { DestroyMySelf(); });
}

}
