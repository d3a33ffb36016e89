#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Orders/Order.h"

// How the screens of the rooms speak of a computer.
namespace Wirecat::ComputerText {

// A customer's goes by the customer's name, all others by the model of their case.
std::string Name(const Core::ComputerSystem::Computer& computer, const Core::Orders::Order* order);
// "8 240"
std::string Score(const Core::ComputerSystem::Computer& computer);
// What it draws, and what its power supply gives: "412 W", "650 W".
std::string Consumption(const Core::ComputerSystem::Computer& computer);
std::string Supply(const Core::ComputerSystem::Computer& computer);
// "Koi, Velvet Hairpin": what the player has paid for on it, and loses with it.
std::string PaidSoftware(const Core::ComputerSystem::Computer& computer);

}
