#pragma once

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"

// What every screen asks about a computer. Other threads hand over the catalogue that they started with.
namespace Wirecat::Core::ComputerSystem::ComputerExtensions {

struct Score {
    int Points = 0;
    // "12,500"; "?" when there is none, and with a "+" behind it when the catalogue doesn't know all parts.
    std::string Text;
};

// The points of all parts, and of the grease on the processor as far as it covers it.
Score GetTotalScore(const Computer& computer, const Databases::ComputerItemsDb& db = *Databases::ComputerItemsDb::Instance);
// The score for statistics, which counts the parts only and no grease.
int GetScoreAdmin(const Computer& computer, const Databases::ComputerItemsDb& db = *Databases::ComputerItemsDb::Instance);
bool AllItemsHaveScore(const Computer& computer, const Databases::ComputerItemsDb& db = *Databases::ComputerItemsDb::Instance);

// This is what the catalogue says. Computer::GetTotalPowerConsumption tells what it is with the settings of the BIOS.
Databases::ComputerItems::ItemsDetails::WattUnit
GetPowerConsumption(const Computer& computer, const Databases::ComputerItemsDb& db = *Databases::ComputerItemsDb::Instance);

}
