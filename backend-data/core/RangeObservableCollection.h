#pragma once

#include "backend-data/core/ItemEquality.h"
#include "engine/objects/Event.h"
#include "engine/values/Exception.h"

namespace QUELVOAPI::Data {

// What happened to a collection. A reset names no items: look at the collection anew.
template <class T> struct CollectionChange {
    enum class Kind { Add, Remove, Replace, Reset };

    Kind Action = Kind::Reset;
    int StartingIndex = -1;
    std::vector<T> NewItems = {};
    std::vector<T> OldItems = {};
};

// A list that tells of its changes. However many items one call adds, removes or replaces, it tells it once, and a call
// that changes nothing tells nothing. An index that isn't there throws. Whoever changes the list while walking it walks a
// copy: `for (auto& item : list.ToVector())`. A handler may change it only when there is no other: those after it would hear of
// the later change first.
template <class T> class RangeObservableCollection {
public:
    using value_type = T;
    using const_iterator = typename std::vector<T>::const_iterator;
    using Change = CollectionChange<T>;

    RangeObservableCollection() = default;
    explicit RangeObservableCollection(std::vector<T> items) : _items(std::move(items)) {}

    Event<const Change&> CollectionChanged;

    int Count() const { return static_cast<int>(_items.size()); }
    const T& operator[](int index) const { return _items.at(index); }
    const_iterator begin() const { return _items.begin(); }
    const_iterator end() const { return _items.end(); }
    std::vector<T> ToVector() const { return _items; }

    // The place of the first equal item; -1 where there is none.
    int IndexOf(const T& item) const {
        const auto found = std::ranges::find_if(_items, [&](const T& other) { return ItemEquality<T>()(other, item); });
        return found == _items.end() ? -1 : static_cast<int>(found - _items.begin());
    }
    bool Contains(const T& item) const { return IndexOf(item) >= 0; }

    void Add(T item) { AddRange({std::move(item)}); }
    void AddRange(std::vector<T> items) {
        if (items.empty()) return;
        RequireQuiet();
        const int index = Count();
        _items.insert(_items.end(), items.begin(), items.end());
        Tell({Change::Kind::Add, index, std::move(items)});
    }

    void Set(int index, T item) {
        RequireQuiet();
        T old = std::exchange(_items.at(index), item);
        Tell({Change::Kind::Replace, index, {std::move(item)}, {std::move(old)}});
    }
    // Puts the new item in the place of the first one equal to the old; says whether there was one.
    bool Replace(const T& oldItem, T newItem) {
        const int index = IndexOf(oldItem);
        if (index >= 0) Set(index, std::move(newItem));
        return index >= 0;
    }
    // Always tells of a reset.
    void ReplaceAll(std::vector<T> items) {
        RequireQuiet();
        _items.swap(items);
        Tell({});
    }
    void Clear() { ReplaceAll({}); }

    void RemoveAt(int index) { RemoveRange(index, 1); }
    void RemoveRange(int index, int count) {
        if (count < 1) return;
        if (index < 0 || index > Count() - count) throw ArgumentException("The collection has no such items to remove.");
        RequireQuiet();
        const auto first = _items.begin() + index, last = first + count;
        std::vector<T> removed(std::make_move_iterator(first), std::make_move_iterator(last));
        _items.erase(first, last);
        Tell({Change::Kind::Remove, index, {}, std::move(removed)});
    }
    // Removes the first equal item; says whether there was one.
    bool Remove(const T& item) {
        const int index = IndexOf(item);
        if (index >= 0) RemoveAt(index);
        return index >= 0;
    }
    // Removes one item for each of these, the last of several equal ones first. Tells of a removal when they stood side by
    // side, else of a reset.
    void Remove(const std::vector<T>& items) {
        std::unordered_map<T, int, ItemEquality<T>, ItemEquality<T>> wanted(items.size());
        for (const T& item : items) ++wanted[item];

        std::vector<int> places;
        for (int i = Count() - 1; i >= 0 && !wanted.empty(); --i) {
            const auto found = wanted.find(_items[i]);
            if (found == wanted.end()) continue;
            if (--found->second == 0) wanted.erase(found);
            places.push_back(i);
        }
        if (places.empty()) return;
        const int first = places.back(), count = static_cast<int>(places.size());
        if (places.front() - first + 1 == count) return RemoveRange(first, count);

        RequireQuiet();
        // Each item that stays moves once, whatever is removed.
        auto kept = _items.begin() + first;
        for (int i = first; i < Count(); ++i) {
            if (!places.empty() && places.back() == i)
                places.pop_back();
            else
                *kept++ = std::move(_items[i]);
        }
        _items.erase(kept, _items.end());
        Tell({});
    }

protected:
    std::vector<T> _items;

private:
    void Tell(const Change& change) {
        struct Telling {
            explicit Telling(const RangeObservableCollection* who) { _telling.push_back(who); }
            ~Telling() { _telling.pop_back(); }
        } telling(this);
        CollectionChanged(change);
    }
    void RequireQuiet() const {
        if (std::ranges::find(_telling, this) != _telling.end() && CollectionChanged.CountHandlers() > 1)
            throw Exception("A collection can't be changed while several handlers hear of its last change.");
    }

    // Lists whose handlers are being called. They are kept here, since a handler may end the collection itself.
    static inline std::vector<const RangeObservableCollection*> _telling;
};

}
