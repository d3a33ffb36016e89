#include "Core/Catalogue/ThermalGrease.h"

#include "engine/values/Number.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Databases::ComputerItems {

OrderedMap<std::string, std::string> ThermalGrease::VisualizeFields() const {
    auto fields = ComputerItem::VisualizeFields();
    // Whether it is lit or of a server means nothing here: what tells greases apart takes these places, the last one first.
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
