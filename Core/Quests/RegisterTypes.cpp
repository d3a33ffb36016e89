/*
 * Registers the kinds of requirements and of story triggers under their base types, so that
 * content can pick a class by its name.
 */
#include "Core/Quests/RegisterTypes.h"

#include "Core/Orders/Order.h"
#include "Core/Quests/PreparedOrder.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Quests/StoryTriggers.h"
#include "engine/data/Types.h"

namespace Wirecat::Core::Quests {

void RegisterTypes() {
    // A new kind of requirement has to join this list, and a new trigger the one below, or its
    // name stays unknown when content is read.
    Types::RegisterByName<Requirement, AccumulateCurrency, WalletAmount, GiveMoney, OpenRoom, AccumulateReputation, LostReputation,
                          ReputationLevel, ReputationLevelNext, SalesMarketUpgrade, StorageUpgrade, SalesMarketSell, CompleteOrders,
                          FloppyDecrypt, LootBoxBuy, MapActivityOpen, PlayArcadeGame, BuyFurniture, CleanTrash, PcPowerInRoom, UpgradeSkill,
                          PreparedOrder>();
    Types::RegisterByName<Tutorial::Trigger, QuestAcceptedTrigger, QuestCompletedTrigger, QuestIntroCompleted, FloppyFoundTrigger>();
}

}
