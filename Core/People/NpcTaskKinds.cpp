/*
 * Connects the tasks of the city's people to the events that move them on. Each OnSubscribe hooks
 * a task to its event, and the handlers end in Count, which adds to the progress kept in the
 * user's NpcTasksData. Most kinds add 1 for an event, while changed parts add the number of places
 * and mining adds the amount collected.
 */
#include "Core/People/NpcTaskKinds.h"

#include "Core/DarkMarket/DarkMarketManager.h"
#include "Core/FlowGame/FlowGameManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningManager.h"
#include "Core/People/NpcTasksData.h"
#include "Core/Session/UserService.h"
#include "Core/Software/SoftwareBuilder.h"
#include "Core/User/User.h"
#include "backend-data/core/StringExtensions.h"

namespace Wirecat::Core::Tasks::NPC::Tasks {

using ComputerSystem::Computer;

namespace {

// Places of one computer that held another part before.
int CountReplaced(const Computer& old, const Computer& now) {
    // A place is a category together with a slot number. It counts only if it was filled before
    // and now holds another ID: swapping two memory sticks for new ones gives 2, while emptying a
    // slot or filling a free one gives 0.
    return static_cast<int>(std::ranges::count_if(old.Items, [&](const Computer::Reference& before) {
        // Parts with a negative slot have no place to compare.
        if (before->Slot < 0) return false;
        const auto after = std::ranges::find_if(now.Items, [&](const Computer::Reference& item) {
            return item->Category() == before->Category() && item->Slot == before->Slot;
        });
        return after != now.Items.end() && (*after)->ID != before->ID;
    }));
}

}

DailyTasks::Tasks::TaskBase::Progress& NpcTaskBase::Progression(UserSystem::User& user) const { return user.NpcTasksData->Progress; }

void NpcTaskBase::Count(double value) {
    // Without this check, a computer replaced with no part swapped would still open a change on
    // the user.
    if (value > 0) User().Change([&](auto&) { AddProgress(value); });
}

void ChangeComputerItems::OnSubscribe() {
    using Change = QUELVOAPI::Data::CollectionChange<std::shared_ptr<Computer>>;
    User().Inventory->Computers.CollectionChanged.Add(Attached(), [this](const Change& change) {
        // Adding or removing a whole computer swaps no parts.
        if (change.Action != Change::Kind::Replace) return;
        int replaced = 0;
        for (std::size_t i = 0; i < change.NewItems.size(); i++) {
            const auto &old = change.OldItems[i], &now = change.NewItems[i];
            // Old and new are paired by index, so both lists must run in step. The ID check keeps
            // a different computer in the same position from counting as changed parts.
            if (old && now && old->ID == now->ID) replaced += CountReplaced(*old, *now);
        }
        Count(replaced);
    });
}

void ClearViruses::OnSubscribe() { CountEach(ComputerSystem::Software::SoftwareBuilder::OnVirusesCleared); }
void DarkMarketPCSell::OnSubscribe() { CountEach(UserService::Managers().DarkMarketManager->OnPcSell); }
void OSInstalling::OnSubscribe() { CountEach(ComputerSystem::Software::SoftwareBuilder::OnInstallOs); }
void WinFlowGame::OnSubscribe() { CountEach(FlowGame::FlowGameManager::OnGameWin); }

DailyTasks::Tasks::TaskBase::Text MiningEarn::GetTranslationKey() const {
    auto [key, args] = NpcTaskBase::GetTranslationKey();
    // The currency's name in snake case goes straight onto the base key, so each currency needs
    // its own translation; the arguments stay the same.
    return {key + QUELVOAPI::Data::StringExtensions::WordToSnakeCase(CurrencyTransaction.CurrencyName), args};
}

void MiningEarn::OnSubscribe() {
    UserService::Managers().MiningManager->OnMiningCollected.Add(Attached(), [this](int amount) { Count(amount); });
}

}
