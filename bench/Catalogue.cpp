// How long the catalogue of parts takes to load, to look up and to filter, beside the bare steps that each of these consists of.
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "engine/storage/Files.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Wirecat;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Filters;

constexpr int WantedParts = 150;

std::filesystem::path Shipped() { return std::filesystem::canonical("/proc/self/exe").parent_path() / "assets/data/ComputerItems.json"; }

// The shipped parts, repeated under further IDs until there are as many as the whole game has.
const std::filesystem::path& File() {
    static const std::filesystem::path file = [] {
        JsonValue catalogue;
        FromJson(Files::Read(Shipped()), catalogue, ThrowJsonError);
        int count = 0;
        for (auto& [key, parts] : catalogue.Items()) count += parts.Kind() == JsonKind::List ? static_cast<int>(parts.Items().size()) : 0;
        for (auto& [key, parts] : catalogue.Items()) {
            if (parts.Kind() != JsonKind::List) continue;
            const std::vector<JsonValue::Item> shipped = parts.Items();
            for (int copy = 1; copy * count < WantedParts; ++copy) {
                for (JsonValue::Item part : shipped) {
                    part.second["ID"] = part.second["ID"].Text() + std::to_string(copy);
                    parts.Add(std::move(part.second));
                }
            }
        }
        std::filesystem::path made = std::filesystem::temp_directory_path() / "bench-ComputerItems.json";
        Files::Write(made, ToJson(catalogue));
        return made;
    }();
    return file;
}

const ComputerItemsDb& Db() {
    static const std::shared_ptr<const ComputerItemsDb> db = ComputerItemsDb::Load(File());
    return *db;
}

void BareParsing(benchmark::State& state) {
    for (auto _ : state) {
        JsonValue document;
        FromJson(Files::Read(File()), document, ThrowJsonError);
        benchmark::DoNotOptimize(document);
    }
}

void Load(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(ComputerItemsDb::Load(File()));
    state.counters["parts"] = static_cast<double>(Db().GetItems(ItemCategory::All).size());
}

// One look-up in a map of the standard library.
void BareLookUp(benchmark::State& state) {
    std::unordered_map<std::string, std::shared_ptr<const Item>> items;
    for (const auto& item : Db().GetItems(ItemCategory::All)) items[item->ID] = item;
    const std::string id = "GP-11";
    for (auto _ : state) benchmark::DoNotOptimize(items.find(id)->second);
}

void LookUp(benchmark::State& state) {
    const auto reference = Db()["GP-11"]->CreateReference("shop");
    for (auto _ : state) benchmark::DoNotOptimize(Db()[*reference]);
}

void ListAll(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Db().GetItems(ItemCategory::All));
}

void FilterAll(benchmark::State& state) {
    const ItemFilter filter = ItemFilter()
                                  .AddCriterion({"Manufacturer", Comparison::In, "Murrax", "Gloam", "Brindle"})
                                  .AddCriterion({"Price", Comparison::GreaterThan, 1000})
                                  .AddCriterion({"Rarity", Comparison::In, "Epic I", "Epic II", "Epic III"});
    for (auto _ : state) benchmark::DoNotOptimize(Db().GetItems(ItemCategory::All, filter));
    state.counters["found"] = static_cast<double>(Db().GetItems(ItemCategory::All, filter).size());
}

BENCHMARK(BareParsing)->Unit(benchmark::kMillisecond);
BENCHMARK(Load)->Unit(benchmark::kMillisecond);
BENCHMARK(BareLookUp);
BENCHMARK(LookUp);
BENCHMARK(ListAll)->Unit(benchmark::kMicrosecond);
BENCHMARK(FilterAll)->Unit(benchmark::kMicrosecond);

}

int main(int argc, char** argv) {
    RegisterTypes();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
