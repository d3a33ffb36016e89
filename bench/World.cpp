// What the workshop costs at 1920 x 1080: a frame of its objects without drawing, and a picture of it without a GPU. With
// IN_WINDOW=1 in a window, where drawing belongs to the frame (and SDL_RENDER_VSYNC=0 doesn't wait for the display).
#include "engine/objects/World.h"
#include "engine/app/Driver.h"
#include "screens/city/MainCameraFocus.h"
#include "startup/Game.h"

#include <benchmark/benchmark.h>
#include <iostream>

namespace {

using namespace Engine;

constexpr float Room = 12;

// The game as a player finds it after pressing Play, with the camera so far away.
struct Workshop {
    explicit Workshop(float size) {
        Look({48, 244}, size);
        for (int i = 0; i < 60; i++) Frame();
        Draw();
        Draw();
    }
    void Frame() { App::Instance->RunFrame(); }
    void Draw() { App::Instance->Screen().Draw(true); }
    void Look(Vec2 place, float size) { Wirecat::MainCameraFocus::Instance->GetCamera()->Look(place, size); }
    Vec2 Place() { return Wirecat::MainCameraFocus::Instance->GetCamera()->Position(); }
};

void FrameWithoutDrawing(benchmark::State& state) {
    Workshop workshop(static_cast<float>(state.range(0)));
    for (auto _ : state) workshop.Frame();
}

void StillPicture(benchmark::State& state) {
    Workshop workshop(static_cast<float>(state.range(0)));
    for (auto _ : state) workshop.Draw();
}

// A few frames of play between two pictures, so that lights and cats have moved on.
void AmbientPicture(benchmark::State& state) {
    Workshop workshop(static_cast<float>(state.range(0)));
    for (auto _ : state) {
        state.PauseTiming();
        for (int i = 0; i < 3; i++) workshop.Frame();
        state.ResumeTiming();
        workshop.Draw();
    }
}

void Panning(benchmark::State& state) {
    const auto size = static_cast<float>(state.range(0));
    Workshop workshop(size);
    Vec2 step{8, 4};
    for (int i = 0; auto _ : state) {
        if (++i % 20 == 0) step = step * -1;
        workshop.Look(workshop.Place() + step * (size / Room), size);
        workshop.Draw();
    }
}

void Zooming(benchmark::State& state) {
    Workshop workshop(Room);
    for (int i = 0; auto _ : state) {
        workshop.Look({48, 244}, 12 + static_cast<float>(++i % 40));
        workshop.Draw();
    }
}

BENCHMARK(FrameWithoutDrawing)->Arg(12)->Arg(54)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(StillPicture)->Arg(12)->Arg(54)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime();
BENCHMARK(AmbientPicture)->Arg(12)->Arg(54)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(60);
BENCHMARK(Panning)->Arg(12)->Arg(54)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(100);
BENCHMARK(Zooming)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(40);

}

int main(int argc, char** argv) {
    benchmark::Initialize(&argc, argv);
    Wirecat::Game game({.Headless = !std::getenv("IN_WINDOW"), .Width = 1920, .Height = 1080});
    Driver driver(game.Program());
    for (const char* command : {"wait for Play", "tap Play", "wait 3"}) driver.Do(command, std::cout);
    benchmark::RunSpecifiedBenchmarks();
}
