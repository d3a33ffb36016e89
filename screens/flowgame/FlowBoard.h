#pragma once

#include "Core/FlowGame/Play/FlowInputManager.h"
#include "engine/draw/Canvas.h"
#include "engine/objects/GameObject.h"

namespace Wirecat {

// The board of the flow game as the player sees and works it. It is drawn anew from what the rules know whenever a line has
// changed, so that a line is never behind the hand.
class FlowBoard : public Component {
public:
    using Cell = FlowGameSystem::Cell;

    // On its chips are things or, without them, shapes with numbers.
    void Show(std::shared_ptr<FlowGameSystem::FlowInputManager> play, bool showsThings = true);
    FlowGameSystem::FlowInputManager& Play() const { return *_play; }
    // A wave goes through its chips.
    void Celebrate();
    // Takes the board from the player's hand, or gives it back.
    void SetPlayable(bool isPlayable);

    // The pairs of which it is shown faintly where their lines lead.
    const std::set<int>& Hints() const { return _hints; }
    void SetHints(std::set<int> pairs);
    // The pairs whose chips hide a piece of a hint.
    std::set<int> Puzzles;
    // The middle of a cell, as a point of the root.
    Vec2 RootPlaceOf(Cell cell) const;

    static void Members(auto&) {}

protected:
    void OnUpdate() override;
    void OnDraw(Painter&) override;
    bool IsHit(Vec2) const override { return true; }
    bool OnPointerDown(const Pointer& pointer) override;
    void OnPointerUp(const Pointer&) override;
    bool OnBeginDrag(const Pointer&) override { return IsDrawing(); }
    void OnDrag(const Pointer& pointer) override;
    Cursor HoverCursor() const override { return _isPlayable ? Cursor::Hand : Cursor::Arrow; }

private:
    // A piece of a line: its kind, where it lies, how it is turned and whose it is.
    struct Piece {
        std::string_view Kind;
        Cell Place;
        float Turn;
        int Pair;
        bool IsOnTop;
    };

    bool IsDrawing() const { return _isPlayable && _play->DraggedPair() != FlowGameSystem::NoPair; }
    float CellSize() const;
    // Where a point lies on the board, in cells; whole numbers are the edges.
    Vec2 PlaceOf(Vec2 point) const;
    std::optional<Cell> CellAt(Vec2 place) const;
    void AddLine(std::vector<Piece>& pieces, const std::vector<Cell>& path, int pair) const;
    void DrawLines(const std::vector<Piece>& pieces, bool isOnTop, float alpha) const;
    void DrawChip(const FlowGameSystem::EndpointChip& chip) const;
    // Each pair's part of a chip that several share.
    void DrawSlices(const FlowGameSystem::EndpointChip& chip, Vec2 middle, float size) const;
    // A chip pops up when the board is shown, and hops when it is joined and when all is won.
    float SizeOf(const FlowGameSystem::EndpointChip& chip) const;
    // A fish swims to and fro in each joined line.
    void DrawFish(const std::vector<Cell>& path, double seconds) const;
    // Puts the lines together anew.
    void RefreshLines();
    // A picture with its pivot on a place of the board.
    void Put(std::string_view sprite, Vec2 place, float turn = 0, Color tint = {}, float size = 1) const;

    std::shared_ptr<FlowGameSystem::FlowInputManager> _play;
    bool _isPlayable = false;
    bool _showsThings = true;
    Vec2 _finger;
    std::set<int> _hints;
    std::vector<Piece> _hintPieces, _linePieces;
    // The paths of lines that were taken out a moment ago, and when.
    std::vector<Piece> _leavingPieces;
    double _leftAt = 0;
    double _shownAt = 0, _wonAt = 0;
    // Until when chips pop and hop.
    double _movesUntil = 0;
    // The joined pairs, and since when they are.
    std::map<int, double> _joined;
    std::int64_t _fishStep = 0;
};

}
