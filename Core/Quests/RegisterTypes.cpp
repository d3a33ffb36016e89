#include "Core/Quests/RegisterTypes.h"

#include "Core/Orders/Order.h"
#include "Core/Quests/PreparedOrder.h"
#include "Core/Quests/RequirementKinds.h"
#include "Core/Quests/StoryTriggers.h"
#include "engine/data/Types.h"
#include "engine/values/TypeName.h"

namespace Wirecat::Core::Quests {

namespace {

// By their names alone, since only our own content names them.
template <class Base, class... Kinds> void Register() { (Types::Register<Kinds, Base>(TypeName<Kinds>()), ...); }

}

void RegisterTypes() {
    Register<Requirement, AccumulateCurrency, WalletAmount, GiveMoney, OpenRoom, AccumulateReputation, LostReputation, ReputationLevel,
             ReputationLevelNext, SalesMarketUpgrade, StorageUpgrade, SalesMarketSell, CompleteOrders, FloppyDecrypt, LootBoxBuy,
             MapActivityOpen, PlayArcadeGame, BuyFurniture, CleanTrash, PcPowerInRoom, UpgradeSkill, PreparedOrder>();
    Register<Trigger, AndTrigger, OrTrigger, QuestAcceptedTrigger, QuestCompletedTrigger, QuestIntroCompleted>();
}

}
