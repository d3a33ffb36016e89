#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Rooms/Room.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Offers to carry a computer into the other room, and tells how full that one is.
class PCMover : public CBehaviour {
public:
    using Room = Core::Databases::Interior::Room;

    // The one that is open, or a new one.
    static PCMover* Open();
    // The room is the one in which the computer stands.
    void Init(std::shared_ptr<Core::ComputerSystem::Computer> pc, Room currentRoom);

    // It stands in the other room now.
    Event<> OnPcMoved;

    AnimationClips Clips() const override { return {"ShowPCMover", "HidePCMover"}; }

    static void Members(auto& type) {
        type.Field("_roomName", &PCMover::name)
            .Field("value", &PCMover::value)
            .Field("roomIcon", &PCMover::roomIcon)
            .Field("actionBtn", &PCMover::actionBtn)
            .Field("moveBtn", &PCMover::moveBtn);
    }

protected:
    void OnStart() override;

private:
    void Move();
    void Close();

    static inline Ref<PCMover> _instance;

    Ref<Label> name, value;
    Ref<Image> roomIcon;
    Ref<Button> actionBtn, moveBtn;
    std::shared_ptr<Core::ComputerSystem::Computer> _computer;
    Room _targetRoom = Room::Attic;
};

}
