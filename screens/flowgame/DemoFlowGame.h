#pragma once

#ifndef NDEBUG

#include "Core/FlowGame/Levels/BaseFlowGenerator.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/flowgame/FlowBoard.h"

namespace Wirecat {

// A developers' window, in which boards of any size are made by any generator, with any numbers, and played. F9 in the game's menu
// opens it, and so does the developers' panel.
class DemoFlowGame : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("_board", &DemoFlowGame::_board)
            .Field("_generators", &DemoFlowGame::_generators)
            .Field("_width", &DemoFlowGame::_width)
            .Field("_height", &DemoFlowGame::_height)
            .Field("_pairs", &DemoFlowGame::_pairs)
            .Field("_time", &DemoFlowGame::_time)
            .Field("_seed", &DemoFlowGame::_seed)
            .Field("_useSeed", &DemoFlowGame::_useSeed)
            .Field("_ghost", &DemoFlowGame::_ghost)
            .Field("_facts", &DemoFlowGame::_facts)
            .Field("_generateBtn", &DemoFlowGame::_generateBtn)
            .Field("_numbersBtn", &DemoFlowGame::_numbersBtn)
            .Field("_closeBtn", &DemoFlowGame::_closeBtn);
    }

protected:
    void OnStart() override;

private:
    std::size_t Kind() const;
    // Asks for the numbers of the chosen generator, which then makes all boards until another kind is chosen.
    void AskForNumbers();
    void Generate();
    std::optional<FlowGameSystem::LevelData> Make();
    void ShowGhost();

    Ref<FlowBoard> _board;
    std::vector<Ref<Toggle>> _generators;
    Ref<TextField> _width, _height, _pairs, _time, _seed;
    Ref<Toggle> _useSeed, _ghost;
    Ref<Label> _facts;
    Ref<Button> _generateBtn, _numbersBtn, _closeBtn;
    std::shared_ptr<FlowGameSystem::BaseFlowGenerator> _generator;
};

}

#endif
