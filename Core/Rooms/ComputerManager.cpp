/*
 * Keeps the player's computers in one flat list in which each room has a run of places, null marks
 * a free one, and computers without a place wait behind the last run. RunOf works out the runs
 * from the capacity function at each call. Methods that move computers take a copy with GetPlaces,
 * edit it and write it back with SetPlaces inside a user change. ChangeRooms wraps actions that
 * alter capacities and rebuilds the list afterwards, passing those that lost their place to AddPC.
 */
#include "Core/Rooms/ComputerManager.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Session/Reasons.h"

namespace Wirecat::Core::Managers {

namespace {

using Pointer = ComputerManager::Pointer;

// In the order of their places in the player's record.
constexpr ComputerManager::Room Rooms[] = {ComputerManager::Room::Attic, ComputerManager::Room::Office};

// The first free place of a run; null when there is none.
Pointer* FindFree(std::vector<Pointer>& places, std::pair<int, int> run) {
    const auto last = places.begin() + run.second, free = std::find(places.begin() + run.first, last, nullptr);
    return free == last ? nullptr : &*free;
}

}

std::vector<Pointer> ComputerManager::Computers() const {
    // Waiting computers are included, so there can be more than the rooms have places.
    Places computers = User().Inventory->Computers.ToVector();
    std::erase(computers, nullptr);
    return computers;
}

std::vector<Pointer> ComputerManager::operator[](Room room) const {
    const Places places = GetPlaces();
    const auto [first, last] = RunOf(room);
    return {places.begin() + first, places.begin() + last};
}

int ComputerManager::GetTotalPCsCapacity() const { return RunOf(std::end(Rooms)[-1]).second; }

Pointer ComputerManager::GetComputerById(std::string_view id) const {
    const auto& places = User().Inventory->Computers;
    const auto found = std::ranges::find_if(places, [&](const Pointer& computer) { return computer && computer->ID == id; });
    return found == places.end() ? nullptr : *found;
}

void ComputerManager::AddPC(Pointer computer, Room room) {
    User().Change([&](auto& user) {
        // One that is already in the list is replaced where it is, and the wanted room is ignored.
        if (Change(computer)) return;
        user.Inventory->ComputerBoxes.Remove(computer);
        Places places = GetPlaces();
        Pointer* free = FindFree(places, RunOf(room));
        if (!free) {
            free = FindFree(places, {0, GetTotalPCsCapacity()});
            // The wanted room is full by now, so a place found here lies in the other one, and the
            // wanted room alone decides the text.
            _whereabouts = !free ? "INVENTORY_MENU/waits_in_box" : room == Room::Attic ? "ROOMS/stands_in_office" : "ROOMS/stands_in_attic";
        }
        if (!free) return user.Inventory->ComputerBoxes.Add(computer);
        *free = computer;
        SetPlaces(std::move(places));
    });
    if (!_whereabouts.empty()) OnElsewhere();
}

bool ComputerManager::Change(const Pointer& computer) {
    const int index = IndexOf(computer);
    if (index >= 0) User().Change([&](auto& user) { user.Inventory->Computers.Set(index, computer); });
    return index >= 0;
}

bool ComputerManager::Remove(const Pointer& computer) {
    const int index = IndexOf(computer);
    if (index < 0) {
        Log::Error("Computer not found");
        return false;
    }
    User().Change([&](auto&) {
        Places places = GetPlaces();
        TakeOut(places, index);
        SetPlaces(std::move(places));
    });
    return true;
}

bool ComputerManager::Disassemble(const Pointer& computer) {
    const int index = IndexOf(computer);
    if (index < 0) return Refuse(ComputerReasons::NotFound);
    // A copy may have other parts than the player's own.
    const Pointer own = User().Inventory->Computers[index];
    if (!own->CanSellOrDisassemble()) return Refuse(ComputerReasons::NotYourPC);
    UserSystem::Inventory& inventory = *User().Inventory;
    std::vector<std::shared_ptr<ComputerItemReference>> fresh, used;
    for (const auto& part : own->Items) (&inventory.DrawerOf(*part) == &inventory.ComputerItems ? fresh : used).push_back(part);
    // Both drawers are checked before anything changes, so a refusal leaves the computer whole.
    if (!inventory.ComputerItems.CanAddCount(std::ssize(fresh))) return Refuse(ComputerReasons::InventoryNotEnoughSpace);
    if (!inventory.UsedComputerItems.CanAddCount(std::ssize(used))) return Refuse(ComputerReasons::UsedInventoryNotEnoughSpace);
    User().Change([&](auto&) {
        Remove(own);
        // Others may still hold the computer, so its parts leave it.
        for (const auto& part : std::exchange(own->Items, {})) part->UnsetParent();
        inventory.ComputerItems.ForceAdd(std::move(fresh));
        inventory.UsedComputerItems.ForceAdd(std::move(used));
    });
    return true;
}

bool ComputerManager::MovePC(const Pointer& computer, Room targetRoom) {
    Places places = GetPlaces();
    if (!FindFree(places, RunOf(targetRoom))) {
        Log::Error("Room " + NameOf(targetRoom) + " has no free space");
        return Refuse(ComputerReasons::RoomHasNoSpace);
    }
    const int index = IndexOf(computer);
    if (index < 0) throw Exception("Computer not found in inventory.");
    const Pointer own = places[index];
    // TakeOut keeps the bounds of the runs, so the free place found above still exists. Within one
    // room the computer goes behind the others: A, B, free becomes B, A, free.
    TakeOut(places, index);
    *FindFree(places, RunOf(targetRoom)) = own;
    User().Change([&](auto&) { SetPlaces(std::move(places)); });
    return true;
}

void ComputerManager::Clear() {
    User().Change([](auto& user) { user.Inventory->Computers.Clear(); });
}

void ComputerManager::ChangeRooms(const std::function<void()>& change) {
    User().Change([&](auto& user) {
        std::vector<Places> residents;
        // The runs have to be read with the old capacities, before the change is made.
        for (const Room room : Rooms) residents.push_back((*this)[room]);
        const Places former = GetPlaces();
        std::vector<std::pair<Pointer, Room>> homeless;
        for (auto place = former.begin() + GetTotalPCsCapacity(); place != former.end(); ++place)
            homeless.emplace_back(*place, Room::Attic);
        change();

        Places places(GetTotalPCsCapacity());
        for (const Room room : Rooms) {
            // The room's number serves as the index, so it has to match the order of Rooms.
            for (const Pointer& computer : residents[static_cast<int>(room)]) {
                if (Pointer* free = FindFree(places, RunOf(room)))
                    *free = computer;
                else
                    homeless.emplace_back(computer, room);
            }
        }
        // Stored before AddPC runs, which would otherwise find the homeless at their old places
        // and leave them there. If a full attic shrinks from 3 places to 2, its third computer
        // tries the attic, then the office, then a box.
        user.Inventory->Computers.ReplaceAll(std::move(places));
        for (const auto& [computer, room] : homeless) {
            // Free places were carried along as null and can end up here.
            if (computer) AddPC(computer, room);
        }
    });
}

// With 3 places in the attic and 2 in the office the runs are {0, 3} and {3, 5}; the second number
// is one past the end.
ComputerManager::Run ComputerManager::RunOf(Room room) const {
    int first = 0;
    for (const Room earlier : Rooms) {
        const int capacity = _getRoomPCsCapacity(earlier);
        if (earlier == room) return {first, first + capacity};
        first += capacity;
    }
    return {first, first};
}

// As many as the rooms have, and behind them those of computers that wait for one.
ComputerManager::Places ComputerManager::GetPlaces() const {
    Places places = User().Inventory->Computers.ToVector();
    places.resize(std::max<std::size_t>(places.size(), GetTotalPCsCapacity()));
    return places;
}

// Needs at least as many entries as the rooms have places. With 5 places, A, free, B, C, D, E
// becomes A, E, B, C, D.
void ComputerManager::SetPlaces(Places places) const {
    const int total = GetTotalPCsCapacity();
    // Computers that wait for a place take those that are free.
    for (std::size_t waiting = total; waiting < places.size(); ++waiting) {
        Pointer* free = FindFree(places, {0, total});
        if (free) *free = std::exchange(places[waiting], nullptr);
    }
    places.erase(std::remove(places.begin() + total, places.end(), nullptr), places.end());
    User().Inventory->Computers.ReplaceAll(std::move(places));
}

// The free place goes to the end of the same run, so later rooms don't shift: with runs {0, 3} and
// {3, 5}, taking index 0 from A, B, C, D, free gives B, C, free, D, free. A waiting computer is in
// no run, so the list just gets shorter.
void ComputerManager::TakeOut(Places& places, int index) const {
    places.erase(places.begin() + index);
    for (const Room room : Rooms) {
        const auto [first, last] = RunOf(room);
        if (first <= index && index < last) places.insert(places.begin() + last - 1, nullptr);
    }
}

}
