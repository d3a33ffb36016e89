#pragma once

#include "engine/values/Exception.h"
#include "foundation/Names.h"

namespace Wirecat::Comparisons {

enum class ComparisonOperator { Less, LessOrEqual, Greater, GreaterOrEqual, Equal, NotEqual };

// The operator of a condition that is written in data: the player's value stands on its left, the condition's on its right.
struct ComparisonOperatorSelector {
    ComparisonOperator Op = ComparisonOperator::Less;

    template <class T> bool Evaluate(const T& left, const T& right) const {
        switch (Op) {
        case ComparisonOperator::Less:
            return left < right;
        case ComparisonOperator::LessOrEqual:
            return left <= right;
        case ComparisonOperator::Greater:
            return left > right;
        case ComparisonOperator::GreaterOrEqual:
            return left >= right;
        case ComparisonOperator::Equal:
            return left == right;
        case ComparisonOperator::NotEqual:
            return left != right;
        }
        throw ArgumentException("There is no such comparison.");
    }

    static void Members(auto& type) { type.Field("Op", &ComparisonOperatorSelector::Op); }
};

}
