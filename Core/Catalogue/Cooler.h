/*
 * Describes a cooler as a part of the catalogue, with the sockets that it fits on, its fans and
 * the heat it can take. The sockets serve both the rule for fitting and, joined to one text, the
 * display.
 */
#pragma once

#include "Core/Catalogue/ComputerItem.h"

namespace Wirecat::Core::Databases::ComputerItems {

class Cooler : public ComputerItem {
public:
    static constexpr ItemCategory Kind = ItemCategory::Cooler;

    // "air" or "water".
    std::string Type;
    // All that it fits on.
    std::vector<std::string> Socket;
    std::uint8_t FanCount = 0;
    // The member has the name of its type, which is why the type is written with its namespace.
    ItemsDetails::RPM RPM;
    // How much heat it takes away.
    ItemsDetails::WattUnit TDP;

    std::string SocketsDisplay() const;

    ItemCategory Category() const override { return Kind; }
    FitResult IsCompatibleWith(const ComputerItem& item) const override;
    OrderedMap<std::string, std::string> VisualizeFields() const override;
    std::vector<std::pair<int, std::string>> GetSpecialTexts() const override;
    OrderedMap<std::string, std::string> GetSpecifications() const override;

    static void Members(auto& type) {
        // Adds the members that all parts share; without it a cooler would be described by its own
        // five only.
        ComputerItem::Members(type);
        type.Field("Type", &Cooler::Type)
            .Field("Sockets", &Cooler::Socket, "Socket")
            .Field("FanCount", &Cooler::FanCount)
            .Field("RPM", &Cooler::RPM)
            .Field("TDP", &Cooler::TDP);
    }

protected:
    FitResult FitsInto(const IComputerItemsGetter& computer, int slot) const override;
};

}
