/*
 * Offers to carry a computer to the other of two rooms and tells how many places there are taken.
 * Open returns the panel on screen or a new one, and Init must then supply the computer. Move
 * raises OnPcMoved only if the manager accepted the move, but closes either way.
 */
#include "screens/rooms/PCMover.h"

#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "engine/data/EnumNames.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

Core::Managers::ComputerManager& Computers() { return *Core::UserService::Managers().ComputerManager; }

}

PCMover* PCMover::Open() {
    if (!_instance) _instance = PrefabsService::OpenUI<PCMover>("PCMover", PrefabType::Local);
    return _instance.Get();
}

void PCMover::OnStart() {
    StartAnim();
    actionBtn->OnClick.Add(this, &PCMover::Close);
    moveBtn->OnClick.Add(this, &PCMover::Move);
}

void PCMover::Init(std::shared_ptr<Core::ComputerSystem::Computer> pc, Room currentRoom) {
    _computer = std::move(pc);
    // The attic leads to the office, and any other room leads to the attic.
    _targetRoom = currentRoom == Room::Attic ? Room::Office : Room::Attic;
    roomIcon->SetSprite(_targetRoom == Room::Attic ? "town-home" : "town-office");
    name->SetText(QuelvoLocalization::Translate("ROOMS/" + Text::Lower(NameOf(_targetRoom))));
    const auto places = Computers()[_targetRoom];
    // A null is a free place, so 8 places with 3 nulls read 5/8.
    value->SetText(Format("{0:N0}/{1:N0}", std::ssize(places) - std::ranges::count(places, nullptr), places.size()));
}

void PCMover::Move() {
    // The player hears why, if the room is full.
    if (Computers().MovePC(_computer, _targetRoom)) OnPcMoved();
    Close();
}

void PCMover::Close() {
    // Let go before the animation, or Open would hand out a panel that is about to be destroyed.
    _instance = nullptr;
    EndAnim([this] { DestroyMySelf(); });
}

}
