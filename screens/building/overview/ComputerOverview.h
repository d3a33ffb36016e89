#pragma once

#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/building/overview/ItemsShorOverview.h"
#include "screens/building/visuals/PCVisualsRenderer.h"
#include "screens/building/visuals/ScoreDisplay.h"

namespace Wirecat {

// An assembled computer with all that is in it: a card for each kind of part, and a line from it to where the part sits. Any screen
// may open it for any computer:
//
//     ComputerOverview::Open()->Init(computer);
class ComputerOverview : public CBehaviour {
public:
    using Computer = std::shared_ptr<const Core::ComputerSystem::Computer>;

    // The one that is open, or else a new one.
    static ComputerOverview* Open();
    void Init(const Computer& pc);

    static void Members(auto& type) {
        type.Field("computerItems", &ComputerOverview::computerItems)
            .Field("rawImage", &ComputerOverview::rawImage)
            .Field("closeBtn", &ComputerOverview::closeBtn)
            .Field("_name", &ComputerOverview::_name)
            .Field("pcPower", &ComputerOverview::pcPower)
            .Field("pcWatage", &ComputerOverview::pcWatage)
            .Field("pcMiningPerMinute", &ComputerOverview::pcMiningPerMinute)
            .Field("_miningTime", &ComputerOverview::_miningTime)
            .Field("itemsShorOverview", &ComputerOverview::itemsShorOverview)
            .Field("linesRoot", &ComputerOverview::linesRoot);
    }

protected:
    void OnCreate() override;
    void OnStart() override { AddToPanelsPool(); }

private:
    using ItemCategory = Core::Databases::ItemCategory;

    std::vector<OverviewItemView::Item> GetItems(ItemCategory category) const;
    int GetSlotsCountByCategory(ItemCategory category) const;
    void OnCardClick(const OverviewItemView& card);
    Routine HighlightAllCategories();
    void HighlightPart(const OverviewItemView& card);
    // Nothing when the part can't be seen.
    std::optional<Vec2> FindPart(ItemCategory category) const;

    static inline Ref<ComputerOverview> _instance;

    std::vector<Ref<OverviewItemView>> computerItems;
    Ref<PCVisualsRenderer> rawImage;
    Ref<Button> closeBtn;
    Ref<ScoreDisplay> pcPower;
    Ref<Label> _name, pcWatage, pcMiningPerMinute, _miningTime;
    Ref<ItemsShorOverview> itemsShorOverview;
    Ref<GameObject> linesRoot;
    Computer _pc;
    RoutineHandle _highlighting;
};

}
