#include "engine/storage/KeyValueStore.h"

#include "engine/storage/Files.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <csignal>
#include <fstream>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;

namespace {

struct KeyValueStoreTest : TestFolder {
    const std::filesystem::path File = Folder / "store.db";
};

}

TEST_F(KeyValueStoreTest, KeepsTextsAndNumbersFromOneStartToTheNext) {
    {
        KeyValueStore store(File);
        store.Set("quests#42$a b", "Grüße\n");
        store.Set("gone", "soon");
        store.SetInt("number", -7);
        store.Write({{"profile/a", "1"}, {"profile/b", "2"}, {"gone", std::nullopt}, {"profile/a", "3"}});
    }
    const KeyValueStore store(File);
    EXPECT_EQ(store.Get("quests#42$a b"), "Grüße\n");
    EXPECT_EQ(store.GetInt("number"), -7);
    EXPECT_FALSE(store.Has("gone"));
    EXPECT_EQ(store.Get("gone"), "");
    EXPECT_EQ(store.GetInt("gone"), 0);
    EXPECT_EQ(store.Get("profile/a"), "3");
    EXPECT_EQ(store.KeysWith("profile/"), (std::vector<std::string>{"profile/a", "profile/b"}));
}

TEST_F(KeyValueStoreTest, KeepsWhatWasAcknowledgedWhenTheProcessIsKilled) {
    const std::string filler(20'000, 'x');
    int acknowledged = 0;
    for (int round = 0; round < 5; round++) {
        int said[2];
        ASSERT_EQ(pipe(said), 0);
        const pid_t child = fork();
        if (child == 0) {
            // An error must not lead the child back into the other tests.
            [&]() noexcept {
                KeyValueStore store(File);
                for (int i = acknowledged + 1;; i++) {
                    store.Write({{"first", std::to_string(i)}, {"filler", filler}, {"last", std::to_string(i)}});
                    if (write(said[1], &i, sizeof i) != sizeof i) _exit(1);
                }
            }();
        }
        close(said[1]);
        // Let it write for a while, then kill it wherever it is.
        for (int i = 0; i < 50 + round * 7; i++) ASSERT_EQ(read(said[0], &acknowledged, sizeof acknowledged), ssize_t(sizeof acknowledged));
        kill(child, SIGKILL);
        while (read(said[0], &acknowledged, sizeof acknowledged) == sizeof acknowledged) {}
        close(said[0]);
        waitpid(child, nullptr, 0);

        const KeyValueStore store(File);
        EXPECT_GE(store.GetInt("first"), acknowledged);
        EXPECT_EQ(store.Get("first"), store.Get("last"));
        EXPECT_EQ(store.Get("filler"), filler);
    }
}

TEST_F(KeyValueStoreTest, PutsADamagedFileAsideAndBeginsAnew) {
    { KeyValueStore(File).Set("key", std::string(100'000, 'x')); }
    std::string bytes = Files::Read(File);
    std::ranges::fill(bytes.begin() + 4096, bytes.begin() + 12'288, '\xA5');
    for (const std::string& damaged :
         {bytes, std::string("no database at all, but long enough to be taken for one, were it not for its first few bytes....")}) {
        Files::Write(File, damaged);
        std::vector<std::string> lines;
        const int sink = Log::AddSink([&](LogKind, std::string_view line) { lines.emplace_back(line); });
        KeyValueStore store(File);
        Log::RemoveSink(sink);

        ASSERT_EQ(lines.size(), 1u);
        EXPECT_EQ(lines[0].find('\n'), std::string::npos);
        const std::size_t name = lines[0].find(File.string() + ".damaged-");
        ASSERT_NE(name, std::string::npos) << lines[0];
        EXPECT_EQ(Files::Read(lines[0].substr(name, lines[0].find(',', name) - name)), damaged);
        EXPECT_FALSE(store.Has("key"));
        store.Set("key", "new");
        EXPECT_EQ(store.Get("key"), "new");
    }
}

TEST_F(KeyValueStoreTest, LeavesTheOldValueWhenTheDiskIsFull) {
    KeyValueStore store(File);
    store.Set("key", "old");

    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    const auto handler = signal(SIGXFSZ, SIG_IGN);
    const rlimit tight{1 << 20, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &tight);
    std::string message;
    try {
        store.Write({{"key", "new"}, {"large", std::string(2 << 20, 'x')}});
    } catch (const Exception& error) { message = error.Message(); }
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, handler);

    EXPECT_NE(message.find(File.string()), std::string::npos) << message;
    EXPECT_EQ(store.Get("key"), "old");
    EXPECT_FALSE(store.Has("large"));
    store.Set("other", "works again");
    EXPECT_EQ(KeyValueStore(File).Get("key"), "old");
}
