/*
 * Offers the systems that a computer can have, takes the purchase and hands the stage to the
 * installer. OpenPanel resets the panel and lists the systems by price; a press on one goes
 * through AskToBuy to BuyOS, which draws the list anew and starts the installation. The flag
 * alreadyPressed links the two: it stops a second purchase and tells ShowSystems whether the
 * buttons are still open to choice.
 */
#include "screens/desktop/OSSelector.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/AskToBuy.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

namespace {

constexpr float PauseAfterRefusal = 1;

}

void OSButton::Init(const Core::Databases::Software::OS& os, bool isOwned, std::function<void()> onBuyOs) {
    const OSDatabase::OS& look = OSDatabase::GetOS(os.ID);
    osImage->SetSprite("os-card-" + std::string(look.Creature));
    _plate->SetTint(look.Plate);
    osName->SetText(os.Model);
    _offers->SetText(QuelvoLocalization::Translate("OS_MENU/" + std::string(look.Creature) + "_offers"));
    priceText->SetText(os.Price > 0 ? Format("{0:N0}", os.Price) : QuelvoLocalization::Translate("OS_MENU/free"));
    for (const auto& label : Object()->GetComponentsInChildren<Label>(true)) label->SetTint(look.Ink);
    // A free system never counts as bought, so with a price of 0 it goes on showing the "free"
    // text even when owned.
    const bool isPaid = isOwned && os.Price > 0;
    currencyImage->SetActive(!isPaid && os.Price > 0);
    priceText->Object()->SetActive(!isPaid);
    purchasedGrp->SetActive(isPaid);
    OnPress(GetComponent<Button>(), this, std::move(onBuyOs));
}

void OSButton::SetChosen(bool isChosen, bool canChoose) {
    _ring->SetActive(isChosen);
    GetComponent<Button>()->SetInteractable(canChoose);
    _shade->SetActive(!canChoose && !isChosen);
}

void OSSelector::OpenPanel() {
    Object()->SetActive(true);
    alreadyPressed = false;
    const auto& session = MonitorController::Instance->Session();
    _currencyUI->ChangeWallet({session, &session->Wallet()});
    ClearStage();
    notivation->SetActive(true);
    ShowSystems();
}

GameObject* OSSelector::ClearStage() {
    notivation->SetActive(false);
    _stage->DestroyChildren();
    return _stage.Get();
}

void OSSelector::ShowSystems() {
    placeToSpawn->DestroyChildren();
    const auto& session = MonitorController::Instance->Session();
    std::vector<std::shared_ptr<const Core::Databases::Software::OS>> systems;
    for (const auto& os : Core::Databases::SoftwareDb::Instance->OSs) systems.push_back(os);
    // Stable, so that systems of equal price keep the order of the database.
    std::ranges::stable_sort(systems, {}, [](const auto& os) { return os->Price; });
    for (const auto& os : systems) {
        const bool isOwned = session->IsOwnedOS(os->ID);
        auto* button = Layout::Create("parts/OSButton", placeToSpawn.Get())->GetComponent<OSButton>();
        button->Init(*os, isOwned,
                     [this, os, isOwned] { AskToBuy(this, os->ID, os->Model, isOwned ? 0 : os->Price, [this, os] { BuyOS(os->ID); }); });
        // Before a purchase all can be chosen and none has a ring; after it the session's system
        // has the ring and all are locked.
        button->SetChosen(alreadyPressed && session->SoftwareInfo().SoftwareID == os->ID, !alreadyPressed);
    }
}

void OSSelector::BuyOS(const std::string& osId) {
    // Reads the old value and sets the flag in one step, so a second confirmation ends here.
    if (std::exchange(alreadyPressed, true)) return;
    MonitorController& monitor = *MonitorController::Instance;
    if (!monitor.Session()->PurchaseOS(osId)) {
        // The list isn't redrawn on a refusal; for a second, further purchases are just ignored.
        Delay(PauseAfterRefusal, [this] { alreadyPressed = false; });
        return;
    }
    monitor.LogOSAction(true, osId);
    // Only after PurchaseOS, because the ring follows the system that the session now has.
    ShowSystems();
    OSController::Instance->InstallOS(*ClearStage());
}

}
