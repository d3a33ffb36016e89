#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "Core/Catalogue/Rarity.h"
#include "engine/objects/Event.h"

namespace Wirecat {

// A part in a list of parts, between its tile and the screen that owns the list: the screen makes one for each part and hears
// here of the taps on it, whichever tile shows it at that moment. `Self` is the class that derives from this.
template <class Self> class ComputerItemKeeper {
public:
    using ItemPointer = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    explicit ComputerItemKeeper(ItemPointer item)
        : Item(std::move(item)), Rank(Core::Databases::ComputerItems::RarityExtensions::GetPriority(Item->Rarity)) {}

    const ItemPointer Item;
    // The rank of its rarity, by which long lists are sorted.
    const int Rank;
    Event<Self&> OnShortTap;
    Event<Self&> OnLongTap;

    void InvokeOnShortTap() { OnShortTap(static_cast<Self&>(*this)); }
    void InvokeOnLongTap() { OnLongTap(static_cast<Self&>(*this)); }
};

// One that stands for several copies of its part, all of which the player owns.
template <class Self> class ComputerItemStack : public ComputerItemKeeper<Self> {
public:
    using Reference = std::shared_ptr<Core::ComputerItemReference>;

    ComputerItemStack(typename ComputerItemStack::ItemPointer item, std::vector<Reference> references)
        : ComputerItemKeeper<Self>(std::move(item)), _itemsReferences(std::move(references)) {}

    // With the new count, after each call that adds or removes.
    Event<int> OnCountChanged;

    const std::vector<Reference>& ItemsReferences() const { return _itemsReferences; }
    int Count() const { return static_cast<int>(_itemsReferences.size()); }
    void Add(Reference reference) {
        _itemsReferences.push_back(std::move(reference));
        OnCountChanged(Count());
    }
    // Says whether it was there.
    bool Remove(const Core::ComputerItemReference& reference) {
        const auto found = std::ranges::find(_itemsReferences, reference.ID, &Core::ComputerItemReference::ID);
        const bool isThere = found != _itemsReferences.end();
        if (isThere) _itemsReferences.erase(found);
        OnCountChanged(Count());
        return isThere;
    }

private:
    std::vector<Reference> _itemsReferences;
};

// Whether one keeper stands before another: those of lower tiers come first, and places without one last.
struct KeeperComputerItemRarityComparer {
    bool operator()(const auto& left, const auto& right) const { return left && (!right || left->Rank < right->Rank); }
};

}
