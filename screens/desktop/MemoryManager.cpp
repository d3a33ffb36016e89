/*
 * Shows what takes up the computer's drive space, in figures and as a bar. Init connects the
 * buttons and the software event; from then on each change measures the space anew and redraws
 * everything.
 */
#include "screens/desktop/MemoryManager.h"

#include "Core/Computer/DriveSpace.h"
#include "Core/Software/SoftwareDb.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::ComputerSystem::Software::DriveSpace;

void MemoryManager::Init() {
    MonitorController::Instance->SoftwareInfo().OnSoftwareChanged.Add(this, &MemoryManager::UpdateMemoryUI);
    OnPress(actionBtn, this, [this] { memoryManagerInfo->SetActive(true); });
    OnPress(memoryManagerInfo->GetComponentInChildren<Button>(true), this, [this] { memoryManagerInfo->SetActive(false); });
    UpdateMemoryUI();
}

void MemoryManager::UpdateMemoryUI() {
    const DriveSpace space = DriveSpace::Of(*MonitorController::Instance->Session()->Computer(),
                                            *Core::Databases::ComputerItemsDb::Instance, *Core::Databases::SoftwareDb::Instance);
    memoryInfoText->SetText(Readable(space.Used()) + " / " + Readable(space.Total));
    appsSize->SetText(Readable(space.Programs));
    cacheSize->SetText(Readable(space.Cache));
    virusesSize->SetText(Readable(space.Viruses));
    _freeSize->SetText(Readable(space.Free()));

    // Each piece begins where the one before ends. Of 1000 bytes with 500 of programs, 250 of
    // cache and no viruses, they span 0 to 0.5, 0.5 to 0.75, and nothing; the rest of the bar is
    // left bare.
    float start = 0;
    const auto pieces = _bar->Children();
    const Core::ComputerSystem::Software::MemorySize sizes[] = {space.Programs, space.Cache, space.Viruses};
    for (std::size_t i = 0; i < std::size(sizes); ++i) {
        // At least 1, so that a computer without drive space doesn't divide by zero.
        const double whole = static_cast<double>(std::max<std::uint64_t>(space.Total.Bytes, 1));
        const float end = std::min(1.0f, start + static_cast<float>(static_cast<double>(sizes[i].Bytes) / whole));
        pieces[i]->Transform.SetAnchors({start, 0}, {end, 1});
        start = end;
    }
}

}
