/*
 * Decides whether a computer meets what a title demands, and puts the demands into words. PartsOf
 * turns the computer's references into catalogue parts, and HaveAll compares one field of each
 * with the limit. Memory modules are summed instead, and drive space is left to DriveSpace.
 */
#include "Core/Software/RequirementKinds.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/MemorySizeExtensions.h"
#include "Core/Computer/Computer.h"
#include "Core/Computer/DriveSpace.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/values/Format.h"

namespace Wirecat::Core::Databases::Software {

using namespace ComputerItems;

namespace {

// The catalogue entries of the computer's parts of one kind, which Part::Kind selects.
template <class Part> std::vector<std::shared_ptr<const Part>> PartsOf(const Computer& computer, const ComputerItemsDb& db) {
    std::vector<std::shared_ptr<const Part>> parts;
    for (const auto& reference : computer.GetItemReferences(Part::Kind)) {
        // The cast gives null for a missing entry as well as for one of another type, so such
        // references are passed over and count neither for nor against the computer.
        if (auto part = std::dynamic_pointer_cast<const Part>(db[*reference])) parts.push_back(std::move(part));
    }
    return parts;
}

// Whether there is such a part, and each of them has enough.
template <class Part, class Value, class Needed>
bool HaveAll(const Computer& computer, const ComputerItemsDb& db, Value Part::*member, Needed needed) {
    const auto parts = PartsOf<Part>(computer, db);
    // The check for emptiness is needed because all_of is true for an empty list. With RAM at 3200
    // and 2666 and a need of 3000, the second module makes it false.
    return !parts.empty() && std::ranges::all_of(parts, [&](const auto& part) { return (*part).*member >= needed; });
}

}

std::string FrequencyRequirement::Description(const std::string& format) const { return Format(format, Readable(Frequency)); }
std::string MemorySizeRequirement::Description(const std::string& format) const { return Format(format, Readable(MemorySize)); }
std::string CpuThreadRequirement::Description(const std::string& format) const { return Format(format, Readable(Threads)); }

bool CpuFrequencyRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    return HaveAll(computer, computerItemsDb, &CPU::BoostClock, Frequency);
}

bool CpuThreadRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    return HaveAll(computer, computerItemsDb, &CPU::ThreadCount, Threads);
}

bool TotalRamSizeRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    // Two modules of 8 GB meet a demand for 16 GB here, which HaveAll would refuse.
    return Sum(PartsOf<RAM>(computer, computerItemsDb), &RAM::Capacity) >= MemorySize;
}

bool RamFrequencyRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    return HaveAll(computer, computerItemsDb, &RAM::MemoryBoostClock, Frequency);
}

bool GpuCoreFrequencyRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    return HaveAll(computer, computerItemsDb, &GPU::BoostClock, Frequency);
}

bool GpuRamCapacityRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    // Cards aren't added up: two with 4 GB each don't meet a demand for 6 GB.
    return HaveAll(computer, computerItemsDb, &GPU::Memory, MemorySize);
}

bool GPURamFrequencyRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const {
    return HaveAll(computer, computerItemsDb, &GPU::MemoryBoostClock, Frequency);
}

bool TotalDriveSizeRequirement::IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb,
                                      const SoftwareDb& softwareDb) const {
    // The only kind that needs softwareDb, since free space depends on the software that the
    // computer already has.
    return ComputerSystem::Software::DriveSpace::Of(computer, computerItemsDb, softwareDb).Free() >= MemorySize;
}

}
