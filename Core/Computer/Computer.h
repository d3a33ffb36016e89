#pragma once

#include "Core/Computer/BiosInfo.h"
#include "Core/Computer/ComputerItemSet.h"
#include "Core/Computer/SoftwareInfo.h"

namespace Wirecat::Core::ComputerSystem {

// An assembled computer: its parts, what is installed on it, and the settings of its BIOS. Each part hangs on another one, by
// whose ID it knows it, and the case on the computer itself.
//
// Whoever changes a computer of the player's works on a copy, which in the end takes its place: a copy shares nothing with the
// original but counts as the same computer.
class Computer {
public:
    using Reference = std::shared_ptr<ComputerItemReference>;

    // The sources of a customer's computer, and of one that was built here.
    static constexpr const char* OrderSource = "order";
    static constexpr const char* BuildingSource = "building";

    std::string ID;
    std::string Source;
    ComputerItemSet Items;
    Software::SoftwareInfo SoftwareInfo;
    Bios::BiosInfo BiosInfo;

    // Gives a computer that was just built its name, and its parts the clocks and voltages of the factory.
    void MakeNew(const Databases::ComputerItemsDb& db);

    // A customer's computer is only lent.
    bool CanSellOrDisassemble() const { return Source != OrderSource; }

    int Count(Databases::ItemCategory category) const;
    bool HasItem(Databases::ItemCategory category) const { return Count(category) > 0; }
    // The first part of those kinds, the one of that ID, or the one in that slot; null when there is none.
    Reference GetItemReference(Databases::ItemCategory category) const;
    Reference GetItemReference(std::string_view id) const;
    Reference GetItemReference(Databases::ItemCategory category, int slot) const;
    std::vector<Reference> GetItemReferences(Databases::ItemCategory category) const;
    // All that hangs on a part, each part followed by what hangs on it.
    std::vector<Reference> GetItemChildren(std::string_view itemId) const;
    // What a part of that kind would hang on; empty when that isn't there.
    std::string GetItemIDToInsertInto(Databases::ItemCategory category) const;
    // With the clocks and voltages that are set in the BIOS.
    Databases::ComputerItems::ItemsDetails::WattUnit GetTotalPowerConsumption(const Databases::ComputerItemsDb& db) const;

    bool operator==(const Computer& other) const { return ID == other.ID && Source == other.Source; }

    static void Members(auto& type) {
        type.Field("ID", &Computer::ID)
            .Field("source", &Computer::Source)
            .Field("items", &Computer::Items)
            .Field("softwareInfo", &Computer::SoftwareInfo)
            .Field("biosInfo", &Computer::BiosInfo);
    }
};

}
