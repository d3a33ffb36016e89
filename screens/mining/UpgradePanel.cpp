/*
 * Runs what the upgrade windows have in common: opening, closing, filling in the two levels, and
 * turning a press of the key into an upgrade. A derived panel does the work in Upgrade and hands
 * its texts to ShowLevels from Refresh.
 */
#include "screens/mining/UpgradePanel.h"

#include "engine/motion/Tween.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"

namespace Wirecat {

namespace {

constexpr float SecondsBetweenUpgrades = 0.5f;
constexpr float PopSeconds = 0.35f;

}

void UpgradePanel::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, &UpgradePanel::Close);
    _upgradeBtn->Init([this] { DoUpgrade(); });
    Refresh();
}

void UpgradePanel::ShowLevels(const std::string& picture, const Level& now, const std::optional<Level>& next,
                              const Core::CostSystem::CostsContainer& price) {
    _picture->SetSprite(picture);
    _nowName->SetText(now.Name);
    _nowValue->SetText(now.Value);
    _nowFact->SetText(now.Fact);
    _next->SetActive(next.has_value());
    _upgradeBtn->Object()->SetActive(next.has_value());
    _best->SetActive(!next);
    // Has to stand before the price is read: without a next level the container may be empty, and
    // with one it must hold at least one cost.
    if (!next) return;
    _nextName->SetText(next->Name);
    _nextValue->SetText(next->Value);
    _nextFact->SetText(next->Fact);
    _price->Init(*price.Costs().front());
}

void UpgradePanel::DoUpgrade() {
    if (!std::exchange(_canUpgrade, false)) return;
    // The wait follows a failed try as well. Until it ends, further calls from a held key are
    // dropped.
    Delay(SecondsBetweenUpgrades, [this] { _canUpgrade = true; });
    if (!Upgrade()) {
        AudioService::PlaySound("Select");
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("ORDERS_MENU/not_enough_money"));
        _upgradeBtn->PlayNotEnoughAnimation();
        return;
    }
    AudioService::PlaySound("Upgrade");
    Refresh();
    _picture->Object()->Transform.SetScale({0.8f, 0.8f});
    Tween::Scale(_picture->Object(), 1, PopSeconds).Ease(Easing::OutBack);
}

void UpgradePanel::Close() {
    // Another press during the closing animation must not start it again.
    if (std::exchange(_isClosing, true)) return;
    EndAnim([this] { DestroyMySelf(); });
}

}
