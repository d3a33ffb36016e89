/*
 * Draws the bricks, the paddle, the ball with its thread, and the bricks that have just been hit.
 * Show sets the game to read from and drops old leftovers; Advance ages the animations and needs a
 * game that isn't null, while OnDraw does without one. The view doesn't own the game, and it reads
 * the state anew at each draw.
 */
#include "screens/arcade/BricksView.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"

#include <numbers>

namespace Wirecat {

using namespace MiniGames::Bricks;

namespace {

constexpr float FillSeconds = 0.3f;
constexpr float FallSeconds = 0.35f;
constexpr float FallDepth = 150;
constexpr float FallDegrees = 24;
constexpr float BallScale = 0.56f;
constexpr Color Wool{255, 233, 196, 140};
constexpr float ThreadWidth = 5;
// How many pieces the thread has, and how long each is.
constexpr std::size_t ThreadPieces = 12;
constexpr float ThreadPiece = 14;

}

void BricksView::Show(const Game* game) {
    _game = game;
    _falling.clear();
    _thread.clear();
    World::RequestDraw();
}

void BricksView::Advance(float seconds) {
    _shelvesSeconds += seconds;
    for (Falling& falling : _falling) falling.Seconds += seconds;
    std::erase_if(_falling, [](const Falling& falling) { return falling.Seconds >= FallSeconds; });
    // The front is the newest point. A new one is added once the ball is 14 units away, and 12 are
    // kept, so the thread is about 168 units long.
    if (_game->IsBetweenRounds())
        _thread.clear();
    else if (_thread.empty() || (_game->Ball() - _thread.front()).Length() >= ThreadPiece)
        _thread.push_front(_game->Ball());
    if (_thread.size() > ThreadPieces) _thread.pop_back();
    World::RequestDraw();
}

void BricksView::DrawBrick(const Brick& brick, float fallen, float alpha) const {
    // The fall speeds up with the square of the time: halfway through, a brick is 37.5 units lower
    // and turned by 12 degrees.
    const Vec2 middle = brick.Place.Center() + Vec2{0, FallDepth * fallen * fallen}, size = brick.Place.Size();
    const Affine toRoot = Object()->Transform.ToRoot().Moved(middle) * Affine::Turned(FallDegrees * fallen);
    const Picture& picture = Canvas::Instance->Find("brick-" + std::to_string(brick.Row + 1));
    // The picture is laid around the origin, so it turns about its own middle.
    Canvas::Instance->Draw(picture, toRoot, {-size.X / 2, -size.Y / 2, size.X, size.Y}, Color{}.WithAlpha(alpha), 1);
}

void BricksView::DrawThread(Painter& painter) const {
    Vec2 from = _game->Ball();
    for (const Vec2 to : _thread) {
        const Vec2 way = to - from;
        // Each piece lies along the x axis and is turned towards the next point: a way of {0, 14}
        // gives 90 degrees.
        const Affine toRoot =
            Object()->Transform.ToRoot().Moved(from) * Affine::Turned(std::atan2(way.Y, way.X) * 180 / std::numbers::pi_v<float>);
        painter.DrawRect(toRoot, {0, -ThreadWidth / 2, way.Length(), ThreadWidth}, Wool);
        from = to;
    }
}

void BricksView::OnDraw(Painter& painter) {
    if (!_game) return;
    const auto draw = [this](const char* name, Vec2 place, float scale) {
        const Picture& picture = Canvas::Instance->Find(name);
        const Vec2 corner = place - picture.Pivot * scale, size = picture.Size * scale;
        Canvas::Instance->Draw(picture, Object()->Transform.ToRoot(), {corner.X, corner.Y, size.X, size.Y}, {}, 1);
    };
    for (const Brick& brick : _game->Bricks()) DrawBrick(brick, 0, std::min(_shelvesSeconds / FillSeconds, 1.0f));
    for (const Falling& falling : _falling) DrawBrick(falling.Brick, falling.Seconds / FallSeconds, 1 - falling.Seconds / FallSeconds);
    draw("brick-paddle", {_game->PaddleX(), Game::PaddleTop}, 1);
    if (_game->IsBetweenRounds() || _game->IsOver()) return;
    DrawThread(painter);
    draw("brick-ball", _game->Ball(), BallScale);
}

}
