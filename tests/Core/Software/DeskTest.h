/*
 * Gives software tests a computer built from a tiny parts catalogue, together with an equally
 * small software catalogue. Both are parsed from the texts at the end and put into the global
 * instances, where the code under test looks them up. The constructor needs its order: types
 * first, then catalogues, then parts. Derived tests change the computer through Build and Remove,
 * and the destructor empties the global instances again.
 */
#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/Computer.h"
#include "Core/Computer/RegisterTypes.h"
#include "Core/PlayerTest.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"

// A player before a computer, with catalogues that are small enough to reckon by hand.
struct DeskTest : PlayerTest {
    using ComputerItemsDb = Wirecat::Core::Databases::ComputerItemsDb;
    using SoftwareDb = Wirecat::Core::Databases::SoftwareDb;

    // Only the pointer is const. Tests change the computer itself, and may share it with a
    // manager.
    const std::shared_ptr<Wirecat::Core::ComputerSystem::Computer> PC = std::make_shared<Wirecat::Core::ComputerSystem::Computer>();

    DeskTest() {
        // The "$t" entries in the texts name classes, which must be registered before Read meets
        // them.
        Wirecat::Core::Databases::RegisterTypes();
        Wirecat::Core::Databases::Software::RegisterTypes();
        Wirecat::Core::ComputerSystem::RegisterTypes();
        ComputerItemsDb::Instance = Read<ComputerItemsDb>(Parts);
        SoftwareDb::Instance = Read<SoftwareDb>(Titles);
        PC->ID = "PC-1";
        // One part of each kind except thermal grease. The only drive is ST-1, so tests start with
        // 40 GB.
        Build({"CS-1", "MB-1", "CP-1", "RM-1", "GP-1", "ST-1", "CL-1", "PS-1"});
    }
    ~DeskTest() override {
        // The instances are global and would otherwise stay in place for the next test.
        ComputerItemsDb::Instance = nullptr;
        SoftwareDb::Instance = nullptr;
    }

    // With what is left in the computer, at the clocks of the factory.
    void Build(std::initializer_list<const char*> ids) {
        // Adds to the parts that are there and replaces none. Each id must stand in Parts, since
        // the result of the lookup is used at once.
        for (const char* id : ids) PC->Items.Add((*ComputerItemsDb::Instance)[id]->CreateReference("shop"));
        // The clocks are derived from the parts, so they are set after the last one has been
        // added.
        PC->BiosInfo.Reset(*PC, *ComputerItemsDb::Instance);
    }
    // Takes out each part of the category, not just one. Unlike Build it doesn't reset the BIOS
    // values itself, so a test that needs new ones has to call Build afterwards.
    void Remove(Wirecat::Core::Databases::ItemCategory category) {
        for (const auto& part : PC->GetItemReferences(category)) PC->Items.Remove(part->ID);
    }

private:
    template <class Catalogue> static std::shared_ptr<const Catalogue> Read(const char* text) {
        // The catalogues stand in files with the whole names of the classes.
        std::string full = text;
        for (std::size_t at = 0; (at = full.find('@', at)) != std::string::npos;)
            full.replace(at, 1, ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null");
        const auto catalogue = std::make_shared<Catalogue>();
        // Errors throw here, so a slip in the texts stops the test at once instead of quietly
        // dropping an entry.
        Engine::FromJson(full, *catalogue, Engine::ThrowJsonError);
        return catalogue;
    }

    // The second part of a kind differs where it matters: GP-2 has the faster core and more memory
    // but a slower base memory clock than GP-1, and CP-2 differs from CP-1 only in its integrated
    // graphics.
    static constexpr const char* Parts = R"({
        "cases": [{"ID": "CS-1", "FanSlots": 5}],
        "motherboards": [{"ID": "MB-1"}],
        "cpus": [{"ID": "CP-1", "ThreadCount": 4, "CoreClock": "2 GHz", "BoostClock": "3 GHz", "TDP": "100 W", "IntegratedGraphics": "None"},
                 {"ID": "CP-2", "ThreadCount": 4, "CoreClock": "2 GHz", "BoostClock": "3 GHz", "TDP": "100 W", "IntegratedGraphics": "Yes"}],
        "rams": [{"ID": "RM-1", "Capacity": "8 GB", "MemoryClock": "1 GHz", "MemoryBoostClock": "2 GHz", "HasRadiator": true},
                 {"ID": "RM-2", "Capacity": "8 GB", "MemoryClock": "4 GHz", "MemoryBoostClock": "5 GHz", "RGB": true}],
        "gpus": [{"ID": "GP-1", "Memory": "4 GB", "CoreClock": "1 GHz", "BoostClock": "2 GHz", "MemoryClock": "1 GHz",
                  "MemoryBoostClock": "2 GHz", "TDP": "200 W"},
                 {"ID": "GP-2", "Memory": "8 GB", "CoreClock": "2 GHz", "BoostClock": "3 GHz", "MemoryClock": "500 MHz",
                  "MemoryBoostClock": "2 GHz", "TDP": "200 W"}],
        "drives": [{"$t": "Wirecat.Core.Databases.ComputerItems.SATA@", "ID": "ST-1", "Capacity": "40 GB"},
                   {"$t": "Wirecat.Core.Databases.ComputerItems.M2@", "ID": "M2-1", "Capacity": "60 GB"}],
        "coolers": [{"ID": "CL-1", "Type": "air", "TDP": "200 W"}, {"ID": "CL-2", "Type": "Water", "TDP": "200 W"}],
        "powerSupplies": [{"ID": "PS-1"}],
        "thermalGreases": [{"ID": "TG-1", "Conduction": 10}]})";

    // Sizes are chosen against the drives: OS-1 with 30 GB fits on the 40 GB of ST-1, OS-2 with 50
    // GB doesn't, and GM-1 with 20 GB no longer fits beside OS-1. The recommended 4 threads, 8 GB
    // of RAM and 4 GB of graphics memory are exactly what CP-1, RM-1 and GP-1 have. A title
    // without a price costs nothing.
    static constexpr const char* Titles = R"({
        "OSs": [{"ID": "OS-1", "Price": 500, "Size": {"size": "30 GB"}}, {"ID": "OS-2", "Size": {"size": "50 GB"}}],
        "Programs": [{"ID": "PR-1", "Price": 100, "Size": {"size": {"_bytes": 123456789}}},
                     {"ID": "PR-2", "Size": {"size": "1 GB"}, "DefaultInfo": {"isDefault": true, "osIds": ["OS-1"]}},
                     {"ID": "PR-004", "Size": {"size": "800 MB"}}, {"ID": "PR-005", "Size": {"size": "400 MB"}},
                     {"ID": "PR-009", "Size": {"size": "1 GB"}}],
        "Games": [{"ID": "GM-1", "Price": 300, "Size": {"size": "20 GB"},
                   "MinimalRequirements": [
                       {"$t": "Wirecat.Core.Databases.Software.CpuFrequencyRequirement@", "frequency": "1 GHz"},
                       {"$t": "Wirecat.Core.Databases.Software.CpuThreadRequirement@", "threads": 2},
                       {"$t": "Wirecat.Core.Databases.Software.TotalRamSizeRequirement@", "size": "4 GB"},
                       {"$t": "Wirecat.Core.Databases.Software.RamFrequencyRequirement@", "frequency": "1 GHz"},
                       {"$t": "Wirecat.Core.Databases.Software.GpuCoreFrequencyRequirement@", "frequency": "1 GHz"},
                       {"$t": "Wirecat.Core.Databases.Software.GpuRamCapacityRequirement@", "size": "2 GB"},
                       {"$t": "Wirecat.Core.Databases.Software.GPURamFrequencyRequirement@", "frequency": "1 GHz"}],
                   "RecomendedRequirements": [
                       {"$t": "Wirecat.Core.Databases.Software.CpuFrequencyRequirement@", "frequency": "2 GHz"},
                       {"$t": "Wirecat.Core.Databases.Software.CpuThreadRequirement@", "threads": 4},
                       {"$t": "Wirecat.Core.Databases.Software.TotalRamSizeRequirement@", "size": "8 GB"},
                       {"$t": "Wirecat.Core.Databases.Software.RamFrequencyRequirement@", "frequency": "1 GHz"},
                       {"$t": "Wirecat.Core.Databases.Software.GpuCoreFrequencyRequirement@", "frequency": "1 GHz"},
                       {"$t": "Wirecat.Core.Databases.Software.GpuRamCapacityRequirement@", "size": "4 GB"},
                       {"$t": "Wirecat.Core.Databases.Software.GPURamFrequencyRequirement@", "frequency": "1 GHz"}]}]})";
};
