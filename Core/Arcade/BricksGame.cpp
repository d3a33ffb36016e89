#include "Core/Arcade/BricksGame.h"

namespace Wirecat::MiniGames::Bricks {

namespace {

constexpr float SpeedPerRound = 1.2f;
// How much faster the ball flies than its speed says: on a wall of this size, waiting for its return would be dull otherwise.
constexpr float Pace = 1.4f;
constexpr float SecondsBetweenRounds = 0.6f;
// The ball never moves further at once, however fast it is: so it can't jump over anything.
constexpr float LongestWay = 8;
// How much it is drawn to what is left, more each time that it comes back without having hit anything. The last brick of a
// round would take minutes otherwise.
constexpr float HelpPerReturn = 0.1f;
// Where it starts from the paddle: a little aside, or it would go up and down for ever.
constexpr Vec2 BallStart{3, -100};

constexpr Vec2 BrickSize{150, 54};
constexpr Vec2 FirstBrick{43, 46};
constexpr Vec2 BrickSteps{164, 70};

}

void Game::Start() { StartRound(); }

void Game::StartRound() {
    if (++_round > 1) _speed *= SpeedPerRound;
    _paddleX = Size.X / 2;
    _ball = Vec2{_paddleX, PaddleTop} + BallStart;
    _direction = {0, 1};
    _isServed = false;
    for (int row = 0; row < BrickCountY; row++) {
        for (int column = 0; column < BrickCountX; column++) {
            const Vec2 corner = FirstBrick + BrickSteps * Vec2{static_cast<float>(column), static_cast<float>(row)};
            _bricks.push_back({{corner.X, corner.Y, BrickSize.X, BrickSize.Y}, row});
        }
    }
    OnRoundStarted();
}

void Game::MovePaddle(float x) {
    _paddleX = std::clamp(x, PaddleSize.X / 2, Size.X - PaddleSize.X / 2);
    if (!_isServed) _ball.X = _paddleX + BallStart.X;
}

void Game::Update(float deltaTime) {
    if (_isOver) return;
    if (IsBetweenRounds()) {
        if ((_pauseBetweenRounds -= deltaTime) <= 0) StartRound();
        return;
    }
    for (float way = _speed * Pace * deltaTime; way > 0 && !_isOver && !IsBetweenRounds(); way -= LongestWay)
        MoveBall(std::min(way, LongestWay));
}

void Game::MoveBall(float way) {
    _ball += _direction * way;
    BounceOffWalls();
    BounceOffPaddle();
    BounceOffBrick();
    if (_ball.Y - BallRadius <= Size.Y) return;
    _isOver = true;
    OnGameOver();
}

void Game::BounceOffWalls() {
    const Vec2 before = _direction;
    const float right = Size.X - BallRadius;
    if (_ball.X < BallRadius || _ball.X > right) {
        _direction.X = std::copysign(_direction.X, _ball.X < BallRadius ? 1.0f : -1.0f);
        _ball.X = std::clamp(_ball.X, BallRadius, right);
    }
    if (_ball.Y < BallRadius) {
        _direction.Y = std::abs(_direction.Y);
        _ball.Y = BallRadius;
    }
    if (_direction != before) OnWallHit();
}

void Game::BounceOffPaddle() {
    // Only the cushion on top throws it back; what has fallen past it is lost.
    const bool isBeside = std::abs(_ball.X - _paddleX) > PaddleSize.X / 2 + BallRadius;
    if (_direction.Y <= 0 || isBeside || _ball.Y + BallRadius < PaddleTop || _ball.Y > PaddleTop + BallRadius) return;
    // The further from the middle it comes down, the flatter it leaves, but never so flat that one waits for its return.
    const Vec2 offset{_ball.X - _paddleX, -PaddleSize.Y / 2 - BallRadius};
    _direction = offset / offset.Length();
    TurnTowardsBricks();
    _isServed = true;
    OnPaddleHit();
}

void Game::TurnTowardsBricks() {
    const auto way = [this](const Brick& brick) { return brick.Place.Center() - _ball; };
    const Vec2 nearest = way(*std::ranges::min_element(_bricks, {}, [&](const Brick& brick) { return way(brick).Length(); }));
    const Vec2 turned = _direction + nearest / nearest.Length() * (HelpPerReturn * static_cast<float>(_returns++));
    _direction = turned / turned.Length();
}

void Game::BounceOffBrick() {
    const auto reach = [this](const Brick& brick) {
        const Vec2 nearest{std::clamp(_ball.X, brick.Place.X, brick.Place.Right()),
                           std::clamp(_ball.Y, brick.Place.Y, brick.Place.Bottom())};
        return (_ball - nearest).Length();
    };
    const auto hit = std::ranges::min_element(_bricks, {}, reach);
    if (hit == _bricks.end() || reach(*hit) >= BallRadius) return;
    const Brick brick = *hit;
    const Vec2 offset = _ball - brick.Place.Center();
    const float aside = std::abs(offset.X) / brick.Place.Width, above = std::abs(offset.Y) / brick.Place.Height;
    // Away from the brick, so that its neighbour can't turn the ball round again. At a corner both ways turn.
    if (aside >= above) _direction.X = std::copysign(_direction.X, offset.X);
    if (above >= aside) _direction.Y = std::copysign(_direction.Y, offset.Y);
    _bricks.erase(hit);
    _broken++;
    _returns = 0;
    if (_bricks.empty()) _pauseBetweenRounds = SecondsBetweenRounds;
    OnBroken(brick);
}

}
