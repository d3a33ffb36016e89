// What it takes to change the largest computer that there is: eight modules of memory, four graphics cards and twelve drives.
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/Builder.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Wirecat::Core;
using ComputerSystem::Builder;
using Databases::ComputerItemsDb;
using Reference = Builder::Reference;

constexpr int Changes = 100;

Reference New(const char* id) { return (*ComputerItemsDb::Instance)[id]->CreateReference("shop"); }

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

void Check(const auto& result) {
    if (!result) throw Engine::Exception(result.Errors.front().DebugError);
}

void Validate(benchmark::State& state) {
    const Builder builder = FullComputer();
    for (auto _ : state) Check(builder.IsValid());
}

void ChangeAndValidate(benchmark::State& state, const char* id) {
    Builder builder = FullComputer();
    const Reference parts[] = {New(id), New(id)};
    int next = 0;
    for (auto _ : state) {
        Check(builder.TryChangeItem(parts[next = 1 - next], 0));
        Check(builder.IsValid());
    }
}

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

BENCHMARK(Validate)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeAndValidate, Memory, "RM-21")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeAndValidate, Processor, "CP-02")->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(ChangeAndValidate, Board, "MB-18")->Unit(benchmark::kMicrosecond);
BENCHMARK(UndoHundred)->Unit(benchmark::kMillisecond);

}

int main(int argc, char** argv) {
    Databases::RegisterTypes();
    const auto programs = std::filesystem::canonical("/proc/self/exe").parent_path();
    ComputerItemsDb::Instance = ComputerItemsDb::Load(programs / "assets/data/ComputerItems.json");
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
