#pragma once

#include "backend-data/core/RangeObservableCollection.h"
#include "engine/data/DeepCopy.h"
#include "foundation/Names.h"

namespace Wirecat::Core::ComputerSystem::Software {

namespace Viruses {

// Harmful software. Where it is stored it does nothing yet.
class Virus {
public:
    virtual ~Virus() = default;

    static void Members(auto&) {}
};

// Fills the drives.
class DiskMemoryEater : public Virus {};

// Takes the drivers away again and again.
class DriversRemover : public Virus {};

// Wipes the operating system.
class OSReaper : public Virus {};

}

// The viruses on one computer. A copy has new ones of the same kinds.
class VirusesInfo : public QUELVOAPI::Data::RangeObservableCollection<std::shared_ptr<Viruses::Virus>> {
public:
    VirusesInfo() = default;
    VirusesInfo(const VirusesInfo& other) : RangeObservableCollection(DeepCopy(other._items)) {}
    VirusesInfo& operator=(const VirusesInfo& other) {
        _items = DeepCopy(other._items);
        return *this;
    }
};

}
