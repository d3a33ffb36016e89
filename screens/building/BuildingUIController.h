#pragma once

#include "Core/Computer/BuildingManager.h"
#include "engine/motion/Animation.h"
#include "foundation/telemetry/EventParameters.h"
#include "screens/building/BuildingRequirementView.h"
#include "screens/building/FinishBtnHandler.h"
#include "screens/building/PinController.h"
#include "screens/building/component-selection/BuildingsCategoriesController.h"
#include "screens/building/component-selection/ComponentSelectionPanel.h"
#include "screens/building/visuals/ScoreDisplay.h"
#include "screens/building/visuals/VisualPCBuilder.h"
#include "screens/rooms/RoomController.h"

namespace Wirecat {

// The bench, on which a computer is put together. It lies here as a copy, and so do the player's parts: whoever leaves, or whose
// game ends, finds everything as it was, and all that was done is saved together at the end.
//
//     BuildingUIController::GoToBench(computer.ID);
class BuildingUIController : public CBehaviour {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using BuildingManager = Core::ComputerSystem::BuildingManager;
    using Order = Core::Orders::Order;

    // Null when the loaded scene has none.
    static inline Ref<BuildingUIController> Instance;

    // The computer that the bench is to open with; empty for a new one.
    static inline std::string EditPCId;
    // Opens the bench with it.
    static void GoToBench(const std::string& computerId);
    // With each kind of parts that the player comes to.
    static inline Event<ItemCategory> OnCategorySwitch;

    // The kind of parts that the player chooses from; none while the whole computer is seen.
    ItemCategory CurrentCategory() const { return _componentSelectionPanel->CurrentCategory(); }
    // The one that the work is for. It may be null.
    std::shared_ptr<Order> GetCurrentOrder() const;
    BuildingManager& GetCurrentPC() const { return *_computerBuilder; }
    // The key stands behind "BUILDING_ERROR/".
    static void ShowExeptionPanel(const std::string& description);
    void OpenThermalGrease();
    // Leaves the computer as it was, if the player is sure.
    void Close();

    static void Members(auto& type) {
        type.Field("_mainPanel", &BuildingUIController::_mainPanel)
            .Field("_categoriesController", &BuildingUIController::_categoriesController)
            .Field("_componentSelectionPanel", &BuildingUIController::_componentSelectionPanel)
            .Field("_requirementView", &BuildingUIController::_requirementView)
            .Field("_pin", &BuildingUIController::_pin)
            .Field("_visualPCBuilder", &BuildingUIController::_visualPCBuilder)
            .Field("_powerLine", &BuildingUIController::_powerLine)
            .Field("_nearPowerLine", &BuildingUIController::_nearPowerLine)
            .Field("_closeBtn", &BuildingUIController::_closeBtn)
            .Field("_finish", &BuildingUIController::_finish)
            .Field("_bg", &BuildingUIController::_bg)
            .Field("_noCase", &BuildingUIController::_noCase);
    }

protected:
    void OnCreate() override { Instance = this; }
    void OnStart() override;

private:
    using ComputerError = Core::ComputerSystem::ComputerError;
    using Reference = BuildingManager::Reference;

    void InitComputerBuilder();
    void InitPanels();
    void OpenCategory(ItemCategory category);
    ComponentSelectionPanel::Source MakeSource() const;

    void TryChangeItem(const Reference& reference, int slot);
    void RemoveItem(ItemCategory category, int slot);
    // Brings all that shows the computer up to date.
    void OnComputerChanged();
    void ShowParts(ItemCategory category) const;
    // While parts are chosen.
    void PointAt(ItemCategory category, int slot) const;
    void UpdateButtons() const;
    void TestOrder() const;

    void Finish();
    void FinishNow();
    // Whether the computer that the player has was set otherwise in the BIOS than it came from the factory. Building forgets that.
    bool HasOwnSettings() const;
    void Cancel();
    // The visit is over: from now on nothing here can be pressed.
    void LoadMain();
    Routine LoadMainScene();

    bool IsNew() const { return _computerBuilder->Computer()->ID.empty(); }
    ItemCategory PresentCategories() const;
    // The parts of the computer on the bench; their slots are the keys.
    std::vector<MainCategoryButton::Item> InsertedItems(ItemCategory category) const;
    std::int64_t SecondsSinceStart() const;
    EventParameters StateForReports() const;

    Ref<Animation> _mainPanel;
    Ref<BuildingsCategoriesController> _categoriesController;
    Ref<ComponentSelectionPanel> _componentSelectionPanel;
    Ref<BuildingRequirementView> _requirementView;
    Ref<PinController> _pin;
    Ref<VisualPCBuilder> _visualPCBuilder;
    // The second one is seen while parts are chosen.
    Ref<ScoreDisplay> _powerLine, _nearPowerLine;
    Ref<Button> _closeBtn;
    Ref<FinishBtnHandler> _finish;
    Ref<Sprite> _bg;
    // The empty place for a case, which leads to the cases.
    Ref<Collider> _noCase;

    std::unique_ptr<BuildingManager> _computerBuilder;
    Wirecat::Room _room = Wirecat::Room::Attic;
    double _startTime = 0;
    bool _isLeaving = false;
};

}
