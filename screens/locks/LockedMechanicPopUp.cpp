/*
 * Shows one mechanic with its price and sells it. Open reuses the window that is up, or makes one,
 * and Init fills it from the mechanic's record. Unlock puts the price to PriceQuestion, and its
 * callback unlocks the mechanic, closes the window and logs the event.
 */
#include "screens/locks/LockedMechanicPopUp.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Locks/UnlockMechanincsManager.h"
#include "Core/Session/UserService.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/costs/PriceQuestion.h"

namespace Wirecat {

LockedMechanicPopUp* LockedMechanicPopUp::Open(const std::string& mechanicName) {
    if (!_instance) _instance = PrefabsService::OpenUI<LockedMechanicPopUp>("LockedMechanicPopUp", PrefabType::Global);
    if (_instance) _instance->Init(mechanicName);
    return _instance.Get();
}

void LockedMechanicPopUp::OnStart() {
    StartAnim();
    closeBtn->OnClick.Add(this, &LockedMechanicPopUp::Close);
    unlockBtn->OnClick.Add(this, &LockedMechanicPopUp::Unlock);
}

void LockedMechanicPopUp::Init(const std::string& mechanicName) {
    const auto* info = Core::UserService::Managers().UnlockMechanincsManager->GetMechanicInfo(mechanicName);
    // A name without a record closes the window at once. Close also clears _instance, so Open then
    // has no window to return.
    if (!info) return Close();
    _id = info->MechanicName;
    icon->SetSprite(info->PreviewIcon);
    _unlockPrice->Init(info->UnlockCost);
    header->SetText(Text::Upper(QuelvoLocalization::Translate(info->NameTranslationKey())));
    description->SetText(QuelvoLocalization::Translate(info->DescriptionTranslationKey()));
}

void LockedMechanicPopUp::Unlock() {
    auto& mechanics = *Core::UserService::Managers().UnlockMechanincsManager;
    // The record is not checked for null here, because _id is set only from one that Init has
    // found.
    const Core::CostSystem::CurrencyCost price(mechanics.GetMechanicInfo(_id)->UnlockCost);
    PriceQuestion::AskOrPay(this, price, header->Text(), [this, &mechanics] {
        // If the unlock is refused, the window stays open and nothing is logged.
        if (!mechanics.UnlockMechanic(_id)) return;
        Close();
        EventLogsAdapter::LogEvent(UnlockMechanicTags::MechanicUnlocked, {{"id", _id}});
    });
}

void LockedMechanicPopUp::Close() {
    // Cleared before the closing animation, so that an Open during it makes a new window instead
    // of filling the one that is going. The handlers go too, so a late click can neither buy nor
    // close again.
    _instance = nullptr;
    closeBtn->OnClick.RemoveAll(this);
    unlockBtn->OnClick.RemoveAll(this);
    EndAnim([this] { DestroyMySelf(); });
}

}
