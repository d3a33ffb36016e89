/*
 * Works out the lowest price at which an order can be met, for a new computer or for more memory
 * or storage in one that exists. Both ways feed slots, one after another, into a table that keeps
 * the least price for each amount reached so far. For a new computer, the wishes are first read
 * into plain limits, then each motherboard is tried with and without a graphics card, and the
 * cheapest result counts. A goal that can't be reached shows up as a price of at least Sum::None,
 * not as an error.
 */
#pragma once

#include "Core/Catalogue/PCCase.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/GeneratePcByCompleteOrder.h"
#include "Core/Orders/Order.h"
#include "Core/Orders/Requirements/BuildingRequirements.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "Core/Software/RequirementKinds.h"

namespace Bill {

using namespace Wirecat::Core;
using namespace Orders::Requirements;
using namespace Orders::Requirements::Building;
using Databases::ItemCategory;
using Databases::ComputerItems::ComputerItem;
using Item = std::shared_ptr<const ComputerItem>;
using Measure = std::function<double(const ComputerItem& part)>;

// The least that parts cost which together come up to a goal, slot by slot.
class Sum {
public:
    // Goals are rounded to so many steps.
    static constexpr int Steps = 600;
    // Stands for an amount that can't be reached. A price added to it is no lower, so such an
    // entry never beats a real one.
    static constexpr double None = 1e12;

    // Entry i is the least price for i steps of worth, and the last entry means the goal or more.
    // A goal of 1200 makes steps of 2. The floor of 1 keeps the step above zero when nothing is
    // asked.
    explicit Sum(double goal) : _step(std::max(goal, 1.0) / Steps), _prices(Steps + 1, None) { _prices[0] = 0; }

    // A slot that may stay empty starts from the old table, since leaving it out costs nothing.
    // One that must be filled starts from None, so without offers the whole sum becomes
    // unreachable.
    void AddSlot(const std::vector<Item>& offers, const Measure& measure, bool mayStayEmpty) {
        std::vector<double> next(_prices.size(), None);
        if (mayStayEmpty) next = _prices;
        // Take reads the old table and writes the new one, so that a slot holds one part at most.
        // The same offer may be taken again for the next slot.
        for (const Item& item : offers) Take(next, measure(*item), item->Price);
        _prices = std::move(next);
    }
    // One that is there already, and may be replaced.
    void AddSlot(const std::vector<Item>& offers, const Measure& measure, const ComputerItem& old) {
        std::vector<double> next(_prices.size(), None);
        // Keeping the old part is free. A replacement costs its full price, and nothing is
        // credited for the old one.
        Take(next, measure(old), 0);
        for (const Item& item : offers) Take(next, measure(*item), item->Price);
        _prices = std::move(next);
    }
    // Without a goal, the cheapest entry counts, however little worth it reaches.
    double Price(bool isGoalAsked = true) const { return isGoalAsked ? _prices.back() : *std::ranges::min_element(_prices); }

private:
    // Worth must not be negative, as it becomes an unsigned count of steps. It is rounded to the
    // nearest one: with steps of 2, a part worth 500 moves each entry up by 250.
    void Take(std::vector<double>& next, double worth, double price) const {
        const auto steps = static_cast<std::size_t>(std::round(worth / _step));
        for (std::size_t i = 0; i < _prices.size(); ++i) {
            // What goes beyond the goal is gathered in the last entry: 400 steps and 250 more end
            // at 600.
            double& best = next[std::min(i + steps, _prices.size() - 1)];
            best = std::min(best, _prices[i] + price);
        }
    }

    double _step;
    std::vector<double> _prices;
};

// In GB. Parts that are neither memory nor drive count as 0.
inline double GetCapacity(const ComputerItem& part) {
    using namespace Databases::ComputerItems;
    if (const auto* memory = dynamic_cast<const RAM*>(&part)) return memory->Capacity.GB();
    const auto* drive = dynamic_cast<const Drive*>(&part);
    return drive ? drive->Capacity.GB() : 0;
}

// What a new computer costs at least that starts, has a drive, shows a picture, and is what the customer asks for. With a score among
// several wishes it may be a little more.
class NewComputer {
public:
    NewComputer(const Orders::Order& order, const Orders::Catalogues& sold) : _sold(sold) {
        for (const auto& requirement : order.Requirements) {
            const Requirement* wish = requirement.get();
            if (const auto* score = dynamic_cast<const PCScoreRequirement*>(wish)) _score = score->MinScore;
            if (const auto* size = dynamic_cast<const TotalSizeRequirement*>(wish))
                (size->Category() == ItemCategory::RAM ? _memory : _storage) = size->MemorySize.GB();
            if (const auto* threads = dynamic_cast<const InsertCpuWithThreadsRequirement*>(wish)) _threads = threads->ThreadsCount;
            if (const auto* card = dynamic_cast<const InsertGpuWithMemoryRequirement*>(wish)) _cardMemory = card->MemorySize;
            if (const auto* slots = dynamic_cast<const OccupyAllSlotsRequirement*>(wish)) _filled = _filled | slots->Category();
            const auto* software = dynamic_cast<const Software::InstallSoftwareRequirement*>(wish);
            if (!software) continue;
            _softwarePrice += (*sold.Software)[software->SoftwareId]->Price;
            if (const auto game = sold.Software->Games[software->SoftwareId]) _demands = game->MinimalRequirements;
        }
        // A game's need for memory concerns all modules together, so it joins the wish for a
        // total: 8 GB wished and 16 GB demanded make 16.
        for (const auto& demand : _demands) {
            if (const auto* memory = dynamic_cast<const Databases::Software::TotalRamSizeRequirement*>(demand.get()))
                _memory = std::max(_memory, memory->MemorySize.GB());
        }
    }
    double Price() const {
        double best = Sum::None;
        for (const auto& board : _sold.Parts->Motherboards) {
            for (const bool hasCard : {false, true}) {
                // Without a card, a board is tried only if neither card memory is asked for nor a
                // game makes demands.
                if (hasCard || (_cardMemory.Bytes == 0 && _demands.empty())) best = std::min(best, PriceOn(*board, hasCard));
            }
        }
        return best + _softwarePrice;
    }

private:
    using Board = Databases::ComputerItems::Motherboard;

    // Gets two lower bounds and returns the higher: the parts category by category with their own
    // goals, and any parts that reach the score. If the first comes to 900 and the second to 1100,
    // the computer costs at least 1100.
    double PriceOn(const Board& board, bool hasCard) const {
        const Measure points = [](const ComputerItem& part) { return static_cast<double>(part.Points); };
        double price = board.Price;
        // The board's own points come off the goal first: of 5000 with a board of 800, the parts
        // still owe 4200.
        Sum score(std::max(0.0, _score - board.Points));
        const auto buy = [&](ItemCategory category, int count, int needed, double size = 0) {
            const auto offers = GetOffers(board, category, hasCard);
            // A category that is to be filled needs a part in each of its slots.
            if (_filled & category) needed = count;
            Sum sum(size);
            for (int i = 0; i < count; ++i) {
                // The first slots are the needed ones: of four with one needed, slot 0 must be
                // filled and the other three may stay empty.
                sum.AddSlot(offers, GetCapacity, i >= needed);
                // The score gathers slots from all categories, so it may be read only after the
                // last purchase.
                score.AddSlot(offers, points, i >= needed);
            }
            // A case has no capacity and stays in entry 0, so asking for the goal where no size is
            // wanted would make it unreachable.
            price += sum.Price(size > 0);
        };
        for (const ItemCategory category : {ItemCategory::Case, ItemCategory::CPU, ItemCategory::Cooler, ItemCategory::PowerSupply})
            buy(category, 1, 1);
        buy(ItemCategory::RAM, board.Slots.RAM, 1, _memory);
        buy(ItemCategory::SATA, board.Slots.SATA, 1, _storage);
        buy(ItemCategory::M2, board.Slots.M2, 0);
        if (hasCard) buy(ItemCategory::GPU, board.Slots.GPU, 1);
        return std::max(price, _score > 0 ? board.Price + score.Price() : 0);
    }
    std::vector<Item> GetOffers(const Board& board, ItemCategory category, bool hasCard) const {
        using namespace Databases::ComputerItems;
        std::vector<Item> parts = _sold.Parts->Shop(category);
        std::erase_if(parts, [&](const Item& part) {
            // Power supplies are all kept, without a look at the board or the demands.
            if (category == ItemCategory::PowerSupply) return false;
            // For a case the board is asked whether they fit, for other parts the part is.
            if (!(category == ItemCategory::Case ? board.IsCompatibleWith(*part) : part->IsCompatibleWith(board))) return true;
            const auto* cpu = dynamic_cast<const CPU*>(part.get());
            // Without a card, the picture has to come from the processor.
            if (cpu && (cpu->ThreadCount < _threads || (!hasCard && cpu->IntegratedGraphics == "None"))) return true;
            const auto* card = dynamic_cast<const GPU*>(part.get());
            return (card && card->Memory < _cardMemory) || !IsGoodEnough(*part);
        });
        return parts;
    }
    // Puts the part alone into an empty computer and asks just the demands on its category. Total
    // memory is passed over, because one module needn't reach it; the sum over the slots sees to
    // that.
    bool IsGoodEnough(const ComputerItem& part) const {
        ComputerSystem::Computer computer;
        computer.Items.Add(part.CreateReference("bench"));
        return std::ranges::all_of(_demands, [&](const auto& demand) {
            return !(demand->Category() & part.Category()) ||
                   dynamic_cast<const Databases::Software::TotalRamSizeRequirement*>(demand.get()) ||
                   demand->IsMet(computer, *_sold.Parts, *_sold.Software);
        });
    }

    // Held by reference, so the catalogues must outlive this object.
    const Orders::Catalogues& _sold;
    // Memory and storage are in GB, and 0 means that nothing was asked.
    double _score = 0, _memory = 0, _storage = 0, _softwarePrice = 0;
    int _threads = 0;
    Databases::ComputerItems::ItemsDetails::MemorySize _cardMemory;
    ItemCategory _filled = ItemCategory::None;
    std::vector<std::shared_ptr<Databases::Software::Requirement>> _demands;
};

// What a total of memory or storage costs at least in the customer's computer.
inline double GetPriceOfSize(const TotalSizeRequirement& wish, const Orders::Order& order, const Orders::Catalogues& sold) {
    // The computer must have a motherboard, as the reference is used without a check.
    const auto board = (*sold.Parts)[*order.Computer->GetItemReference(ItemCategory::Motherboard)];
    Sum sum(wish.MemorySize.GB());
    for (const ItemCategory category : {ItemCategory::RAM, ItemCategory::SATA, ItemCategory::M2}) {
        if (!(category & (wish.Category() == ItemCategory::RAM ? ItemCategory::RAM : ItemCategory::Drive))) continue;
        std::vector<Item> offers = sold.Parts->Shop(category);
        std::erase_if(offers, [&](const Item& part) { return !part->IsCompatibleWith(*board); });
        const auto old = order.Computer->GetItemReferences(category);
        // With 8 GB in one slot, one slot free and 16 GB wished, this weighs adding 8 GB against
        // putting 16 GB in place of the old part.
        for (const auto& part : old) sum.AddSlot(offers, GetCapacity, *(*sold.Parts)[*part]);
        const int slots = OccupyAllSlotsRequirement::GetSlotsCount(category, *order.Computer, sold);
        // Only the slots beyond the occupied ones are free, and each may stay so.
        for (int i = static_cast<int>(old.size()); i < slots; ++i) sum.AddSlot(offers, GetCapacity, true);
    }
    return sum.Price();
}

}
