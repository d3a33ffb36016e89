#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The head of an item card: what the part looks like, its name, its kind and its points.
class ItemInfo : public Component {
public:
    using Item = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    // It says how many of it there are when they are several.
    void Set(const Item& item, std::size_t count);
    void SetItemName(std::size_t count);

    static void Members(auto& type) {
        type.Field("_itemImage", &ItemInfo::_itemImage)
            .Field("_itemName", &ItemInfo::_itemName)
            .Field("_category", &ItemInfo::_category)
            .Field("_categoryIcon", &ItemInfo::_categoryIcon)
            .Field("_pointsCount", &ItemInfo::_pointsCount)
            .Field("_pointsGrp", &ItemInfo::_pointsGrp);
    }

private:
    Item _item;
    Ref<Image> _itemImage, _categoryIcon;
    Ref<Label> _itemName, _category, _pointsCount;
    Ref<GameObject> _pointsGrp;
};

}
