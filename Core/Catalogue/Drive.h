/*
 * Defines what drives share and leaves to each kind the questions that differ. Drive holds the
 * capacity and the checks, written once against the pure virtual SlotName, SlotKey and CountSlots,
 * which SATA and M2 fill in. Members runs up the same chain: a kind passes the type description to
 * its base first, and SATA then adds its own field.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

// Only references to it are used here, so the full class is needed just in Drive.cpp.
class Motherboard;

// Keeps the data of a computer. There are two kinds, each with slots of its own on the board.
class Drive : public ComputerItem {
public:
    // Has both bits, 32 | 512 = 544, so a query for Drive covers SATA and M.2 drives alike. SATA
    // and M2 hide it with a Kind of their own.
    static constexpr ItemCategory Kind = ItemCategory::Drive;

    ItemsDetails::MemorySize Capacity;

    FitResult IsCompatibleWith(const ComputerItem& item) const override;
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override { return {PowerSpecification()}; }

    static void Members(auto& type) {
        ComputerItem::Members(type);
        type.Field("Capacity", &Drive::Capacity);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;

    // What its slots are called, for developers and in the keys of errors.
    virtual std::string SlotName() const = 0;
    // Becomes part of error keys such as "no_m2_slots", so it has no dot or capitals, unlike
    // SlotName.
    virtual std::string SlotKey() const = 0;
    // Zero means that the board can't take this kind at all.
    virtual int CountSlots(const Motherboard& board) const = 0;
};

class SATA : public Drive {
public:
    static constexpr ItemCategory Kind = ItemCategory::SATA;

    enum class DriveType { HDD, SSD };
    DriveType Type = DriveType::HDD;

    ItemCategory Category() const override { return Kind; }
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;

    static void Members(auto& type) {
        Drive::Members(type);
        type.Field("Type", &SATA::Type);
    }

protected:
    std::string SlotName() const override { return "SATA"; }
    std::string SlotKey() const override { return "sata"; }
    int CountSlots(const Motherboard& board) const override;
};

// A small one without moving parts.
class M2 : public Drive {
public:
    static constexpr ItemCategory Kind = ItemCategory::M2;

    ItemCategory Category() const override { return Kind; }
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;

    static void Members(auto& type) { Drive::Members(type); }

protected:
    std::string SlotName() const override { return "M.2"; }
    std::string SlotKey() const override { return "m2"; }
    int CountSlots(const Motherboard& board) const override;
};

}
