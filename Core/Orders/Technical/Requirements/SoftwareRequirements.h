/*
 * Declares the software work that templates can ask for: cleaning viruses, updating drivers and
 * installing a title. The first two need no draw and take the base class's single star. The
 * installing kinds share the draw, the price limit and the reward in InstallSoftware, and add only
 * their candidates, their place in the order and their runtime requirement.
 */
#pragma once

#include "Core/Orders/Technical/Requirements/Requirement.h"
#include "foundation/helpers/Range.h"

// The work on software that templates can ask for.
namespace Wirecat::Core::Orders::Technical::Requirements::Software {

class CleanViruses : public Requirement {
public:
    // The sort orders here run from 21 to 25: system, viruses, drivers, game, program. They lie
    // above those of the drives and memory, 7 to 11, so that hardware comes first.
    int SortOrder() const override { return 22; }
    RuntimePointer CreateRequirement(const Draft& draft) override;
};

class UpdateDrivers : public Requirement {
public:
    int SortOrder() const override { return 23; }
    RuntimePointer CreateRequirement(const Draft& draft) override;
};

// Something from the software catalogue, at a price that the template may limit. What computers bring along nobody asks for.
class InstallSoftware : public Requirement {
public:
    bool Draw(const Catalogues& catalogues, Random& random) override;

    static void Members(auto& type) { type.Field("prices", &InstallSoftware::_prices); }

protected:
    using Item = std::shared_ptr<const Databases::Software::SoftwareItem>;

    // Gives the candidates before the price filter; an empty list makes Draw fail.
    virtual std::vector<Item> GetChoice(const Databases::SoftwareDb& db) const = 0;
    int GetStars(const Draft& draft) const override;
    // Empty until a Draw has found something.
    const std::string& SoftwareId() const { return _softwareId; }

private:
    // Without "prices" in the template, the upper limit is the largest int.
    Helpers::IntRange _prices{0, std::numeric_limits<int>::max()};
    std::string _softwareId;
};

// Such a computer comes without any.
class InstallOS : public InstallSoftware {
public:
    int SortOrder() const override { return 21; }
    RuntimePointer CreateRequirement(const Draft& draft) override;

protected:
    std::vector<Item> GetChoice(const Databases::SoftwareDb& db) const override;
};

class InstallGame : public InstallSoftware {
public:
    int SortOrder() const override { return 24; }
    RuntimePointer CreateRequirement(const Draft& draft) override;

protected:
    std::vector<Item> GetChoice(const Databases::SoftwareDb& db) const override;
};

class InstallProgram : public InstallSoftware {
public:
    int SortOrder() const override { return 25; }
    RuntimePointer CreateRequirement(const Draft& draft) override;

protected:
    std::vector<Item> GetChoice(const Databases::SoftwareDb& db) const override;
};

}
