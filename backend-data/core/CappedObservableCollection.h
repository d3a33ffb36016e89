#pragma once

#include "backend-data/core/RangeObservableCollection.h"

namespace QUELVOAPI::Data {

// An observable list that may have a capacity. TryAdd respects it and takes all or nothing; ForceAdd doesn't ask, and a
// capacity below the count removes nothing. See RangeObservableCollection for the rest.
template <class T> class CappedObservableCollection : RangeObservableCollection<T> {
    using Items = RangeObservableCollection<T>;

public:
    using typename Items::Change;
    using typename Items::const_iterator;
    using typename Items::value_type;

    CappedObservableCollection() = default;
    explicit CappedObservableCollection(int capacity) : _capacity(capacity) {}

    using Items::CollectionChanged;
    // The old one and the new.
    Event<int, int> CapacityChanged;

    using Items::operator[];
    using Items::begin;
    using Items::Clear;
    using Items::Contains;
    using Items::Count;
    using Items::end;
    using Items::IndexOf;
    using Items::Remove;
    using Items::Replace;
    using Items::ReplaceAll;
    using Items::ToVector;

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
        Items::AddRange(std::move(items));
        return true;
    }
    void ForceAdd(T item) { Items::Add(std::move(item)); }
    void ForceAdd(std::vector<T> items) { Items::AddRange(std::move(items)); }

private:
    static constexpr int Unlimited = std::numeric_limits<int>::max();

    bool Fits(std::int64_t count) const { return Count() + count <= Capacity(); }

    mutable std::optional<int> _capacity;
};

}
