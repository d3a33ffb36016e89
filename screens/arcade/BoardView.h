#pragma once

#include "Core/Arcade/BlocksInput.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Graphic.h"

namespace Wirecat {

// The house that grows out of falling blocks, and the finger that plays on it. A full floor puts out its lights, window by
// window, before those above come down.
class BoardView : public Graphic {
public:
    MiniGames::Blocks::TouchInput Touch;

    void Show(const MiniGames::Blocks::Board& board);
    void Empty();
    // Begins to clear the rows, as they are seen now.
    void Clear(const std::vector<int>& rows);
    // While it clears there is nothing to be played.
    bool IsClearing() const { return !_full.empty(); }
    void Advance(float seconds);
    // The whole house gives a little, when something has come down on it.
    void Sink();

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    void OnUpdate() override;
    void OnDraw(Painter& painter) override;
    bool OnPointerDown(const Pointer& pointer) override;

private:
    using Row = std::array<std::optional<MiniGames::Blocks::PieceType>, MiniGames::Blocks::Board::Width>;

    std::array<Row, MiniGames::Blocks::Board::Height> _rows{};
    std::vector<int> _full;
    float _clearingSeconds = 0;
    float _sunk = 0;
    Tween _sinking;
};

// Shows which piece comes next.
class PieceView : public Graphic {
public:
    void Show(const MiniGames::Blocks::Piece& piece);
    void Empty();

    static void Members(auto& type) { Graphic::Members(type); }

protected:
    void OnDraw(Painter& painter) override;

private:
    std::optional<MiniGames::Blocks::Piece> _piece;
};

}
