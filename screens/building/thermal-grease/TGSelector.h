#pragma once

#include "engine/ui/Toggle.h"
#include "screens/building/thermal-grease/TGTile.h"

namespace Wirecat {

// The tubes of thermal grease beside the processor: those that the player has, and those that the shop has for them.
class TGSelector : public Component {
public:
    using Reference = std::shared_ptr<Core::ComputerItemReference>;

    Event<const Reference&> OnTgSelected;

    // What lies beside the bench, asked anew each time.
    void SetFuncGetInventory(std::function<std::vector<Reference>()> getInventoryItems);
    // Shows the player's own ones, or the shop's.
    void SetState(bool isInventory);
    // How much is left in the tube that the player holds.
    void ShowAmount(float amount);

    static void Members(auto& type) {
        type.Field("_inventoryGrid", &TGSelector::_inventoryGrid)
            .Field("_inventoryTab", &TGSelector::_inventoryTab)
            .Field("_shopTab", &TGSelector::_shopTab)
            .Field("_count", &TGSelector::_count);
    }

protected:
    void OnCreate() override;

private:
    void SetupInventoryGrid();
    void SetupShopGrid();
    TGTile* AddTile(const TGTile::Item& item, const std::string& note, int count) const;
    // Buys one, and takes it in hand.
    void Buy(const TGTile::Item& item);
    void Select(const Reference& reference);

    std::function<std::vector<Reference>()> _getInventoryItems;
    Ref<GameObject> _inventoryGrid;
    Ref<Toggle> _inventoryTab, _shopTab;
    Ref<Label> _count;
    // The place of the tube in hand, while the player's own ones are shown.
    Ref<TGTile> _chosenTile;
    // The ID of the one in hand, and what is left in it. The bench hears of that only when the player is done.
    std::string _selected;
    std::optional<float> _amount;
};

}
