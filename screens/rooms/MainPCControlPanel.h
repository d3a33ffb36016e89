#pragma once

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/world/DimHole.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/rooms/CasePlaceInteraction.h"
#include "screens/rooms/OrderRequirementsOverview.h"
#include "screens/rooms/PCControlPanelButton.h"

namespace Wirecat {

// What can be done with a computer that stands in a room. Everything around the computer is dimmed; arrows lead to the next one in
// the room, and take the camera along.
class MainPCControlPanel : public CBehaviour {
public:
    // Null while it is open already.
    static MainPCControlPanel* Open();
    void Init(CasePlaceInteraction& placeInteraction, bool useAnimations);
    // The camera goes back to the room.
    void Close();

    AnimationClips Clips() const override { return {"ShowPcControlPanel", "HidePcControlPanel"}; }

    static void Members(auto& type) {
        type.Field("_hole", &MainPCControlPanel::_hole)
            .Field("_background", &MainPCControlPanel::_background)
            .Field("mainScore", &MainPCControlPanel::mainScore)
            .Field("_name", &MainPCControlPanel::_name)
            .Field("_number", &MainPCControlPanel::_number)
            .Field("powerOnBtn", &MainPCControlPanel::powerOnBtn)
            .Field("editBtn", &MainPCControlPanel::editBtn)
            .Field("overviewBtn", &MainPCControlPanel::overviewBtn)
            .Field("disassembleBtn", &MainPCControlPanel::disassembleBtn)
            .Field("moveBtn", &MainPCControlPanel::moveBtn)
            .Field("closeBtn", &MainPCControlPanel::closeBtn)
            .Field("previousBtn", &MainPCControlPanel::previousBtn)
            .Field("nextBtn", &MainPCControlPanel::nextBtn)
            .Field("nextPcGrp", &MainPCControlPanel::nextPcGrp)
            .Field("_facts", &MainPCControlPanel::_facts)
            .Field("_consumption", &MainPCControlPanel::_consumption)
            .Field("_supply", &MainPCControlPanel::_supply)
            .Field("_system", &MainPCControlPanel::_system)
            .Field("_wishes", &MainPCControlPanel::_wishes)
            .Field("requirementsPlace", &MainPCControlPanel::requirementsPlace)
            .Field("_wish", &MainPCControlPanel::_wish)
            .Field("_handOver", &MainPCControlPanel::_handOver);
    }

protected:
    void OnStart() override;

private:
    void ShowComputer();
    void SetButtons();
    void AnimateButtons(float scale);
    void Step(int by);

    void PowerOnPC();
    void EditPC();
    void Overview();
    void DisassemblePc();
    void MovePc();
    // The paper of the customer whose computer it is.
    void ShowOrder();
    // While one of them leads to something, the others wait.
    void LetWork(bool areWorking);

    static inline Ref<MainPCControlPanel> _instance;

    Ref<DimHole> _hole;
    Ref<Button> _background, closeBtn, previousBtn, nextBtn, _handOver, _wishes;
    Ref<Label> mainScore, _name, _number, _consumption, _supply, _system, _wish;
    Ref<PCControlPanelButton> powerOnBtn, editBtn, overviewBtn, disassembleBtn, moveBtn;
    Ref<CanvasGroup> nextPcGrp;
    // What is told of the player's own computers.
    Ref<GameObject> _facts;
    Ref<OrderRequirementsOverview> requirementsPlace;

    Ref<CasePlaceInteraction> _place;
    std::vector<Ref<CasePlaceInteraction>> _roomInteractions;
    int _currentIndex = 0;
    bool _canClick = true;
    bool _isClosing = false;
};

}
