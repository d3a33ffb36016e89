/*
 * Turns a template into a definite order by trial. Create limits the catalogue to PartsLevel and
 * runs Try on fresh copies until one succeeds. Try lets the requirements draw their values, builds
 * the customer's computer as Scratch, and has the work done on it to get Desired. The runtime
 * requirements and the reward are then read from these two, so both must exist first. At the end
 * the order is tested: it must leave something to do, and it must be possible to complete.
 */
#include "Core/Orders/Technical/Order.h"

#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Orders/Technical/ComputerGeneratorByTechOrder.h"
#include "Core/Orders/Technical/ComputerGeneratorByTechOrderAndPc.h"
#include "Core/Orders/Technical/Requirements/SoftwareRequirements.h"
#include "Core/Rewards/RewardKinds.h"
#include "engine/data/DeepCopy.h"
#include "engine/values/Log.h"

namespace Wirecat::Core::Orders::Technical {

using namespace Requirements::Software;
using ComputerSystem::Computer;
using Databases::ItemCategory;
using RuntimeOrder = std::shared_ptr<Orders::Order>;

namespace {

constexpr int Attempts = 25;
// What customers have left on their drives.
constexpr Databases::ComputerItems::ItemsDetails::MemorySize Leftovers{500 << 20};
// Customers who need them have bought them and never started them. Else a virus that fills the drives could leave no space, and the
// cure would cost the player more than it brings.
constexpr const char* Drivers = "PR-003";

// The rank puts them as the player reads them: from the case inwards, and what is about no part last.
int GetRank(const Orders::Requirements::Requirement& requirement) {
    // The index is the rank: RAM gets 4, and a category that isn't listed gets 9, because find
    // then returns the end.
    constexpr ItemCategory ranks[] = {ItemCategory::Case,   ItemCategory::Motherboard, ItemCategory::CPU,
                                      ItemCategory::Cooler, ItemCategory::RAM,         ItemCategory::GPU,
                                      ItemCategory::SATA,   ItemCategory::M2,          ItemCategory::PowerSupply};
    return static_cast<int>(std::ranges::find(ranks, requirement.Category()) - std::begin(ranks));
}

void GiveName(Computer& computer, const std::string& orderId) {
    computer.ID = orderId + "-" + Guid::New().Digits();
    computer.Source = Computer::OrderSource;
    // Relies on there being a case, which ComputerGeneratorByTechOrder puts in before all other
    // parts.
    computer.GetItemReference(ItemCategory::Case)->Parent = computer.ID;
}

std::shared_ptr<RewardsSystem::Reward> MakeReward(const std::vector<Order::Requirement>& requirements, const Draft& draft) {
    int stars = 0;
    // Needs a draft with Desired filled in, since some kinds count their stars from the finished
    // computer.
    for (const Order::Requirement& requirement : requirements) stars += requirement->GetStarsReward(draft);
    const UserSystem::CurrencyTransaction reward(UserSystem::CurrencyType::STAR, static_cast<float>(stars));
    return std::make_shared<RewardsSystem::CurrencyReward>(reward);
}

template <class T> bool AsksFor(const std::vector<Order::Requirement>& requirements) {
    return std::ranges::any_of(requirements, [](const auto& requirement) { return dynamic_cast<const T*>(requirement.get()); });
}

void AddSoftware(Computer& computer, const std::vector<Order::Requirement>& requirements, const Draft& draft) {
    // Whoever wants a system installed comes with a computer without software, so there are no
    // drivers or viruses on it either.
    if (AsksFor<InstallOS>(requirements)) return;
    const Databases::SoftwareDb& db = *draft.Catalogues.Software;
    auto& software = computer.SoftwareInfo;
    // The upper bound of Int has to be exclusive, as begin() plus Count() is already the end.
    software.SetPurchasedOS((*(db.OSs.begin() + draft.Random.Int(0, db.OSs.Count())))->ID);
    software.SetInstalledOS(db);
    software.Cache.AddCache(Computer::OrderSource, Leftovers);
    const auto bring = [&software](const char* program) {
        software.PurchaseApp(program);
        software.InstallApp(program);
    };
    if (AsksFor<UpdateDrivers>(requirements)) bring(Drivers);
    if (!AsksFor<CleanViruses>(requirements)) return;
    // The cure is installed before the virus is added, which might otherwise take the space that
    // it needs.
    bring(ComputerSystem::Software::Viruses::Cure);
    ComputerSystem::Software::VirusesGenerationFactory::TryAddVirus(software, 1);
}

// Customers have paid for what they want to have installed.
void AddPurchases(Computer& computer, const Orders::Order& order) {
    using namespace Orders::Requirements::Software;
    for (const auto& requirement : order.Requirements) {
        const auto* wish = dynamic_cast<const InstallSoftwareRequirement*>(requirement.get());
        if (!wish) continue;
        // A wish for a system is an InstallSoftwareRequirement too, so it has to be told apart
        // here, or it would be bought as an app.
        if (dynamic_cast<const InstallOSRequirement*>(wish))
            computer.SoftwareInfo.SetPurchasedOS(wish->SoftwareId);
        else
            computer.SoftwareInfo.PurchaseApp(wish->SoftwareId);
    }
}

}

std::vector<Order::Requirement> Order::Requirements() const {
    std::vector<Requirement> requirements;
    // The pointers are copied but not what they point to: a Draw on the result changes the
    // requirements of this very template.
    for (const Requirement& requirement : {Requirement1, Requirement2, Requirement3, Requirement4}) {
        if (requirement) requirements.push_back(requirement);
    }
    // Work is done in this order, for example a motherboard (2) before a CPU (3). Equal ones stay
    // in the order of their fields.
    std::ranges::stable_sort(requirements, {}, [](const Requirement& requirement) { return requirement->SortOrder(); });
    return requirements;
}

RuntimeOrder Order::Create(const Catalogues& catalogues, std::stop_token stop) const {
    Random random;
    std::string errors;
    const Catalogues known = catalogues.UpTo(PartsLevel);
    for (int attempt = 0; attempt < Attempts; ++attempt) {
        if (stop.stop_requested()) return nullptr;
        // Drawing stores the chosen values inside the requirements. The deep copy keeps the shared
        // template unchanged, which lets several threads use it and gives each attempt a clean
        // start.
        if (const RuntimeOrder order = DeepCopy(*this).Try(known, random, errors)) return order;
    }
    // That is chance and no fault: whoever wanted an order tries another template.
    Log::Info("No order could be made of " + OrderId + " this time:" + errors);
    return nullptr;
}

RuntimeOrder Order::Try(const Catalogues& catalogues, Random& random, std::string& errors) const {
    const std::vector<Requirement> requirements = Requirements();
    const auto fail = [&](const std::string& error) {
        errors += "\n\t" + error;
        return nullptr;
    };
    // Must come before a computer is generated, because AllowsAtFirst and Work compare parts with
    // the values drawn here.
    const auto canDraw = [&](const Requirement& requirement) { return requirement->Draw(catalogues, random); };
    if (!std::ranges::all_of(requirements, canDraw)) return fail("Nothing that could be asked for is on sale");

    Draft draft{catalogues, random};
    for (const auto& type : OrderType.Types) draft.Types.push_back(type->GetOrderType(random));
    ComputerGeneratorByTechOrder start(catalogues, requirements, random);
    draft.Scratch = start.GenerateComputer();
    if (!draft.Scratch) return fail("There is no computer to begin with:" + start.ErrorsString());
    GiveName(*draft.Scratch, OrderId);
    AddSoftware(*draft.Scratch, requirements, draft);
    // Starts from Scratch with its name and software already in place, so these steps can't be
    // moved below this one.
    draft.Desired = ComputerGeneratorByTechOrderAndPc(catalogues, *draft.Scratch, random).GenerateComputer(requirements);
    if (!draft.Desired) return fail("Nobody could do the work");

    const auto order = std::make_shared<Orders::Order>();
    order->TechId = OrderId;
    order->Types = draft.Types;
    if (!draft.IsForNewComputer()) order->Computer = draft.Scratch;
    for (const Requirement& requirement : requirements) {
        // Null when the two computers offer nothing to name, such as no part of the wanted rarity.
        // The whole attempt is then dropped.
        order->Requirements.push_back(requirement->CreateRequirement(draft));
        if (!order->Requirements.back()) return fail("The computer gives nothing to ask for");
    }
    std::ranges::stable_sort(order->Requirements, {}, [](const auto& requirement) { return GetRank(*requirement); });
    // Comes before the tests below, so that they see the computer with its purchases.
    if (order->Computer) AddPurchases(*order->Computer, *order);
    order->Rewards = {MakeReward(requirements, draft)};

    // A copy, so that the order itself hasn't been tested yet.
    const Orders::Order copy = DeepCopy(*order);
    if (copy.Computer && copy.IsCompleted(copy.Computer.get(), catalogues)) return fail("There is nothing to do");
    // Solves the finished order independently of Desired, from nothing but the order and the
    // catalogue.
    if (!GeneratePcByCompleteOrder(catalogues, copy).GenerateCompletedComputer()) return fail("It can't be done");
    return order;
}

}
