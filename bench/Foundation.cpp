// What the parts cost that every screen is made of. A frame has 8.3 ms when there are 120 in a second.
#include "Core/Inventory/Inventory.h"
#include "engine/app/Driver.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/LayoutGroup.h"
#include "foundation/telemetry/FileWriter.h"
#include "foundation/ui/PrefabsController.h"
#include "startup/Game.h"

#include <benchmark/benchmark.h>
#include <iostream>

namespace {

using namespace Wirecat;

// The whole screen in few pixels: filling them belongs to the graphics card.
constexpr int Width = 192, Height = 108;

// From the tap to the first picture with the window on it: the sheet has every widget there is.
void OpeningAWindow(benchmark::State& state) {
    Game game({.Headless = true, .Width = Width, .Height = Height});
    Driver(game.Program()).Do("wait for Play", std::cout);
    Screen& screen = game.Program().Screen();
    screen.Draw(true);
    double first = 0;
    std::size_t widgets = 0;
    for (auto _ : state) {
        const std::clock_t start = std::clock();
        GameObject* window = Layout::Create("sheet/Widgets", PrefabsController::Instance->Object());
        Clock::Advance(1.0 / 120);
        World::Update();
        LayoutGroup::RebuildMarked();
        screen.Draw(true);
        if (first == 0) first = static_cast<double>(std::clock() - start) * 1000 / CLOCKS_PER_SEC;
        state.PauseTiming();
        widgets = window->GetComponentsInChildren<Graphic>().size();
        window->DestroyNow();
        World::Bury();
        state.ResumeTiming();
    }
    state.counters["widgets"] = static_cast<double>(widgets);
    state.counters["first, ms"] = first;
}

void RunningTimers(benchmark::State& state) {
    World::Clear();
    auto* owner = GameObject::Create("Owner")->AddComponent<CBehaviour>();
    int calls = 0;
    for (int i = 0; i < state.range(0); i++) owner->Interval(0.5f + 0.001f * static_cast<float>(i), [&] { calls++; });
    for (auto _ : state) {
        Clock::Advance(1.0 / 120);
        World::Update();
    }
    state.counters["calls"] = calls;
    World::Clear();
}

// Every other part of an inventory, which is the dearest way to take out as many.
void RemovingHalfOfTheParts(benchmark::State& state) {
    using Part = std::shared_ptr<Core::ComputerItemReference>;
    std::vector<Part> all, sold;
    for (int i = 0; i < 1500; i++) {
        all.push_back(std::make_shared<Core::ComputerItemReference>());
        all.back()->ID = "RM-01-0123456789abcdef0123456789ab" + std::to_string(1000 + i);
        if (i % 2 == 0) sold.push_back(all.back());
    }
    int told = 0;
    for (auto _ : state) {
        state.PauseTiming();
        Core::UserSystem::Inventory::ComputerItemsCollection parts;
        parts.ForceAdd(all);
        parts.CollectionChanged.Add([&] { told++; });
        state.ResumeTiming();
        parts.Remove(sold);
    }
    state.counters["told"] = benchmark::Counter(told, benchmark::Counter::kAvgIterations);
}

// 100,000 lines from eight threads, until the last one is in the file.
void LoggingABurst(benchmark::State& state) {
    const std::filesystem::path folder = std::filesystem::temp_directory_path() / ("bench-log-" + std::to_string(getpid()));
    for (auto _ : state) {
        FileWriter log(folder);
        std::vector<std::jthread> crowd;
        for (int i = 0; i < 8; i++) {
            crowd.emplace_back([&] {
                for (int line = 0; line < 12'500; line++)
                    log.Write({.Type = "EVENT", .Message = "insert_detail\nid -> RM-01\nslot -> 2\nline -> " + std::to_string(line)});
            });
        }
    }
    std::filesystem::remove_all(folder);
}

BENCHMARK(OpeningAWindow)->Unit(benchmark::kMillisecond)->Iterations(200);
BENCHMARK(RunningTimers)->Arg(0)->Arg(1000)->Unit(benchmark::kMicrosecond);
BENCHMARK(RemovingHalfOfTheParts)->Unit(benchmark::kMicrosecond)->Iterations(500);
BENCHMARK(LoggingABurst)->Unit(benchmark::kMillisecond)->UseRealTime()->Iterations(5);

}

BENCHMARK_MAIN();
