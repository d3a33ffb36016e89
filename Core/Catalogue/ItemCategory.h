#pragma once

#include "engine/data/EnumNames.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Databases {

// The kinds of parts. A value may stand for several of them. Each kind has a class of its own, whose `Kind` it is, so whoever
// has to name a class at run time names its category.
enum class ItemCategory : std::int32_t {
    None = 0,
    Case = 1,
    Motherboard = 2,
    CPU = 4,
    RAM = 8,
    GPU = 16,
    SATA = 32,
    Cooler = 64,
    PowerSupply = 128,
    ThermalGrease = 256,
    M2 = 512,
    Drive = SATA | M2,
    All = 1023,
};

constexpr ItemCategory operator|(ItemCategory left, ItemCategory right) {
    return static_cast<ItemCategory>(static_cast<std::int32_t>(left) | static_cast<std::int32_t>(right));
}
// Whether they have a kind in common.
constexpr bool operator&(ItemCategory left, ItemCategory right) {
    return (static_cast<std::int32_t>(left) & static_cast<std::int32_t>(right)) != 0;
}
// The key of its name for the player.
std::string TranslationKeyOf(ItemCategory category);
constexpr auto NamedSums(ItemCategory) { return std::array{ItemCategory::Drive, ItemCategory::All}; }

// An ID in the catalogue is "CP-01": two letters for the kind of part, and a code. They stand here in the order in which the
// parts of a computer are kept, each behind what it is mounted on.
namespace ItemsIDPrefix {

constexpr std::pair<std::string_view, ItemCategory> All[] = {
    {"CS", ItemCategory::Case},        {"MB", ItemCategory::Motherboard},   {"CP", ItemCategory::CPU}, {"RM", ItemCategory::RAM},
    {"GP", ItemCategory::GPU},         {"ST", ItemCategory::SATA},          {"M2", ItemCategory::M2},  {"CL", ItemCategory::Cooler},
    {"PS", ItemCategory::PowerSupply}, {"TG", ItemCategory::ThermalGrease},
};

// The place of the ID's kind in that order. IDs of no kind come last.
std::size_t GetOrderById(std::string_view itemId);
// Throws for an ID of no kind.
ItemCategory GetCategoryById(std::string_view itemId);
// None for an ID of no kind.
ItemCategory FindCategoryById(std::string_view itemId);

}

}
