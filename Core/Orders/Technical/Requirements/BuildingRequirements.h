#pragma once

#include "Core/Catalogue/Rarity.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Technical/Requirements/Requirement.h"

namespace Wirecat::Core::Orders::Technical::Requirements {

// One more part of a kind.
class InsertAdditionalItem : public Requirement {
public:
    bool AllowsAtFirst(const ComputerItem& part) const override;
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("type", &InsertAdditionalItem::_type); }

private:
    // The name that JSON has for the class of such parts.
    std::string _type;
};

namespace Building {

using Databases::ItemCategory;
using Databases::ComputerItems::ItemsDetails::MemorySize;

class ChangeThermalGrease : public Requirement {
public:
    RuntimePointer CreateRequirement(const Draft& draft) override;
};

// As much as the drives hold when every place for one is taken.
class DriveSize : public Requirement {
public:
    int SortOrder() const override { return 11; }
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

protected:
    int GetStars(const Draft& draft) const override;
};

// As much as the memory holds when every place for it is taken.
class RAMSize : public Requirement {
public:
    int SortOrder() const override { return 10; }
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

protected:
    int GetStars(const Draft& draft) const override;
};

class InsertCpuWithThreads : public Requirement {
public:
    bool Draw(const Catalogues& catalogues, Random& random) override;
    bool AllowsAtFirst(const ComputerItem& part) const override;
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("possibleThreads", &InsertCpuWithThreads::_possibleThreads); }

protected:
    int GetStars(const Draft&) const override { return _maxThreads / 3; }

private:
    std::vector<int> _possibleThreads;
    int _maxThreads = 0;
};

class InsertGpuWithMemory : public Requirement {
public:
    bool Draw(const Catalogues& catalogues, Random& random) override;
    // With a second place for a card, so that the old one can stay.
    bool AllowsAtFirst(const ComputerItem& part) const override;
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("possibleSize", &InsertGpuWithMemory::_possibleSize); }

protected:
    int GetStars(const Draft& draft) const override;

private:
    std::vector<MemorySize> _possibleSize;
    MemorySize _maxSize;
};

// A part in every slot of a kind.
class OccupyAllSlots : public Requirement {
public:
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("type", &OccupyAllSlots::_type); }

protected:
    int GetStars(const Draft& draft) const override;

private:
    // The name that JSON has for the class of such parts.
    std::string _type;
};

// A better part in place of one from a group of rarities.
class ReplaceItemOfRarity : public Requirement {
public:
    bool Draw(const Catalogues& catalogues, Random& random) override;
    // Exactly the part that has to be replaced is of that group. Parts that can't be replaced never are, so that it is clear which one is
    // meant.
    bool AllowsAtFirst(const ComputerItem& part) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("rarity", &ReplaceItemOfRarity::_rarity); }

protected:
    int GetStars(const Draft& draft) const override;

private:
    bool IsOfRarity(const ComputerItem& part) const;

    Databases::ComputerItems::Rarity _rarity = Databases::ComputerItems::Rarity::Common;
    ItemCategory _targetType = ItemCategory::None;
};

// A new part in place of the one that is there, or in a free slot.
class InsertHardware : public Requirement {
public:
    InsertHardware() = default;

    int SortOrder() const override;
    // The board must have a place for it.
    bool AllowsAtFirst(const ComputerItem& part) const override;
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) { type.Field("ItemCategory", &InsertHardware::_itemCategory).Field("Any", &InsertHardware::_any); }

protected:
    explicit InsertHardware(ItemCategory category) : _itemCategory(category) {}

    ItemCategory Category() const { return _itemCategory; }
    virtual bool Accepts(const ComputerItem&) const { return true; }
    // Puts one into a free slot.
    bool AddTo(ComputerGeneratorByTechOrderAndPc& generator) const;
    // The catalogue's ID of the part that the work brought, or an empty one when any will do. Nothing when it brought none.
    std::optional<std::string> GetItemId(const Draft& draft) const;

    static void DriveMembers(auto& type) { type.Field("Any", &InsertHardware::_any); }

private:
    ItemCategory _itemCategory = ItemCategory::None;
    // Whether the customer doesn't mind which.
    bool _any = false;
};

// A drive of one sort, beside those that are there.
template <class Runtime, ItemCategory Kind, int Order> class InsertDrive : public InsertHardware {
public:
    InsertDrive() : InsertHardware(Kind) {}

    int SortOrder() const override { return Order; }
    bool Work(ComputerGeneratorByTechOrderAndPc& generator) const override { return AddTo(generator); }
    RuntimePointer CreateRequirement(const Draft& draft) override {
        const std::optional<std::string> itemId = GetItemId(draft);
        return itemId ? std::make_shared<Runtime>(*itemId) : nullptr;
    }

    static void Members(auto& type) { DriveMembers(type); }
};

class InsertHDD : public InsertDrive<Orders::Requirements::Building::InsertHDDRequirement, ItemCategory::SATA, 7> {
protected:
    bool Accepts(const ComputerItem& part) const override;
};

class InsertM2 : public InsertDrive<Orders::Requirements::Building::InsertM2Requirement, ItemCategory::M2, 8> {};

class InsertSSD : public InsertDrive<Orders::Requirements::Building::InsertSSDRequirement, ItemCategory::SATA, 9> {
protected:
    bool Accepts(const ComputerItem& part) const override;
};

}

}
