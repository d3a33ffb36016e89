// How long the catalogues take to load, and the one of parts to look up and to filter, beside the bare steps that each of these
// consists of.
#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Catalogue/ResourcesDatabase.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Software/SoftwareDb.h"
#include "engine/storage/Files.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Wirecat;
using namespace Wirecat::Core::Databases;
using namespace Wirecat::Core::Filters;

// The folder is worked out at the first call only, from where the program lies and not from the
// current directory.
std::filesystem::path Shipped(const char* file) {
    static const std::filesystem::path data = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets/data";
    return data / file;
}

// Loaded at the first call and then shared by the benchmarks, so that call has to come after main
// has registered the types. Callers make it outside their timed loops or before them.
const ComputerItemsDb& Db() {
    static const std::shared_ptr<const ComputerItemsDb> db = ComputerItemsDb::Load(Shipped("ComputerItems.json"));
    return *db;
}

// The least that loading the parts can cost: reading the file and parsing it into a plain
// document, without making any items of it.
void BareParsing(benchmark::State& state) {
    for (auto _ : state) {
        JsonValue document;
        FromJson(Files::Read(Shipped("ComputerItems.json")), document, ThrowJsonError);
        benchmark::DoNotOptimize(document);
    }
}

// Loads four catalogues in each round, while BareParsing reads only the file of parts, so the
// difference between them is more than the cost of making the parts.
void LoadAll(benchmark::State& state) {
    for (auto _ : state) {
        benchmark::DoNotOptimize(ComputerItemsDb::Load(Shipped("ComputerItems.json")));
        benchmark::DoNotOptimize(SoftwareDb::Load(Shipped("SoftwareDb.json")));
        benchmark::DoNotOptimize(Interior::InteriorItemsDb::Load(Shipped("InteriorItems.json")));
        benchmark::DoNotOptimize(UpgradeResources::ResourcesDatabase::Load(Shipped("UpgradeResources.json")));
    }
    state.counters["parts"] = static_cast<double>(Db().GetItems(ItemCategory::All).size());
}

// One look-up in a map of the standard library.
void BareLookUp(benchmark::State& state) {
    std::unordered_map<std::string, std::shared_ptr<const Item>> items;
    for (const auto& item : Db().GetItems(ItemCategory::All)) items[item->ID] = item;
    const std::string id = "GP-11";
    // The result isn't compared with end(), so the ID has to be one that the catalogue has.
    for (auto _ : state) benchmark::DoNotOptimize(items.find(id)->second);
}

// The reference is made once before the loop; what is timed is finding its item again, to be set
// beside BareLookUp.
void LookUp(benchmark::State& state) {
    const auto reference = Db()["GP-11"]->CreateReference("shop");
    for (auto _ : state) benchmark::DoNotOptimize(Db()[*reference]);
}

// The same list as in FilterAll but without a filter, which shows how much of the time there goes
// into the criteria.
void ListAll(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(Db().GetItems(ItemCategory::All));
}

// The filter is built once, so only its use on the whole catalogue is timed.
void FilterAll(benchmark::State& state) {
    const ItemFilter filter = ItemFilter()
                                  .AddCriterion({"Manufacturer", Comparison::In, "Murrax", "Gloam", "Brindle"})
                                  .AddCriterion({"Price", Comparison::GreaterThan, 1000})
                                  .AddCriterion({"Rarity", Comparison::In, "Epic I", "Epic II", "Epic III"});
    for (auto _ : state) benchmark::DoNotOptimize(Db().GetItems(ItemCategory::All, filter));
    // Counted by one more call after the loop, outside the measured time. A 0 here would tell that
    // the criteria no longer fit the data.
    state.counters["found"] = static_cast<double>(Db().GetItems(ItemCategory::All, filter).size());
}

BENCHMARK(BareParsing)->Unit(benchmark::kMillisecond);
BENCHMARK(LoadAll)->Unit(benchmark::kMillisecond);
// The two look-ups name no unit and so are reported in nanoseconds, the library's default.
BENCHMARK(BareLookUp);
BENCHMARK(LookUp);
BENCHMARK(ListAll)->Unit(benchmark::kMicrosecond);
BENCHMARK(FilterAll)->Unit(benchmark::kMicrosecond);

}

// Registers the types first, because the benchmarks load the catalogues themselves as they run.
int main(int argc, char** argv) {
    RegisterTypes();
    Software::RegisterTypes();
    Wirecat::Core::CostSystem::RegisterTypes();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
