/*
 * Reads a small catalogue from a JSON text and gives tests real parts and a whole computer out of
 * it. Db() reads the text at the first call and shares the result; New() makes a reference to one
 * of its parts, and NewComputer() puts such references together with a ComputerBuilder. Describe()
 * turns the outcome into a short text that is easy to compare.
 */
#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/ComputerBuilder.h"
#include "Core/Computer/RegisterTypes.h"
#include "engine/data/Json.h"

#include <gmock/gmock.h>

// A small catalogue, and parts out of it.
namespace Parts {

using Wirecat::Core::ComputerSystem::Computer;
using Wirecat::Core::ComputerSystem::ComputerBuilder;
using Reference = Computer::Reference;

// The static is filled once, at the first call, and lives until the program ends. Since the tests
// of a run share it, it is handed out as const; a test that needs one it can change makes a copy.
inline const std::shared_ptr<const Wirecat::Core::Databases::ComputerItemsDb>& Db() {
    static const auto db = [] {
        // The drives in the text name their class in "$t", so the types are registered before
        // anything is read.
        Wirecat::Core::Databases::RegisterTypes();
        Wirecat::Core::ComputerSystem::RegisterTypes();
        // Put around the kind of drive, these two give the full name: the opening with its
        // namespace, then "SATA" or "M2", then this tag.
        const std::string tag = ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null";
        const std::string drive = R"({"$t": "Wirecat.Core.Databases.ComputerItems.)";
        // Some parts fit each other and some don't: CP-1 shares socket B5 with MB-1 and MB-2, CP-2
        // shares A3 with MB-3, and the cooler takes both. MB-2 has no M2 slot, and a single one
        // for graphics and SATA each. Other tests rely on these numbers, such as the clocks and
        // the 8 GB of each memory module.
        const std::string text = R"({
            "cases": [{"ID": "CS-1", "Rarity": "Basic I", "FormFactors": ["ATX", "Micro-ATX"]}],
            "motherboards": [
                {"ID": "MB-1", "Rarity": "Rare II", "FormFactor": "ATX", "Socket": "B5", "MemoryType": "DDR4", "MemoryMax": "64 GB",
                 "Slots": {"RAM": 4, "GPU": 2, "SATA": 2, "M2": 1}},
                {"ID": "MB-2", "Rarity": "Basic II", "FormFactor": "Micro-ATX", "Socket": "B5", "MemoryType": "DDR4", "MemoryMax": "32 GB",
                 "Slots": {"RAM": 2, "GPU": 1, "SATA": 1, "M2": 0}},
                {"ID": "MB-3", "Rarity": "Common I", "FormFactor": "ATX", "Socket": "A3", "MemoryType": "DDR4", "MemoryMax": "64 GB",
                 "Slots": {"RAM": 4, "GPU": 2, "SATA": 2, "M2": 1}}],
            "cpus": [{"ID": "CP-1", "Rarity": "Common II", "Points": 250, "Socket": "B5", "CoreClock": "3 GHz", "BoostClock": "4 GHz"},
                     {"ID": "CP-2", "Rarity": "Epic I", "Socket": "A3", "CoreClock": "4 GHz"}],
            "rams": [{"ID": "RM-1", "Rarity": "Basic I", "MemoryType": "DDR4", "Capacity": "8 GB", "MemoryClock": "2000 MHz",
                      "powerConsumption": "4 W"},
                     {"ID": "RM-2", "Rarity": "Basic I", "MemoryType": "DDR4", "Capacity": "8 GB", "MemoryClock": "2000 MHz",
                      "powerConsumption": "4 W"}],
            "gpus": [{"ID": "GP-1", "Rarity": "Legendary III", "Points": 1000, "CoreClock": "1500 MHz", "BoostClock": "1800 MHz",
                      "MemoryClock": "900 MHz", "MemoryBoostClock": "1000 MHz"}],
            "drives": [)" + drive +
                                 "SATA" + tag + R"(", "ID": "ST-1", "Rarity": "Unique I"},
                       )" + drive +
                                 "M2" + tag + R"(", "ID": "M2-1", "Rarity": "Unique III"}],
            "coolers": [{"ID": "CL-1", "Rarity": "Basic I", "Sockets": ["B5", "A3"]}],
            "powerSupplies": [{"ID": "PS-1", "Rarity": "Basic I", "Wattage": "600 W"}],
            "thermalGreases": [{"ID": "TG-000", "Points": 7}]})";
        auto read = std::make_shared<Wirecat::Core::Databases::ComputerItemsDb>();
        FromJson(text, *read, Engine::ThrowJsonError);
        return std::shared_ptr<const Wirecat::Core::Databases::ComputerItemsDb>(read);
    }();
    return db;
}

// The ID has to be in the catalogue, as what is found is used without a check.
inline Reference New(const char* id) { return (*Db())[id]->CreateReference("shop"); }

// One of each kind, and two modules of memory.
inline std::shared_ptr<Computer> NewComputer() {
    ComputerBuilder builder(Db());
    for (const char* id : {"CS-1", "MB-1", "CP-1", "RM-1", "RM-2", "GP-1", "ST-1", "M2-1", "CL-1", "PS-1"}) builder.TryAutoAddItem(New(id));
    // The one check on the assembly. It marks the running test as failed but doesn't stop it, and
    // the computer is returned all the same.
    EXPECT_TRUE(builder.Assemble());
    return builder.Computer();
}

// "CS-1:0 MB-1:0 RM-1:2": what is in a computer or list, with the slots.
std::string Describe(const auto& parts) {
    std::string text;
    // The text is empty only before the first part, so blanks stand between parts and an empty
    // list gives an empty text.
    for (const Reference& part : parts)
        text += (text.empty() ? "" : " ") + std::string(part->DatabaseID()) + ":" + std::to_string(part->Slot);
    return text;
}

}
