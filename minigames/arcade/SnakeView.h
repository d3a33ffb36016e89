#pragma once

#include "Core/Arcade/SnakeGame.h"
#include "engine/ui/Graphic.h"

namespace Wirecat {

// The lawn with the cat and all that it can eat.
class SnakeView : public Graphic {
public:
    // Null: an empty lawn.
    void Show(const MiniGames::Snake::Game* game);

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    void OnDraw(Painter& painter) override;

private:
    void DrawCat() const;
    void DrawFood(const MiniGames::Snake::Food& food) const;
    void Draw(std::string_view picture, MiniGames::Snake::Cell cell, float degrees = 0, float scale = 0.5f) const;

    const MiniGames::Snake::Game* _game = nullptr;
};

}
