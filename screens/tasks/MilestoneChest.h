#pragma once

#include "Core/Rewards/Reward.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

// Something that can be won: its picture, and how much of it there is.
class RewardElementView : public Component {
public:
    void Set(const Core::RewardsSystem::Reward& reward) {
        const auto [group, name] = reward.GetSpriteInfo();
        GetComponent<Image>()->SetSprite(AssetsService::GetRewardBGByGroup(group, name));
        icon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
        value->SetText(reward.GetQuantity());
    }

    static void Members(auto& type) { type.Field("icon", &RewardElementView::icon).Field("value", &RewardElementView::value); }

private:
    Ref<Image> icon;
    Ref<Label> value;
};

// A chest that stands at the end of a way. One that the player has reached shines and hops; before that, and when it is empty, a tap
// shows for a moment what is in it.
class MilestoneChest : public Component {
public:
    enum class State { Ahead, Ready, Open };

    Event<> OnClick;

    // The number is that of its picture, from 1 to 5.
    void Set(int number, const std::string& caption, const Core::RewardsSystem::Reward::List& rewards, State state);
    void ShowContent();

    static void Members(auto& type) {
        type.Field("chest", &MilestoneChest::_chest)
            .Field("shine", &MilestoneChest::_shine)
            .Field("caption", &MilestoneChest::_caption)
            .Field("button", &MilestoneChest::_button)
            .Field("content", &MilestoneChest::_content)
            .Field("elements", &MilestoneChest::_elements);
    }

protected:
    void OnCreate() override;

private:
    Ref<Image> _chest;
    Ref<GameObject> _shine, _content;
    Ref<Label> _caption;
    Ref<Button> _button;
    std::vector<Ref<RewardElementView>> _elements;
    std::optional<State> _state;
};

}
