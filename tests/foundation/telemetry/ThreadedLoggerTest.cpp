/*
 * The logger is tested through the file it leaves behind. Run starts it under a clock that stands
 * still and notes the file's path; a test then logs, and End clears the world and returns what the
 * file holds. The harder cases add a crowd of threads or a disk that takes no more, and check that
 * entries are neither lost, doubled nor out of order, and that callers don't wait.
 */
#include "foundation/telemetry/ThreadedLogger.h"

#include "backend/core/Device.h"
#include "engine/storage/Files.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Text.h"

#include <gmock/gmock.h>
#include <sys/resource.h>

using namespace Wirecat;
using testing::HasSubstr;
using testing::Not;

namespace {

// Milliseconds since 1970: 14 November 2023, 22:13:20 and 123 milliseconds UTC. The log shows the
// last part with four digits, as 1230.
constexpr std::int64_t Start = 1'700'000'000'123;

double Seconds(std::chrono::steady_clock::duration duration) { return std::chrono::duration<double>(duration).count(); }

// No file of this process can grow beyond the limit while it lives: the disk is full.
struct FullDisk {
    // The limits found at the start, which the destructor brings back.
    rlimit Before;
    explicit FullDisk(rlim_t bytes) {
        // By default this signal ends the process when a file reaches the limit. Ignored, it
        // leaves the write to fail with an error, as on a full disk.
        signal(SIGXFSZ, SIG_IGN);
        getrlimit(RLIMIT_FSIZE, &Before);
        // Only the soft limit is lowered. The hard one stays, since a process without special
        // rights couldn't raise it again afterwards.
        const rlimit full{bytes, Before.rlim_max};
        setrlimit(RLIMIT_FSIZE, &full);
    }
    ~FullDisk() { setrlimit(RLIMIT_FSIZE, &Before); }
};

struct ThreadedLoggerTest : TestFolder {
    ThreadedLoggerTest() {
        QUELVOAPI::Device::PersistentDataPath = Folder;
        Clock::Reset(Start);
    }
    ~ThreadedLoggerTest() override { World::Clear(); }

    void Run() {
        GameObject::Create("Logger")->AddComponent<ThreadedLogger>();
        World::Update();
        // Noted while the logger lives, because End needs the path after the world has been
        // cleared.
        File = ThreadedLogger::FilePath();
    }
    // What the log holds once the game has ended.
    std::string End() {
        World::Clear();
        return Files::Read(File);
    }

    std::filesystem::path File;
};

}

TEST_F(ThreadedLoggerTest, WritesEntriesFromTheGameAndTheEngine) {
    // Nobody is there to take this entry, and the text compared below shows that it is dropped and
    // not kept for later.
    ThreadedLogger::AddLogToFile("EVENT", "too early");
    Run();
    EXPECT_EQ(File, Folder / "LOGS" / (std::to_string(Clock::UtcNow().Ticks()) + ".log"));
    ThreadedLogger::AddLogToFile("EVENT", "quest_start\nid -> 5");
    Log::Warning("The cat sleeps");
    // Of the engine's own messages the warning gets into the file and this one doesn't.
    Log::Info("Nobody wants to know");
    ThreadedLogger::AddLogToFile("U", "signed in as anna@example.com", "at Home");
    EXPECT_EQ(End(), "[14/11/2023 22:13:20:1230][EVENT] quest_start\nid -> 5\n\n"
                     "[14/11/2023 22:13:20:1230][Warning] The cat sleeps\n\n"
                     "[14/11/2023 22:13:20:1230][U] signed in as ***\nStackTrace: at Home\n\n");
    // Passes if nothing breaks: the engine must no longer pass its messages to a logger that is
    // gone.
    Log::Warning("The logger is gone");
}

TEST_F(ThreadedLoggerTest, KeepsTheWholeChainOfACaughtError) {
    Run();
    // The outer error comes first and its cause below it, each on a line of its own behind a tab.
    ThreadedLogger::ActionViaTryCatch([] {
        try {
            throw Exception("the fuse blew");
        } catch (...) { throw Exception("no power", std::current_exception()); }
    });
    // An action without a function must not throw out of the call.
    ThreadedLogger::ActionViaTryCatch({});
    EXPECT_THAT(End(), HasSubstr("[Error] \tno power\n\tthe fuse blew\nStackTrace: "));
}

TEST_F(ThreadedLoggerTest, CutsLongTexts) {
    Run();
    // 3500 characters is the longest text written in full. One more, and the entry names the
    // length of 3501 and shows the first 3500; the trace handed over with it is left out.
    const std::string longest(3500, '#');
    ThreadedLogger::AddLogToFile("A", longest);
    ThreadedLogger::AddLogToFile("B", longest + "!", "trace");
    const std::string log = End();
    EXPECT_TRUE(log.find("[A] " + longest + "\n\n") != log.npos);
    EXPECT_TRUE(log.find("[B] Message is too long 3501.Preview: " + longest + "\n\n") != log.npos);
}

TEST_F(ThreadedLoggerTest, KeepsFiveFilesAndJoinsThem) {
    // One that can't be read.
    std::filesystem::create_directories(Folder / "LOGS" / "600000000000000008.log");
    // Seven files and the folder named 8 make eight old entries. With the new log five may stay:
    // 5, 6, 7, the folder and the new one. That is why the joined text begins with 5, and the
    // folder adds nothing to it.
    for (int day = 1; day <= 7; day++)
        Files::Write(Folder / "LOGS" / ("60000000000000000" + std::to_string(day) + ".log"), std::to_string(day));
    Run();
    ThreadedLogger::AddLogToFile("EVENT", "last");
    End();
    const std::string line = "\n" + std::string(83, '=') + "\n\n";
    const std::string all = ThreadedLogger::GetLogBytes();
    EXPECT_EQ(Files::List(Folder / "LOGS").size(), 5u);
    EXPECT_TRUE(all.starts_with((Folder / "LOGS/600000000000000005.log").string() + "\n5" + line)) << all;
    EXPECT_TRUE(all.ends_with("[EVENT] last\n\n" + line)) << all;

    // Files are named after the time, so the second logger needs a later one to get a file of its
    // own.
    Clock::Advance(1);
    Run();
    ThreadedLogger::ClearLogs();
    End();
    EXPECT_EQ(Files::List(Folder / "LOGS"), std::vector{File});
}

TEST_F(ThreadedLoggerTest, ABurstFromEightThreadsLosesNothingAndHoldsUpNobody) {
    constexpr int threads = 8, lines = 12'500;
    Run();
    std::atomic<int> slow = 0;
    {
        // Leaving the block joins the threads, so all calls are over before slow is judged and the
        // world is cleared.
        std::vector<std::jthread> crowd;
        for (int number = 0; number < threads; number++) {
            crowd.emplace_back([&slow, number] {
                for (int line = 0; line < lines; line++) {
                    const auto start = std::chrono::steady_clock::now();
                    ThreadedLogger::AddLogToFile("EVENT",
                                                 std::to_string(number) + " " + std::to_string(line) + " parts were put into a computer");
                    slow += Seconds(std::chrono::steady_clock::now() - start) > 0.001;
                }
            });
        }
    }
    // A busy machine may take a thread off its core at any time, but not in every hundredth call.
    EXPECT_LT(slow, threads * lines / 100);
    const std::string log = End();

    // Each thread's lines are all there, in their order.
    std::array<int, threads> next{};
    // Behind the eight characters of "[EVENT] " stand the thread's digit, a space and the line's
    // number. Each number must be the one its thread is due to write next, so a gap, a repeat or a
    // swap fails at once; the final count of 12,500 each shows that no end is missing.
    for (std::size_t place = 0; (place = log.find("[EVENT] ", place)) != log.npos;) {
        place += 8;
        const int number = log[place] - '0';
        ASSERT_EQ(std::stoi(log.substr(place + 2, 6)), next.at(number)++);
    }
    EXPECT_THAT(next, testing::Each(lines));
}

TEST_F(ThreadedLoggerTest, AFullDiskNeitherStopsTheGameNorSpoilsTheLog) {
    Run();
    const std::string megabyte(1 << 20, '#');
    {
        // Room for the first few entries only, so writing breaks off while others still wait.
        const FullDisk disk(1000);
        for (int i = 0; i < 50; i++) ThreadedLogger::AddLogToFile("EVENT", "entry " + std::to_string(i));
        // Gives the logger time to run into the limit before the large entries arrive.
        std::this_thread::sleep_for(std::chrono::milliseconds(50));
        // More than is kept for better days.
        for (int i = 0; i < 70; i++) ThreadedLogger::AddLogToFile("BIG", megabyte);
    }
    const std::string log = End();
    for (int i = 0; i < 50; i++) {
        // The line break keeps "entry 1" from being found in "entry 10".
        const std::string entry = "[EVENT] entry " + std::to_string(i) + "\n";
        const std::size_t place = log.find(entry);
        ASSERT_NE(place, log.npos) << i;
        // A second find would mean that a repeated attempt wrote again what had already reached
        // the file.
        EXPECT_EQ(log.find(entry, place + 1), log.npos) << i;
    }
    // Of the 70 large entries 7 were given up, and the log tells their number in the place where
    // they would have stood.
    EXPECT_THAT(log, HasSubstr("[Warning] 7 entries are missing here"));
}

TEST_F(ThreadedLoggerTest, TheGameEndsAtOnceAlthoughTheDiskIsFull) {
    Run();
    // With a limit of 0 not even the first byte can be written. The limit holds until after
    // World::Clear, so the logger has to give its entry up and can't wait for room.
    const FullDisk disk(0);
    ThreadedLogger::AddLogToFile("EVENT", "lost");
    const auto start = std::chrono::steady_clock::now();
    World::Clear();
    EXPECT_LT(Seconds(std::chrono::steady_clock::now() - start), 1);
}
