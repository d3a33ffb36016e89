/*
 * Counts in base 36 on text, where the last place moves fastest. Both generators take the first
 * counter when there is none yet, and otherwise the one after the last.
 */
#include "backend-data/core/HashGenerator.h"

#include "engine/values/Exception.h"

namespace QUELVOAPI::Data {

namespace {

constexpr std::string_view Alphabet = "0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ";
constexpr const char* FirstID = "000";
constexpr const char* FirstHash = "0000000";

std::string After(const std::string& last, const char* first) { return last.empty() ? first : HashGenerator::GenerateNextHashValue(last); }

}

std::string HashGenerator::GenerateNextHashValue(std::string prevValue) {
    // Finds the last place that can still go up; the Z's behind it turn to 0. "0AZ" has it at 1
    // and becomes "0B0".
    const std::size_t place = prevValue.find_last_not_of(Alphabet.back());
    // Only Z's are left, so "ZZ" becomes "000".
    if (place == std::string::npos) return std::string(prevValue.size() + 1, Alphabet.front());
    prevValue[place] = Alphabet[Alphabet.find(prevValue[place]) + 1];
    return prevValue.substr(0, place + 1) + std::string(prevValue.size() - place - 1, Alphabet.front());
}

std::string HashGenerator::GenerateItemID(const std::string& category, std::string& lastID) {
    lastID = After(lastID, FirstID);
    return category + "-" + lastID;
}

std::string HashGenerator::GenerateItemHash(const std::string& itemID, const std::string& lastHash) {
    // An empty counter passes this check and gives the first hash.
    if (lastHash.find_first_not_of(Alphabet) != std::string::npos) throw ArgumentException("Invalid 'lastHash', has forbiden characters");
    return itemID + "-" + After(lastHash, FirstHash);
}

}
