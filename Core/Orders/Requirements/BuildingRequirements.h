#pragma once

#include "Core/Catalogue/Units.h"
#include "Core/Orders/Requirements/Requirement.h"

// What customers can want of the parts of their computers.
namespace Wirecat::Core::Orders::Requirements::Building {

using Databases::ComputerItems::ItemsDetails::MemorySize;

class ChangeThermalGreaseRequirement : public ComputerRequirement {
public:
    Databases::ItemCategory Category() const override { return Databases::ItemCategory::ThermalGrease; }
    std::string Key() const override { return "change_thermal_grease"; }
};

// The least that all drives together hold.
class DriveSizeRequirement : public ComputerRequirement {
public:
    Building::MemorySize MemorySize;

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::Drive; }
    std::string Key() const override { return "total_drive_size"; }

    static void Members(auto& type) {
        type.Field("memorySize", &DriveSizeRequirement::MemorySize, "MemorySize")
            .Property("Category", &DriveSizeRequirement::Category)
            .Property("Key", &DriveSizeRequirement::Key);
    }
};

// The least that all memory together holds.
class RAMSizeRequirement : public ComputerRequirement {
public:
    Building::MemorySize MemorySize;

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::RAM; }
    std::string Key() const override { return "total_ram_size"; }

    static void Members(auto& type) {
        type.Field("memorySize", &RAMSizeRequirement::MemorySize, "MemorySize")
            .Property("Category", &RAMSizeRequirement::Category)
            .Property("Key", &RAMSizeRequirement::Key);
    }
};

class InsertCpuWithThreadsRequirement : public ComputerRequirement {
public:
    // At least.
    int ThreadsCount = 0;

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::CPU; }
    std::string Key() const override { return "insert_cpu_with_threads"; }

    static void Members(auto& type) {
        type.Property("Key", &InsertCpuWithThreadsRequirement::Key)
            .Field("_threadsCount", &InsertCpuWithThreadsRequirement::ThreadsCount, "ThreadsCount");
    }
};

class InsertGpuWithMemoryRequirement : public ComputerRequirement {
public:
    // At least.
    Building::MemorySize MemorySize;

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::GPU; }
    std::string Key() const override { return "insert_gpu_with_memory"; }

    static void Members(auto& type) {
        type.Property("Key", &InsertGpuWithMemoryRequirement::Key)
            .Field("memory", &InsertGpuWithMemoryRequirement::MemorySize, "MemorySize");
    }
};

// One more part of a kind.
class InsertAdditionalItemRequirement : public ComputerRequirement {
public:
    // The name that JSON has for the class of such parts.
    std::string Type;

    Databases::ItemCategory Category() const override { return GetCategoryByType(Type); }
    std::string Key() const override { return "insert_additional_item"; }

    static void Members(auto& type) { type.Field("type", &InsertAdditionalItemRequirement::Type, "Type"); }
};

// As many parts of a kind as the computer has slots for.
class OccupyAllSlotsRequirement : public ComputerRequirement {
public:
    // The name that JSON has for the class of such parts.
    std::string Type;

    Databases::ItemCategory Category() const override { return GetCategoryByType(Type); }
    std::string Key() const override { return "occupy_all_slots"; }

    static void Members(auto& type) { type.Field("type", &OccupyAllSlotsRequirement::Type, "Type"); }
};

// A new part: a certain one, or any of its kind.
class InsertHardwareRequirement : public ComputerRequirement {
public:
    InsertHardwareRequirement() = default;

    Databases::ItemCategory ItemCategory = Databases::ItemCategory::None;
    // The catalogue's; empty for any.
    std::string ItemId;

    Databases::ItemCategory Category() const override { return ItemCategory; }
    std::string Key() const override { return KeyOf("insert_hardware"); }

    static void Members(auto& type) {
        type.Field("itemCategory", &InsertHardwareRequirement::ItemCategory, "ItemCategory")
            .Field("itemId", &InsertHardwareRequirement::ItemId, "ItemId")
            .Property("Category", &InsertHardwareRequirement::Category)
            .Property("Key", &InsertHardwareRequirement::Key);
    }

protected:
    explicit InsertHardwareRequirement(Databases::ItemCategory category) : ItemCategory(category) {}
    std::string KeyOf(std::string key) const { return ItemId.empty() ? key + "_any" : key; }

    // Drives have their kind and key first.
    static void DriveMembers(auto& type) {
        type.Property("Category", &InsertHardwareRequirement::Category).Property("Key", &InsertHardwareRequirement::Key);
        InsertHardwareRequirement::Members(type);
    }
};

class InsertSSDRequirement : public InsertHardwareRequirement {
public:
    InsertSSDRequirement() : InsertHardwareRequirement(Databases::ItemCategory::Drive) {}

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::SATA; }
    std::string Key() const override { return KeyOf("insert_ssd"); }

    static void Members(auto& type) { DriveMembers(type); }
};

class InsertHDDRequirement : public InsertHardwareRequirement {
public:
    InsertHDDRequirement() : InsertHardwareRequirement(Databases::ItemCategory::SATA) {}

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::SATA; }
    std::string Key() const override { return KeyOf("insert_hdd"); }

    static void Members(auto& type) { DriveMembers(type); }
};

class InsertM2Requirement : public InsertHardwareRequirement {
public:
    InsertM2Requirement() : InsertHardwareRequirement(Databases::ItemCategory::M2) {}

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::M2; }
    std::string Key() const override { return KeyOf("insert_m2"); }

    static void Members(auto& type) { DriveMembers(type); }
};

// A better part in place of a certain one.
class ReplaceItemOfRarityRequirement : public ComputerRequirement {
public:
    // The catalogue's, of the part that has to go.
    std::string ItemId;

    Databases::ItemCategory Category() const override { return Databases::ItemsIDPrefix::FindCategoryById(ItemId); }
    std::string Key() const override { return "replace_hardware_of_rarity"; }

    static void Members(auto& type) {
        type.Property("Key", &ReplaceItemOfRarityRequirement::Key).Field("itemId", &ReplaceItemOfRarityRequirement::ItemId, "ItemId");
    }
};

}
