// What it takes until the player sees their parts when they own a lot: on the bench 1,500 different stacks of one kind, in the
// inventory 10,000 parts. Filling the pixels is left out.
#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Inventory/Inventory.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "engine/app/App.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/time/Clock.h"
#include "engine/ui/ScrollView.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/building/component-selection/ComponentSelectionPanel.h"
#include "screens/inventory/CategoryItemsView.h"
#include "screens/inventory/InventoryController.h"
#include "startup/Game.h"

#include <benchmark/benchmark.h>

using namespace Wirecat;
using namespace Wirecat::Core;
using Databases::ItemCategory;

namespace {

// Measures how long the part lists take to open, filter and scroll, from the call to the end of a
// frame's drawing. Program starts one headless game with a well-stocked player, which all
// benchmarks share, and BeginScene gives each of them a scene of its own. The benchmarks prepare
// their window or panel, then hand the work to Measure, which reports its time to the library.
// RunFrame replaces the game's own loop, and Scroll serves both scrolling benchmarks.
constexpr int Stacks = 1500, OwnedParts = 10'000;
// Units a frame.
constexpr float ScrollStep = 40;

using References = ComponentSelectionPanel::References;

// Goes round the kinds of the category until there are enough: with 300 kinds, 1500 parts hold
// each kind five times. The catalogue must be loaded and the category must not be empty, or the
// remainder would divide by zero.
References NewParts(ItemCategory category, int count) {
    const auto kinds = Databases::ComputerItemsDb::Instance->GetItems(category);
    References parts;
    for (int i = 0; i < count; i++) parts.push_back(kinds[static_cast<std::size_t>(i) % kinds.size()]->CreateReference("shop"));
    return parts;
}

// The game without its start: a player and an empty scene.
App& Program() {
    // Made by the first call and kept until the process ends, so the cost of starting and of
    // creating 10,000 parts is paid once, outside the measured work.
    static App* const program = [] {
        App::Settings settings;
        settings.Screen = {.Width = 192, .Height = 108, .Headless = true};
        // Looks beside the executable instead of in the working directory, so the benchmark can be
        // started from anywhere.
        settings.Assets = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets";
        auto* app = new App(settings);
        RegisterTypes();
        const std::filesystem::path data = std::filesystem::path(settings.Assets) / "data";
        // Loaded before the inventory is filled below, as NewParts takes its kinds from this
        // catalogue.
        Databases::ComputerItemsDb::Instance = Databases::ComputerItemsDb::Load(data / "ComputerItems.json");
        Databases::Interior::InteriorItemsDb::Instance = Databases::Interior::InteriorItemsDb::Load(data / "InteriorItems.json");
        QUELVOAPI::Device::Settings = new KeyValueStore(":memory:");
        const auto user = std::make_shared<UserSystem::User>();
        // The same letter stands in the key of the save time below; the two must change together.
        user->ID = "A";
        // There is no backend; a save that has just been sent isn't sent again.
        QUELVOAPI::Device::Settings->Set("Hashable$User#A_OnlineSaveTime", ToJson(Clock::UtcNow()));
        UserSystem::User::SetInstance(user);
        // Hangs under the kept root and not in a scene, since each benchmark begins a new scene
        // and the player has to last through all of them.
        GameObject::Create("User", World::KeptRoot())->AddComponent<UserService>();
        app->RunFrame();
        UserService::Instance->Initialize(user);
        user->Inventory->ComputerItems.ForceAdd(NewParts(ItemCategory::All, OwnedParts));
        return app;
    }();
    return *program;
}

void BeginScene() {
    // Called only for its effect: the game must exist before a scene can begin.
    Program();
    World::BeginScene("MainNew");
    GameObject* windows = GameObject::Create("Windows");
    windows->Transform.SetAnchors({0, 0}, {1, 1});
    windows->AddComponent<PrefabsController>();
}

// All of a frame but its pixels.
void RunFrame() {
    // Moves the game's clock by a fixed step, so that animations advance equally however long a
    // frame really takes.
    Clock::Advance(1.0 / 60);
    World::Update();
    // After the update, which may change what is shown, and before drawing, which needs the new
    // places.
    LayoutGroup::RebuildMarked();
    Painter& painter = Program().Screen().Painter();
    painter.Begin(Program().Screen().Scale(), {});
    World::Draw(painter);
}

// Call it once in each pass: the library takes one time for a pass, and a second call would
// replace the first. What a benchmark does outside the work isn't counted.
template <class Work> void Measure(benchmark::State& state, Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    state.SetIterationTime(std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count());
}

ComponentSelectionPanel* BuildBench() {
    BeginScene();
    auto* panel = Layout::Create("parts/PartSelection", World::SceneRoot())->GetComponent<ComponentSelectionPanel>();
    panel->Object()->SetActive(true);
    return panel;
}

void Open(ComponentSelectionPanel& panel, ItemCategory category) {
    // Made on the first call and then reused, so creating the parts stays out of the time as long
    // as a benchmark opens the panel once before it measures. Only these two categories can be
    // opened; at() throws for others.
    static const std::map<ItemCategory, References> parts{{ItemCategory::RAM, NewParts(ItemCategory::RAM, Stacks)},
                                                          {ItemCategory::GPU, NewParts(ItemCategory::GPU, Stacks)}};
    // The functions return the lists by value, so copying 1500 references is part of what opening
    // costs.
    panel.Open(category, {.GetInventoryItems = [](ItemCategory kind) { return parts.at(kind); },
                          // Those that are neither used nor a customer's lie on a stack each.
                          .GetUsedInventoryItems = [](ItemCategory kind) { return parts.at(kind); },
                          .GetSlotsCount = [](ItemCategory) { return 4; },
                          .GetInsertedItems = [](ItemCategory) { return std::map<int, ComponentSelectionPanel::Item>(); },
                          .GetPresentCategories = [] { return ItemCategory::All; },
                          .GetFilters = [](ItemCategory) { return std::vector<Filters::FilterCriterion>(); },
                          .IsSlotChangable = [](ItemCategory, int) { return true; },
                          .GetOrderId = [] { return std::string(); }});
}

void OpenCategory(benchmark::State& state) {
    ComponentSelectionPanel* panel = BuildBench();
    Open(*panel, ItemCategory::RAM);
    panel->Object()->Find("Used")->GetComponent<Toggle>()->SetOn(true);
    bool isMemory = false;
    // Opens both categories twice before the measuring, so that work done only the first time
    // isn't counted.
    for (int i = 0; i < 4; i++) Open(*panel, i % 2 ? ItemCategory::RAM : ItemCategory::GPU), RunFrame();
    for ([[maybe_unused]] const auto _ : state) {
        // RAM, GPU, RAM: two passes in a row don't open the same category, so the panel has to
        // change its contents.
        isMemory = !isMemory;
        Measure(state, [&] {
            Open(*panel, isMemory ? ItemCategory::RAM : ItemCategory::GPU);
            RunFrame();
        });
    }
}

// A frame while the grid below an object is scrolled.
void Scroll(benchmark::State& state, GameObject& scene, const char* view) {
    auto* scroll = scene.Find(view)->GetComponent<ScrollView>();
    float way = 0;
    const auto run = [&](float step) {
        // Starts again from the top at the end: with a range of 1000, 980 + 40 becomes 20. If all
        // fits into view the range may be zero; the 1 then keeps fmod valid, and whole steps leave
        // the offset at 0.
        way = std::fmod(way + step, std::max(1.0f, scroll->Range().Y));
        scroll->SetOffset({0, way});
        RunFrame();
    };
    // Until every picture has been seen once, and so been unpacked.
    for (int i = 0; i < 200; i++) run(200);
    for ([[maybe_unused]] const auto _ : state) Measure(state, [&] { run(ScrollStep); });
    // Tells how many tiles the grid keeps for the view, to be read beside the time; it is counted
    // after the loop.
    state.counters["tiles in view"] = static_cast<double>(scroll->Content()->GetComponent<VirtualGrid>()->VisibleItems().size());
}

void ScrollCategory(benchmark::State& state) {
    ComponentSelectionPanel* panel = BuildBench();
    Open(*panel, ItemCategory::RAM);
    panel->Object()->Find("Used")->GetComponent<Toggle>()->SetOn(true);
    RunFrame();
    Scroll(state, *panel->Object(), "UsedView");
}

void OpenInventory(benchmark::State& state) {
    BeginScene();
    for ([[maybe_unused]] const auto _ : state) {
        // Declared outside the work, so that the window can be closed after the time is taken.
        GameObject* window = nullptr;
        Measure(state, [&] {
            window = PrefabsService::OpenUI("Inventory", PrefabType::Local);
            RunFrame();
        });
        // Closing isn't timed. It has to be done in each pass, or the windows would pile up and
        // later frames would draw them all.
        window->DestroyNow();
        World::Bury();
    }
}

void FilterInventory(benchmark::State& state) {
    BeginScene();
    GameObject* window = PrefabsService::OpenUI("Inventory", PrefabType::Local);
    RunFrame();
    auto* view = window->GetComponentInChildren<CategoryItemsView>();
    for ([[maybe_unused]] const auto _ : state) {
        Measure(state, [&] {
            // Sets up the view again in the window that is already open, so the time holds the
            // filling of the list without the making of the window.
            view->Init();
            RunFrame();
        });
    }
}

void ScrollInventory(benchmark::State& state) {
    BeginScene();
    GameObject* window = PrefabsService::OpenUI("Inventory", PrefabType::Local);
    RunFrame();
    Scroll(state, *window, "PartsScroll");
}

}

// Manual time makes the library use what Measure reports instead of timing the whole loop. The
// number of passes is fixed, as the untimed work would otherwise stretch the run.
BENCHMARK(OpenCategory)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(100);
// 400 frames of 40 units scroll 16,000 units, starting again from the top where the list is
// shorter.
BENCHMARK(ScrollCategory)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);
BENCHMARK(OpenInventory)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(40);
BENCHMARK(FilterInventory)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(100);
BENCHMARK(ScrollInventory)->UseManualTime()->Unit(benchmark::kMillisecond)->Iterations(400);

BENCHMARK_MAIN();
