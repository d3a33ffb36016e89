/*
 * Describes what a customer can ask of the parts in a computer: fresh grease, a total size, a
 * stronger processor or card, more parts of a kind, new hardware or a swap. The tests are reached
 * through IsCompleted or IsMetBy in Requirement, which hand a computer that is not null to the
 * private IsMet. Category() steers much of the rest: the default picture comes from it, and
 * ComputerRequirement compares it with the kind of a slot before it asks IsPartChangable. The
 * Members templates pair the fields with their names in the data. Only
 * ReplaceItemOfRarityRequirement keeps findings of its own between tests.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "Core/Orders/Requirements/Requirement.h"

// What customers can want of the parts of their computers.
namespace Wirecat::Core::Orders::Requirements::Building {

using Databases::ItemCategory;
using Databases::ComputerItems::ItemsDetails::MemorySize;

// One that shows the picture of the parts that it is about.
class BuildingRequirement : public ComputerRequirement {
public:
    // Category() is virtual, so a subclass that changes its kind changes its picture too, unless
    // it overrides this as well.
    std::string GetIconName(const Catalogues&) const override { return NameOf(Category()); }
    // The text goes out as it came in. A subclass whose text has placeholders must override this,
    // or the player sees them unfilled.
    std::string Description(const std::string& formatString, const Catalogues&) const override { return formatString; }
};

// Fresh grease between the processor and its cooler, and no less than there was.
class ChangeThermalGreaseRequirement : public BuildingRequirement {
public:
    ItemCategory Category() const override { return ItemCategory::ThermalGrease; }
    std::string Key() const override { return "change_thermal_grease"; }
    // Nothing has to come out for it.
    bool IsSlotChangable(const Order&, ItemCategory, int, const Catalogues&) const override { return false; }

private:
    // IsMet can take the computer by reference because IsMetBy has ruled out null before it calls.
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// The least that all parts of a kind together hold.
class TotalSizeRequirement : public BuildingRequirement {
public:
    // The member has the same name as its type and hides it inside the class, so the type needs
    // the Building:: in front here and in the subclasses.
    explicit TotalSizeRequirement(Building::MemorySize memorySize = {}) : MemorySize(memorySize) {}

    Building::MemorySize MemorySize;

    std::string Description(const std::string& formatString, const Catalogues&) const override;
    // The second text must not be empty if the player is to see progress, since IsCompleted raises
    // OnProgressChanged only when there is something wanted.
    std::pair<std::string, std::string> GetProgress(const Order&, const Computer& computer, const Catalogues& catalogues) const override;

    static void Members(auto& type) {
        // Pointers to virtual methods still dispatch by the object, so this one list serves both
        // subclasses: a DriveSizeRequirement gives "total_drive_size" for Key, a
        // RAMSizeRequirement "total_ram_size".
        type.Field("memorySize", &TotalSizeRequirement::MemorySize)
            .Property("Category", &TotalSizeRequirement::Category)
            .Property("Key", &TotalSizeRequirement::Key);
    }

protected:
    // Subclasses have to supply the sum for their own kind of part. The wanted size and the test
    // stay here, so both kinds are judged by the same rule.
    virtual Building::MemorySize GetSize(const Computer& computer, const Catalogues& catalogues) const = 0;

private:
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// IsPartChangable is left at the default of ComputerRequirement, so a drive rarer than Epic_I has
// to stay where it is, and the size must then come from other slots.
class DriveSizeRequirement : public TotalSizeRequirement {
public:
    using TotalSizeRequirement::TotalSizeRequirement;

    ItemCategory Category() const override { return ItemCategory::Drive; }
    std::string Key() const override { return "total_drive_size"; }

protected:
    Building::MemorySize GetSize(const Computer& computer, const Catalogues& catalogues) const override;
};

// Memory follows the same rarity limit as drives: modules up to Epic_I may be swapped for larger
// ones, and empty slots may be filled in any case.
class RAMSizeRequirement : public TotalSizeRequirement {
public:
    using TotalSizeRequirement::TotalSizeRequirement;

    ItemCategory Category() const override { return ItemCategory::RAM; }
    std::string Key() const override { return "total_ram_size"; }

protected:
    Building::MemorySize GetSize(const Computer& computer, const Catalogues& catalogues) const override;
};

class InsertCpuWithThreadsRequirement : public BuildingRequirement {
public:
    // The count is a lower bound, and the default of 0 lets the object be built without arguments.
    explicit InsertCpuWithThreadsRequirement(int threadsCount = 0) : ThreadsCount(threadsCount) {}

    // At least so many are wanted.
    int ThreadsCount;

    ItemCategory Category() const override { return ItemCategory::CPU; }
    std::string Key() const override { return "insert_cpu_with_threads"; }
    std::string Description(const std::string& formatString, const Catalogues&) const override {
        return Format(formatString, Readable(ThreadsCount));
    }
    std::pair<std::string, std::string> GetProgress(const Order&, const Computer& computer, const Catalogues& catalogues) const override;

    static void Members(auto& type) {
        // The name in the data has an underscore that the C++ member lacks. The string is what
        // ties the field to the data, so the member can be renamed freely but the string can't.
        type.Property("Key", &InsertCpuWithThreadsRequirement::Key).Field("_threadsCount", &InsertCpuWithThreadsRequirement::ThreadsCount);
    }

protected:
    // Lifts the rarity limit, so even a processor above Epic_I may come out. The slot still has to
    // be one for processors, as IsSlotChangable checks the kind first.
    bool IsPartChangable(const ComputerItemReference&, const Catalogues&) const override { return true; }

private:
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// A single card has to have the memory.
class InsertGpuWithMemoryRequirement : public BuildingRequirement {
public:
    // As in TotalSizeRequirement, the member hides its type, hence the qualified name.
    explicit InsertGpuWithMemoryRequirement(Building::MemorySize memorySize = {}) : MemorySize(memorySize) {}

    // At least so much is wanted.
    Building::MemorySize MemorySize;

    ItemCategory Category() const override { return ItemCategory::GPU; }
    std::string Key() const override { return "insert_gpu_with_memory"; }
    std::string Description(const std::string& formatString, const Catalogues&) const override {
        // The wanted size is the only value for the placeholders of the text, in its readable
        // form.
        return Format(formatString, Readable(MemorySize));
    }
    std::pair<std::string, std::string> GetProgress(const Order&, const Computer& computer, const Catalogues& catalogues) const override;

    static void Members(auto& type) {
        // In the data this field is called "memory", not "memorySize" as in TotalSizeRequirement.
        type.Property("Key", &InsertGpuWithMemoryRequirement::Key).Field("memory", &InsertGpuWithMemoryRequirement::MemorySize);
    }

private:
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// One that names a kind of part by its class.
class TypeRequirement : public BuildingRequirement {
public:
    explicit TypeRequirement(std::string type = {}) : Type(std::move(type)) {}

    // The name that JSON has for the class of such parts.
    std::string Type;

    // Worked out anew from Type at each call, so it follows when Type is filled in later. A type
    // ending in ".PCCase" before its comma gives Case, and a name that matches no kind gives None.
    ItemCategory Category() const override { return GetCategoryByType(Type); }
    std::string Description(const std::string& formatString, const Catalogues&) const override;

    static void Members(auto& type) { type.Field("type", &TypeRequirement::Type); }

protected:
    // What the customer has of this kind must stay, and new parts go into free slots. With a
    // module in slot 0 and nothing in slot 1, IsSlotChangable says no to slot 0 and yes to slot 1.
    // An order without a computer of the customer's is not bound by this.
    bool IsPartChangable(const ComputerItemReference&, const Catalogues&) const override { return false; }
};

// One more part of a kind, beside those that are there; two of them in a new computer.
class InsertAdditionalItemRequirement : public TypeRequirement {
public:
    using TypeRequirement::TypeRequirement;

    std::string Key() const override { return "insert_additional_item"; }

private:
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// As many parts of a kind as the computer has slots for.
class OccupyAllSlotsRequirement : public TypeRequirement {
public:
    using TypeRequirement::TypeRequirement;

    // Differs from the key of InsertAdditionalItemRequirement, as both inherit the same fields and
    // the key alone picks the text.
    std::string Key() const override { return "occupy_all_slots"; }
    std::pair<std::string, std::string> GetProgress(const Order&, const Computer& computer, const Catalogues& catalogues) const override;
    // 0 without a board.
    static int GetSlotsCount(ItemCategory category, const Computer& computer, const Catalogues& catalogues);

private:
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// A new part: a certain one, or any of its kind.
class InsertHardwareRequirement : public BuildingRequirement {
public:
    // The initializers write to the members, while the parameter types are spelled out in full
    // because ItemCategory names a member here.
    explicit InsertHardwareRequirement(Databases::ItemCategory category = Databases::ItemCategory::None, std::string itemId = {})
        : ItemCategory(category), ItemId(std::move(itemId)) {}

    // Hides the alias of the namespace, so this class and those derived from it must write
    // Databases::ItemCategory for the type.
    Databases::ItemCategory ItemCategory;
    // The catalogue's; empty for any.
    std::string ItemId;

    // The drive classes override this, so code that needs the kind for slots and pictures should
    // call it and not read the field.
    Databases::ItemCategory Category() const override { return ItemCategory; }
    std::string Key() const override { return KeyOf("insert_hardware"); }
    std::string Description(const std::string& formatString, const Catalogues& catalogues) const override;

    static void Members(auto& type) {
        type.Field("itemCategory", &InsertHardwareRequirement::ItemCategory)
            .Field("itemId", &InsertHardwareRequirement::ItemId)
            .Property("Category", &InsertHardwareRequirement::Category)
            .Property("Key", &InsertHardwareRequirement::Key);
    }

protected:
    // Gives the two wishes different texts. With an empty ItemId "insert_hardware" becomes
    // "insert_hardware_any", and TranslationKey makes "ORDERS_REQ/insert_hardware_any" of it. With
    // an ID the key stays as it is.
    std::string KeyOf(std::string key) const { return ItemId.empty() ? key + "_any" : key; }
    // New hardware must not push out the customer's own, so for their computer only empty slots
    // are open.
    bool IsPartChangable(const ComputerItemReference&, const Catalogues&) const override { return false; }
    // What a new part has to be beside its kind.
    virtual bool Accepts(const Databases::ComputerItems::ComputerItem&) const { return true; }

    // Drives have their kind and key first.
    static void DriveMembers(auto& type) {
        // These two calls have to come before the shared list, which starts with itemCategory and
        // itemId.
        type.Property("Category", &InsertHardwareRequirement::Category).Property("Key", &InsertHardwareRequirement::Key);
        InsertHardwareRequirement::Members(type);
    }

private:
    // The drive classes inherit this test unchanged and set themselves apart by their kind and by
    // Accepts.
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

// A drive without moving parts, wherever it is plugged in.
class InsertSSDRequirement : public InsertHardwareRequirement {
public:
    // The field gets the wide kind Drive, whereas Category() below answers SATA. Slots are
    // therefore judged by SATA, whatever the field holds.
    explicit InsertSSDRequirement(std::string itemId = {}) : InsertHardwareRequirement(Databases::ItemCategory::Drive, std::move(itemId)) {}

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::SATA; }
    std::string Key() const override { return KeyOf("insert_ssd"); }
    // Without this the picture would be named after SATA, the kind that Category() gives.
    std::string GetIconName(const Catalogues&) const override { return "Drive"; }

    static void Members(auto& type) { DriveMembers(type); }

protected:
    // Replaces the default that takes anything, because the kind alone doesn't tell a solid-state
    // drive from one with moving parts.
    bool Accepts(const Databases::ComputerItems::ComputerItem& item) const override;
};

// Shares the SATA kind with InsertSSDRequirement, so Accepts and the key are what keep the two
// wishes apart.
class InsertHDDRequirement : public InsertHardwareRequirement {
public:
    explicit InsertHDDRequirement(std::string itemId = {}) : InsertHardwareRequirement(Databases::ItemCategory::SATA, std::move(itemId)) {}

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::SATA; }
    std::string Key() const override { return KeyOf("insert_hdd"); }
    std::string GetIconName(const Catalogues&) const override { return "Drive"; }

    static void Members(auto& type) { DriveMembers(type); }

protected:
    bool Accepts(const Databases::ComputerItems::ComputerItem& item) const override;
};

// Needs no Accepts of its own, since the kind already says enough. The picture also follows from
// the kind, unlike that of the other two drives.
class InsertM2Requirement : public InsertHardwareRequirement {
public:
    explicit InsertM2Requirement(std::string itemId = {}) : InsertHardwareRequirement(Databases::ItemCategory::M2, std::move(itemId)) {}

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::M2; }
    std::string Key() const override { return KeyOf("insert_m2"); }

    static void Members(auto& type) { DriveMembers(type); }
};

// A better part in place of a certain one. The player sees it as two steps.
class ReplaceItemOfRarityRequirement : public BuildingRequirement {
public:
    explicit ReplaceItemOfRarityRequirement(std::string itemId = {}) : ItemId(std::move(itemId)) {}

    // The catalogue's, of the part that has to go.
    std::string ItemId;

    // Whether it is, as the last test found it.
    bool IsInserted() const { return _steps.IsInserted; }
    // Both answers are false until IsCompleted has run with a computer. IsMetBy leaves them alone,
    // and so does IsCompleted without a computer, so they can be older than the last call.
    bool IsRemoved() const { return _steps.IsRemoved; }

    // The kind is read from the prefix of the ID, so no catalogue is needed.
    ItemCategory Category() const override { return Databases::ItemsIDPrefix::FindCategoryById(ItemId); }
    std::string Key() const override { return "replace_hardware_of_rarity"; }
    std::string Description(const std::string& formatString, const Catalogues& catalogues) const override;
    std::pair<std::string, std::string> GetProgress(const Order& order, const Computer& computer,
                                                    const Catalogues& catalogues) const override;

    static void Members(auto& type) {
        // Just the ID belongs to the data. The steps are left out, as the next test finds them
        // again.
        type.Property("Key", &ReplaceItemOfRarityRequirement::Key).Field("itemId", &ReplaceItemOfRarityRequirement::ItemId);
    }

protected:
    // Exactly the named part may come out, however rare it is. Another part of the same kind stays
    // locked, even a common one.
    bool IsPartChangable(const ComputerItemReference& part, const Catalogues&) const override { return part.DatabaseID() == ItemId; }

private:
    struct Steps {
        bool IsInserted = false;
        bool IsRemoved = false;
    };

    // Const and returned by value, so steps can be worked out without changing what IsInserted and
    // IsRemoved report.
    Steps GetSteps(const Order& order, const Computer& computer, const Catalogues& catalogues) const;
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
    // IsCompleted calls this before it raises its events, so a handler that asks for IsInserted or
    // IsRemoved gets the findings of the same test and not of the one before.
    void OnTested(const Order& order, const Computer& computer, const Catalogues& catalogues) override {
        _steps = GetSteps(order, computer, catalogues);
    }

    Steps _steps;
};

}
