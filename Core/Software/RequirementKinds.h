/*
 * Declares the concrete demands that a title can make of a computer's processor, memory, graphics
 * card and drives. Two intermediate classes hold a clock or a size, with its description and its
 * field name, and the final classes add the category, the translation key and the test.
 * CpuThreadRequirement stands alone, as its limit is a plain number. The tests only read the
 * computer and the catalogues, so a requirement can be checked any number of times.
 */
#pragma once

#include "Core/Catalogue/Units.h"
#include "Core/Software/Requirement.h"

// All that software can demand. What is about a part is never met by a computer without one; of several parts of a kind the
// weakest counts.
namespace Wirecat::Core::Databases::Software {

// A clock that has to be reached.
class FrequencyRequirement : public Requirement {
public:
    // Leaves the clock at its type's own default, for a requirement whose value is filled in
    // afterwards.
    FrequencyRequirement() = default;
    explicit FrequencyRequirement(ComputerItems::ItemsDetails::Frequency frequency) : Frequency(frequency) {}

    // The least that will do: a part with exactly this clock passes. The member has the name of
    // its type, so the type has to be written with its namespace here.
    ComputerItems::ItemsDetails::Frequency Frequency;

    // Has no default for the format, unlike the base. Defaults go by the static type, so a call
    // through Requirement may leave it out and one through this class may not.
    std::string Description(const std::string& format) const override;

    // Hides the empty Members of the base, and the four clock requirements inherit it. The text is
    // the field's name in the data, so renaming it cuts off existing entries.
    static void Members(auto& type) { type.Field("frequency", &FrequencyRequirement::Frequency); }
};

// A size that has to be there.
class MemorySizeRequirement : public Requirement {
public:
    MemorySizeRequirement() = default;
    explicit MemorySizeRequirement(ComputerItems::ItemsDetails::MemorySize memorySize) : MemorySize(memorySize) {}

    // Inclusive as well: a demand for 16 GB is met by exactly 16 GB.
    ComputerItems::ItemsDetails::MemorySize MemorySize;

    std::string Description(const std::string& format) const override;

    // Shared by the requirements for RAM, graphics memory and drive space, which differ in what
    // they measure and not in their data.
    static void Members(auto& type) { type.Field("size", &MemorySizeRequirement::MemorySize); }
};

// Compares the boost clock of the CPU.
class CpuFrequencyRequirement final : public FrequencyRequirement {
public:
    using FrequencyRequirement::FrequencyRequirement;
    ItemCategory Category() const override { return ItemCategory::CPU; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/cpu_frequency_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;
};

class CpuThreadRequirement final : public Requirement {
public:
    CpuThreadRequirement() = default;
    explicit CpuThreadRequirement(int threads) : Threads(threads) {}

    // At 0 the number of threads no longer matters, but there still has to be a CPU.
    int Threads = 0;

    ItemCategory Category() const override { return ItemCategory::CPU; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/cpu_thread_requirement"; }
    std::string Description(const std::string& format) const override;
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;

    static void Members(auto& type) { type.Field("threads", &CpuThreadRequirement::Threads); }
};

// All modules count together.
class TotalRamSizeRequirement final : public MemorySizeRequirement {
public:
    using MemorySizeRequirement::MemorySizeRequirement;
    ItemCategory Category() const override { return ItemCategory::RAM; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/total_ram_size_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;
};

// Compares the boost clock of the memory, module by module, so one slow module is enough to fail.
class RamFrequencyRequirement final : public FrequencyRequirement {
public:
    using FrequencyRequirement::FrequencyRequirement;
    ItemCategory Category() const override { return ItemCategory::RAM; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/ram_frequency_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;
};

class GpuCoreFrequencyRequirement final : public FrequencyRequirement {
public:
    using FrequencyRequirement::FrequencyRequirement;
    ItemCategory Category() const override { return ItemCategory::GPU; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/gpu_core_frequency_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;
};

// Each card has to have this much memory by itself.
class GpuRamCapacityRequirement final : public MemorySizeRequirement {
public:
    using MemorySizeRequirement::MemorySizeRequirement;
    ItemCategory Category() const override { return ItemCategory::GPU; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/gpu_ram_capacity_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;
};

// About the clock of the card's memory; GpuCoreFrequencyRequirement is about that of its core.
class GPURamFrequencyRequirement final : public FrequencyRequirement {
public:
    using FrequencyRequirement::FrequencyRequirement;
    ItemCategory Category() const override { return ItemCategory::GPU; }
    // Spelled gpuram, without an underscore between the two parts, unlike
    // gpu_ram_capacity_requirement. The translation is found by this exact text.
    std::string_view NameKey() const override { return "SOFTWARE_REQS/gpuram_frequency_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb&) const override;
};

// What is still free on all drives together.
class TotalDriveSizeRequirement final : public MemorySizeRequirement {
public:
    using MemorySizeRequirement::MemorySizeRequirement;
    ItemCategory Category() const override { return ItemCategory::Drive; }
    std::string_view NameKey() const override { return "SOFTWARE_REQS/total_drive_size_requirement"; }
    bool IsMet(const Computer& computer, const ComputerItemsDb& computerItemsDb, const SoftwareDb& softwareDb) const override;
};

}
