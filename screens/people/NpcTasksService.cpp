/*
 * Loads the people and their tasks from a JSON catalogue, builds the task manager over them and
 * matches the player's order to a person by customer name. Execute must come first, as Manager,
 * People and OrderOf dereference what it fills.
 */
#include "screens/people/NpcTasksService.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Orders/OrdersData.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat {

// The first entry wins if a character is listed twice. The pointer leads into People, so it lasts
// only as long as the loaded data.
const NpcTaskData* PeopleDb::Find(Core::Quests::Characters character) const {
    const auto found = std::ranges::find(People, character, &NpcTaskData::Character);
    return found == People.end() ? nullptr : &*found;
}

void NpcTasksService::Execute() {
    _people = Core::Databases::CatalogueFile::Load<PeopleDb>(QUELVOAPI::Device::Resources / "People.json");
    const Core::Managers::Session session{Core::UserSystem::User::Instance, &ServerTime::Now,
                                          std::make_shared<QUELVOAPI::Data::DebugErrorNotify>()};
    _manager = std::make_unique<Core::Tasks::NPC::NpcTasksManager>(session, _people->Tasks);
}

std::shared_ptr<Core::Orders::Order> NpcTasksService::OrderOf(Core::Quests::Characters character) const {
    const NpcTaskData* person = _people->Find(character);
    const auto order = Core::UserSystem::User::Instance->OrdersData2->GetPersonsOrder();
    return person && order && order->ClientInfo->Name == person->Client ? order : nullptr;
}

}
