/*
 * Assembles a customer's starting computer by a random search that backs out of dead ends. Cases
 * and boards are tried in shuffled order; for a pair, parts go into the shared _builder one after
 * another, and a dead end leads to the next board, then to the next case. Find filters the
 * catalogue by fit and by what the requirements allow, so their drawn values must be set before
 * the search begins. Meanwhile _errors gathers the kinds of part for which nothing was found.
 */
#include "Core/Orders/Technical/ComputerGeneratorByTechOrder.h"

#include "Core/Orders/Technical/Requirements/SoftwareRequirements.h"

namespace Wirecat::Core::Orders::Technical {

using namespace Databases::ComputerItems;
using ComputerSystem::Computer;
using ComputerSystem::ComputerBuilder;
using ItemsDetails::MemorySize;
using ItemsDetails::WattUnit;
using namespace ItemsDetails;

namespace {

// What the drives hold at least, beside the software that the order asks for.
constexpr MemorySize LeastStorage = 128_GB;
// Customers have no such boards yet.
constexpr const char* TooNewMemory = "DDR5";

template <class Titles> MemorySize GetLargest(const Titles& titles) {
    MemorySize largest;
    for (const auto& title : titles) largest = std::max(largest, title->Size.MemorySize);
    return largest;
}

}

std::shared_ptr<Computer> ComputerGeneratorByTechOrder::GenerateComputer() {
    for (const auto& pcCase : Find<PCCase>(_catalogues.Parts->Cases, [](const PCCase&) { return true; })) {
        // A board search that succeeds can still leave a computer that IsValid refuses; then the
        // next case gets its turn.
        if (TrySelectMotherboard(*pcCase) && _builder.IsValid()) return _builder.Computer();
    }
    return nullptr;
}

bool ComputerGeneratorByTechOrder::TrySelectMotherboard(const PCCase& pcCase) {
    const auto& db = *_catalogues.Parts;
    const auto boards = Find<Motherboard>(db.Motherboards, [&](const Motherboard& board) {
        return board.MemoryType != TooNewMemory && std::ranges::count(pcCase.FormFactor, board.FormFactor) > 0;
    });
    for (const auto& board : boards) {
        // Starts afresh, since the parts chosen for the board before would otherwise still be in
        // the builder.
        _builder = ComputerBuilder(_catalogues.Parts);
        // The case and the board go in before the parts that are matched to them, and the first
        // failure skips the rest. Memory must stay below the board's maximum: with a MemoryMax of
        // 64 GB, 64 GB is refused, while 32 GB leaves room for more.
        const bool isComplete =
            Insert(pcCase) && Insert(*board) && TrySelect<CPU>(db.CPUs, [&](const CPU& cpu) { return cpu.Socket == board->Socket; }) &&
            TrySelect<Cooler>(db.Coolers, [&](const Cooler& cooler) { return std::ranges::count(cooler.Socket, board->Socket) > 0; }) &&
            TrySelect<RAM>(db.RAMs,
                           [&](const RAM& memory) { return memory.MemoryType == board->MemoryType && memory.Capacity < board->MemoryMax; });
        if (!isComplete) continue;
        // The result isn't looked at: a computer may come without a graphics card.
        if (board->Slots.GPU > 0) TrySelect<GPU>(db.GPUs, [](const GPU&) { return true; });
        SelectStorage(*board);
        if (TrySelectPowerSupply()) return true;
    }
    return false;
}

// Has to run last, because it adds up what the parts in the builder consume at that moment. For
// parts of 65 W and 200 W, a supply of 300 W will do and one of 250 W won't.
bool ComputerGeneratorByTechOrder::TrySelectPowerSupply() {
    WattUnit power;
    for (const auto& item : _builder.GetItems<ComputerItem>()) power += item->PowerConsumption();
    return TrySelect<PowerSupply>(_catalogues.Parts->PowerSupplies, [&](const PowerSupply& supply) { return supply.Wattage >= power; });
}

void ComputerGeneratorByTechOrder::SelectStorage(const Motherboard& motherboard) {
    using namespace Technical::Requirements::Software;
    // The argument only carries T, so that the lambda can be called without spelling out its
    // operator().
    const auto asksFor = [this]<class T>(std::type_identity<T>) {
        return std::ranges::any_of(_requirements, [](const auto& requirement) { return dynamic_cast<const T*>(requirement.get()); });
    };
    const Databases::SoftwareDb& software = *_catalogues.Software;
    MemorySize wanted = LeastStorage;
    if (asksFor(std::type_identity<InstallOS>())) wanted += GetLargest(software.OSs);
    if (asksFor(std::type_identity<InstallGame>())) wanted += GetLargest(software.Games);
    if (asksFor(std::type_identity<InstallProgram>())) wanted += GetLargest(software.Programs);

    // Half of the slots must be enough for what is wanted, so that some stay free.
    const int slots = motherboard.Slots.SATA;
    // With 6 slots and 300 GB wanted, a drive must hold at least 100 GB. The max avoids a division
    // by zero for boards with one slot or none.
    const MemorySize least{wanted.Bytes / std::max(1, slots / 2)};
    const auto drives = Find<Drive>(_catalogues.Parts->Drives, [&](const Drive& drive) { return drive.Capacity >= least; });
    MemorySize reached;
    // Insert may refuse a drive and Pick may return the same one again, so the tries are limited:
    // 24 for 6 slots, and none without SATA slots.
    for (int attempts = 4 * slots; attempts > 0 && reached < wanted && !drives.empty(); --attempts) {
        const auto& drive = _random.Pick(drives);
        if (Insert(*drive)) reached += drive->Capacity;
    }
}

template <class T>
bool ComputerGeneratorByTechOrder::TrySelect(const Databases::ItemDatabase<T>& items, const std::function<bool(const T&)>& suits) {
    return std::ranges::any_of(Find(items, suits), [this](const auto& item) { return Insert(*item); });
}

template <class T>
std::vector<std::shared_ptr<const T>> ComputerGeneratorByTechOrder::Find(const Databases::ItemDatabase<T>& items,
                                                                         const std::function<bool(const T&)>& suits) {
    std::vector<std::shared_ptr<const T>> found;
    std::ranges::copy_if(items, std::back_inserter(found), [&](const auto& item) {
        return suits(*item) &&
               std::ranges::all_of(_requirements, [&](const auto& requirement) { return requirement->AllowsAtFirst(*item); });
    });
    // Noted even if another board succeeds later, so text in _errors alone doesn't mean that the
    // search failed.
    if (found.empty()) _errors += "\n\tThere is no suitable " + NameOf(T::Kind);
    _random.Shuffle(found);
    return found;
}

bool ComputerGeneratorByTechOrder::Insert(const ComputerItem& item) {
    return static_cast<bool>(_builder.TryAutoAddItem(item.CreateReference(Computer::OrderSource)));
}

}
