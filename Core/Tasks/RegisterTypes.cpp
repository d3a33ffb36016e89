/*
 * Registers the concrete kinds of task with the type converter, each under the base class it is
 * read through. General and computer tasks share DailyTaskBase, while the arcade ones have
 * ArcadeTaskBase.
 */
#include "Core/Tasks/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Tasks/ArcadeTaskKinds.h"
#include "Core/Tasks/ComputerTaskKinds.h"

namespace Wirecat::Core::DailyTasks {

namespace {

// The comma fold makes one call for each kind, in the order given. The base comes first here, so
// that the kinds can follow as a pack, but second in the converter's own call.
template <class Base, class... Kinds> void Register() { (JsonConverters::StrongTypeConverter::Register<Kinds, Base>(), ...); }

}

void RegisterTypes() {
    using namespace Tasks::Common;
    using namespace Tasks::Common::ComputerTasks;
    using namespace Tasks::MiniGames;
    Register<DailyTaskBase, BuyShopItem, CompleteOrders, DailyLogin, DailyTasksCollected, DarkMarketPCSell, LootBoxOpen, MiningCollect,
             PlayFlowGame, SpendCurrency, StarsCollected, WatchAds, WinInFlowGame>();
    Register<DailyTaskBase, InsertComputerItem, InsertComputerItemHDD, InsertComputerItemSSD, SoftwareCleanViruses, SoftwareInstallGame,
             SoftwareInstallOS, SoftwareInstallProgram, SoftwareUpdateDrivers>();
    Register<ArcadeTaskBase, BricksSpeedTask, ClearLinesTask, CompleteSnakeRunsTask, ReachLevelTask, ScoreSnakeTask,
             BlocksFillThenClearTask>();
}

}
