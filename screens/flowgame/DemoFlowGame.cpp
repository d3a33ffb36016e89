#include "screens/flowgame/DemoFlowGame.h"

#ifndef NDEBUG

#include "Core/FlowGame/Levels/FlowGeneratorRearranger.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearrangerWithObstaclesAndWalls.h"
#include "Core/FlowGame/Levels/FlowGeneratorRoutedFeatures.h"
#include "Core/FlowGame/Levels/LevelEffort.h"
#include "Core/FlowGame/Levels/LevelJson.h"
#include "backend/core/Device.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"
#include "engine/values/Random.h"

namespace Wirecat {

using namespace FlowGameSystem;

namespace {

constexpr int TimeBudgetMs = 2000;

template <class Generator> std::optional<LevelData> Make(int seed, Cell size, int pairs) {
    Generator generator(seed);
    generator.TwoColorMaxPerLevel = 3;
    if constexpr (std::same_as<Generator, FlowGeneratorRoutedFeatures>) generator.AllowBridges = generator.AllowMultiChips = true;
    return generator.Generate(size, pairs, TimeBudgetMs);
}

std::optional<LevelData> Load(int, Cell, int) { return ReadLevel(Files::Read(QUELVOAPI::Device::Resources / "FlowGame/Variant3.json")); }

constexpr std::array Generators{&Make<FlowGeneratorRearranger>, &Make<FlowGeneratorRearrangerWithObstacles>,
                                &Make<FlowGeneratorRearrangerWithObstaclesAndWalls>, &Make<FlowGeneratorRoutedFeatures>, &Load};

int NumberIn(const TextField& field, int least) { return std::max(least, Number::Parse<int>(field.Text()).value_or(least)); }

}

void DemoFlowGame::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &DemoFlowGame::RmDropFromPool);
    _generateBtn->OnClick.Add(this, &DemoFlowGame::Generate);
    _ghost->OnValueChange.Add(this, [this](bool) { ShowGhost(); });
    Generate();
}

void DemoFlowGame::Generate() {
    const auto kind = std::ranges::find_if(_generators, [](const Ref<Toggle>& toggle) { return toggle->IsOn(); }) - _generators.begin();
    const int seed = _useSeed->IsOn() ? NumberIn(*_seed, 0) : Random::SecureInt(1, std::numeric_limits<int>::max());
    _seed->SetText(std::to_string(seed));
    try {
        auto level =
            Generators.at(static_cast<std::size_t>(kind))(seed, {NumberIn(*_width, 1), NumberIn(*_height, 1)}, NumberIn(*_pairs, 1));
        if (!level) return _facts->SetText("No level came about.");
        const LevelEffort effort = MeasureEffort(*level);
        _facts->SetText(Format("{0} steps forced, {1} free, {2} turns, longest line {3}", effort.Forced, effort.Free, effort.Turns,
                               effort.LongestLine));
        const auto play = std::make_shared<FlowInputManager>(std::make_shared<const LevelData>(std::move(*level)));
        // The board still tells others of the win.
        play->OnWin.Add(this, [this] { SkipFrames([this] { Generate(); }); });
        _board->Show(play);
        _board->SetPlayable(true);
        ShowGhost();
    } catch (const Exception& problem) { _facts->SetText(problem.what()); }
}

void DemoFlowGame::ShowGhost() {
    std::set<int> pairs;
    if (_ghost->IsOn()) {
        for (const auto& [pair, chips] : _board->Play().Board().Pairs()) pairs.insert(pair);
    }
    _board->SetHints(std::move(pairs));
}

}

#endif
