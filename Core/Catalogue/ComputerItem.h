#pragma once

#include "Core/Catalogue/ComputerError.h"
#include "Core/Catalogue/Item.h"
#include "Core/Catalogue/Units.h"
#include "Core/Forward.h"
#include "engine/values/Readable.h"

namespace Wirecat::Core::Databases::ComputerItems {

using ComputerSystem::FitResult;
using ComputerSystem::IComputerItemsGetter;

// A part of a computer, as the catalogue tells of it. Each kind of part is a class that adds its own facts, and knows what it
// fits to.
class ComputerItem : public Item {
public:
    static constexpr ItemCategory Kind = ItemCategory::All;

    // 0 when it is sold for soft money.
    int HardPrice = 0;
    // Its name stands behind the key "COLORS/".
    std::string Color;
    bool RGB = false;
    // What it adds to the score of its computer.
    int Points = 0;
    // The player's level from which it is offered; -1 when it never is.
    int OpenLevel = 0;
    bool IsServer = false;

    virtual ItemCategory Category() const = 0;
    virtual ItemsDetails::WattUnit PowerConsumption() const { return _powerConsumption; }

    // Whether it may go into that slot of the computer. Slots are counted from 0 for each kind of part. The last argument of each
    // reason is the name of this part.
    FitResult CanBeInserted(const IComputerItemsGetter& computer, int slot) const;
    // Whether it agrees with a part that it depends on. With any other it doesn't, without a reason.
    virtual FitResult IsCompatibleWith(const ComputerItem& item) const = 0;

    OrderedMap<std::string, std::string> VisualizeFields() const override;
    // The facts that tell it from others at a glance, each with the number of its background, 0 to 3.
    virtual std::vector<std::pair<int, std::string>> GetSpecialTexts() const { return {}; }
    // Further facts behind their translated labels.
    virtual OrderedMap<std::string, std::string> GetSpecifications() const { return {}; }

    static void Members(auto& type) {
        Item::Members(type);
        type.Field("HardPrice", &ComputerItem::HardPrice)
            .Field("Color", &ComputerItem::Color)
            .Field("RGB", &ComputerItem::RGB)
            .Field("Points", &ComputerItem::Points)
            .Field("OpenLevel", &ComputerItem::OpenLevel)
            .Field("IsServer", &ComputerItem::IsServer)
            .Field("powerConsumption", &ComputerItem::_powerConsumption, "PowerConsumption")
            .Property("Category", &ComputerItem::Category);
    }

protected:
    virtual FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const = 0;

    static std::string YesOrNo(bool value);
    // A line for GetSpecifications: the key stands behind "FILTER_CATEGORY/".
    static std::pair<const std::string, std::string> Specification(std::string_view key, std::string value);
    std::pair<const std::string, std::string> PowerSpecification() const { return Specification("Wattage", Readable(PowerConsumption())); }

private:
    ItemsDetails::WattUnit _powerConsumption;
};

}
