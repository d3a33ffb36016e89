#pragma once

#include "Core/Arcade/BricksGame.h"
#include "engine/ui/Graphic.h"

namespace Wirecat {

// The shelves, what falls off them, the ball of wool with its thread, and the cat that holds up the cushion.
class BricksView : public Graphic {
public:
    // Null: an empty wall.
    void Show(const MiniGames::Bricks::Game* game);
    // New things stand on the shelves, out of thin air.
    void FillShelves() { _shelvesSeconds = 0; }
    void Drop(const MiniGames::Bricks::Brick& brick) { _falling.push_back({brick, 0}); }
    // Lets things fall, and the thread follow the ball.
    void Advance(float seconds);

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    void OnDraw(Painter& painter) override;

private:
    struct Falling {
        MiniGames::Bricks::Brick Brick;
        float Seconds;
    };

    void DrawBrick(const MiniGames::Bricks::Brick& brick, float fallen, float alpha) const;
    void DrawThread(Painter& painter) const;

    const MiniGames::Bricks::Game* _game = nullptr;
    float _shelvesSeconds = 0;
    std::vector<Falling> _falling;
    std::deque<Vec2> _thread;
};

}
