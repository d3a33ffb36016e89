#pragma once

#include "engine/values/Random.h"
#include "foundation/Names.h"

// What lists and numbers lack. For an even pick from a list that is never empty there is Random::Pick.
namespace Wirecat::ListExtensions {

// Any element, each as likely as the others; a value made of nothing where there is none.
template <std::ranges::forward_range List> std::ranges::range_value_t<List> SRandom(List&& list, Random& random) {
    const auto count = static_cast<int>(std::ranges::distance(list));
    if (count == 0) return {};
    return *std::ranges::next(std::ranges::begin(list), random.Int(0, count));
}
template <std::ranges::forward_range List> std::ranges::range_value_t<List> URandom(List&& list) { return SRandom(list, Random::Global()); }

// An element of a list that is not empty, each as likely as its weight says. One without weight never comes, unless none has any.
template <class List, class Criteria> auto& GetRandomByWeight(List& list, Criteria criteria, Random& random = Random::Global()) {
    float total = 0;
    for (const auto& item : list) total += criteria(item);

    float left = random.Float(0, total);
    auto picked = std::begin(list);
    for (auto item = std::begin(list); item != std::end(list); ++item) {
        const float weight = criteria(*item);
        if (weight <= 0) continue;
        picked = item;
        left -= weight;
        if (left <= 0) break;
    }
    return *picked;
}

// Three digits or so: "999", "1.23K", "12.3M", "250B".
std::string ToShort(std::int64_t number);

}
