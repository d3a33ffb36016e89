#pragma once

#include "engine/draw/Picture.h"

// Lays small pictures together on pages. Each keeps a gutter around it that repeats its outermost pixels, so that
// nothing of its neighbours shows when it is scaled.
class Atlas {
public:
    // Returns the page, counted from 0, and the place on it. A picture goes to the first page that has room.
    Engine::Picture::Place Add(const Engine::PicturePage& picture);
    // Each ends below its last picture.
    std::vector<Engine::PicturePage> Pages() const;

private:
    // What is taken of a page, seen from below: its outline in steps from left to right.
    struct Step {
        int X;
        int Y;
    };
    using Outline = std::vector<Step>;

    static std::optional<Step> FindRoom(const Outline& outline, int width, int height);
    static void Take(Outline& outline, Step at, int width, int height);

    std::vector<Engine::PicturePage> _pages;
    std::vector<Outline> _outlines;
};
