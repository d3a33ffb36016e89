/*
 * Tests quest conditions against the player's quest data: single ones look up one quest, and the
 * combining ones ask their members in turn and stop as soon as the outcome is settled.
 */
#include "Core/Rooms/Conditions.h"

namespace Wirecat::Core::Rooms::Conditions {

using UserSystem::QuestsData;

bool AndCondition::Check(const QuestsData& quests) const {
    return std::ranges::all_of(_conditions, [&](const auto& condition) { return condition->Check(quests); });
}

bool OrCondition::Check(const QuestsData& quests) const {
    return std::ranges::any_of(_conditions, [&](const auto& condition) { return condition->Check(quests); });
}

bool QuestAccepted::Check(const QuestsData& quests) const { return std::ranges::count(quests.ActiveQuests(), _questInfo) > 0; }

bool QuestCollected::Check(const QuestsData& quests) const { return quests.IsCollected(_questInfo.ChapterId, _questInfo.QuestId); }

bool ConditionsProcessor::Check(const QuestsData& quests) const {
    // A null entry is passed over here; AndCondition and OrCondition need lists without any.
    return std::ranges::all_of(_conditions, [&](const auto& condition) { return !condition || condition->Check(quests); });
}

}
