/*
 * Settles which title from the software catalogue an order asks for, and makes the runtime
 * requirements for all software work. InstallSoftware::Draw gets the candidates from the subclass
 * through GetChoice, filters them by price and keeps the ID of one. CreateRequirement and GetStars
 * both rely on that ID, so they come after a Draw that returned true.
 */
#include "Core/Orders/Technical/Requirements/SoftwareRequirements.h"

#include "Core/Orders/Requirements/SoftwareRequirements.h"

namespace Wirecat::Core::Orders::Technical::Requirements::Software {

using namespace Orders::Requirements::Software;
using Databases::SoftwareDb;
using Item = std::shared_ptr<const Databases::Software::SoftwareItem>;

namespace {

constexpr int CoinsAStar = 50;

// Copies the pointers only, so the titles stay shared with the catalogue, whose own lists are left
// as they are.
template <class Titles> std::vector<Item> WithoutDefaults(const Titles& titles) {
    std::vector<Item> choice;
    std::ranges::copy_if(titles, std::back_inserter(choice), [](const auto& title) { return !title->DefaultInfo.IsDefault; });
    return choice;
}

}

RuntimePointer CleanViruses::CreateRequirement(const Draft&) { return std::make_shared<CleanVirusesRequirement>(); }
RuntimePointer UpdateDrivers::CreateRequirement(const Draft&) { return std::make_shared<UpdateDriversRequirement>(); }

bool InstallSoftware::Draw(const Catalogues& catalogues, Random& random) {
    std::vector<Item> choice = GetChoice(*catalogues.Software);
    std::erase_if(choice, [this](const Item& item) { return !_prices.IsInRange(item->Price); });
    // Pick needs at least one candidate. With none the ID is cleared, so nothing from an earlier
    // draw remains, and the result is false.
    _softwareId = choice.empty() ? "" : random.Pick(choice)->ID;
    return !choice.empty();
}

// Whole stars only: a price of 120 gives 2, and one below 50 gives 0, which GetStarsReward lifts
// to 1.
int InstallSoftware::GetStars(const Draft& draft) const { return (*draft.Catalogues.Software)[_softwareId]->Price / CoinsAStar; }

RuntimePointer InstallOS::CreateRequirement(const Draft&) { return std::make_shared<InstallOSRequirement>(SoftwareId()); }
// Unlike games and programs, systems are not filtered for defaults.
std::vector<Item> InstallOS::GetChoice(const SoftwareDb& db) const { return {db.OSs.begin(), db.OSs.end()}; }

RuntimePointer InstallGame::CreateRequirement(const Draft&) { return std::make_shared<InstallGameRequirement>(SoftwareId()); }
std::vector<Item> InstallGame::GetChoice(const SoftwareDb& db) const { return WithoutDefaults(db.Games); }

RuntimePointer InstallProgram::CreateRequirement(const Draft&) { return std::make_shared<InstallProgramRequirement>(SoftwareId()); }
std::vector<Item> InstallProgram::GetChoice(const SoftwareDb& db) const { return WithoutDefaults(db.Programs); }

}
