#include "screens/darkmarket/DarkMarketConfirmPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/Session/UserService.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

using Core::Databases::ItemCategory;

namespace {

// While nobody has come yet, the market's owner answers.
constexpr const char* OwnersFace = "face-ostrow";

std::string CaseOf(const Core::ComputerSystem::Computer& computer) {
    const auto pcCase = computer.GetItemReference(ItemCategory::Case);
    return pcCase ? std::string(pcCase->DatabaseID()) : "";
}

}

void DarkMarketConfirmPanel::ShowCase(const Core::ComputerSystem::Computer& computer, Image& picture, Image* shadow) {
    const std::string id = CaseOf(computer);
    picture.SetSprite(AssetsService::GetCase(id));
    if (!shadow) return;
    picture.UseNativeSize();
    shadow->SetSprite(AssetsService::GetCaseShadow(id));
    if (!shadow->Sprite().empty()) shadow->UseNativeSize();
}

void DarkMarketConfirmPanel::Open(const std::shared_ptr<Core::DarkMarketSystem::SlotInfo>& slot) {
    if (_instance) return;
    _instance = PrefabsService::OpenUI<DarkMarketConfirmPanel>("DarkMarketConfirmPanel", PrefabType::Global);
    _instance->Init(slot);
}

void DarkMarketConfirmPanel::Init(std::shared_ptr<Core::DarkMarketSystem::SlotInfo> slot) {
    StartAnim();
    auto& market = *Core::UserService::Managers().DarkMarketManager;
    const auto& item = slot->ItemInfo;
    ShowCase(*item.Computer(), *computerIcon, nullptr);
    const auto pcCase = (*Core::Databases::ComputerItemsDb::Instance)[CaseOf(*item.Computer())];
    _computerName->SetText(pcCase ? pcCase->Model : "");
    _points->SetText(QuelvoLocalization::Translate("ORDERS_MENU/points",
                                                   {Core::ComputerSystem::ComputerExtensions::GetTotalScore(*item.Computer()).Text}));
    overviewBtn->Object()->SetActive(ComputerWork::ShowOverview != nullptr);
    overviewBtn->OnClick.Add(this, [computer = item.Computer()] { ComputerWork::ShowOverview(computer); });
    sellPriceText->SetText(Format("{0:N0}", item.OfferPrice()));
    ShowBuyer(*slot);
    Interval(1, [this, slot] {
        // One that closes stays as it was.
        if (_instance.Get() == this) ShowBuyer(*slot);
    });

    closeBtn->OnClick.Add(this, &DarkMarketConfirmPanel::Close);
    Bind(*confirmBtn, [&market, slot] { market.CompleteSale(slot); });
    Bind(*_putUpBtn, [&market, slot] { market.RestartSale(slot); });
    Bind(*_takeOffBtn, [&market, slot] { market.RemovePC(slot); });
}

void DarkMarketConfirmPanel::ShowBuyer(const Core::DarkMarketSystem::SlotInfo& slot) {
    const TimeSpan left = Core::UserService::Managers().DarkMarketManager->GetTimeLeft(slot);
    const bool isBuyerHere = left == TimeSpan::Zero;
    const std::string buyer = std::to_string(std::max(slot.ItemInfo.BuyerIdx, 0) + 1);
    Object()->Find("Title")->GetComponent<Label>()->SetText(
        QuelvoLocalization::Translate(isBuyerHere ? "MARKET/offer" : "MARKET/no_offer"));
    character->SetSprite(isBuyerHere ? "buyer-" + buyer : OwnersFace);
    _buyerName->SetText(QuelvoLocalization::Translate(isBuyerHere ? "MARKET/buyer_" + buyer : "MARKET/owner"));
    _words->SetText(isBuyerHere ? QuelvoLocalization::Translate("MARKET/words_" + buyer)
                                : QuelvoLocalization::Translate("MARKET/patience", {TimeSpanConverters::TotalTime(left)}));
    confirmBtn->Object()->SetActive(isBuyerHere);
    _putUpBtn->Object()->SetActive(isBuyerHere);
    _note->Object()->SetActive(isBuyerHere);
}

void DarkMarketConfirmPanel::Bind(Button& button, std::function<void()> work) {
    button.OnClick.Add(this, [this, work = std::move(work)] {
        Close();
        work();
    });
}

void DarkMarketConfirmPanel::Close() {
    _instance = nullptr;
    GetComponent<CanvasGroup>()->Interactable = false;
    EndAnim([this] { DestroyMySelf(); });
}

}
