/*
 * Splits the space on a computer's drives into shares that don't overlap, so that DriveSpace can
 * simply add them up.
 */
#include "Core/Computer/DriveSpace.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"
#include "Core/Software/SoftwareDb.h"

namespace Wirecat::Core::ComputerSystem::Software {

DriveSpace DriveSpace::Of(const Computer& computer, const Databases::ComputerItemsDb& parts, const Databases::SoftwareDb& software) {
    DriveSpace space;
    for (const auto& reference : computer.Items) {
        if (!(reference->Category() & Databases::ItemCategory::Drive)) continue;
        if (const auto drive = parts.Drives[reference->DatabaseID()]) space.Total += drive->Capacity;
    }
    const SoftwareCache& cache = computer.SoftwareInfo.Cache;
    space.Viruses = cache[Viruses::DiskMemoryEater::CacheKey];
    space.Cache = cache.Size() - space.Viruses;
    // The whole cache comes off here, as it has its own two shares. With 60 GB used, 5 of them
    // cache and 2 of those a virus's, Programs is 55, Cache 3 and Viruses 2.
    space.Programs = software.GetUsedSpace(computer.SoftwareInfo) - cache.Size();
    return space;
}

}
