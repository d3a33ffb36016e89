#pragma once

#include "Core/Orders/Order.h"

// What screens ask about an order beside what it says itself.
namespace Wirecat::Core::Orders::OrderExtensions {

// The keys of its texts by its template: of the line on its card, and of the customer's story.
std::string GetShortDescriptionKey(const std::string& techId);
std::string GetDescriptionKey(const std::string& techId);
// The customer's story, told for this very order and in their way: each of them ends with something that only they would say.
std::string GetTranslatedDescription(const Order& order, const Catalogues& catalogues);

// Whether the player may change what sits in a slot of the computer that belongs to the order, which may be null.
bool IsSlotChangable(const Order* order, Databases::ItemCategory category, int slot, const Catalogues& catalogues);

}
