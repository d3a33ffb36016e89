#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Data {

// Numbers things one after the other, with digits and capital letters: "CP-000", "CP-001" … "CP-00Z", "CP-010".
struct HashGenerator {
    // The counter after this one, which is a place longer when all places are used up.
    static std::string GenerateNextHashValue(std::string prevValue);
    // The next ID of a category. `lastID` is its counter, empty at first, and moves on.
    static std::string GenerateItemID(const std::string& category, std::string& lastID);
    // The next piece of an item, after the one with this counter; empty stands for none yet. Throws an ArgumentException when it
    // is no counter.
    static std::string GenerateItemHash(const std::string& itemID, const std::string& lastHash);
};

}
