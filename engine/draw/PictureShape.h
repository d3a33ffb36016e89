#pragma once

#include "engine/draw/Picture.h"

#include <limits>

namespace Engine {

// The part of a picture that a finger means: what can be seen, and what that surrounds, such as the face within a thin outline.
// Shadows and lights around a thing don't belong to it.
class PictureShape {
public:
    // The place is given by fractions of the picture's size. What was found out of a picture is kept until another one is asked for.
    bool Covers(const Picture& picture, Vec2 place);

private:
    void Trace(const PicturePage& pixels);

    // From the first to the last pixel that is seen in a row or a column.
    struct Span {
        int First = std::numeric_limits<int>::max();
        int Last = -1;

        void Add(int pixel) { First = std::min(First, pixel), Last = std::max(Last, pixel); }
        bool Contains(int pixel) const { return First <= pixel && pixel <= Last; }
    };

    const Picture* _picture = nullptr;
    std::vector<Span> _rows, _columns;
};

}
