#pragma once

#include "Core/Orders/Order.h"

namespace Wirecat::Core::Orders::Requirements::Software {

// What parts of these kinds have to offer so that a new computer can run the game that the customer wishes for, translated: "Memory 16 GB,
// Memory clock 2666 MHz". Empty for all other wishes.
std::string GameNeeds(const Order& order, const Requirement& wish, Databases::ItemCategory parts, const Catalogues& catalogues);

}
