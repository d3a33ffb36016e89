/*
 * Answers conditions whose operator and values come from data. Equality is settled first, even for
 * absent values; an ordering needs two values that can be compared. TryEvaluate gives no result
 * but an error text where there is no answer, while ApplyOrdering throws on an operator that
 * orders nothing.
 */
#include "foundation/helpers/ComparisonOperatorSelector.h"

#include "engine/values/Exception.h"
#include "engine/values/Format.h"

namespace Wirecat::Comparisons {

namespace {

// In the order of the enum, whose number is the index here.
constexpr std::array Signs{"<", "<=", ">", ">=", "==", "!="};

}

std::optional<bool> ComparisonOperatorSelector::TryEvaluate(const std::optional<AnyValue>& left, const std::optional<AnyValue>& right,
                                                            std::string& error) const {
    // Two absent values are equal, and an absent one differs from any that is there.
    if (Op == ComparisonOperator::Equal || Op == ComparisonOperator::NotEqual) return Evaluate(left, right);
    if (!left || !right) {
        error = "Ordering comparison requires non-null values.";
        return std::nullopt;
    }
    const std::partial_ordering order = *left <=> *right;
    if (order == std::partial_ordering::unordered) {
        error = Format("Type '{0}' does not implement IComparable or a compatible IComparable<T> for '{1}'.", left->GetType().Name(),
                       right->GetType().Name());
        return std::nullopt;
    }
    try {
        return ApplyOrdering(order);
    } catch (const ArgumentException& unknown) {
        error = "IComparable.CompareTo failed: ArgumentException: " + unknown.Message();
        return std::nullopt;
    }
}

bool ComparisonOperatorSelector::ApplyOrdering(std::partial_ordering order) const {
    switch (Op) {
    case ComparisonOperator::Less:
        return order < 0;
    case ComparisonOperator::LessOrEqual:
        return order <= 0;
    case ComparisonOperator::Greater:
        return order > 0;
    case ComparisonOperator::GreaterOrEqual:
        return order >= 0;
    // Equality gets here too, if someone calls this directly.
    default:
        throw ArgumentException("There is no comparison " + ToText());
    }
}

std::string ComparisonOperatorSelector::ToText() const {
    const auto number = static_cast<std::size_t>(Op);
    // A negative number becomes a huge one here and so never serves as an index: -1 is written as
    // "-1".
    return number < Signs.size() ? Signs[number] : std::to_string(static_cast<int>(Op));
}

}
