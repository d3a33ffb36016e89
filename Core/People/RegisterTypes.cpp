#include "Core/People/RegisterTypes.h"

#include "Core/People/NpcTaskKinds.h"
#include "engine/data/Types.h"
#include "engine/values/TypeName.h"

namespace Wirecat::Core::Tasks::NPC {

namespace {

// By their names alone, since only our own content names them.
template <class... Kinds> void Register() { (Types::Register<Kinds, Tasks::NpcTaskBase>(TypeName<Kinds>()), ...); }

}

void RegisterTypes() {
    using namespace Tasks;
    Register<ChangeComputerItems, ClearViruses, DarkMarketPCSell, MiningEarn, OSInstalling, WinFlowGame>();
}

}
