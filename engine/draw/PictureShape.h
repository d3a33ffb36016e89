#pragma once

#include "engine/draw/Picture.h"

#include <limits>

namespace Engine {

// The part of a picture that a finger means: what can be seen, and what that surrounds, such as the face within a thin outline.
// Shadows and lights around a thing don't belong to it.
class PictureShape {
public:
    explicit PictureShape(const PicturePage& pixels);
    // The place is given by fractions of the picture's size.
    bool Covers(Vec2 place) const;

private:
    // From the first to the last pixel that is seen in a row or a column.
    struct Span {
        int First = std::numeric_limits<int>::max();
        int Last = -1;

        void Add(int pixel) { First = std::min(First, pixel), Last = std::max(Last, pixel); }
        bool Contains(int pixel) const { return First <= pixel && pixel <= Last; }
    };

    std::vector<Span> _rows, _columns;
};

}
