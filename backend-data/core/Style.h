#pragma once

#include "backend-data/Names.h"

namespace QUELVOAPI::Data {

// How a line is drawn: which one, in which colours one after the other, and how long that takes.
struct Style {
    std::string LineIdentifier;
    // "FF8A3C"
    std::vector<std::string> ColorsHex;
    float Duration = 0;

    bool operator==(const Style&) const = default;

    static void Members(auto& type) {
        type.Field("l", &Style::LineIdentifier).Field("c", &Style::ColorsHex);
        type.Field("d", &Style::Duration);
    }
};

}
