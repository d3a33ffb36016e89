#pragma once

#include "Core/Forward.h"
#include "backend-data/core/RangeObservableCollection.h"
#include "engine/data/DeepCopy.h"
#include "engine/time/Routine.h"
#include "foundation/Names.h"

namespace Wirecat::Core::ComputerSystem::Software {

class SoftwareInfo;

namespace Viruses {

// The program that removes them, and the one that clears away what they leave. Both find room on drives that a virus has filled.
inline constexpr const char *Cure = "PR-004", *Broom = "PR-005";

// Harmful software. Where it is stored it does nothing. On a computer that runs it is at work until somebody stops it, or until it
// is gone.
class Virus {
public:
    virtual ~Virus() = default;

    // The virus belongs to the computer that it is stored with. One that is at work begins anew.
    void Start(Computer& computer);
    void Stop() { _stint.reset(); }

    static void Members(auto&) {}

protected:
    // Owns the handlers and routines of a virus at work. They end when this is destroyed.
    struct Stint : Listener {};
    virtual void Work(Computer& computer, const Stint* stint) = 0;

private:
    std::optional<Stint> _stint;
};

// Fills the drives, one bite after the other.
class DiskMemoryEater : public Virus {
public:
    // Its rubbish lies among the cache under this name.
    static constexpr const char* CacheKey = "virus";

protected:
    void Work(Computer& computer, const Stint* stint) override;
};

// Takes the drivers away, as often as somebody installs them.
class DriversRemover : public Virus {
protected:
    void Work(Computer& computer, const Stint* stint) override;
};

// Wipes the operating system when its time has run out.
class OSReaper : public Virus {
public:
    // How many seconds are left; it tells so ten times in each.
    Event<float> OnTimeChanged;

protected:
    void Work(Computer& computer, const Stint* stint) override;

private:
    Routine CountDown(SoftwareInfo& software);
};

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

    // Whether there is one of the same kind.
    bool HasVirus(const Viruses::Virus& virus) const;
    void StartAll(Computer& computer) const;
    void StopAll() const;
    // Replaces a reaper, which wipes the system after a short time, by a harmless kind. No event is raised.
    void Calm();
};

// How software that comes from anywhere brings viruses along.
struct VirusesGenerationFactory {
    // Says whether one was added: the chance has to be met, by a kind that isn't there yet. A calm one leaves the system alone.
    static bool TryAddVirus(SoftwareInfo& software, float chance, bool isCalm = false);
    // Null when the chance isn't met.
    static std::shared_ptr<Viruses::Virus> Create(float chance, bool isCalm = false);
};

}
