#include "engine/objects/Life.h"

#include "engine/values/Exception.h"
#include "engine/values/TypeName.h"


namespace Engine {

namespace {

// Records that listen are also made on worker threads, so places are handed out under a lock.
std::mutex Lock;

// Never destroyed: statics may end their lives after it would be.
std::vector<std::uint32_t>& FreeSlots() {
    static auto* slots = new std::vector<std::uint32_t>;
    return *slots;
}

std::uint32_t SlotsMade = 0;

}

Life Life::Begin() {
    const std::scoped_lock lock(Lock);
    auto& free = FreeSlots();
    if (free.empty()) {
        const std::uint32_t chunk = SlotsMade >> ChunkBits;
        if (chunk >= ChunkCount) throw Exception("Too many living objects");
        Chunks[chunk] = new Chunk{};
        // The first handed out comes last.
        for (std::uint32_t left = 1u << ChunkBits; left-- > 0;) free.push_back(SlotsMade + left);
        SlotsMade += 1u << ChunkBits;
    }
    Life life;
    life._slot = free.back();
    free.pop_back();
    // Odd numbers mark places in use, so that a free one matches no life.
    life._number = Place(life._slot).fetch_add(1, std::memory_order_relaxed) + 1;
    return life;
}

void Life::End() {
    if (!IsAlive()) return;
    const std::scoped_lock lock(Lock);
    Place(_slot).fetch_add(1, std::memory_order_relaxed);
    FreeSlots().push_back(_slot);
    _number = 0;
}

void ThrowGone(const std::type_info& type) { throw Exception("A reference to " + FullTypeName(type) + " was used although there is none"); }

}
