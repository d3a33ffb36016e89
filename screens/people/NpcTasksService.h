#pragma once

#include "Core/City/LoreNotes.h"
#include "Core/Orders/Order.h"
#include "Core/People/NpcTasksManager.h"
#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/quests/Dialogs.h"

namespace Wirecat {

// Somebody of the city who has something to ask.
struct NpcTaskData {
    using Characters = Core::Quests::Characters;

    Characters Character = Characters::None;
    // Their name as a customer.
    std::string Client;
    // Where they are found.
    Core::City::LoreNotes Place = Core::City::LoreNotes::Any;
    // Pictures beside what is told of them.
    std::string Sticker1, Sticker2;
    // What is said on the first visit.
    Wirecat::Dialog Dialog;

    static void Members(auto& type) {
        type.Field("character", &NpcTaskData::Character)
            .Field("client", &NpcTaskData::Client)
            .Field("place", &NpcTaskData::Place)
            .Field("sticker1", &NpcTaskData::Sticker1)
            .Field("sticker2", &NpcTaskData::Sticker2)
            .Field("dialog", &NpcTaskData::Dialog);
    }
};

// The people, and all that they ask for. The tasks of one person come in their order here.
struct PeopleDb {
    std::vector<NpcTaskData> People;
    std::vector<Core::Tasks::NPC::NpcTasksManager::Task> Tasks;

    // Null for somebody who asks for nothing.
    const NpcTaskData* Find(Core::Quests::Characters character) const;

    static void Members(auto& type) { type.Field("people", &PeopleDb::People).Field("tasks", &PeopleDb::Tasks); }
};

// Has the rules over what the people of the city ask of the player who is signed in.
class NpcTasksService : public QUELVOAPI::Service::SingletonService<NpcTasksService, CBehaviour> {
public:
    // Needs the player's session.
    void Execute() override;

    Core::Tasks::NPC::NpcTasksManager& Manager() const { return *_manager; }
    const PeopleDb& People() const { return *_people; }
    // The order that they have for the player; null when they have none.
    std::shared_ptr<Core::Orders::Order> OrderOf(Core::Quests::Characters character) const;

private:
    std::shared_ptr<const PeopleDb> _people;
    std::unique_ptr<Core::Tasks::NPC::NpcTasksManager> _manager;
};

}
