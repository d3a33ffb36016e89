#include "Core/Catalogue/ThermalGrease.h"

#include "engine/values/Number.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Databases::ComputerItems {

OrderedMap<std::string, std::string> ThermalGrease::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    // "Server" and "RGB" make no sense for grease. New facts take the place of removed ones, the last removed first.
    fields.Remove("ITEMS_INFO/is_server");
    fields.Remove("ITEMS_INFO/rgb");
    fields.Add("ITEMS_INFO/thermal_conduction", Readable(Conduction));
    fields.Add("ITEMS_INFO/capacity", Readable(Capacity));
    return fields;
}

OrderedMap<std::string, std::string> ThermalGrease::GetSpecifications() const {
    return {{QuelvoLocalization::Translate("ITEMS_INFO/thermal_conduction"), Readable(Conduction)}};
}

}
