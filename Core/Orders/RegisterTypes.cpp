#include "Core/Orders/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/DeliveryRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"

namespace Wirecat::Core::Orders {

using namespace Requirements;

namespace {

template <class... Kinds> void Register() { (JsonConverters::StrongTypeConverter::Register<Kinds, Requirement>(), ...); }

}

void RegisterTypes() {
    using namespace Building;
    using namespace Delivery;
    using namespace Software;
    Register<PCScoreRequirement, ChangeThermalGreaseRequirement, DriveSizeRequirement, RAMSizeRequirement, InsertCpuWithThreadsRequirement,
             InsertGpuWithMemoryRequirement, InsertAdditionalItemRequirement, OccupyAllSlotsRequirement, InsertHardwareRequirement,
             InsertSSDRequirement, InsertHDDRequirement, InsertM2Requirement, ReplaceItemOfRarityRequirement>();
    Register<CleanVirusesRequirement, UpdateDriversRequirement, InstallOSRequirement, InstallProgramRequirement, InstallGameRequirement>();
    Register<PCCaseDelivery, MotherboardDelivery, CpuDelivery, RamDelivery, GpuDelivery, CoolerDelivery, PowerSupplyDelivery,
             ThermalGreaseDelivery, DriveDelivery>();
}

}
