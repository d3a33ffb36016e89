#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "engine/motion/Tween.h"
#include "engine/world/Sprite.h"
#include "foundation/Names.h"

namespace Wirecat {

// A part as it sits in the open computer: its pictures from back to front and, between them, the places of the parts that sit on
// it. What is put into a place shows above all that lies behind that, and below all that lies before it.
class ItemVisualPlacementHandler : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;

    // Makes the picture of a part, by its ID in the catalogue. Null when nothing is drawn for it.
    static ItemVisualPlacementHandler* Create(const std::string& id, GameObject* parent);

    bool ContainsForCategory(ItemCategory category) const;
    // Null where there is no such slot.
    GameObject* Place(ItemCategory category, int slot) const;

    // Shows a rim around it.
    void SetOutlined(bool isOutlined) const { _outline->Object()->SetActive(isOutlined); }
    // Shows a rim of that colour for a moment.
    void Blink(Color color) const;
    // Its cables and its light are seen only when it sits.
    void SetConnected(bool isConnected, bool fades);
    // What it shows of itself, without what sits on it.
    const Sprite& Picture() const { return *_picture; }

private:
    void Build(const std::string& name, ItemCategory category);

    // The kind of part is the outer key, the slot the inner one.
    std::map<ItemCategory, std::map<int, Ref<GameObject>>> _childPositions;
    Ref<Sprite> _outline, _picture, _connections;
    Tween _connecting;
};

}
