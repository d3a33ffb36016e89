/*
 * Two small views for things that aren't parts: a tile that can be pressed and a larger preview of
 * what it stands for. Both are filled by a Set that overwrites every picture and text, so the same
 * object can be used again for another thing. Neither keeps the data or knows the other: whoever
 * listens to the tile's OnClick has to fill the preview.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A tile of what is no part: a currency, or a computer in its box.
class InventoryTile : public Component {
public:
    Event<> OnClick;

    // The ground goes to the Image on the tile's own object, the picture to a separate one inside
    // it.
    void Set(const std::string& ground, const std::string& picture, const std::string& text, bool isChosen) {
        GetComponent<Image>()->SetSprite(ground);
        _picture->SetSprite(picture);
        _text->SetText(text);
        _chosen->SetActive(isChosen);
    }

    static void Members(auto& type) {
        type.Field("picture", &InventoryTile::_picture).Field("text", &InventoryTile::_text).Field("chosen", &InventoryTile::_chosen);
    }

protected:
    void OnCreate() override {
        // The press on the object's own Button is passed on, so listeners need only the tile.
        GetComponent<Button>()->OnClick.Add(this, [this] { OnClick(); });
    }

private:
    Ref<Image> _picture;
    Ref<Label> _text;
    Ref<GameObject> _chosen;
};

// What such a tile stands for, beside the grid.
class InventoryPreview : public Component {
public:
    // A card in the colour of the rarity.
    void Set(const std::string& card, const std::string& picture, const std::string& name, const std::string& description,
             const std::string& amount) {
        // Hide may have switched the object off, so each Set switches it on again.
        Object()->SetActive(true);
        GetComponent<Image>()->SetSprite(card);
        _itemIcon->SetSprite(picture);
        _nameTxt->SetText(name);
        _descriptionTxt->SetText(description);
        _amount->SetText(amount);
    }
    void Hide() { Object()->SetActive(false); }

    static void Members(auto& type) {
        type.Field("itemIcon", &InventoryPreview::_itemIcon)
            .Field("nameTxt", &InventoryPreview::_nameTxt)
            .Field("descriptionTxt", &InventoryPreview::_descriptionTxt)
            .Field("amount", &InventoryPreview::_amount);
    }

private:
    Ref<Image> _itemIcon;
    Ref<Label> _nameTxt, _descriptionTxt, _amount;
};

}
