/*
 * Creates viruses by chance and does their harm on a running computer. The factory draws a kind
 * and stores it with the software unless that kind is there already; it does nothing until
 * StartAll or Start. Starting gives a virus a stint, which owns the routine or handler that works
 * on the cache, the drivers or the operating system, and Stop ends the work by destroying it.
 */
#include "Core/Computer/Viruses.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Computer/Computer.h"
#include "Core/Computer/DriveSpace.h"
#include "Core/Outside.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/values/Random.h"

namespace Wirecat::Core::ComputerSystem::Software {

namespace {

constexpr float BiteInterval = 2;
// 15 * 2^30 bytes, taken every two seconds while there is room.
constexpr MemorySize Bite{15ULL << 30};

constexpr int TicksASecond = 10;
// 150 ticks, which make 15 seconds.
constexpr int TicksToWipe = 15 * TicksASecond;

// The shares of two kinds among new viruses; all others are reapers.
constexpr float DiskMemoryEaterChance = 0.3f, DriversRemoverChance = 0.5f;

// Measures the free space after each wait, since it may have changed meanwhile. With 6 GB left the
// bite is 6 GB; on full drives it adds 0 and keeps trying until the stint ends.
Routine FillDrives(Computer& computer) {
    for (;;) {
        co_await Seconds(BiteInterval);
        const DriveSpace space = DriveSpace::Of(computer, *Databases::ComputerItemsDb::Instance, *Databases::SoftwareDb::Instance);
        computer.SoftwareInfo.Cache.AddCache(Viruses::DiskMemoryEater::CacheKey, std::min(space.Free(), Bite));
    }
}

void RemoveDrivers(SoftwareInfo& software) {
    software.SetHaveDrivers(false);
    // The hook may be unset; the drivers are then gone without a warning.
    if (Outside::ShowOsWarning) {
        Outside::ShowOsWarning("OS_MENU/virus_driver_removed_header", "OS_MENU/virus_driver_removed_description",
                               Viruses::Cure);
    }
}

}

namespace Viruses {

// Emplacing destroys an earlier stint first, so a second start doesn't leave two routines or
// handlers at work.
void Virus::Start(Computer& computer) { Work(computer, &_stint.emplace()); }

void DiskMemoryEater::Work(Computer& computer, const Stint* stint) { FillDrives(computer).Start(stint); }

void DriversRemover::Work(Computer& computer, const Stint* stint) {
    SoftwareInfo& software = computer.SoftwareInfo;
    // Done before the handler is added, so that this first removal can't call it.
    RemoveDrivers(software);
    software.OnDriversChanged.Add(stint, [&software] { RemoveDrivers(software); });
}

void OSReaper::Work(Computer& computer, const Stint* stint) { CountDown(computer.SoftwareInfo).Start(stint); }

Routine OSReaper::CountDown(SoftwareInfo& software) {
    const double start = Clock::Now();
    for (int tick = 1; tick <= TicksToWipe; ++tick) {
        // Each tick comes at its own time, however long the frames last.
        co_await Seconds(start + static_cast<double>(tick) / TicksASecond - Clock::Now());
        // The first value told is 14.9 and the last is 0, just before the system goes.
        OnTimeChanged(static_cast<float>(TicksToWipe - tick) / TicksASecond);
    }
    // This removes the virus as well, and may destroy it.
    software.RemoveOS();
}

}

bool VirusesInfo::HasVirus(const Viruses::Virus& virus) const {
    // Compares the exact classes, not the objects. The list must hold no null, for which typeid
    // would throw.
    return std::ranges::any_of(_items, [&](const auto& other) { return typeid(*other) == typeid(virus); });
}

void VirusesInfo::StartAll(Computer& computer) const {
    for (const auto& virus : ToVector()) virus->Start(computer);
}

void VirusesInfo::StopAll() const {
    for (const auto& virus : _items) virus->Stop();
}

void VirusesInfo::Calm() {
    const auto isReaper = [](const auto& virus) { return dynamic_cast<const Viruses::OSReaper*>(virus.get()) != nullptr; };
    // An eater and a reaper become an eater and a remover; a reaper beside a remover just goes.
    // Without a reaper nothing changes. The new virus isn't started here.
    if (std::erase_if(_items, isReaper) == 0) return;
    const auto calm = std::make_shared<Viruses::DriversRemover>();
    if (!HasVirus(*calm)) _items.push_back(calm);
}

bool VirusesGenerationFactory::TryAddVirus(SoftwareInfo& software, float chance, bool isCalm) {
    const auto virus = Create(chance, isCalm);
    // A kind that is there already ends the attempt; no other is drawn in its place.
    if (!virus || software.Viruses.HasVirus(*virus)) return false;
    software.Viruses.Add(virus);
    return true;
}

std::shared_ptr<Viruses::Virus> VirusesGenerationFactory::Create(float chance, bool isCalm) {
    Random& random = Random::Global();
    // A chance of zero is caught first, since a draw of exactly 0 would not be greater than it.
    if (chance <= 0 || random.Float() > chance) return nullptr;
    const float kind = random.Float();
    if (kind < DiskMemoryEaterChance) return std::make_shared<Viruses::DiskMemoryEater>();
    // A draw of 0.5 gives a remover. One of 0.9 is past 0.8 and gives a reaper, or a remover when
    // calm.
    if (isCalm || kind < DiskMemoryEaterChance + DriversRemoverChance) return std::make_shared<Viruses::DriversRemover>();
    return std::make_shared<Viruses::OSReaper>();
}

}
