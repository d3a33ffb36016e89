#pragma once

#include "backend-data/Names.h"
#include "engine/data/TextForm.h"

namespace QUELVOAPI::Data::Extensions {

// Numbers as a player reads them at a glance.
namespace NumberExtensions {

// "1 234 567". Decimals are grouped as well.
std::string SeparateByDigitGroups(std::string_view number, char separator);
template <class T>
requires std::is_arithmetic_v<T> std::string SeparateByDigitGroups(T number, char separator) {
    return SeparateByDigitGroups(TextOf(&number, TypeOf<T>()), separator);
}
// "999", "1.5K", "2.5M", "3B", "1T", with the decimal mark of the language in use.
std::string ToShort(double number);
// To two decimals, and on to "Qa" and "Qi": "1.23K".
std::string FormatLargeNumber(double value);

}

}
