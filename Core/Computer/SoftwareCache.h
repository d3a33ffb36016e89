#pragma once

#include "Core/Catalogue/Units.h"
#include "engine/collections/OrderedMap.h"
#include "engine/objects/Event.h"

namespace Wirecat::Core::ComputerSystem::Software {

using Databases::ComputerItems::ItemsDetails::MemorySize;

// What programs have left on the drives, by their IDs.
class SoftwareCache {
public:
    Event<const SoftwareCache&> OnCacheChanged;

    MemorySize operator[](std::string_view appId) const {
        const MemorySize* size = _sizes.Find(appId);
        return size ? *size : MemorySize();
    }
    // What all of them take together.
    MemorySize Size() const {
        MemorySize sum;
        for (const auto& [appId, size] : _sizes) sum += size;
        return sum;
    }
    // Whether there is enough to be worth cleaning.
    bool HaveCache() const { return Size() > Negligible; }

    void SetCache(const std::string& appId, MemorySize size) {
        _sizes[appId] = size;
        OnCacheChanged(*this);
    }
    void AddCache(const std::string& appId, MemorySize size) { SetCache(appId, (*this)[appId] + size); }
    void Clear() {
        _sizes.Clear();
        OnCacheChanged(*this);
    }

    static void Members(auto& type) { type.Field("sizes", &SoftwareCache::_sizes); }

private:
    static constexpr MemorySize Negligible{100 << 20};

    OrderedMap<std::string, MemorySize> _sizes;
};

}
