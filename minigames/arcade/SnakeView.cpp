/*
 * Draws a game of snake that somebody else owns. Show keeps the pointer and asks for a drawing;
 * OnDraw then reads the foods, the bonus with its bar, and the cells of the body afresh. The cat
 * comes last and so lies over the food. Pictures go through Draw, which turns cells into units and
 * sets each picture by its pivot on the middle of its cell.
 */
#include "minigames/arcade/SnakeView.h"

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
// Looked up by food type; the first is empty because normal food takes its picture from
// FoodPictures.
constexpr std::array BonusPictures{"", "snake-speed", "snake-freeze", "snake-double"};
constexpr Color RingDark{18, 58, 64, 200}, RingLight{255, 196, 0};

Cell Between(Cell from, Cell to) { return to + -from; }

float Degrees(Cell direction) {
    // A step to the next column is 0 degrees, a step to the next row 90.
    return std::atan2(static_cast<float>(direction.Row), static_cast<float>(direction.Column)) * 180 / std::numbers::pi_v<float>;
}

// The picture joins the left edge and the lower one.
float BendDegrees(Cell one, Cell other) {
    const auto joins = [&](Cell first, Cell second) { return (one == first && other == second) || (one == second && other == first); };
    if (joins(Left, Down)) return 0;
    if (joins(Left, Up)) return 90;
    return joins(Right, Up) ? 180 : 270;
}

}

// The game has to live until another one, or null, is shown.
void SnakeView::Show(const Game* game) {
    _game = game;
    World::RequestDraw();
}

void SnakeView::Draw(std::string_view name, Cell cell, float degrees, float scale) const {
    const Picture& picture = Canvas::Instance->Find(std::string(name));
    // Column 2, row 1 has its middle at 107.5, 64.5.
    const Vec2 middle{(static_cast<float>(cell.Column) + 0.5f) * CellSize, (static_cast<float>(cell.Row) + 0.5f) * CellSize};
    const Affine toRoot = Object()->Transform.ToRoot().Moved(middle) * Affine::Turned(degrees);
    const Vec2 corner = picture.Pivot * -scale, size = picture.Size * scale;
    Canvas::Instance->Draw(picture, toRoot, {corner.X, corner.Y, size.X, size.Y}, {}, 1);
}

void SnakeView::DrawFood(const Food& food) const {
    // Runs through once in 0.8 seconds, and takes the scale from 0.475 to 0.525.
    const auto phase = static_cast<float>(std::sin(Clock::Now() / PulseSeconds * 2 * std::numbers::pi));
    const bool isBonus = food.Type != FoodType::Normal;
    Draw(isBonus ? BonusPictures[static_cast<std::size_t>(food.Type)] : FoodPictures[food.Look], food.Cell, 0,
         0.5f * (1 + FoodPulse * phase));
}

// Needs two cells or more: the tail takes its direction from the cell before it.
void SnakeView::DrawCat() const {
    const std::deque<Cell>& cells = _game->Positions();
    const std::size_t tail = cells.size() - 1;
    if (cells[tail] != cells[tail - 1]) Draw("snake-tail", cells[tail], Degrees(Between(cells[tail], cells[tail - 1])));
    for (std::size_t i = tail - 1; i > 0; i--) {
        // Cells run from head to tail, so i + 1 lies behind. Where back and front are opposite,
        // the body is straight.
        const Cell back = Between(cells[i], cells[i + 1]), front = Between(cells[i], cells[i - 1]);
        if (back != -front)
            Draw("snake-bend", cells[i], BendDegrees(back, front));
        else
            Draw(i == 1 || i == tail - 1 ? "snake-legs" : "snake-body", cells[i], Degrees(front));
    }
    Draw("snake-head", cells.front(), Degrees(_game->Direction()), HeadScale);
}

void SnakeView::OnDraw(Painter& painter) {
    if (!_game) return;
    for (const Food& food : _game->Foods()) DrawFood(food);
    if (const auto& bonus = _game->Bonus()) {
        DrawFood(*bonus);
        // Just below the cell: in row 2 it begins at 132.
        const Rect bar{static_cast<float>(bonus->Cell.Column) * CellSize, static_cast<float>(bonus->Cell.Row + 1) * CellSize + 3, CellSize,
                       6};
        const Rect left{bar.X, bar.Y, bar.Width * _game->BonusSecondsLeft() / Game::BonusDuration, bar.Height};
        painter.DrawRect(Object()->Transform.ToRoot(), bar, RingDark);
        painter.DrawRect(Object()->Transform.ToRoot(), left, RingLight);
    }
    DrawCat();
}

}
