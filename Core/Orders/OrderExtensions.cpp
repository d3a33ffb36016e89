/*
 * Turns an order into the texts that screens show, and decides which slots a player may change. A
 * story is found by a key made from the template's ID; then a table pairs its placeholders with
 * functions that read the fact from the order and look up names in the catalogues. Those functions
 * may throw when a fact isn't there, and ReplaceAll catches that for one placeholder at a time.
 * The lists of parts rest on the order's own tests, so texts and tests agree.
 */
#include "Core/Orders/OrderExtensions.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/ClientInfoBuilder.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "backend/localization/LocalizationService.h"
#include "engine/values/Log.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Orders {

using namespace Requirements::Building;
using namespace Requirements::Software;

namespace {

// The order's first requirement of a class, about those parts if it matters. Throws when it has none, so that its place in the text
// stays visible.
template <class T> const T& First(const Order& order, ItemCategory category = ItemCategory::None) {
    // The first match wins when an order has several. Categories are compared as bits, so one that
    // shares a bit with the wanted one is enough.
    for (const auto& requirement : order.Requirements) {
        const auto* found = dynamic_cast<const T*>(requirement.get());
        if (found && (category == ItemCategory::None || found->Category() & category)) return *found;
    }
    throw Exception("The order " + order.TechId + " asks for nothing like that");
}

template <ItemCategory Category> std::string PartModel(const Order& order, const Catalogues& catalogues) {
    const std::string& id = First<InsertHardwareRequirement>(order, Category).ItemId;
    if (const auto item = (*catalogues.Parts)[id]) return item->Model;
    throw Exception("There is no part " + id);
}

// Where any drive will do, none is named.
template <class T> std::string DriveModel(const Order& order, const Catalogues& catalogues) {
    // An order without such a requirement still throws in First; only a part that the catalogue
    // doesn't know gives an empty text.
    const auto item = (*catalogues.Parts)[First<T>(order).ItemId];
    return item ? item->Model : "";
}

template <class T> std::string Size(const Order& order, const Catalogues&) { return Readable(First<T>(order).MemorySize); }

template <class T> std::string SoftwareName(const Order& order, const Catalogues& catalogues) {
    const T& wish = First<T>(order);
    if ((*catalogues.Software)[wish.SoftwareId]) return wish.Name(catalogues);
    throw Exception("There is no software " + wish.SoftwareId);
}

std::string Name(const Order& order, const Catalogues&) { return order.ClientInfo ? order.ClientInfo->Name : ""; }

std::string ReplacedPart(const Order& order, const Catalogues& catalogues) {
    const std::string& id = First<ReplaceItemOfRarityRequirement>(order).ItemId;
    if (const auto item = (*catalogues.Parts)[id]) return item->Manufacturer + " " + item->Model;
    throw Exception("There is no part " + id);
}

// In earlier versions these customers had a single wish, and told another story. Some of their orders are still on the boards.
constexpr std::string_view Retold[] = {"buildOrder.quiet", "buildOrder.dragon", "buildOrder.juggler", "buildOrder.cinema"};

// Fill is a plain function pointer, so an entry is a function or a lambda that captures nothing.
struct Placeholder {
    std::string_view Text;
    std::string (*Fill)(const Order& order, const Catalogues& catalogues);
};

// The placeholders that stories can have, and the fact of the order that takes the place of each.
constexpr Placeholder Placeholders[] = {
    {"[MaleName]", &Name},
    {"[FemaleName]", &Name},
    {"[Name]", &Name},
    {"[Motherboard (X)]", &PartModel<ItemCategory::Motherboard>},
    {"[CPU (X)]", &PartModel<ItemCategory::CPU>},
    {"[Cooler (X)]", &PartModel<ItemCategory::Cooler>},
    {"[RAM (X)]", &PartModel<ItemCategory::RAM>},
    {"[RAM size (X)]", &Size<RAMSizeRequirement>},
    {"[GPU (X)]", &PartModel<ItemCategory::GPU>},
    {"[memory size (X)]", &Size<DriveSizeRequirement>},
    {"[memory size > (X)]", &Size<DriveSizeRequirement>},
    {"[HDD (X)]", &DriveModel<InsertHDDRequirement>},
    {"[SSD (X)]", &DriveModel<InsertSSDRequirement>},
    {"[M2 (X)]", &DriveModel<InsertM2Requirement>},
    {"[PowerSupply (X)]", &PartModel<ItemCategory::PowerSupply>},
    {"[OS (X)]", &SoftwareName<InstallOSRequirement>},
    {"[game (X)]", &SoftwareName<InstallGameRequirement>},
    {"[program (X)]", &SoftwareName<InstallProgramRequirement>},
    {"[CPU thread >= (X)]",
     [](const Order& order, const Catalogues&) { return Readable(First<InsertCpuWithThreadsRequirement>(order).ThreadsCount); }},
    {"[GPU memory size >= (X)]", &Size<InsertGpuWithMemoryRequirement>},
    {"[Part X]", &ReplacedPart},
    {"[total RAM size >= (X)]", &Size<RAMSizeRequirement>},
    {"[total drive size >= (X)]", &Size<DriveSizeRequirement>},
};

std::string TranslateIfKnown(const std::string& key) {
    // An unknown key gives an empty text here, before Translate sees it.
    return QUELVOAPI::Localization::LocalizationService::GetLocalizationValue(key) ? QuelvoLocalization::Translate(key) : "";
}

}

std::string OrderExtensions::GetShortDescriptionKey(const std::string& techId) { return "ORDERS/" + techId; }

// Stories have keys in lower case without dots: "buildOrder.quiet" leads to
// "ORDERS/buildorder_quiet", while its short line keeps "ORDERS/buildOrder.quiet".
std::string OrderExtensions::GetDescriptionKey(const std::string& techId) {
    return "ORDERS/" + Text::Replace(Text::Lower(techId), ".", "_");
}

std::string OrderExtensions::GetStoryKey(const Order& order) {
    // Only the count of requirements tells the former orders apart, as the ID has stayed:
    // "buildOrder.quiet" with one leads to "ORDERS/buildorder_quiet_former".
    const bool isFormer = order.Requirements.size() == 1 && std::ranges::count(Retold, order.TechId) > 0;
    return GetDescriptionKey(order.TechId) + (isFormer ? "_former" : "");
}

std::string OrderExtensions::ReplaceAll(const std::string& story, const Order& order, const Catalogues& catalogues) {
    std::string text = story;
    for (const Placeholder& placeholder : Placeholders) {
        // Fill may throw for facts that the order doesn't have, so it is only called for
        // placeholders in the story. The search goes through the story as it came, so a value put
        // in before can't call up another entry.
        if (story.find(placeholder.Text) == std::string::npos) continue;
        try {
            text = Text::Replace(text, placeholder.Text, placeholder.Fill(order, catalogues));
        } catch (...) { Log::Exception("Telling the story of " + order.TechId, std::current_exception()); }
    }
    return text;
}

std::string OrderExtensions::GetTranslatedShortDescription(const Order& order) {
    return TranslateIfKnown(GetShortDescriptionKey(order.TechId));
}

std::string OrderExtensions::GetTranslatedDescription(const Order& order, const Catalogues& catalogues) {
    const std::string story = ReplaceAll(TranslateIfKnown(GetStoryKey(order)), order, catalogues);
    const std::string name = Name(order, catalogues);
    // A customer whose name isn't in the list, or who has none, gets no closing words.
    if (std::ranges::count(ClientInfoBuilder::Names(), name) == 0) return story;
    return story + " " + QuelvoLocalization::Translate("CUSTOMERS/" + Text::Lower(name));
}

std::string OrderExtensions::NameMissingParts(const Order& order, const ComputerSystem::Computer& computer, const Catalogues& catalogues) {
    std::vector<std::string> names;
    for (const ItemCategory category : order.GetMissingParts(computer, catalogues))
        names.push_back(QuelvoLocalization::Translate(TranslationKeyOf(category)));
    return Text::Join(names, ", ");
}

// Takes added parts out one after another and names those without which the order is still
// completed. What was named stays out for the next tests. If a customer brought one module, the
// player added two and the order needs two in all, the first added is named and the second stays.
std::string OrderExtensions::NameUnaskedParts(const Order& order, const ComputerSystem::Computer& computer, const Catalogues& catalogues) {
    // A new computer has nothing of the customer's to compare with.
    if (!order.Computer) return "";
    std::vector<std::string> names;
    ComputerSystem::Computer needed = computer;
    for (const auto& part : computer.Items) {
        // What has taken the place of a part of theirs stays.
        const bool isAdded = needed.Count(part->Category()) > order.Computer->Count(part->Category());
        if (!isAdded || order.Computer->GetItemReference(part->ID)) continue;
        // The try is made on a copy, so a part that proves needed is still in place for the next
        // one.
        ComputerSystem::Computer without = needed;
        without.Items.Remove(part->ID);
        if (!order.IsCompleted(&without, catalogues)) continue;
        needed = std::move(without);
        const auto item = catalogues.Parts->GetItem(*part);
        names.push_back(item->Manufacturer + " " + item->Model);
    }
    return Text::Join(names, ", ");
}

bool OrderExtensions::IsSlotChangable(const Order* order, ItemCategory category, int slot, const Catalogues& catalogues) {
    // A new computer is the player's own until it is handed over.
    if (!order || order->IsForNewComputer()) return true;
    // One requirement that allows it is enough; where none does, the slot is locked.
    return std::ranges::any_of(order->Requirements,
                               [&](const auto& requirement) { return requirement->IsSlotChangable(*order, category, slot, catalogues); });
}

bool OrderExtensions::IsSlotChangable(const Order* order, const ComputerSystem::Computer& computer, ItemCategory category, int slot,
                                      const Catalogues& catalogues) {
    const auto before = order && order->Computer ? order->Computer->GetItemReference(category, slot) : nullptr;
    const auto now = computer.GetItemReference(category, slot);
    // A part that was swapped counts as come out too, so such a slot stays open until the
    // customer's own part is back.
    const bool hasComeOut = before && !(now && *now == *before);
    return hasComeOut || IsSlotChangable(order, category, slot, catalogues);
}

}
