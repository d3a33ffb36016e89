#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Data {

// Forms of names from which keys are built. Only the letters A to Z change their case.
namespace StringExtensions {

std::string FirstToLower(std::string input);
std::string FirstToUpper(std::string input);
// "Open Room_Two" gives "open_room_two", but "Big CPU" gives "big_cPU": only the first letter of each word changes.
std::string PhraseToLowerSnakeCase(std::string_view input);
// "OpenRoom" gives "open_room", "_maxValue2X" gives "max_value2_x", "HTMLPage" gives "htmlpage". Throws when there is none.
std::string WordToSnakeCase(std::string_view input);
bool IsBase64String(std::string_view input);

}

}
