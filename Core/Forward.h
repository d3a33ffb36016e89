#pragma once

// The classes of the game that refer to each other in circles, and the records that make up a player's. A header that only
// points to one of them, or holds it in a box, includes this one.

namespace Wirecat::Core::ComputerSystem {
class Computer;
class IComputerItemsGetter;
}

namespace Wirecat::Core::CostSystem {
class Cost;
}

namespace Wirecat::Core::DailyTasks::Tasks::Common {
class DailyTaskBase;
}

namespace Wirecat::Core::DailyTasks::Tasks::MiniGames {
class ArcadeTaskBase;
}

namespace Wirecat::Core::Orders {
class OrdersData;
class Order;
}

namespace Wirecat::Core::UserSystem {
class EncryptedStory;
class EnergyData;
class LockedSystemsData;
class MailBox;
class NpcTasksData;
class QuestsData;
class SalesMarket;
class TechPassData;
class UnlockedMechanincsData;
class Wallet;
struct ComputerItemsData;
struct DailyActivitiesData;
struct DailyRewardsData;
struct IAPData;
struct Information;
struct Inventory;
struct MapActivitiesData;
struct MiniGamesData;
struct NonConsumablePurchases;
struct OrdersData;
struct RoomsInfo;
struct ServiceData;
struct TutorialData;
class User;
}

namespace Wirecat::Core::UserSystem::LevelSystem {
class LevelData;
}

namespace Wirecat::Core::UserSystem::StatisticsSystem {
struct Statistics;
}

namespace Wirecat::Core::UserSystem::Mining {
class MiningData;
}

namespace Wirecat::Core::FlowGame {
struct FlowGameData;
}

namespace Wirecat::Core::ShopSystem {
struct ShopInfo;
}

namespace Wirecat::Core::DarkMarketSystem {
struct DarkMarketInfo;
}

namespace Wirecat::Core::Offers {
struct OffersData;
}
