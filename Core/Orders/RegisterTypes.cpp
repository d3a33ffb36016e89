/*
 * Tells the StrongTypeConverter which concrete classes may stand behind each polymorphic base.
 * There are two separate families: the requirements that a finished order carries, and the
 * technical ones from which the templates are built, together with the type nodes of a template.
 * RegisterTypes has to run before the first order or template is read.
 */
#include "Core/Orders/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/DeliveryRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Orders/Technical/Order.h"
#include "Core/Orders/Technical/Requirements/BuildingRequirements.h"
#include "Core/Orders/Technical/Requirements/DeliveryRequirements.h"
#include "Core/Orders/Technical/Requirements/SoftwareRequirements.h"

namespace Wirecat::Core::Orders {

using JsonConverters::StrongTypeConverter;

namespace {

// The fold registers the kinds one after another, from left to right, under the same base.
template <class Base, class... Kinds> void Register() { (StrongTypeConverter::Register<Kinds, Base>(), ...); }

void RegisterRequirements() {
    using namespace Requirements;
    using namespace Building;
    using namespace Delivery;
    using namespace Software;
    // The three calls share one base and are split merely by subject. A new kind of requirement
    // has to be added here, and its template counterpart to the list in RegisterTemplates.
    Register<Requirement, PCScoreRequirement, ChangeThermalGreaseRequirement, DriveSizeRequirement, RAMSizeRequirement,
             InsertCpuWithThreadsRequirement, InsertGpuWithMemoryRequirement, InsertAdditionalItemRequirement, OccupyAllSlotsRequirement,
             InsertHardwareRequirement, InsertSSDRequirement, InsertHDDRequirement, InsertM2Requirement, ReplaceItemOfRarityRequirement>();
    Register<Requirement, CleanVirusesRequirement, UpdateDriversRequirement, InstallOSRequirement, InstallProgramRequirement,
             InstallGameRequirement>();
    Register<Requirement, PCCaseDelivery, MotherboardDelivery, CpuDelivery, RamDelivery, GpuDelivery, CoolerDelivery, PowerSupplyDelivery,
             ThermalGreaseDelivery, DriveDelivery>();
}

// The kinds of work in the templates.
void RegisterTemplates() {
    using Technical::Order;
    // These two are nested classes, so their names are given by hand, in the .NET notation that
    // puts a plus between the outer and the inner type.
    StrongTypeConverter::Register<Order::SingleType, Order::IType>("Wirecat.Core.Orders.Technical.Order+SingleType");
    StrongTypeConverter::Register<Order::OrType, Order::IType>("Wirecat.Core.Orders.Technical.Order+OrType");
    using namespace Technical::Requirements;
    using namespace Technical::Requirements::Building;
    using namespace Technical::Requirements::Software;
    Register<Technical::Requirements::Requirement, PCScore, InsertAdditionalItem, ItemsDelivery, ChangeThermalGrease, DriveSize, RAMSize,
             InsertCpuWithThreads, InsertGpuWithMemory, OccupyAllSlots, ReplaceItemOfRarity, InsertHardware, InsertHDD, InsertSSD, InsertM2,
             CleanViruses, UpdateDrivers, InstallOS, InstallGame, InstallProgram>();
}

}

void RegisterTypes() {
    RegisterRequirements();
    RegisterTemplates();
}

}
