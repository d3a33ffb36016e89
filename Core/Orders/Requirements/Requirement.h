#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Forward.h"
#include "engine/values/Format.h"

namespace Wirecat::Core::Orders {
struct Catalogues;
}

namespace Wirecat::Core::Orders::Requirements {

// A condition of a customer's for their order. It knows whether a computer meets it, how it is told to the player, and what they
// may change of the customer's computer for it.
class Requirement {
public:
    using Computer = ComputerSystem::Computer;

    virtual ~Requirement() = default;

    // After a test that came out otherwise than the one before it. At first nothing is met.
    Event<const Requirement&, bool> OnCompleted;
    // What there is and what is asked for, with each test of what can be measured.
    Event<const std::string&, const std::string&> OnProgressChanged;

    // The kinds of parts that it is about; None when it is about none.
    virtual Databases::ItemCategory Category() const = 0;
    // Names the kind of condition, for its texts.
    virtual std::string Key() const = 0;
    std::string TranslationKey() const { return "ORDERS_REQ/" + Key(); }

    // Tests a computer, and tells those who follow the requirement. Where there is none, nothing is met.
    bool IsCompleted(const Order& order, const Computer* computer, const Catalogues& catalogues);
    // Answers the same without telling anybody.
    bool IsMetBy(const Order& order, const Computer* computer, const Catalogues& catalogues) const {
        return computer && IsMet(order, *computer, catalogues);
    }
    // The name of its picture; empty when it has none.
    virtual std::string GetIconName(const Catalogues& catalogues) const = 0;
    // The translated text of its key with its values filled in.
    virtual std::string Description(const std::string& formatString, const Catalogues& catalogues) const = 0;
    // Whether the player may take a part out of this slot of the customer's computer for it.
    virtual bool IsSlotChangable(const Order& order, Databases::ItemCategory category, int slot, const Catalogues& catalogues) const = 0;
    // What there is and what is asked for; two empty texts where nothing can be measured.
    virtual std::pair<std::string, std::string> GetProgress(const Order&, const Computer&, const Catalogues&) const { return {}; }

    // The kind of part that a class stands for, by the name that JSON has for it; None for any other.
    static Databases::ItemCategory GetCategoryByType(std::string_view typeName);

    static void Members(auto&) {}

private:
    virtual bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const = 0;
    // Called with each test that raises events, before they are raised.
    virtual void OnTested(const Order&, const Computer&, const Catalogues&) {}

    bool _isCompleted = false;
};

// One that the whole computer has to meet. An empty slot may always be filled. What sits in one may be changed when the condition
// is about that kind of part and allows it: by default up to a certain rarity, for customers are attached to what is precious.
class ComputerRequirement : public Requirement {
public:
    bool IsSlotChangable(const Order& order, Databases::ItemCategory category, int slot, const Catalogues& catalogues) const override;

protected:
    virtual bool IsPartChangable(const ComputerItemReference& part, const Catalogues& catalogues) const;
};

// One that loose parts have to meet. Nobody can hand over loose parts yet, so it never is.
class ComputerItemsRequirement : public Requirement {
public:
    bool IsSlotChangable(const Order&, Databases::ItemCategory, int, const Catalogues&) const override { return false; }

private:
    bool IsMet(const Order&, const Computer&, const Catalogues&) const override { return false; }
};

// The least score of the computer.
class PCScoreRequirement : public ComputerRequirement {
public:
    explicit PCScoreRequirement(int minScore = 0) : MinScore(minScore) {}

    int MinScore;

    Databases::ItemCategory Category() const override { return Databases::ItemCategory::All; }
    std::string Key() const override { return "pc_score"; }
    std::string GetIconName(const Catalogues&) const override { return "Power_Icon"; }
    std::string Description(const std::string& formatString, const Catalogues&) const override {
        return Format(formatString, Readable(MinScore));
    }
    bool IsSlotChangable(const Order&, Databases::ItemCategory, int, const Catalogues&) const override { return true; }
    std::pair<std::string, std::string> GetProgress(const Order&, const Computer& computer, const Catalogues& catalogues) const override;

    static void Members(auto& type) { type.Field("minScore", &PCScoreRequirement::MinScore); }

private:
    bool IsMet(const Order&, const Computer& computer, const Catalogues& catalogues) const override;
};

}
