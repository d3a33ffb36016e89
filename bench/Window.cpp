// What a machine gives for the game while it is played in a window: room on the disk, memory, time and smoothness, from the start of
// the process until the player has been in the workshop for a while and has seen most windows.
#include "Core/Computer/ComputerBuilder.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/app/Driver.h"
#include "engine/scene/Layout.h"
#include "screens/desktop/MonitorController.h"
#include "screens/lootboxes/LootBoxes2.h"
#include "screens/quests/IntroRunner.h"
#include "screens/rooms/ComputerWork.h"
#include "screens/tutorial/TutorialService.h"
#include "startup/Game.h"

#include <fcntl.h>
#include <fmt/format.h>
#include <fstream>
#include <iostream>
#include <sys/resource.h>
#include <unistd.h>

namespace {

using namespace Engine;

constexpr double SecondsOfPlay = 10;

using Moment = std::chrono::steady_clock::time_point;
// Set while the globals are initialised, before main runs, so that the time to the first picture
// includes the work main does before it.
const Moment Start = std::chrono::steady_clock::now();

double SecondsSince(Moment moment) { return std::chrono::duration<double>(std::chrono::steady_clock::now() - moment).count(); }

// The sum of all lines of a file of the system's that begin so.
long Count(const char* file, std::string_view name) {
    // From "Rss:   204800 kB" it takes what follows the colon; stol skips the blanks and stops at
    // the unit, which gives 204800. A prefix such as "Private_" adds up several lines, clean and
    // dirty pages among them. A file that can't be opened gives 0.
    long sum = 0;
    std::ifstream in(file);
    for (std::string line; std::getline(in, line);) {
        if (line.starts_with(name)) sum += std::stol(line.substr(line.find(':') + 1));
    }
    return sum;
}

// The system counts in kB here, so 204800 becomes 200.
long Megabytes() { return Count("/proc/self/smaps_rollup", "Rss:") >> 10; }
// Memory that only this process has. The rest are files, which the system keeps as long as it has room.
long PrivateMegabytes() { return Count("/proc/self/smaps_rollup", "Private_") >> 10; }
// These are bytes, hence 20 bits. They count what really came from storage; what was still in the
// system's cache isn't in it, which is why LeaveOnDisk has to run before.
long MegabytesRead() { return Count("/proc/self/io", "read_bytes:") >> 20; }

// The game as it lies on the disk, which then has to be read from there as after the start of the machine.
std::uintmax_t LeaveOnDisk() {
    const std::filesystem::path folder = std::filesystem::read_symlink("/proc/self/exe").parent_path();
    std::vector<std::filesystem::path> files{folder / "game"};
    // The assets may be reached through links, whose targets count as well.
    const auto links = std::filesystem::directory_options::follow_directory_symlink;
    for (const auto& entry : std::filesystem::recursive_directory_iterator(folder / "assets", links)) {
        if (entry.is_regular_file()) files.push_back(entry.path());
    }
    std::uintmax_t size = 0;
    for (const auto& path : files) {
        // The game's own program was put on the list without a look, so it may not be there.
        if (!std::filesystem::exists(path)) continue;
        size += std::filesystem::file_size(path);
        const int file = open(path.c_str(), O_RDONLY);
        // An offset and a length of 0 mean the whole file. The system is asked to drop its cached
        // pages, so that the next reader has to fetch them from the disk.
        posix_fadvise(file, 0, 0, POSIX_FADV_DONTNEED);
        close(file);
    }
    return size;
}

// Of all threads, or only of the one that the game runs on.
double BusySeconds(int who) {
    // Adds the time in the program's own code to the time the system worked for it. Waiting isn't
    // counted, so a game that sleeps between frames shows little here.
    rusage used{};
    getrusage(who, &used);
    const auto seconds = [](const timeval& time) { return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_usec) / 1e6; };
    return seconds(used.ru_utime) + seconds(used.ru_stime);
}

// Plays by the commands and says what it cost meanwhile.
void Measure(Driver& driver, const char* what, std::initializer_list<std::string> commands) {
    // The figures come from a callback on OnPoll, which counts frames while the driver carries out
    // the commands. Time is measured twice: by the clock, for smoothness, and as work of the
    // processor, for cost.
    int frames = 0;
    double longest = 0, busiest = 0, busyBefore = BusySeconds(RUSAGE_THREAD);
    Moment frame = std::chrono::steady_clock::now();
    const Moment begin = frame;
    const double busy = BusySeconds(RUSAGE_SELF);
    const int watch = App::Instance->OnPoll.Add([&] {
        // The time since the poll before; for the first one, since just before the commands began.
        longest = std::max(longest, SecondsSince(frame));
        frame = std::chrono::steady_clock::now();
        ++frames;
        const double now = BusySeconds(RUSAGE_THREAD);
        // The exchange hands out the old reading and stores the new one, so each frame is charged
        // only with its own work.
        busiest = std::max(busiest, now - std::exchange(busyBefore, now));
    });
    for (const std::string& command : commands) driver.Do(command, std::cout);
    // The callback refers to local variables of this function and must be gone before it returns.
    App::Instance->OnPoll.Remove(watch);
    const double seconds = SecondsSince(begin), work = BusySeconds(RUSAGE_SELF) - busy;
    // For example, 3 s of work in 10 s and 600 frames print as 30 % of a core, 60 frames a second
    // and 5 ms a frame. The work is that of all threads, but "busy" is the worst frame of this
    // thread alone.
    fmt::print("{:<24}{:>7.1f} s{:>6} MB{:>4} own{:>7.1f} % of a core,{:>4.0f} frames a second of{:>5.1f} ms, the longest{:>4.0f}, busy"
               "{:>3.0f}\n",
               what, seconds, Megabytes(), PrivateMegabytes(), work / seconds * 100, frames / seconds, work / frames * 1000, longest * 1000,
               busiest * 1000);
}

// A computer for the player, with parts that shine; its ID.
std::string GiveComputer() {
    using namespace Wirecat::Core;
    // The case and the board come first in the list, the rest goes into them. A part that the
    // builder refuses is left out without notice, since the result isn't looked at.
    const auto& db = Databases::ComputerItemsDb::Instance;
    ComputerSystem::ComputerBuilder builder(db);
    for (const char* id :
         {"CS-01", "MB-21", "CP-02", "RM-23", "RM-23", "RM-23", "RM-23", "GP-10", "GP-10", "ST-01", "M2-21", "CL-01", "PS-01"})
        builder.TryAutoAddItem((*db)[id]->CreateReference("bench"));
    builder.Assemble();
    UserService::Managers().ComputerManager->AddPC(builder.Computer());
    return builder.Computer()->ID;
}

// A chest with a plain part and two good ones, which the player opens.
void OpenChest() {
    using namespace Wirecat::Core;
    using QUELVOAPI::Data::Identifier;
    const auto box = std::make_shared<UserSystem::LootBoxInfo>(UserSystem::LootBoxType::Legendary, true,
                                                               std::vector{Identifier("CP-01"), Identifier("GP-09"), Identifier("GP-11")});
    // The same box goes into the inventory and to the screen that opens it, so it belongs to the
    // player before it is opened.
    UserSystem::User::Instance->Inventory->LootBoxes.Add(box);
    Wirecat::LootBoxes2::Open(box);
}

// Each window for the first time.
void GlanceAt(Driver& driver, std::initializer_list<const char*> keys) {
    for (const char* key : keys) {
        // Only the tap and the second after it are measured. Closing the window follows outside,
        // so that it doesn't count for the next one.
        Measure(driver, key, {fmt::format("tap {}", key), "wait 1"});
        for (const char* command : {"key Escape", "wait 0.7"}) driver.Do(command, std::cout);
    }
}

}

int main() {
    // Has to come before the game is made, or its files would be in memory already and the start
    // would look too fast.
    fmt::print("The game takes {} MB on the disk.\n", LeaveOnDisk() >> 20);
    // Both are switched off before the game exists, so that neither stands between the player and
    // the buttons tapped below.
    Wirecat::IntroRunner::IsOn = false;
    Wirecat::TutorialService::IsOn = false;
    Wirecat::Game game({.Width = 1920, .Height = 1080});
    game.Program().RunFrame();
    fmt::print("The first picture came after {:.2f} s.\n", SecondsSince(Start));
    Driver driver(game.Program());
    const std::string pause = fmt::format("wait {}", SecondsOfPlay);
    Measure(driver, "Until the launch panel", {"wait for Play"});
    fmt::print("Until here {} MB were read from the disk.\n", MegabytesRead());
    Measure(driver, "At the launch panel", {pause});
    Measure(driver, "Into the workshop", {"tap Play", "wait 3"});
    Measure(driver, "In the workshop", {pause});
    Measure(driver, "Across the workshop",
            {"drag town-ground -400,-200", "drag town-ground 400,200", "drag town-ground -400,-200", "drag town-ground 400,200"});
    GlanceAt(driver,
             {"Avatar", "Settings", "Orders", "Parts", "Tasks", "Shop", "Furnish", "Pipes", "Store", "Pass", "Calendar", "LetterBox"});
    Measure(driver, "Out into the city", {"tap City", "wait 2"});
    GlanceAt(driver, {R"("Arcade")", R"("Leaders")", R"("News")", R"("Cellar")", R"("Market")"});
    Measure(driver, "In the city", {pause});
    Measure(driver, "Across the city",
            {"drag town-ground -400,-200", "drag town-ground 400,200", "drag town-ground -400,-200", "drag town-ground 400,200",
             "drag town-ground -400,-200", "drag town-ground 400,200", "drag town-ground -400,-200", "drag town-ground 400,200"});
    // The way back isn't measured, like the steps below that only prepare the next scene.
    driver.Do("tap Home", std::cout);
    driver.Do("wait 2", std::cout);
    OpenChest();
    // One tap on Next for each of the three parts in the chest.
    Measure(driver, "While a chest opens", {"wait 1", "tap Next", "wait 2", "tap Next", "wait 3", "tap Next", "wait 3"});
    Measure(driver, "Before what was in it", {"wait 3", "tap Close", "wait 1"});
    const std::string computer = GiveComputer();
    Wirecat::MonitorController::Open(Wirecat::Core::UserService::Managers().ComputerManager->GetComputerById(computer), [] {});
    Measure(driver, "Before the monitor",
            {"wait 1", "tap \"Moth\"", "wait for Install", "wait 0.5", "tap Install", "wait for PR-011", pause});
    Measure(driver, "The monitor starts", {"tap Reboot", "wait 0.6", "wait for PR-011"});
    Measure(driver, "Opening three windows", {"tap PR-011", "wait 0.3", "tap PR-013", "wait 0.3", "tap PR-014", "wait 1"});
    Measure(driver, "Three windows", {pause});
    // Three times Escape, for the three windows opened before.
    Measure(driver, "Into a game there",
            {"key Escape", "key Escape", "key Escape", "wait 0.5", "tap GM-010", "wait 0.5", "tap Play", "wait 5"});
    Measure(driver, "A game on the monitor", {pause});
    Measure(driver, "Away from it", {"key Escape", "wait 0.5", "tap Power", "wait 2"});
    // Takes the work of this thread, not the time on the clock, around Build and a single frame.
    const double busy = BusySeconds(RUSAGE_THREAD);
    Wirecat::ComputerWork::Build(computer);
    game.Program().RunFrame();
    fmt::print("The first picture of the way to the bench took {:.0f} ms of work.\n", (BusySeconds(RUSAGE_THREAD) - busy) * 1000);
    Measure(driver, "Onto the bench", {"wait 3"});
    Measure(driver, "At the bench", {pause});
    Measure(driver, "Close to the computer", {"tap GPU", "wait 2"});
    // Widgets, of which none moves.
    World::BeginScene("Still");
    // The scene holds nothing but this sheet, so the last line shows what the program costs by
    // itself, to compare with the others. The second before it lets the sheet settle.
    Layout::Create("sheet/Widgets", World::SceneRoot());
    driver.Do("wait 1", std::cout);
    Measure(driver, "Where nothing moves", {pause});
}
