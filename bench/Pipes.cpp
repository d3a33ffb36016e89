// What a frame of a board of 12 by 12 costs while a line follows the hand and fish swim in the others: updates and the list of what
// is to be drawn. Filling the pixels is left out; a graphics card does that. And how long the levels take to be made.
#include "Core/FlowGame/Difficulties.h"
#include "Core/FlowGame/FlowSolver.h"
#include "Core/FlowGame/Levels/FlowGeneratorRearrangerWithObstaclesAndWalls.h"
#include "engine/app/App.h"
#include "engine/ui/LayoutGroup.h"
#include "screens/flowgame/FlowBoard.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Wirecat;
using namespace Wirecat::FlowGameSystem;

constexpr int Size = 12, Pairs = 12, Budget = 2000;

App& Program() {
    static App* const program = [] {
        App::Settings settings;
        settings.Screen = {.Width = 192, .Height = 108, .Headless = true};
        settings.Assets = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets";
        return new App(settings);
    }();
    return *program;
}

void BoardInPlay(benchmark::State& state) {
    App& program = Program();
    World::BeginScene("Pipes");
    GameObject* place = GameObject::Create("Board");
    place->Transform.SetLocalRect({554, 138, 812, 812});
    auto* board = place->AddComponent<FlowBoard>();
    FlowGeneratorRearrangerWithObstaclesAndWalls generator(3);
    generator.TwoColorMaxPerLevel = 3;
    const auto play =
        std::make_shared<FlowInputManager>(std::make_shared<LevelData>(generator.Generate({Size, Size}, Pairs, Budget).value()));
    board->Show(play);
    DrawSolution(*play, Pairs - 1);
    const auto last = play->Board().Level().Solutions.back().Steps;
    play->BeginDragFrom(last.front().Cell);

    Painter& painter = program.Screen().Painter();
    std::size_t step = 0;
    for (const auto _ : state) {
        Clock::Advance(1.0 / 60);
        const auto start = std::chrono::steady_clock::now();
        // To and fro, without ever joining it.
        play->DragOver(last[++step % (last.size() - 1)].Cell);
        World::Update();
        LayoutGroup::RebuildMarked();
        painter.Begin(program.Screen().Scale(), {});
        World::Draw(painter);
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        program.Screen().Draw(true);
        World::Bury();
    }
}

void MakeLevel(benchmark::State& state) {
    const auto& config = Core::FlowGame::ConfigOf(static_cast<Core::FlowGame::Difficulty>(state.range(0)));
    int seed = 0;
    for (const auto _ : state) benchmark::DoNotOptimize(config.Generate(++seed));
}

// As the player waits for it after a long row.
void FindLevel(benchmark::State& state) {
    const auto& config = Core::FlowGame::ConfigOf(static_cast<Core::FlowGame::Difficulty>(state.range(0)));
    int seed = 0;
    for (const auto _ : state) benchmark::DoNotOptimize(config.FindHardest(seed += 1000, config.Streaks.back().Boards));
}

}

BENCHMARK(BoardInPlay)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(600);
BENCHMARK(MakeLevel)->DenseRange(0, 3)->Unit(benchmark::kMillisecond);
BENCHMARK(FindLevel)->DenseRange(0, 3)->Unit(benchmark::kMillisecond);

BENCHMARK_MAIN();
