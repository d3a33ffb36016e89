// What the most frequent work on a player's record costs when they own a lot: a change with its write to the disk, beside the
// bare text of the whole record.
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/ComputerItemsManager.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Tasks/DailyActivitiesData.h"
#include "Core/Tasks/DailyTaskKinds.h"
#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/data/Json.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Guid.h"
#include "startup/Game.h"

#include <benchmark/benchmark.h>

namespace {

using namespace Wirecat;
using namespace Wirecat::Core;
using Databases::ComputerItemsDb;
using UserSystem::User;

// Sell adds its parts in groups of Parts / SoldParts = 3, so Parts has to stay a multiple of
// SoldParts for its stock to come to 1500 again.
constexpr int Parts = 1500, Computers = 40, SoldParts = 500;

// Of each kind in turn.
std::vector<std::shared_ptr<ComputerItemReference>> NewParts(int count) {
    // The catalogue must be in ComputerItemsDb::Instance by now, which main sees to. With 300
    // kinds, parts 0, 300 and 600 would be of the same kind.
    const ComputerItemsDb::Items kinds = ComputerItemsDb::Instance->Shop(Databases::ItemCategory::All);
    std::vector<std::shared_ptr<ComputerItemReference>> parts;
    for (int i = 0; i < count; ++i) parts.push_back(kinds[i % kinds.size()]->CreateReference("shop"));
    return parts;
}

std::shared_ptr<ComputerSystem::Computer> NewComputer() {
    auto computer = std::make_shared<ComputerSystem::Computer>();
    computer->ID = "PC-" + Guid::New().Digits();
    computer->Source = computer->BuildingSource;
    for (const char* kind : {"CS", "MB", "CP", "RM", "RM", "RM", "RM", "GP", "GP", "ST", "ST", "M2", "CL", "PS", "TG"}) {
        const auto part = std::make_shared<ComputerItemReference>();
        part->ID = std::string(kind) + "-001-" + Guid::New().Digits();
        part->Source = "shop";
        // While Items is still empty, the first part, the case, hangs on the computer itself. Each
        // later one hangs on the first item of the collection.
        part->SetParent(computer->Items.Count() ? (*computer->Items.begin())->ID : computer->ID, 0);
        computer->Items.Add(part);
    }
    // Comes after the loop because it is given the computer as it stands, with its parts.
    computer->BiosInfo.Reset(*computer, *ComputerItemsDb::Instance);
    computer->SoftwareInfo.SetPurchasedOS("OS-001");
    for (const char* app : {"PR-001", "PR-002", "PR-003", "PR-004", "GM-001", "GM-002"}) computer->SoftwareInfo.InstallApp(app);
    return computer;
}

// Task is the kind of task to make, Data the daily or weekly record that takes it. A count of 12
// gives 12 tasks with new Ids and progress entries from task_0 to task_11 with the values 0 to 11.
// The date is fixed, so it doesn't depend on the day of the run.
template <class Task, class Data> void AddTasks(Data& data, int count) {
    std::vector<std::shared_ptr<DailyTasks::Tasks::Common::DailyTaskBase>> tasks;
    for (int i = 0; i < count; ++i) {
        tasks.push_back(std::make_shared<Task>());
        tasks.back()->Id = Guid::New().Dashed();
        data.Progress()["task_" + std::to_string(i)] = i;
    }
    data.Refresh(DateTime::Utc(2026, 3, 2), tasks);
}

// A player who owns all that, saved on a device whose last post was just now.
struct Device {
    // The process number keeps two runs at the same time out of each other's folder.
    std::filesystem::path Folder = std::filesystem::temp_directory_path() / ("bench-profile-" + std::to_string(::getpid()));
    std::optional<KeyValueStore> Settings;
    std::shared_ptr<User> Player = std::make_shared<User>();

    Device() {
        std::filesystem::create_directories(Folder);
        // The global pointer leads into this object, so the object has to outlive whatever writes
        // settings. Player() makes it static for that.
        QUELVOAPI::Device::Settings = &Settings.emplace(Folder / "settings");
        Player->ID = "A";
        // The key contains the player's ID, "A" from the line above; both have to change together.
        // A save time of now keeps the online post out of the measurements.
        Settings->Set("Hashable$User#A_OnlineSaveTime", QUELVOAPI::JSON::To(Clock::UtcNow()));
        Player->Inventory->ComputerItems.ForceAdd(NewParts(Parts));
        for (int i = 0; i < Computers; ++i) Player->Inventory->Computers.Add(NewComputer());
        AddTasks<DailyTasks::Tasks::Common::CompleteOrders>(Player->DailyActivitiesData->DailyCommonTasks, 12);
        AddTasks<DailyTasks::Tasks::Common::WatchAds>(Player->DailyActivitiesData->WeeklyCommonTasks, 12);
        // The record was filled directly until here. This empty change closes the filling, before
        // a benchmark starts its clock.
        Player->Change(nullptr);
    }
    ~Device() { std::filesystem::remove_all(Folder); }
};

// Made at the first call, not at the start of the program, because NewParts and NewComputer need
// the catalogue that main loads. Afterwards the benchmarks share this one player, and what one of
// them changes stays for the next.
User& Player() {
    static const Device device;
    return *device.Player;
}

void Text(benchmark::State& state) {
    for (auto _ : state) benchmark::DoNotOptimize(ToJson(Player()));
    // In thousands of bytes, beside the time, so that a slower run can be told from a bigger
    // record.
    state.counters["KB"] = static_cast<double>(ToJson(Player()).size()) / 1000;
}

// What the disk takes for a small value, whoever writes it.
void BareWrite(benchmark::State& state) {
    // Called only so that the device exists: its constructor sets Device::Settings, which the loop
    // uses. It stands outside the loop and isn't timed.
    Player();
    int value = 0;
    // Counts up so that no write repeats the value before it.
    for (auto _ : state) QUELVOAPI::Device::Settings->SetInt("bare", ++value);
}

void Change(benchmark::State& state) {
    for (auto _ : state) Player().Change([](User& user) { ++user.Statistics->PlayTime; });
}

// Within a change that is there anyway.
void NestedChange(benchmark::State& state) {
    // The outer change opens before the first round and closes after the last, so the clock sees
    // only the inner ones.
    Player().Change([&](User& user) {
        for (auto _ : state) user.Change([](User& changed) { ++changed.Statistics->PlayTime; });
    });
}

void Sell(benchmark::State& state) {
    const std::shared_ptr<User> player = std::static_pointer_cast<User>(Player().shared_from_this());
    Managers::ComputerItemsManager manager({player, &Clock::UtcNow, nullptr}, ComputerItemsDb::Instance);
    for (auto _ : state) {
        // Making and mixing the stock takes long beside the sale, so the clock stands still until
        // ResumeTiming.
        state.PauseTiming();
        const auto parts = NewParts(SoldParts);
        manager.ClearItems();
        // They don't stand side by side.
        for (int i = 0; i < SoldParts; ++i) {
            // 1500 / 500 - 1 = 2 other parts go before each one that will be sold; 500 groups of 3
            // make 1500 parts again.
            player->Inventory->ComputerItems.ForceAdd(NewParts(Parts / SoldParts - 1));
            player->Inventory->ComputerItems.ForceAdd(parts[i]);
        }
        player->Change(nullptr);
        state.ResumeTiming();
        manager.SellItems(parts);
    }
}

// What a player does who buys parts one by one and owns so many already.
void AddPart(benchmark::State& state) {
    const std::shared_ptr<User> player = std::static_pointer_cast<User>(Player().shared_from_this());
    Managers::ComputerItemsManager manager({player, &Clock::UtcNow, nullptr}, ComputerItemsDb::Instance);
    manager.ClearItems();
    // Starts from a known stock, whatever the benchmarks before have left. With 300 rounds it
    // grows from 1500 to 1800 or from 10'000 to 10'300, so the size stays near what the argument
    // says.
    manager.AddItems(NewParts(static_cast<int>(state.range(0))), true);
    for (auto _ : state) {
        state.PauseTiming();
        const auto part = NewParts(1);
        state.ResumeTiming();
        manager.AddItems(part, true);
    }
}

BENCHMARK(Text)->Unit(benchmark::kMillisecond);
BENCHMARK(BareWrite)->Unit(benchmark::kMillisecond);
BENCHMARK(Change)->Unit(benchmark::kMillisecond);
BENCHMARK(NestedChange)->Unit(benchmark::kMillisecond);
BENCHMARK(AddPart)->Arg(1500)->Arg(10'000)->Unit(benchmark::kMillisecond)->Iterations(300);
// Benchmarks run in the order of their registration. AddPart and Sell empty the shared player's
// parts, so they come after those that measure the full record.
BENCHMARK(Sell)->Unit(benchmark::kMillisecond);

}

int main(int argc, char** argv) {
    // Comes first, before the catalogue is read from JSON and a player is made.
    RegisterTypes();
    // The assets are looked for beside the program, so it can be started from another folder.
    const auto programs = std::filesystem::canonical("/proc/self/exe").parent_path();
    ComputerItemsDb::Instance = ComputerItemsDb::Load(programs / "assets/data/ComputerItems.json");
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
}
