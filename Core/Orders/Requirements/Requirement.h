#pragma once

#include "Core/Catalogue/ItemCategory.h"

namespace Wirecat::Core::Orders::Requirements {

// A condition of a customer's for his order.
class Requirement {
public:
    virtual ~Requirement() = default;

    // The kinds of parts that it is about; None when it is about none.
    virtual Databases::ItemCategory Category() const = 0;
    // Names the kind of condition, for its texts.
    virtual std::string Key() const = 0;

    static void Members(auto&) {}

protected:
    // The kind of part that a class stands for, by the name that JSON has for it; None for any other.
    static Databases::ItemCategory GetCategoryByType(std::string_view typeName);
};

// One that the whole computer has to meet.
class ComputerRequirement : public Requirement {};

// One that loose parts have to meet.
class ComputerItemsRequirement : public Requirement {};

// The least score of the computer.
class PCScoreRequirement : public ComputerRequirement {
public:
    int MinScore = 0;

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::All; }
    std::string Key() const override { return "pc_score"; }

    static void Members(auto& type) { type.Field("minScore", &PCScoreRequirement::MinScore, "MinScore"); }
};

}
