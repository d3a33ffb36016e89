#include "engine/draw/Picture.h"

#include <new>
#include <sys/mman.h>

namespace Engine {

void* TakePixelRoom(std::size_t bytes) {
    constexpr std::size_t piece = 2 << 20;
    const bool isLarge = bytes >= piece;
    void* const room = isLarge ? std::aligned_alloc(piece, (bytes + piece - 1) / piece * piece) : std::malloc(bytes);
    if (!room) throw std::bad_alloc();
    // The rest stays in small pieces, so that no more is taken than is used.
    if (isLarge) ::madvise(room, bytes / piece * piece, MADV_HUGEPAGE);
    return room;
}

}
