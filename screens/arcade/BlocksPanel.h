/*
 * Holds the panel of one machine: references that are named to the layout through Members, and a
 * Run with the state of a single game. The cabinet decides when the game may move, the Run works
 * out what happens, and views and labels show it. Each start replaces the Run, so board, level and
 * timing begin afresh.
 */
#pragma once

#include "Core/Arcade/Steps.h"
#include "screens/arcade/ArcadeCabinet.h"
#include "screens/arcade/BlocksTheme.h"
#include "screens/arcade/BoardView.h"
#include "screens/arcade/PushButton.h"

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
            .Field("_inputButtons", &BlocksPanel::_inputButtons)
            .Field("_themes", &BlocksPanel::_themes)
            .Field("_screen", &BlocksPanel::_screen)
            .Field("_signs", &BlocksPanel::_signs)
            .Field("_settings", &BlocksPanel::_settings);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override;

private:
    // All that belongs to one game.
    struct Run {
        MiniGames::Blocks::Board Board;
        MiniGames::Blocks::KeyboardInput Keyboard;
        MiniGames::Blocks::UniversalInput Input;
        // Built from Board and Input, which must stay declared above it, since members are
        // initialised in the order of their declaration.
        MiniGames::Blocks::Game Game{Board, Input};
        MiniGames::Steps Steps;
        int Level = 1;
        double MovedAt = 0;

        // Input gets the address of this Run's own Keyboard, so a Run must stay where it was made,
        // and touch has to outlive it.
        explicit Run(MiniGames::Blocks::TouchInput& touch) : Input({&Keyboard, &touch}) {}
    };

    void StartGame();
    void OnGameFinished();
    void ShowGame();
    void ShowScore(int score);
    void ApplySettings();
    void PlayMusic(bool isEnabled);

    // Null until the first game starts, and kept after a game ends.
    std::unique_ptr<Run> _run;
    Ref<ArcadeCabinet> _cabinet;
    Ref<BoardView> _boardView;
    Ref<PieceView> _nextPieceView;
    Ref<Label> _score, _lines, _level;
    // They stand in the order of the actions.
    std::vector<Ref<PushButton>> _inputButtons;
    std::vector<Ref<BlocksTheme>> _themes;
    Ref<Image> _screen;
    std::vector<Ref<Image>> _signs;
    Ref<Button> _settings;
    bool _isMusicPlaying = true;
};

}
