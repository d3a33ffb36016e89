#pragma once

#include "Core/DailyRewards/DailyRewardsManager.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/world/Collider.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/tasks/MilestoneChest.h"

namespace Wirecat {

// A window of the house, for one day of a row. It is dark until its day comes, shows the day's gift, and when that is taken somebody
// sleeps behind it.
class DailyRewardWindow : public Component {
public:
    enum class State { Dark, Today, Lit };

    void Set(const Core::RewardsSystem::Reward::List& rewards, int day, State state);
    GameObject* Gift() const { return _gift.Get(); }
    // The cat that sleeps there now has just lain down.
    void Settle(float seconds) const;

    static void Members(auto& type) {
        type.Field("pane", &DailyRewardWindow::_pane)
            .Field("suffix", &DailyRewardWindow::_suffix)
            .Field("cat", &DailyRewardWindow::_cat)
            .Field("tick", &DailyRewardWindow::_tick)
            .Field("gift", &DailyRewardWindow::_gift)
            .Field("icon", &DailyRewardWindow::_icon)
            .Field("value", &DailyRewardWindow::_value)
            .Field("plate", &DailyRewardWindow::_plate)
            .Field("dayNumber", &DailyRewardWindow::_dayNumber);
    }

private:
    Ref<Image> _pane, _icon, _plate;
    // The end of the pictures' names for a larger one.
    std::string _suffix;
    Ref<GameObject> _cat, _tick, _gift;
    Ref<Label> _value, _dayNumber;
};

// The house at night, with a gift for each evening of this week in a row, and above it a string of lights: one for each evening on which
// the player was here. Whatever way they leave, they take along what is theirs.
class DailyRewardsPanel : public CBehaviour {
public:
    // Does nothing while it is open.
    static void Open();

    static void Members(auto& type) {
        type.Field("_colectBtn", &DailyRewardsPanel::_colectBtn)
            .Field("_closeBtn", &DailyRewardsPanel::_closeBtn)
            .Field("_says", &DailyRewardsPanel::_says)
            .Field("_windows", &DailyRewardsPanel::_windows)
            .Field("_lights", &DailyRewardsPanel::_lights)
            .Field("_chests", &DailyRewardsPanel::_chests);
    }

protected:
    void OnStart() override;

private:
    using Manager = Core::DailyRewards::DailyRewardsManager;

    // That of the first window, of as many as there are days in a week.
    int FirstDay(const Manager& manager) const;
    void ShowWindows(const Manager& manager);
    void ShowLights(const Manager& manager);
    void CollectAndClose();

    static inline Ref<DailyRewardsPanel> _instance;

    Ref<Button> _colectBtn, _closeBtn;
    Ref<Label> _says;
    // They stand in the order of the row's days.
    std::vector<Ref<DailyRewardWindow>> _windows;
    Ref<GameObject> _lights, _chests;
    bool _isClosing = false;
};

// The calendar on the wall: a tap shows the gifts.
class DailyRewardInteraction : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;
};

}
