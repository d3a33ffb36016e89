/*
 * Holds the fixed table of floppies and answers lookups and power checks from it.
 */
#include "Core/Story/Floppies.h"

#include "Core/Computer/ComputerExtensions.h"

namespace Wirecat::Core::Story {

namespace {

// The required power doesn't rise throughout: the thirteenth needs 9000, less than the sixth with
// 13000. Find compares ids exactly, so their odd endings matter.
constexpr Floppy Floppies[] = {{"floppy-1st", 1500},        {"floppy-2nd", 3000},        {"floppy-3rd", 5000},   {"floppy-4st", 6000, true},
                               {"floppy-5nd", 7000, true},  {"floppy-6rd", 13000, true}, {"floppy-7th", 16000},  {"floppy-8th", 19500},
                               {"floppy-9th", 23000, true}, {"floppy-10th", 26000},      {"floppy-11th", 29000}, {"floppy-12th", 32000},
                               {"floppy-13th", 9000, true}};

}

bool Floppy::HasEnoughPower(const ComputerSystem::Computer& computer) const {
    // The limit itself is enough: 1500 points can read the first.
    return ComputerSystem::ComputerExtensions::GetTotalScore(computer).Points >= RequiredPcPower;
}

std::span<const Floppy> Floppy::All() { return Floppies; }

const Floppy* Floppy::Find(std::string_view id) {
    // The result points into the static table, so it stays valid and mustn't be freed.
    const auto found = std::ranges::find(Floppies, id, &Floppy::Id);
    return found == std::end(Floppies) ? nullptr : found;
}

}
