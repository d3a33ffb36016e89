#pragma once

// The classes of the game that refer to each other in circles. A header that only points to one of them includes this one.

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
class Order;
}

namespace Wirecat::Core::UserSystem {
class User;
}
