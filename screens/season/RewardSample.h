#pragma once

#include "Core/Rewards/Reward.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat::TechPass {

// Something that can be won in the season, to be looked at: its picture and how much of it. A part opens its card.
class RewardSample : public Component {
public:
    using Reward = std::shared_ptr<Core::RewardsSystem::Reward>;

    // Money lies in heaps.
    static std::string PictureOf(const Reward& reward);
    static std::string QuantityOf(const Reward& reward);
    static bool IsPart(const Reward& reward);
    static void ShowPart(const Reward& reward);

    void Set(const Reward& reward);

    static void Members(auto& type) { type.Field("_icon", &RewardSample::_icon).Field("_value", &RewardSample::_value); }

private:
    Ref<Image> _icon;
    Ref<Label> _value;
};

}
