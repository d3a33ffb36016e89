#pragma once

#include "Core/Orders/Order.h"

// What screens ask about an order beside what it says itself.
namespace Wirecat::Core::Orders::OrderExtensions {

// The keys of its texts by its template: of the line on its card, and of the customer's story.
std::string GetShortDescriptionKey(const std::string& techId);
std::string GetDescriptionKey(const std::string& techId);
// The story of an order may be one that its template no longer tells.
std::string GetStoryKey(const Order& order);
// Puts the facts of the order into the places that a story has for them, such as "[Part X]" or "[RAM size (X)]". A place for something
// that the order doesn't ask for stays as it is written.
std::string ReplaceAll(const std::string& story, const Order& order, const Catalogues& catalogues);
// The line on its card. Neither this nor the story is there for an order that another version of the game made.
std::string GetTranslatedShortDescription(const Order& order);
// The customer's story, told for this very order and in their way: each of them ends with something that only they would say.
std::string GetTranslatedDescription(const Order& order, const Catalogues& catalogues);

// "Drive, Cooler": the kinds of parts without which nobody takes the computer. Empty when it has all.
std::string NameMissingParts(const Order& order, const ComputerSystem::Computer& computer, const Catalogues& catalogues);
// "Pawlonia Twig 2": what the player has added to a customer's computer though it would do without. It leaves with the computer.
std::string NameUnaskedParts(const Order& order, const ComputerSystem::Computer& computer, const Catalogues& catalogues);

// Whether the player may change what sits in a slot of the computer that belongs to the order, which may be null.
bool IsSlotChangable(const Order* order, Databases::ItemCategory category, int slot, const Catalogues& catalogues);
// The same while that computer is worked on: what has come out with another part, as a cooler does with its processor, may go back
// or be replaced.
bool IsSlotChangable(const Order* order, const ComputerSystem::Computer& computer, Databases::ItemCategory category, int slot,
                     const Catalogues& catalogues);

}
