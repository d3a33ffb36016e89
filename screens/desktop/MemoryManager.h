#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// Shows how full the drives of the computer on the monitor are, and of what when it is pressed.
class MemoryManager : public Component {
public:
    void Init();

    static void Members(auto& type) {
        type.Field("memoryInfoText", &MemoryManager::memoryInfoText)
            .Field("_bar", &MemoryManager::_bar)
            .Field("actionBtn", &MemoryManager::actionBtn)
            .Field("memoryManagerInfo", &MemoryManager::memoryManagerInfo)
            .Field("appsSize", &MemoryManager::appsSize)
            .Field("cacheSize", &MemoryManager::cacheSize)
            .Field("virusesSize", &MemoryManager::virusesSize)
            .Field("_freeSize", &MemoryManager::_freeSize);
    }

private:
    void UpdateMemoryUI();

    Ref<Label> memoryInfoText, appsSize, cacheSize, virusesSize, _freeSize;
    // Holds a piece for programs, for cache and for viruses.
    Ref<GameObject> _bar, memoryManagerInfo;
    Ref<Button> actionBtn;
};

}
