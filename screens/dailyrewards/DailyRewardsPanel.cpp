/*
 * Shows the gifts for evenings in a row as windows of a house, with a string of lights and chests
 * for the cumulative days above, and hands over what waits when the panel closes. The panel keeps
 * no rewards itself: it reads them from the manager that DailyRewardService makes in Execute,
 * which must have run before. OnStart draws everything, and both buttons lead to CollectAndClose,
 * which collects, draws the windows again and then drops the panel.
 */
#include "screens/dailyrewards/DailyRewardsPanel.h"

#include "engine/motion/Tween.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/dailyrewards/DailyRewardService.h"
#include "screens/hud/RewardsController.h"

namespace Wirecat {

namespace {

constexpr float LightSeconds = 0.03f;
// Long enough to see who lies in tonight's window now.
constexpr float LastLookSeconds = 0.45f, PopSeconds = 0.25f;
// How many bows the string hangs in, and how deep each is.
constexpr int Bows = 4;
constexpr float BowDepth = 42;
// The chests' pictures grow from the second to the last.
constexpr int BestChest = 5;

// These evenings have a greeting of their own; on all others it is that of the day of the week.
constexpr std::array GreetedEvenings{1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 14, 21, 28, 30, 50, 100};

// A listed evening has its own text, so 14 gives says_14. The 15th isn't listed and, in the first
// window of a week, gives later_1. A number added to the list needs a text of that name.
std::string Greeting(int evenings, int dayOfWeek) {
    const bool isGreeted = std::ranges::count(GreetedEvenings, evenings) > 0;
    return QuelvoLocalization::Translate("DAILY_REWARDS/" + (isGreeted ? Format("says_{0}", evenings) : Format("later_{0}", dayOfWeek)),
                                         {Readable(evenings)});
}

}

// Sets the window up for any state, so it can be called again on one that is already drawn, as
// CollectAndClose does to light today's.
void DailyRewardWindow::Set(const Core::RewardsSystem::Reward::List& rewards, int day, State state) {
    // Indexed by the value of State, so the order must stay that of the enum.
    const char* const names[]{"dark", "today", "lit"};
    const bool isToday = state == State::Today;
    _pane->SetSprite("login-" + std::string(names[static_cast<std::size_t>(state)]) + _suffix);
    _pane->UseNativeSize();
    _cat->SetActive(state == State::Lit);
    _tick->SetActive(state == State::Lit);
    _gift->SetActive(state != State::Lit && !rewards.empty());
    // A window has room for one gift, so only the first of the list is pictured, even if the day
    // brings more.
    if (!rewards.empty()) {
        const auto [group, name] = rewards.front()->GetSpriteInfo();
        _icon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
        _value->SetText(rewards.front()->GetQuantity());
    }
    _icon->SetAlpha(isToday ? 1 : 0.62f);
    _value->SetTint(isToday ? Color{90, 42, 16} : Theme::FindColor("dim"));
    _plate->SetTint(Theme::FindColor(isToday ? "ginger" : "well"));
    _dayNumber->SetTint(Theme::FindColor(isToday ? "legend-ginger" : "dim"));
    _dayNumber->SetText(QuelvoLocalization::Translate(isToday ? "DAILY_REWARDS/tonight" : "DAILY_REWARDS/day", {Readable(day)}));
}

// Nothing in this class empties _instance, so opening again depends on the Ref being empty once
// the panel is gone.
void DailyRewardsPanel::Open() {
    if (!_instance) _instance = PrefabsService::OpenUI<DailyRewardsPanel>("DailyRewardsPanel", PrefabType::Local);
}

void DailyRewardsPanel::OnStart() {
    AddToPanelsPool();
    for (const auto& button : {_closeBtn, _colectBtn}) button->OnClick.Add(this, &DailyRewardsPanel::CollectAndClose);
    const Manager& manager = DailyRewardService::Instance->DailyRewardsManager();
    ShowWindows(manager);
    ShowLights(manager);
    const bool isWaiting = manager.HasUncollectedRewards();
    _colectBtn->Object()->SetActive(isWaiting);
    _says->SetText(isWaiting ? Greeting(manager.DaysInARow(), manager.ConsecutiveDay() - FirstDay(manager) + 1)
                             : QuelvoLocalization::Translate("DAILY_REWARDS/says_tomorrow"));
}

// Whole-number division finds the start of the week. With 7 windows, day 10 gives 9 / 7 * 7 + 1 =
// 8, and day 7 still gives 1. There must be at least one window, or this divides by zero.
int DailyRewardsPanel::FirstDay(const Manager& manager) const {
    const int days = static_cast<int>(_windows.size());
    return (manager.ConsecutiveDay() - 1) / days * days + 1;
}

void DailyRewardsPanel::ShowWindows(const Manager& manager) {
    using State = DailyRewardWindow::State;
    // This day counts along the track of gifts, while the number on the window counts evenings.
    // After 17 evenings with the track at day 10, the windows start at day 8 and show 15 onwards,
    // and today's shows 17.
    int day = FirstDay(manager);
    for (const Ref<DailyRewardWindow>& window : _windows) {
        const auto rewards = manager.ConsecutiveRewards().find(day);
        const bool isToday = day == manager.ConsecutiveDay();
        // Collected is asked first, so today's window becomes Lit as soon as its gift is taken.
        const State state = manager.IsConsecutiveCollected(day) ? State::Lit : isToday ? State::Today : State::Dark;
        // The last week of gifts comes again and again, but the evenings go on.
        window->Set(rewards == manager.ConsecutiveRewards().end() ? Core::RewardsSystem::Reward::List() : rewards->second,
                    manager.DaysInARow() - manager.ConsecutiveDay() + day, state);
        day++;
    }
}

void DailyRewardsPanel::ShowLights(const Manager& manager) {
    const Manager::Track& rewards = manager.CumulativeRewards();
    if (rewards.empty()) return;
    // The track is ordered by day, so its last key is the length of the string.
    const int days = rewards.rbegin()->first, today = manager.CumulativeDay();
    for (int day = 1; day <= days; day++) {
        // The half puts a bulb in the middle of its day's share. Of 28 days, day 4 is at 3.5 / 28
        // = 0.125, which is 0.5 of the way through the first bow. There 4 * 0.5 * 0.5 is 1, so the
        // bulb gets the full BowDepth.
        const float along = (static_cast<float>(day) - 0.5f) / static_cast<float>(days), inBow = std::fmod(along * Bows, 1.0f);
        auto* bulb = Layout::Create("parts/LoginBulb", _lights.Get())->GetComponent<Image>();
        bulb->Object()->Transform.SetAnchors({along, 0}, {along, 0});
        bulb->Object()->Transform.SetPosition({0, 4 * inBow * (1 - inBow) * BowDepth});
        // The bulbs light one after another: day 10 follows after 0.3 seconds. Those after today
        // keep the picture of their layout part.
        if (day <= today) {
            Delay(static_cast<float>(day) * LightSeconds, [bulb] {
                bulb->SetSprite("login-bulb");
                bulb->UseNativeSize();
            });
        }
    }
    // Counted back so that the last chest gets picture 5: four chests start from 1 and, raised
    // before use, get 2 to 5. More than five would begin below 1.
    int number = BestChest - static_cast<int>(rewards.size());
    for (const auto& [day, gifts] : rewards) {
        auto* chest = Layout::Create("parts/LoginChest", _chests.Get())->GetComponent<MilestoneChest>();
        // Without the half step of the bulbs, a chest stands at the end of its day's share, and
        // the last one at the very end of the string.
        const float along = static_cast<float>(day) / static_cast<float>(days);
        chest->Object()->Transform.SetAnchors({along, 0}, {along, 0});
        using State = MilestoneChest::State;
        chest->Set(++number, Readable(day), gifts,
                   manager.IsCumulativeCollected(day) ? State::Open
                   : day == today                     ? State::Ready
                                                      : State::Ahead);
        chest->OnClick.Add(chest, &MilestoneChest::ShowContent);
    }
}

void DailyRewardsPanel::CollectAndClose() {
    // Both buttons come here, and the panel stays for a moment after collecting, so a second press
    // must not collect or close again.
    if (std::exchange(_isClosing, true)) return;
    auto& manager = DailyRewardService::Instance->DailyRewardsManager();
    const auto today = static_cast<std::size_t>(manager.ConsecutiveDay() - FirstDay(manager));
    // Has to be found out before Collect, after which nothing may be waiting any more. The index
    // fits, because FirstDay is at most a week's windows back.
    const DailyRewardWindow* window = manager.HasUncollectedRewards() ? _windows.at(today).Get() : nullptr;
    // Told before Collect, so that the place is known when the rewards are given.
    if (window && RewardsController::Instance) RewardsController::Instance->ComesFrom(window->Gift());
    const bool hasCollected = !manager.Collect().empty();
    if (hasCollected) AudioService::PlaySound("legreward");
    // With nothing to show, the panel goes at once instead of staying for the last look.
    if (!window || !hasCollected) return RmDropFromPool();
    // Turns today's window to Lit, which makes the cat and the tick active before Settle lets them
    // grow.
    ShowWindows(manager);
    window->Settle(PopSeconds);
    _colectBtn->SetInteractable(false);
    Delay(LastLookSeconds, [this] { RmDropFromPool(); });
}

void DailyRewardWindow::Settle(float seconds) const {
    for (const Ref<GameObject>& part : {_cat, _tick}) {
        // Read before the scale is set to zero, because the tween has to grow back to it. A second
        // call during the tween would take a half-grown size for the full one.
        const Vec2 size = part->Transform.Scale();
        part->Transform.SetScale({});
        Tween::Scale(part.Get(), size, seconds).Ease(Easing::OutBack);
    }
}

// The object needs a Collider of its own to be tapped.
void DailyRewardInteraction::OnStart() {
    GetComponent<Collider>()->OnClick.Add(this, [] { DailyRewardsPanel::Open(); });
}

}
