#pragma once

#include "Core/Catalogue/CPU.h"
#include "Core/Catalogue/Cooler.h"
#include "Core/Catalogue/Drive.h"
#include "Core/Catalogue/GPU.h"
#include "Core/Catalogue/ItemDatabase.h"
#include "Core/Catalogue/ItemFilter.h"
#include "Core/Catalogue/Motherboard.h"
#include "Core/Catalogue/PCCase.h"
#include "Core/Catalogue/PowerSupply.h"
#include "Core/Catalogue/RAM.h"
#include "Core/Catalogue/SerializableGradient.h"
#include "Core/Catalogue/ThermalGrease.h"

namespace Wirecat::Core::Databases {

// All parts that computers are made of. The program loads them at its start; from then on they never change, and any thread may
// read them that took its own pointer to them.
class ComputerItemsDb {
public:
    using Items = std::vector<std::shared_ptr<const ComputerItems::ComputerItem>>;

    // Null until the catalogue is loaded.
    static inline std::shared_ptr<const ComputerItemsDb> Instance;
    // See CatalogueFile for what happens to entries with errors.
    static std::shared_ptr<const ComputerItemsDb> Load(const std::filesystem::path& file);

    ItemDatabase<ComputerItems::PCCase> Cases;
    ItemDatabase<ComputerItems::Motherboard> Motherboards;
    ItemDatabase<ComputerItems::CPU> CPUs;
    ItemDatabase<ComputerItems::GPU> GPUs;
    ItemDatabase<ComputerItems::RAM> RAMs;
    ItemDatabase<ComputerItems::Drive> Drives;
    ItemDatabase<ComputerItems::PowerSupply> PowerSupplies;
    ItemDatabase<ComputerItems::Cooler> Coolers;
    ItemDatabase<ComputerItems::ThermalGrease> ThermalGreases;
    // The tier's text is the key.
    OrderedMap<std::string, Colors::SerializableGradient> Rarities;

    // Null when there is none.
    std::shared_ptr<const ComputerItems::ComputerItem> operator[](std::string_view id) const;
    std::shared_ptr<const ComputerItems::ComputerItem> operator[](const ItemReference& reference) const {
        return (*this)[reference.DatabaseID()];
    }
    // What is owned can always be shown: of a part that the catalogue no longer has there is a plain one of its kind, whose model
    // is its ID.
    std::shared_ptr<const ComputerItems::ComputerItem> GetItem(const ItemReference& reference) const;

    // All items of these kinds that pass the filter.
    Items GetItems(ItemCategory category, const Filters::ItemFilter& filter = {}) const;
    // The same, but only what is ever sold.
    Items Shop(ItemCategory category, const Filters::ItemFilter& filter = {}) const;
    // All values that a member has in the parts that pass the filter: sorted, each of them once. Of a member that is a list, its elements.
    // Throws when no part of that kind has such a member.
    std::vector<AnyValue> GetDistinctFieldValues(ItemCategory category, const std::string& fieldPath,
                                                 const Filters::ItemFilter& filter = {}) const;

    static void Members(auto& type) {
        type.Field("cases", &ComputerItemsDb::Cases, "Cases")
            .Field("motherboards", &ComputerItemsDb::Motherboards, "Motherboards")
            .Field("cpus", &ComputerItemsDb::CPUs, "CPUs")
            .Field("gpus", &ComputerItemsDb::GPUs, "GPUs")
            .Field("rams", &ComputerItemsDb::RAMs, "RAMs")
            .Field("drives", &ComputerItemsDb::Drives, "Drives")
            .Field("powerSupplies", &ComputerItemsDb::PowerSupplies, "PowerSupplies")
            .Field("coolers", &ComputerItemsDb::Coolers, "Coolers")
            .Field("thermalGreases", &ComputerItemsDb::ThermalGreases, "ThermalGreases")
            .Field("rarities", &ComputerItemsDb::Rarities, "Rarities");
    }
};

}
