/*
 * Draws a running snake game as pictures on a grid: the foods first, then the bonus with its bar
 * of remaining time, and the cat on top. Places are counted in cells and become lengths of the
 * view where a picture is drawn; the bar alone works them out for itself. The game is read anew at
 * each draw through a pointer that doesn't own it, so it has to live as long as it is shown. Head
 * and tail glide by the part of the step that has passed.
 */
#include "screens/arcade/SnakeView.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/time/Clock.h"

#include <numbers>

namespace Wirecat {

using namespace MiniGames::Snake;

namespace {

constexpr float CellSize = 43;
constexpr float HeadScale = 0.57f;
// Food breathes, so that the eye finds it.
constexpr float FoodPulse = 0.05f;
constexpr float PulseSeconds = 0.8f;
constexpr std::array FoodPictures{"snake-fish", "snake-tin", "snake-milk"};
// The number of the food's type is the index, so this list must keep the order of the enum. Normal
// food takes its picture from the list above, by its look.
constexpr std::array BonusPictures{"", "snake-speed", "snake-freeze", "snake-double"};
constexpr Color RingDark{18, 58, 64, 200}, RingLight{255, 196, 0};

Cell Between(Cell from, Cell to) { return to + -from; }

// In cells.
Vec2 Middle(Cell cell) { return {static_cast<float>(cell.Column) + 0.5f, static_cast<float>(cell.Row) + 0.5f}; }
Vec2 Middle(Cell from, Cell to, float part) { return Middle(from) * (1 - part) + Middle(to) * part; }

// Rows count downwards, so angles grow clockwise: right is 0, down 90, left 180 and up -90.
float Degrees(Cell direction) {
    return std::atan2(static_cast<float>(direction.Row), static_cast<float>(direction.Column)) * 180 / std::numbers::pi_v<float>;
}

// The bend is drawn from the left edge to the lower one; this turns it for the other cases.
float BendDegrees(Cell one, Cell other) {
    const auto joins = [&](Cell first, Cell second) { return (one == first && other == second) || (one == second && other == first); };
    if (joins(Left, Down)) return 0;
    if (joins(Left, Up)) return 90;
    // Each quarter turn moves both ends clockwise. Opposite ends would also land at 270, so
    // callers make sure beforehand that the cell is a corner.
    return joins(Right, Up) ? 180 : 270;
}

}

void SnakeView::Show(const Game* game) {
    _game = game;
    World::RequestDraw();
}

void SnakeView::Draw(std::string_view name, Vec2 place, float degrees, Vec2 scale) const {
    const Picture& picture = Canvas::Instance->Find(std::string(name));
    const Affine toRoot = Object()->Transform.ToRoot().Moved(place * CellSize) * Affine::Turned(degrees);
    // The rectangle begins at minus the scaled pivot, which puts the pivot on the given place and
    // lets the picture turn around it.
    const Vec2 corner = picture.Pivot * scale * -1, size = picture.Size * scale;
    Canvas::Instance->Draw(picture, toRoot, {corner.X, corner.Y, size.X, size.Y}, {}, 1);
}

void SnakeView::DrawFood(const Food& food) const {
    const auto phase = static_cast<float>(std::sin(Clock::Now() / PulseSeconds * 2 * std::numbers::pi));
    const bool isBonus = food.Type != FoodType::Normal;
    // Swings between 0.475 and 0.525, once in 0.8 seconds.
    const float scale = 0.5f * (1 + FoodPulse * phase);
    Draw(isBonus ? BonusPictures[static_cast<std::size_t>(food.Type)] : FoodPictures[food.Look], Middle(food.Cell), 0, {scale, scale});
}

void SnakeView::DrawCat() const {
    const std::deque<Cell>& cells = _game->Positions();
    const std::size_t tail = cells.size() - 1;
    const float part = _game->StepPart();
    if (cells[tail] != cells[tail - 1]) DrawTail(part);
    // Stops before cell 0, which the head is still gliding into. With five cells this draws 3, 2
    // and 1, as legs, body and legs.
    for (std::size_t i = tail - 1; i > 0; i--) {
        const Cell back = Between(cells[i], cells[i + 1]), front = Between(cells[i], cells[i - 1]);
        if (back != -front)
            Draw("snake-bend", Middle(cells[i]), BendDegrees(back, front));
        else
            Draw(i == 1 || i == tail - 1 ? "snake-legs" : "snake-body", Middle(cells[i]), Degrees(front));
    }
    Draw("snake-head", Middle(cells[1], cells[0], part), Degrees(_game->Direction()), {HeadScale, HeadScale});
}

void SnakeView::DrawTail(float part) const {
    const std::deque<Cell>& cells = _game->Positions();
    const Cell last = cells.back(), behind = _game->Behind(), ahead = Between(last, cells[cells.size() - 2]);
    const Cell way = Between(behind, last);
    if (way == Cell()) return Draw("snake-tail", Middle(last), Degrees(ahead));
    if (way == ahead) {
        // The body is as long as the tail has left room for.
        const Vec2 forward{static_cast<float>(ahead.Column), static_cast<float>(ahead.Row)};
        // The stub loses at its back what the tail gains. At part 0.4 it is 0.6 of its length and
        // its middle lies 0.2 cells further on, so its front edge stays put.
        Draw("snake-body", Middle(last) + forward * (part / 2), Degrees(ahead), {0.5f * (1 - part), 0.5f});
        Draw("snake-tail", Middle(behind, last, part), Degrees(way));
    } else if (part < 0.5f) {
        // A bend can't be shortened like a straight piece. The tail slides towards it for half the
        // step, then takes its place, turned to the next cell.
        Draw("snake-bend", Middle(last), BendDegrees(-way, ahead));
        Draw("snake-tail", Middle(behind, last, part), Degrees(way));
    } else {
        Draw("snake-tail", Middle(last), Degrees(ahead));
    }
}

void SnakeView::OnDraw(Painter& painter) {
    if (!_game) return;
    for (const Food& food : _game->Foods()) DrawFood(food);
    if (const auto& bonus = _game->Bonus()) {
        DrawFood(*bonus);
        const Rect bar{static_cast<float>(bonus->Cell.Column) * CellSize, static_cast<float>(bonus->Cell.Row + 1) * CellSize + 3, CellSize,
                       6};
        // Shrinks towards the left: with half the time left, 21.5 of 43 remain bright over the
        // dark bar.
        const Rect left{bar.X, bar.Y, bar.Width * _game->BonusSecondsLeft() / Game::BonusDuration, bar.Height};
        painter.DrawRect(Object()->Transform.ToRoot(), bar, RingDark);
        painter.DrawRect(Object()->Transform.ToRoot(), left, RingLight);
    }
    DrawCat();
}

}
