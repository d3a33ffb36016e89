#pragma once

#include "engine/data/AnyValue.h"
#include "foundation/Names.h"

namespace Wirecat::Comparisons {

enum class ComparisonOperator { Less, LessOrEqual, Greater, GreaterOrEqual, Equal, NotEqual };

// The operator of a condition that is written in data: the player's value stands on its left, the condition's on its right.
struct ComparisonOperatorSelector {
    ComparisonOperator Op = ComparisonOperator::Less;

    // Throws an ArgumentException when there is no such operator.
    template <class T> bool Evaluate(const T& left, const T& right) const {
        if (Op == ComparisonOperator::Equal) return left == right;
        if (Op == ComparisonOperator::NotEqual) return left != right;
        return ApplyOrdering(left <=> right);
    }
    // The same for values of which only the data knows the types, and which may be absent. Says why where there is no answer.
    std::optional<bool> TryEvaluate(const std::optional<AnyValue>& left, const std::optional<AnyValue>& right, std::string& error) const;
    // What an operator of order says to how the left value compares with the right one.
    bool ApplyOrdering(std::partial_ordering order) const;

    // "<", ">=" …
    std::string ToText() const;

    static void Members(auto& type) { type.Field("Op", &ComparisonOperatorSelector::Op); }
};

}
