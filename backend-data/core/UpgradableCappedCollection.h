#pragma once

#include "backend-data/core/CappedObservableCollection.h"

namespace QUELVOAPI::Data {

// A capped list whose capacity grows with its level. Which level gives which capacity is the caller's rule: a function from
// the one to the other, handed over with each call.
template <class T> class UpgradableCappedCollection : public CappedObservableCollection<T> {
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

    using CappedObservableCollection<T>::SetCapacity;
    void SetCapacity(const std::invocable<int> auto& getCapacityByLvl) { SetCapacity(getCapacityByLvl(_level)); }

private:
    int _level = 0;
};

}
