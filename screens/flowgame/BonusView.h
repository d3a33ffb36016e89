#pragma once

#include "Core/FlowGame/FlowGameData.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"

namespace Wirecat {

// What helps within a level, beside the board: more time, more moves and hints, each from the player's stock or for gems. Below
// them lie the pieces that are found in levels and make hints.
class BonusView : public Component {
public:
    using BonusType = Core::FlowGame::BonusType;

    // Whether it would do anything now. Only then it is taken.
    std::function<bool(BonusType)> CanUse;
    // It was taken or paid for.
    Event<BonusType> OnBonusUsed;
    // The player is asked whether to pay for one, and has answered.
    Event<> OnAsk;
    Event<> OnAnswer;

    // For a new level, or one that is tried again with the pieces that were found in it.
    void Begin(int puzzles);
    // A piece was found at a point of the root. It is the player's with the end of the level.
    void AddPuzzle(Vec2 from);
    int Puzzles() const { return _found; }

    static void Members(auto& type) {
        type.Field("_keys", &BonusView::_keys)
            .Field("_names", &BonusView::_names)
            .Field("_counts", &BonusView::_counts)
            .Field("_prices", &BonusView::_prices)
            .Field("_targets", &BonusView::_targets)
            .Field("_puzzleBtn", &BonusView::_puzzleBtn)
            .Field("_puzzles", &BonusView::_puzzles)
            .Field("_puzzlesFound", &BonusView::_puzzlesFound)
            .Field("_puzzleFill", &BonusView::_puzzleFill)
            .Field("_puzzleNote", &BonusView::_puzzleNote)
            .Field("_puzzlePicture", &BonusView::_puzzlePicture);
    }

protected:
    void OnStart() override;

private:
    // Asks first where it has to be paid for.
    void Press(BonusType type);
    void Use(BonusType type);
    void TradePuzzles();
    void Refresh();
    void Fly(const std::string& sprite, Vec2 from, GameObject& target, const std::string& amount = {}, Color color = {});

    // One for each bonus: its key, what is written on it, and where it flies when it is used.
    std::vector<Ref<Button>> _keys;
    std::vector<Ref<Label>> _names, _counts;
    std::vector<Ref<GameObject>> _prices, _targets;
    Ref<Button> _puzzleBtn;
    Ref<Label> _puzzles, _puzzlesFound, _puzzleNote;
    Ref<Image> _puzzleFill;
    Ref<GameObject> _puzzlePicture;
    int _found = 0;
};

}
