#pragma once

#include "screens/mining/SwipeSwitchArea.h"
#include "screens/mining/UpgradePanel.h"

namespace Wirecat {

// One of the player's mining places, to be chosen by its rig.
class RigTile : public Component {
public:
    void Show(const std::string& rig, int number, bool isChosen);

    static void Members(auto& type) { type.Field("_rig", &RigTile::_rig).Field("_number", &RigTile::_number); }

private:
    Ref<Image> _rig;
    Ref<Label> _number;
};

// Puts a better rig under the computer of a mining place. Tiles, keys and swipes lead to the player's other places.
class UpgradeMiningSlotPanel : public UpgradePanel {
public:
    using Place = Core::MiningSystem::MiningManager::Place;

    void Init(Place place) { _place = std::move(place); }

    static void Members(auto& type) {
        UpgradePanel::Members(type);
        type.Field("_swipeArea", &UpgradeMiningSlotPanel::_swipeArea)
            .Field("_tiles", &UpgradeMiningSlotPanel::_tiles)
            .Field("_nextBtn", &UpgradeMiningSlotPanel::_nextBtn)
            .Field("_previousBtn", &UpgradeMiningSlotPanel::_previousBtn);
    }

protected:
    void OnStart() override;
    void Refresh() override;
    bool Upgrade() override;

private:
    void Select(const Place& place);
    void SelectOffset(int delta);

    Ref<SwipeSwitchArea> _swipeArea;
    Ref<GameObject> _tiles;
    Ref<Button> _nextBtn, _previousBtn;
    Place _place;
    // All that are the player's, each with its tile.
    std::vector<std::pair<Place, Ref<RigTile>>> _places;
};

}
