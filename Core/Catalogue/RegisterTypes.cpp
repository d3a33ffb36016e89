/*
 * Registers the part classes under their base classes. Drives get their lasting JSON names from
 * StrongTypeConverter, while the others are registered without a name of their own.
 */
#include "Core/Catalogue/RegisterTypes.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/StrongTypeConverter.h"

namespace Wirecat::Core::Databases {

using namespace ComputerItems;

void RegisterTypes() {
    // Registration is per base class, so the two drives appear here for Drive and again below for
    // ComputerItem.
    JsonConverters::StrongTypeConverter::Register<SATA, Drive>();
    JsonConverters::StrongTypeConverter::Register<M2, Drive>();

    // For paths to their members, which start from any part.
    Types::Register<PCCase, ComputerItem>();
    Types::Register<Motherboard, ComputerItem>();
    Types::Register<CPU, ComputerItem>();
    Types::Register<RAM, ComputerItem>();
    Types::Register<GPU, ComputerItem>();
    Types::Register<Cooler, ComputerItem>();
    Types::Register<PowerSupply, ComputerItem>();
    Types::Register<ThermalGrease, ComputerItem>();
    // The name is made from the class alone, so a drive has the same one under both bases.
    JsonConverters::StrongTypeConverter::Register<SATA, ComputerItem>();
    JsonConverters::StrongTypeConverter::Register<M2, ComputerItem>();
}

}
