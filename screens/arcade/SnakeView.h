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
    // Head and tail glide from cell to cell. The body between them looks the same everywhere, so it can lie still.
    void DrawCat() const;
    void DrawTail(float part) const;
    void DrawFood(const MiniGames::Snake::Food& food) const;
    void Draw(std::string_view picture, Vec2 place, float degrees = 0, Vec2 scale = {0.5f, 0.5f}) const;

    const MiniGames::Snake::Game* _game = nullptr;
};

}
