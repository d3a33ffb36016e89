#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/app/App.h"
#include "engine/scene/Layout.h"
#include "engine/time/Clock.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/VirtualGrid.h"
#include "screens/catalogue/HWButtonBase.h"
#include "screens/catalogue/InventoryItemKeeper.h"
#include "startup/Game.h"

#include <benchmark/benchmark.h>

// What a frame costs while a grid of 600 tiles scrolls: updates, layout and the lists of what is to be drawn. Filling the pixels
// is left out; a graphics card does that. The tiles are simple ones, of which 100 texts in view change in each frame, or those of
// the game's parts.

using namespace Engine;

namespace {

constexpr int TileCount = 600;
constexpr int ChangedTexts = 100;
constexpr Vec2 Cell{176, 140};
constexpr Vec2 PartCell{262, 304};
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
        auto* app = new App(settings);
        Wirecat::RegisterTypes();
        Wirecat::Core::Databases::ComputerItemsDb::Instance =
            Wirecat::Core::Databases::ComputerItemsDb::Load(std::filesystem::path(settings.Assets) / "data/ComputerItems.json");
        return app;
    }();
    return *program;
}

// All tiles exist, only those in view do, or these are tiles of the catalogue's parts.
enum class Tiles { All, InView, Parts };

// The whole catalogue, as often as it takes.
void ShowParts(VirtualGrid& grid) {
    using namespace Wirecat;
    using Tile = SelectHWButton<InventoryItemKeeper>;
    std::vector<std::shared_ptr<InventoryItemKeeper>> keepers;
    for (const auto& item : Core::Databases::ComputerItemsDb::Instance->GetItems(Core::Databases::ItemCategory::All))
        keepers.push_back(std::make_shared<InventoryItemKeeper>(item, std::vector<InventoryItemKeeper::Reference>()));
    grid.SetCells("parts/Tile", PartCell, {Gap, Gap});
    grid.ShowCell = [keepers](GameObject& cell, int item) {
        auto* tile = cell.GetComponent<Tile>();
        if (!tile) tile = cell.AddComponent<Tile>();
        tile->Set(keepers[static_cast<std::size_t>(item) % keepers.size()]);
    };
}

ScrollView* BuildGrid(Tiles tiles) {
    World::BeginScene("Grid");
    GameObject* window = GameObject::Create("Window");
    window->Transform.SetLocalRect({0, 0, 1920, 1080});
    GameObject* content = GameObject::Create("Content", window);
    content->Transform.SetPivot({});
    content->Transform.SetLocalRect({0, 0, 1920, 0});
    if (tiles != Tiles::All) {
        auto* grid = content->AddComponent<VirtualGrid>();
        grid->SetCells(TileLayout, Cell, {Gap, Gap});
        if (tiles == Tiles::Parts) ShowParts(*grid);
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

void ScrollingGrid(benchmark::State& state, Tiles tiles) {
    App& program = Program();
    ScrollView* view = BuildGrid(tiles);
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
            if (tiles == Tiles::Parts) continue;
            for (const char* name : {"Second", "Third"}) {
                if (changed++ < ChangedTexts) tile->Find(name)->GetComponent<Label>()->SetText(std::to_string(frame + changed));
            }
        }
        World::Update();
        LayoutGroup::RebuildMarked();
        painter.Begin(program.Screen().Scale(), {});
        World::Draw(painter);
    };
    // In larger steps, until every picture has been seen once, and so been unpacked.
    for (; frame < 400; frame += 9) run();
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

BENCHMARK_CAPTURE(ScrollingGrid, AllTilesExist, Tiles::All)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);
BENCHMARK_CAPTURE(ScrollingGrid, OnlyThoseInView, Tiles::InView)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);
BENCHMARK_CAPTURE(ScrollingGrid, PartsOfTheCatalogue, Tiles::Parts)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);

BENCHMARK_MAIN();
