#pragma once

#include "backend-data/core/RangeObservableCollection.h"

namespace QUELVOAPI::Data {

// An observable list that may have a capacity. TryAdd respects it and takes all or nothing; ForceAdd doesn't ask, and a
// capacity below the count removes nothing.
template <class T> class CappedObservableCollection : public RangeObservableCollection<T> {
    using Items = RangeObservableCollection<T>;
    // Whoever adds says which of the two they mean.
    using Items::Add;
    using Items::AddRange;

public:
    CappedObservableCollection() = default;
    explicit CappedObservableCollection(int capacity) : _capacity(capacity) {}

    // The old one and the new.
    Event<int, int> CapacityChanged;

    // Without one it is the highest number there is, and is saved as such once it was asked for.
    int Capacity() const {
        if (!_capacity) _capacity = Unlimited;
        return *_capacity;
    }
    void SetCapacity(int capacity) {
        const int old = _capacity.value_or(Unlimited);
        _capacity = capacity;
        if (capacity != old) CapacityChanged(old, capacity);
    }
    // Nothing always fits.
    bool CanAddCount(int count) const { return count == 0 || Fits(count); }

    bool TryAdd(T item) { return TryAdd(std::vector<T>{std::move(item)}); }
    bool TryAdd(std::vector<T> items) {
        if (!Fits(items.size())) return false;
        AddRange(std::move(items));
        return true;
    }
    void ForceAdd(T item) { Add(std::move(item)); }
    void ForceAdd(std::vector<T> items) { AddRange(std::move(items)); }

    static void Members(auto& type) {
        type.Field("items", &CappedObservableCollection::_items).Field("capacity", &CappedObservableCollection::_capacity);
    }

private:
    static constexpr int Unlimited = std::numeric_limits<int>::max();

    bool Fits(std::int64_t count) const { return this->Count() + count <= Capacity(); }

    mutable std::optional<int> _capacity;
};

}
