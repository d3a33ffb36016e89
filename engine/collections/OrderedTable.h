#pragma once

#include <unordered_set>

namespace Engine {

// What OrderedMap and OrderedSet share: entries in the order in which they were added, found by their keys. A removed
// entry frees its place; the next new entry takes the place last freed, else the end. An entry stays where it is in
// memory until it is removed, and a walk goes on safely when entries are added or removed meanwhile. Keys that are
// texts are found by any kind of text.
template <class Key, class Entry> class OrderedTable {
protected:
    using Wanted = std::conditional_t<std::same_as<Key, std::string>, std::string_view, const Key&>;

    struct Node {
        template <class... Parts> explicit Node(std::size_t place, Parts&&... parts) : Place(place), Value(std::forward<Parts>(parts)...) {}

        std::size_t Place;
        // std::unordered_set hands out constants, but only the key has to stay as it is.
        mutable Entry Value;
    };

    template <class Reference> class Walk {
    public:
        using iterator_category = std::forward_iterator_tag;
        using value_type = Entry;
        using difference_type = std::ptrdiff_t;
        using pointer = std::remove_reference_t<Reference>*;
        using reference = Reference;

        Walk() = default;
        Walk(const std::vector<const Node*>& places, std::size_t place) : _places(&places), _place(place) { SkipFree(); }

        Reference operator*() const { return (*_places)[_place]->Value; }
        pointer operator->() const { return &**this; }
        Walk& operator++() {
            ++_place;
            SkipFree();
            return *this;
        }
        Walk operator++(int) {
            Walk before = *this;
            ++*this;
            return before;
        }
        bool operator==(const Walk& other) const { return _place == other._place || (IsEnd() && other.IsEnd()); }

    private:
        bool IsEnd() const { return !_places || _place >= _places->size(); }
        void SkipFree() {
            while (!IsEnd() && !(*_places)[_place]) ++_place;
        }

        const std::vector<const Node*>* _places = nullptr;
        std::size_t _place = 0;
    };

public:
    using value_type = Entry;
    using const_iterator = Walk<const Entry&>;

    OrderedTable() = default;
    OrderedTable(const OrderedTable& other) : _places(other._places.size()), _freed(other._freed) {
        for (const Node& node : other._nodes) _places[node.Place] = &*_nodes.emplace(node.Place, node.Value).first;
    }
    OrderedTable(OrderedTable&& other) noexcept { Swap(other); }
    OrderedTable& operator=(OrderedTable other) noexcept {
        Swap(other);
        return *this;
    }

    int Count() const { return static_cast<int>(_nodes.size()); }
    bool IsEmpty() const { return _nodes.empty(); }
    bool Contains(Wanted key) const { return _nodes.contains(key); }

    // Says whether there was such an entry.
    bool Remove(Wanted key) {
        const auto node = _nodes.find(key);
        if (node == _nodes.end()) return false;
        _places[node->Place] = nullptr;
        _freed.push_back(node->Place);
        _nodes.erase(node);
        return true;
    }

    void Clear() { *this = OrderedTable(); }

    const_iterator begin() const { return {_places, 0}; }
    const_iterator end() const { return {_places, NoPlace}; }

protected:
    static constexpr std::size_t NoPlace = -1;

    Entry* FindEntry(Wanted key) const {
        const auto node = _nodes.find(key);
        return node == _nodes.end() ? nullptr : &node->Value;
    }

    // Makes an entry of these parts unless there is one with its key; gives the one that is there now, and whether it is new.
    template <class... Parts> std::pair<Entry*, bool> AddEntry(Parts&&... parts) {
        const std::size_t place = _freed.empty() ? _places.size() : _freed.back();
        const auto [node, isNew] = _nodes.emplace(place, std::forward<Parts>(parts)...);
        if (isNew) {
            if (_freed.empty())
                _places.push_back(nullptr);
            else
                _freed.pop_back();
            _places[place] = &*node;
        }
        return {&node->Value, isNew};
    }

    std::vector<const Node*> _places;

private:
    static Wanted KeyOf(Wanted key) { return key; }
    static Wanted KeyOf(const Node& node) {
        if constexpr (std::same_as<Key, Entry>)
            return node.Value;
        else
            return node.Value.first;
    }

    struct Hash {
        using is_transparent = void;
        std::size_t operator()(const auto& item) const { return std::hash<std::remove_cvref_t<Wanted>>()(KeyOf(item)); }
    };
    struct Equal {
        using is_transparent = void;
        bool operator()(const auto& left, const auto& right) const { return KeyOf(left) == KeyOf(right); }
    };

    void Swap(OrderedTable& other) noexcept {
        _nodes.swap(other._nodes);
        _places.swap(other._places);
        _freed.swap(other._freed);
    }

    std::unordered_set<Node, Hash, Equal> _nodes;
    std::vector<std::size_t> _freed;
};

}
