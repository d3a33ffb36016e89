#include "engine/app/App.h"
#include "engine/scene/Layout.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/VirtualGrid.h"

#include <benchmark/benchmark.h>

// What a frame costs while a grid of 600 tiles scrolls and 100 of the texts in view change: updates, layout and the lists of
// what is to be drawn. Filling the pixels is left out; a graphics card does that.

using namespace Engine;

namespace {

constexpr int TileCount = 600;
constexpr int ChangedTexts = 100;
constexpr Vec2 Cell{176, 140};
constexpr float Gap = 14;
constexpr const char* TileLayout = "sheet/BenchTile";
// Units a frame.
constexpr float ScrollStep = 20;

App& Program() {
    static App* const program = [] {
        App::Settings settings;
        // The whole screen in few pixels, since filling them isn't what is measured.
        settings.Screen = {.Width = 192, .Height = 108, .Headless = true};
        settings.Assets = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets";
        return new App(settings);
    }();
    return *program;
}

// The same grid twice: once all of its tiles exist, once only those in view.
ScrollView* BuildGrid(bool isVirtual) {
    World::BeginScene("Grid");
    GameObject* window = GameObject::Create("Window");
    window->Transform.SetLocalRect({0, 0, 1920, 1080});
    GameObject* content = GameObject::Create("Content", window);
    content->Transform.SetPivot({});
    content->Transform.SetLocalRect({0, 0, 1920, 0});
    if (isVirtual) {
        auto* grid = content->AddComponent<VirtualGrid>();
        grid->SetCells(TileLayout, Cell, {Gap, Gap});
        grid->SetCount(TileCount);
    } else {
        auto* grid = content->AddComponent<Grid>();
        grid->Cell = Cell;
        grid->Gap = {Gap, Gap};
        grid->FitHeight = true;
        for (int i = 0; i < TileCount; i++) Layout::Create(TileLayout, content);
    }
    auto* view = window->AddComponent<ScrollView>();
    view->SetContent(content);
    return view;
}

void ScrollingGrid(benchmark::State& state, bool isVirtual) {
    App& program = Program();
    ScrollView* view = BuildGrid(isVirtual);
    Painter& painter = program.Screen().Painter();
    const Rect screen{0, 0, World::Size().X, World::Size().Y};
    int frame = 0, inView = 0;
    const auto run = [&] {
        frame++;
        const float way = std::fmod(ScrollStep * static_cast<float>(frame), 2 * std::max(1.0f, view->Range().Y));
        view->SetOffset({0, std::min(way, 2 * view->Range().Y - way)});
        int changed = 0;
        inView = 0;
        for (GameObject* tile : view->Content()->Children()) {
            if (!tile->IsActive() || !tile->Transform.RootRect().Overlaps(screen)) continue;
            inView++;
            for (const char* name : {"Second", "Third"}) {
                if (changed++ < ChangedTexts) tile->Find(name)->GetComponent<Label>()->SetText(std::to_string(frame + changed));
            }
        }
        World::Update();
        LayoutGroup::RebuildMarked();
        painter.Begin(program.Screen().Scale(), {});
        World::Draw(painter);
        painter.End();
    };
    for (int i = 0; i < 5; i++) run();
    for ([[maybe_unused]] const auto _ : state) {
        Clock::Advance(1.0 / 60);
        const auto start = std::chrono::steady_clock::now();
        run();
        state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
        program.Screen().Draw(true);
        World::Bury();
    }
    state.counters["tiles in view"] = inView;
}

}

BENCHMARK_CAPTURE(ScrollingGrid, AllTilesExist, false)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);
BENCHMARK_CAPTURE(ScrollingGrid, OnlyThoseInView, true)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);

BENCHMARK_MAIN();
