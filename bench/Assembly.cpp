// What it takes to change the largest computer that there is: eight modules of memory, four graphics cards and twelve drives. And
// what a frame costs while so many such computers run, each with a game and a virus.
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/Builder.h"
#include "Core/Computer/ComputerRuntime.h"
#include "Core/Computer/RegisterTypes.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/objects/World.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Wirecat::Core;
using ComputerSystem::Builder;
using ComputerSystem::Computer;
using Databases::ComputerItemsDb;
using Databases::SoftwareDb;
using Reference = Builder::Reference;

// After so many changes ChangeAndValidate takes them all back, and UndoHundred makes and undoes as
// many in each round.
constexpr int Changes = 100;

Reference New(const char* id) { return (*ComputerItemsDb::Instance)[id]->CreateReference("shop"); }

// Fills an empty builder part by part. A part that is refused throws, so that no benchmark quietly
// measures a smaller computer. The eight ST-21 and four M2-21 are the twelve drives.
Builder FullComputer() {
    Builder builder({});
    const auto add = [&](const char* id, int count = 1) {
        for (int i = 0; i < count; ++i) {
            if (!builder.TryAutoAddItem(New(id))) throw Engine::Exception(std::string("It doesn't take ") + id);
        }
    };
    add("CS-15");
    add("MB-18");
    add("CP-02");
    add("CL-21");
    add("RM-21", 8);
    add("GP-11", 4);
    add("ST-21", 8);
    add("M2-21", 4);
    add("PS-21");
    return builder;
}

// A refused change would cost less than a real one and falsify the time, so the first error ends
// the run.
void Check(const auto& result) {
    if (!result) throw Engine::Exception(result.Errors.front().DebugError);
}

void Validate(benchmark::State& state) {
    const Builder builder = FullComputer();
    for (auto _ : state) Check(builder.IsValid());
}

// Times one exchange of a part together with the check of the whole computer that follows it.
// Subtracting the time of Validate leaves roughly the exchange alone.
void ChangeAndValidate(benchmark::State& state, const char* id) {
    Builder builder(*FullComputer().Computer());
    const Reference parts[] = {New(id), New(id)};
    int changes = 0;
    for (auto _ : state) {
        // The two references take turns, so that a change never puts in the part that is already
        // there: the first change takes parts[1], the second parts[0], the third parts[1] again.
        Check(builder.TryChangeItem(parts[++changes % 2], 0));
        Check(builder.IsValid());
        // Goes on to the clearing below only when changes is 100, 200 and so on.
        if (changes % Changes) continue;
        // Nobody changes a computer ten thousand times, and what it remembers of them would cost more than the changes.
        state.PauseTiming();
        // Undo answers false once nothing is left to take back, which ends the loop.
        while (builder.Undo()) {}
        state.ResumeTiming();
    }
}

// Only the undoing is timed. The hundred changes before it are made anew in each round while the
// clock is paused, so the result is for a hundred undos, not for one.
void UndoHundred(benchmark::State& state) {
    Builder builder = FullComputer();
    const Reference boards[] = {New("MB-18"), New("MB-18")};
    for (auto _ : state) {
        state.PauseTiming();
        for (int i = 0; i < Changes; ++i) Check(builder.TryChangeItem(boards[i % 2], 0));
        state.ResumeTiming();
        for (int i = 0; i < Changes; ++i) builder.Undo();
    }
}

// Makes a running computer out of the model: a copy of its own, with a system bought and then
// installed, a virus, and a game that is started once the system runs.
std::unique_ptr<ComputerSystem::Software::ComputerRuntime> SwitchOn(const Computer& model) {
    using namespace ComputerSystem::Software;
    const auto computer = std::make_shared<Computer>(model);
    computer->MakeNew(*ComputerItemsDb::Instance);
    computer->SoftwareInfo.SetPurchasedOS("OS-001");
    computer->SoftwareInfo.SetInstalledOS(*SoftwareDb::Instance);
    computer->SoftwareInfo.Viruses.Add(std::make_shared<Viruses::DiskMemoryEater>());
    auto runtime = std::make_unique<ComputerRuntime>(computer);
    runtime->SetRunningState(RunningState::OS);
    runtime->RunApp("GM-001");
    return runtime;
}

// The computers are switched on before the loop, so their start isn't counted, and the vector
// keeps them alive until the last frame. Each round moves the clock on by a sixtieth of a second
// and updates the world once.
void Frame(benchmark::State& state) {
    const Builder builder = FullComputer();
    std::vector<std::unique_ptr<ComputerSystem::Software::ComputerRuntime>> running;
    for (int i = 0; i < state.range(0); ++i) running.push_back(SwitchOn(*builder.Computer()));
    for (auto _ : state) {
        Engine::Clock::Advance(1.0 / 60);
        Engine::World::Update();
    }
}

// With 0 computers this is the bare frame. The difference between the two results, divided by 20,
// is what one computer adds.
BENCHMARK(Frame)->Arg(0)->Arg(20)->ArgName("computers")->Unit(benchmark::kMicrosecond);
BENCHMARK(Validate)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeAndValidate, Memory, "RM-21")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeAndValidate, Processor, "CP-02")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeAndValidate, Board, "MB-18")->Unit(benchmark::kMicrosecond);
BENCHMARK(UndoHundred)->Unit(benchmark::kMillisecond);

}

// The types are registered before the catalogues are loaded, and both catalogues are in place
// before the benchmarks run, since New and SwitchOn reach them through Instance.
int main(int argc, char** argv) {
    Databases::RegisterTypes();
    Databases::Software::RegisterTypes();
    ComputerSystem::RegisterTypes();
    // The data is looked for beside the program itself, so the benchmark can be started from any
    // directory.
    const auto programs = std::filesystem::canonical("/proc/self/exe").parent_path();
    ComputerItemsDb::Instance = ComputerItemsDb::Load(programs / "assets/data/ComputerItems.json");
    SoftwareDb::Instance = SoftwareDb::Load(programs / "assets/data/SoftwareDb.json");
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
