/*
 * Draws a label whose letters rise, grow and rock into place with a small delay between them. Play
 * notes the start, OnUpdate asks for new frames while the effect lasts, and OnDraw places each
 * letter by its own progress. Once _beganAt is empty, drawing falls back to the plain label.
 */
#include "screens/flowgame/UIStaggerPopText.h"

#include "engine/draw/Canvas.h"
#include "engine/motion/Easing.h"
#include "engine/objects/World.h"
#include "engine/time/Clock.h"

#include <numbers>

namespace Wirecat {

namespace {

constexpr float LetterSeconds = 0.55f, SecondsApart = 0.06f, Rise = 18, Rock = 8;

// They run over the time of a letter: how far it is below its place, its size, how far it leans, and how much of it is seen.
const Curve HeightAt{{{0, 1}, {0.45f, 0}, {0.7f, -0.12f}, {1, 0}}}, SizeAt{{{0, 0.7f}, {0.38f, 1.18f}, {1, 1}}},
    LeanAt{{{0, 0.6f}, {0.4f, -0.2f}, {1, 0}}}, OpacityAt{{{0, 0}, {0.2f, 1}, {1, 1}}};

}

void UIStaggerPopText::Play() {
    _beganAt = Clock::Now();
    World::RequestDraw();
}

void UIStaggerPopText::OnUpdate() {
    if (!_beganAt) return;
    // Five letters get 0.85 s, while the last of them is done at 0.79 s. The draw asked for below
    // also follows the reset, so that the plain label replaces the last frame.
    if (Clock::Now() - *_beganAt > LetterSeconds + SecondsApart * static_cast<float>(_letters.Quads.size())) _beganAt.reset();
    World::RequestDraw();
}

void UIStaggerPopText::OnDraw(Painter& painter) {
    if (!_beganAt) return Label::OnDraw(painter);
    Canvas& canvas = *Canvas::Instance;
    canvas.Set({.Text = Text(), .Style = Style(), .Scale = canvas.PixelsPerUnit()}, _letters);
    const Vec2 room = Object()->Transform.Size() - _letters.Size;
    const Affine corner = Object()->Transform.ToRoot().Moved(room * Vec2{PartBefore(Align()), 0.5f});
    const auto elapsed = static_cast<float>(Clock::Now() - *_beganAt);
    for (std::size_t i = 0; i < _letters.Quads.size(); ++i) {
        // At 0.4 s the letter at index 3 has run for 0.22 s, which is 0.4 of its way. Later
        // letters start later still, so the first one without progress ends the loop.
        const float progress = std::min(1.0f, (elapsed - SecondsApart * static_cast<float>(i)) / LetterSeconds);
        if (progress <= 0) break;
        const GlyphQuad& quad = _letters.Quads[i];
        const Vec2 middle = Vec2{quad.Place.X, quad.Place.Y} + Vec2{quad.Place.Width, quad.Place.Height} / 2;
        const float size = SizeAt(progress);
        const Affine pop = corner.Moved(middle + Vec2{0, HeightAt(progress) * Rise}) * Affine::Turned(LeanAt(progress) * Rock);
        // Moving back by the middle makes the letter grow and turn about its own centre, not about
        // the corner of the text.
        canvas.Draw({_letters.Size, {quad}, {}, {}}, (pop * Affine{size, 0, 0, size}).Moved(middle * -1), {},
                    Tint().WithAlpha(Alpha() * OpacityAt(progress)));
    }
}

}
