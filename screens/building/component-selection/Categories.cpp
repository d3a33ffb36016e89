/*
 * Works out which kinds of parts can be reached from those in the computer, and steps through them
 * along Order. Sets of kinds are flags joined in one ItemCategory, and nothing here keeps state.
 * GetAvailable builds the reachable set from RoomFor; IsLocked and the steppers test against such
 * a set.
 */
#include "screens/building/component-selection/Categories.h"

#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

namespace {

using Core::Databases::ItemCategory;

// Each of these parts has the places for those beside it.
constexpr std::pair<ItemCategory, ItemCategory> RoomFor[] = {
    {ItemCategory::Case, ItemCategory::Case | ItemCategory::Motherboard | ItemCategory::PowerSupply},
    {ItemCategory::Motherboard, ItemCategory::CPU | ItemCategory::RAM | ItemCategory::GPU | ItemCategory::Drive},
    {ItemCategory::CPU, ItemCategory::Cooler}};

// The first available one on the way from there; `category` itself when there is none.
ItemCategory Walk(auto begin, auto end, ItemCategory category, ItemCategory available) {
    const auto found = std::find_if(begin, end, [=](ItemCategory other) { return Categories::Contains(available, other); });
    return found == end ? category : *found;
}

std::string NameOf(const char* form, ItemCategory category) {
    return QuelvoLocalization::Translate(form + Text::Lower(Engine::NameOf(category)));
}

}

ItemCategory Categories::GetAvailable(ItemCategory present) {
    ItemCategory available = ItemCategory::None;
    // Each present part adds its own row only. Case and Motherboard together give all kinds but
    // Cooler, which waits for a CPU.
    for (const auto& [base, mounted] : RoomFor) {
        if (present & base) available = available | mounted;
    }
    return available;
}

bool Categories::IsLocked(ItemCategory category, ItemCategory present) {
    // Without this exception nothing could be put into an empty computer, since no kind is
    // available there.
    return category != ItemCategory::Case && !Contains(GetAvailable(present), category);
}

ItemCategory Categories::GetPrevious(ItemCategory category, ItemCategory available) {
    // A reverse iterator made from a place points at the element before it, so the walk leaves out
    // `category`. For Case it is at the end at once and Case comes back.
    return Walk(std::make_reverse_iterator(std::ranges::find(Order, category)), Order.rend(), category, available);
}

ItemCategory Categories::GetNext(ItemCategory category, ItemCategory available) {
    const auto place = std::ranges::find(Order, category);
    // A kind that isn't in Order is walked from the front, as one step past the end would be
    // invalid.
    return Walk(place == Order.end() ? Order.begin() : place + 1, Order.end(), category, available);
}

std::string Categories::ShortNameOf(ItemCategory category) { return NameOf("BUILDING_MENU/short_", category); }
std::string Categories::PluralOf(ItemCategory category) { return NameOf("BUILDING_MENU/many_", category); }

}
