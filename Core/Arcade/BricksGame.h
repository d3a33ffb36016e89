#pragma once

#include "engine/objects/Event.h"
#include "engine/values/Geometry.h"
#include "foundation/Names.h"

// The rules of the ball that clears the shelves.
namespace Wirecat::MiniGames::Bricks {

struct Brick {
    Rect Place;
    int Row = 0;
};

// One run over as many rounds as the player lasts. Places count from the top left corner of the wall.
class Game {
public:
    static constexpr Vec2 Size{1056, 776};
    static constexpr float BallRadius = 22;
    static constexpr Vec2 PaddleSize{230, 76};
    static constexpr float PaddleTop = 658;
    static constexpr int BrickCountX = 6, BrickCountY = 6;
    static constexpr float InitialSpeed = 300;

    // Raised for each brick that is broken.
    Event<const Brick&> OnBroken;
    Event<> OnPaddleHit;
    Event<> OnWallHit;
    Event<> OnRoundStarted;
    Event<> OnGameOver;

    void Start();
    void Update(float deltaTime);
    // The place is that of its middle. Until the paddle has first thrown it back, the ball moves along with it, so that nobody loses it at
    // once.
    void MovePaddle(float x);

    bool IsOver() const { return _isOver; }
    // The shelves are empty, and the next round hasn't begun.
    bool IsBetweenRounds() const { return _bricks.empty(); }
    const std::vector<Brick>& Bricks() const { return _bricks; }
    Vec2 Ball() const { return _ball; }
    float PaddleX() const { return _paddleX; }
    float Speed() const { return _speed; }
    int Round() const { return _round; }
    int Broken() const { return _broken; }
    int Score() const { return _broken * ScorePerBrick; }

private:
    static constexpr int ScorePerBrick = 10;

    void StartRound();
    void MoveBall(float way);
    void BounceOffWalls();
    void BounceOffPaddle();
    void BounceOffBrick();
    void TurnTowardsBricks();

    std::vector<Brick> _bricks;
    Vec2 _ball, _direction;
    float _paddleX = Size.X / 2;
    float _speed = InitialSpeed;
    float _pauseBetweenRounds = 0;
    int _round = 0;
    int _broken = 0;
    // How often the ball has come back to the paddle since it last broke a brick.
    int _returns = 0;
    bool _isServed = false;
    bool _isOver = false;
};

}
