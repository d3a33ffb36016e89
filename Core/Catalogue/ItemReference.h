#pragma once

#include "Core/Catalogue/AppliedThermalGreaseData.h"
#include "Core/Catalogue/ItemCategory.h"
#include "engine/collections/OrderedMap.h"
#include "engine/data/JsonValue.h"

namespace Wirecat::Core {

// One owned copy of something in a catalogue. Copies are told apart by their ID alone: that of the catalogue, a dash, and 32
// random digits.
struct ItemReference {
    std::string ID;
    // Where it came from: "shop", "order", "build".
    std::string Source;
    // What else is known of this copy.
    OrderedMap<std::string, JsonValue> AdditionalData;

    // The ID that the catalogue has for it. Throws when the own one isn't of that form.
    std::string_view DatabaseID() const;

    bool operator==(const ItemReference& other) const { return ID == other.ID; }

    static void Members(auto& type) {
        type.Field("ID", &ItemReference::ID).Field("source", &ItemReference::Source, "Source");
        type.Field("additionalData", &ItemReference::AdditionalData, "AdditionalData");
    }
};

// An owned part of a computer. It lies loose, or sits in a slot of the computer or part whose ID is its parent.
struct ComputerItemReference : ItemReference {
    static constexpr int NoSlot = -1;

    std::string Parent;
    int Slot = NoSlot;

    // None for what another version of the game knew.
    Databases::ItemCategory Category() const { return Databases::ItemsIDPrefix::FindCategoryById(ID); }

    void SetParent(std::string parentID, int slot);
    void UnsetParent() { SetParent({}, NoSlot); }

    // How much is left of a tube of thermal grease: 1 is a full one. Only grease has it, others throw.
    float GetTGAmount() const;
    void SetTGAmount(float amount);
    // What is spread on a processor. Nothing else has it, others throw.
    AppliedThermalGreaseData GetAppliedTG() const;
    void SetAppliedTG(const AppliedThermalGreaseData& grease);
    // The order to whose computer the part belongs; empty when it is the player's own.
    std::string GetOrderId() const;
    void SetOrderId(const std::string& orderId);
    bool IsOrderPart() const { return !GetOrderId().empty(); }
    void RemoveIsOrderPart();
    // Whether it came out of a computer that was delivered.
    bool IsPartUsed() const;
    void SetPartUsed();

    // The order of the parts in a computer: by their kind, then by their ID. What has no ID comes last.
    std::weak_ordering operator<=>(const ComputerItemReference& other) const;
    // Throws when what it reads has no ID of that form: nobody could tell what it is.
    void ReadJson(const JsonView& json);
    bool operator==(const ComputerItemReference& other) const { return ID == other.ID; }

    static void Members(auto& type) {
        ItemReference::Members(type);
        type.Field("parent", &ComputerItemReference::Parent, "Parent").Field("slot", &ComputerItemReference::Slot, "Slot");
    }
};

}

template <> struct std::hash<Wirecat::Core::ComputerItemReference> {
    std::size_t operator()(const Wirecat::Core::ComputerItemReference& reference) const { return std::hash<std::string>()(reference.ID); }
};
