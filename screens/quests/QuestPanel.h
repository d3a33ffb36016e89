#pragma once

#include "Core/Quests/PreparedOrder.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/orders/OrderPcSelector.h"
#include "screens/orders/RequirementsPlace.h"
#include "screens/orders/TogglePin.h"
#include "screens/quests/QuestsService.h"

namespace Wirecat {

// Something that a quest asks for, in one line that follows it.
class QuestRequirementView : public Component {
public:
    void Set(Core::Quests::Requirement& requirement);

    static void Members(auto& type) {
        type.Field("description", &QuestRequirementView::description)
            .Field("completeCount", &QuestRequirementView::completeCount)
            .Field("open", &QuestRequirementView::open)
            .Field("completeCheckMark", &QuestRequirementView::completeCheckMark);
    }

private:
    void SetComplete(bool isComplete);

    Ref<Label> description, completeCount;
    Ref<GameObject> open, completeCheckMark;
};

// Something that the player gets: its picture, and how much of it.
class RewardBtn : public Component {
public:
    void Set(const Core::RewardsSystem::Reward& reward);

    static void Members(auto& type) { type.Field("icon", &RewardBtn::icon).Field("count", &RewardBtn::count); }

private:
    Ref<Image> icon;
    Ref<Label> count;
};

// What a quest is about: who gave it, what is wanted, and what comes of it. When all is done it is handed in here. A quest with an
// order of its own shows that as well, and the player chooses the computer for it.
class QuestPanel : public CBehaviour {
public:
    // Whoever hasn't heard the giver yet hears them first, as soon as no window is open.
    static void Open(const QuestsService::QuestPointer& quest);

    static void Members(auto& type) {
        type.Field("closeBtn", &QuestPanel::closeBtn)
            .Field("_collectBtn", &QuestPanel::_collectBtn)
            .Field("_questNameTxt", &QuestPanel::_questNameTxt)
            .Field("chapterNumber", &QuestPanel::chapterNumber)
            .Field("description", &QuestPanel::description)
            .Field("_characherName", &QuestPanel::_characterName)
            .Field("_collectAdditionalTxt", &QuestPanel::_collectAdditionalTxt)
            .Field("_field", &QuestPanel::_field)
            .Field("characterLeft", &QuestPanel::characterLeft)
            .Field("requirementsContent", &QuestPanel::requirementsContent)
            .Field("rewardsContent", &QuestPanel::rewardsContent)
            .Field("OrderPanel", &QuestPanel::OrderPanel)
            .Field("requirementsPlace", &QuestPanel::requirementsPlace)
            .Field("computerSelector", &QuestPanel::computerSelector)
            .Field("togglePin", &QuestPanel::togglePin);
    }

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Init(const QuestsService::QuestPointer& quest);
    void ShowGiver();
    void ShowOrder();
    void UpdateCollectBtn();
    // At the end of a chapter there is a moment to be glad.
    void Collect();
    void HandIn();

    Ref<Button> closeBtn, _collectBtn;
    Ref<Label> _questNameTxt, chapterNumber, description, _characterName, _collectAdditionalTxt;
    Ref<Image> _field, characterLeft;
    Ref<GameObject> requirementsContent, rewardsContent, OrderPanel;
    Ref<RequirementsPlace> requirementsPlace;
    Ref<OrderPcSelector> computerSelector;
    Ref<TogglePin> togglePin;
    QuestsService::QuestPointer _quest;
    // The quest's order; null when it has none.
    std::shared_ptr<Core::Quests::PreparedOrder> _preparedOrder;
};

}
