#pragma once

#include "backend-data/core/CappedObservableCollection.h"
#include "engine/data/JsonView.h"

namespace QUELVOAPI::Data {

// A capped list whose capacity grows with its level. Which level gives which capacity is the caller's rule: a function from
// the one to the other, handed over with each call.
template <class T> class UpgradableCappedCollection : public CappedObservableCollection<T> {
    using Capped = CappedObservableCollection<T>;

public:
    // The old one and the new, which may be the same.
    Event<int, int> LevelChanged;

    int Level() const { return _level; }
    void IncreaseLevel(const std::invocable<int> auto& getCapacityByLvl) { SetLevel(_level + 1, getCapacityByLvl); }
    void SetLevel(int level, const std::invocable<int> auto& getCapacityByLvl) {
        const int old = std::exchange(_level, level);
        SetCapacity(getCapacityByLvl);
        LevelChanged(old, level);
    }

    using Capped::SetCapacity;
    void SetCapacity(const std::invocable<int> auto& getCapacityByLvl) { SetCapacity(getCapacityByLvl(_level)); }

    // The capped list is a member of its own.
    static void Members(auto& type) {
        const auto get = [](const UpgradableCappedCollection& list) -> const Capped& { return list; };
        const auto set = [](UpgradableCappedCollection& list, Capped capped) { static_cast<Capped&>(list) = std::move(capped); };
        type.Property("items", get, set).Field("level", &UpgradableCappedCollection::_level);
    }
    // In old profiles the capped list stands alone.
    void ReadJson(const JsonView& json) {
        if (json.Find("level"))
            json.ReadMembers(*this);
        else
            json.Read(static_cast<Capped&>(*this));
    }

private:
    int _level = 0;
};

}
