/*
 * Declares the panel that ties the cabinet, the board view and the figures to a game of blocks.
 * The game and what it works on are held in one Run, which is replaced as a whole, so that a new
 * game starts with a new board and new steps.
 */
#pragma once

#include "Core/Arcade/Steps.h"
#include "minigames/arcade/ArcadeCabinet.h"
#include "minigames/arcade/BoardView.h"
#include "minigames/arcade/PushButton.h"

namespace Wirecat {

// The machine of the falling blocks.
class BlocksPanel : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("_cabinet", &BlocksPanel::_cabinet)
            .Field("_boardView", &BlocksPanel::_boardView)
            .Field("_nextPieceView", &BlocksPanel::_nextPieceView)
            .Field("_score", &BlocksPanel::_score)
            .Field("_lines", &BlocksPanel::_lines)
            .Field("_level", &BlocksPanel::_level)
            .Field("_inputButtons", &BlocksPanel::_inputButtons);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;

private:
    // All that belongs to one game.
    struct Run {
        MiniGames::Blocks::Board Board;
        MiniGames::Blocks::KeyboardInput Keyboard;
        MiniGames::Blocks::UniversalInput Input;
        // Built from the board and the input, so it has to stand below them: members are made in
        // the order they are declared.
        MiniGames::Blocks::Game Game{Board, Input};
        MiniGames::Steps Steps;

        explicit Run(MiniGames::Blocks::TouchInput& touch) : Input({&Keyboard, &touch}) {}
    };

    void StartGame();
    void OnGameFinished();
    void ShowGame();

    // Null until the first game; a finished one stays until the next begins.
    std::unique_ptr<Run> _run;
    Ref<ArcadeCabinet> _cabinet;
    Ref<BoardView> _boardView;
    Ref<PieceView> _nextPieceView;
    Ref<Label> _score, _lines, _level;
    // They stand in the order of the actions.
    std::vector<Ref<PushButton>> _inputButtons;
};

}
