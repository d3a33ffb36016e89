/*
 * Gives parts that share an ID separate ones. Mend walks the computers first and the two drawers
 * after them, with one set of the IDs met so far: the first holder of an ID keeps it, and later
 * ones get a new one. Last of all, used parts found among the new ones change drawers.
 */
#include "Core/Inventory/DoubledParts.h"

#include "Core/DarkMarket/DarkMarketInfo.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Mining/MiningData.h"
#include "Core/User/User.h"
#include "engine/data/Json.h"
#include "engine/values/Guid.h"
#include "engine/values/Text.h"

#include <unordered_set>

namespace Wirecat::Core::UserSystem {

namespace {

using Computer = std::shared_ptr<ComputerSystem::Computer>;

// Customers know their parts by their IDs, so their computers come first.
std::vector<Computer> ComputersOf(const User& user) {
    std::vector<Computer> computers = user.Inventory->Computers.ToVector();
    std::ranges::copy(user.Inventory->ComputerBoxes, std::back_inserter(computers));
    for (const auto& place : user.MiningData->Places) computers.push_back(place ? place->Mining.Computer() : nullptr);
    for (const auto& slot : user.DarkMarketInfo->Slots) computers.push_back(slot ? slot->ItemInfo.Computer() : nullptr);
    // Rooms, mining places and market slots may stand empty and give null. These have to go before
    // the partition below, which dereferences each entry.
    std::erase(computers, nullptr);
    std::ranges::stable_partition(computers, [](const Computer& computer) { return !computer->CanSellOrDisassemble(); });
    return computers;
}

std::string NewId(const ComputerItemReference& part) { return std::string(part.DatabaseID()) + "-" + Guid::New().Digits(); }

}

void DoubledParts::Mend(User& user) {
    std::unordered_set<std::string> known;
    for (const Computer& computer : ComputersOf(user)) {
        // Renames are gathered first and applied after the loop, so that Items isn't rewritten
        // while it is being walked.
        std::vector<std::pair<std::string, std::string>> renamed;
        for (const auto& part : computer->Items) {
            if (!known.insert(part->ID).second) renamed.emplace_back(part->ID, NewId(*part));
        }
        // What hangs on a part, and its clocks in the BIOS, know it by its ID too.
        std::string text = renamed.empty() ? "" : ToJson(*computer);
        for (const auto& [old, fresh] : renamed) text = Text::Replace(text, old, fresh);
        if (!renamed.empty()) FromJson(text, *computer);
    }
    Inventory& inventory = *user.Inventory;
    std::vector<std::shared_ptr<ComputerItemReference>> misplaced;
    for (auto* drawer : {&inventory.ComputerItems, &inventory.UsedComputerItems}) {
        for (const auto& part : *drawer) {
            // If a computer and this drawer both hold a part with the ID "a", the computer has put
            // "a" into the set already, so the loose part is renamed.
            if (!known.insert(part->ID).second) part->ID = NewId(*part);
            if (drawer == &inventory.ComputerItems && &inventory.DrawerOf(*part) != drawer) misplaced.push_back(part);
        }
    }
    // The move waits until both drawers have been walked, as it changes them. Remove must come
    // before ForceAdd, which takes the list over.
    inventory.ComputerItems.Remove(misplaced);
    inventory.UsedComputerItems.ForceAdd(std::move(misplaced));
}

}
