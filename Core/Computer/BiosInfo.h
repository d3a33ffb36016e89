#pragma once

#include "Core/Catalogue/Units.h"
#include "engine/collections/OrderedMap.h"

namespace Wirecat::Core::Databases {
class ComputerItemsDb;
}

namespace Wirecat::Core::ComputerSystem {
class Computer;
}

namespace Wirecat::Core::ComputerSystem::Bios {

using Databases::ComputerItems::ItemsDetails::Frequency;

// What the player has set for a part: its clock, and how far its voltage lies from that of the factory.
class OverclockInfo {
public:
    Bios::Frequency Frequency;
    // What it really runs at: a higher voltage makes it faster.
    Bios::Frequency GetBoostedFrequency() const;

    // In steps of 0.01 V.
    float Volatage() const { return _volatage; }
    // Throws an ArgumentException outside of what is allowed.
    void SetVoltage(float voltage);

    bool operator==(const OverclockInfo&) const = default;

    static void Members(auto& type) { type.Field("Volatage", &OverclockInfo::_volatage).Field("Frequency", &OverclockInfo::Frequency); }

private:
    float _volatage = 0;
};

// A graphics card's memory has a clock of its own.
class GPUOverclockInfo : public OverclockInfo {
public:
    Bios::Frequency RamFrequency;
    Bios::Frequency GetRamBoostedFrequency() const;

    bool operator==(const GPUOverclockInfo&) const = default;

    static void Members(auto& type) {
        OverclockInfo::Members(type);
        type.Field("RamFrequency", &GPUOverclockInfo::RamFrequency);
    }
};

// The settings of a computer's BIOS. Memory and graphics cards are known by the IDs of the very parts.
struct BiosInfo {
    OverclockInfo CpuOverclock;
    OrderedMap<std::string, OverclockInfo> RamsOverclock;
    OrderedMap<std::string, GPUOverclockInfo> GpusOverclock;

    // Sets all parts of the computer to the clocks and voltages of the factory.
    void Reset(const Computer& computer, const Databases::ComputerItemsDb& db);

    // Whether the other one is set in another way.
    bool HasChanges(const BiosInfo& other) const;

    static void Members(auto& type) {
        type.Field("cpu", &BiosInfo::CpuOverclock).Field("rams", &BiosInfo::RamsOverclock).Field("gpus", &BiosInfo::GpusOverclock);
    }
};

}
