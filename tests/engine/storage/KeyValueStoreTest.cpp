/*
 * Checks that a key-value store kept in an SQLite file holds its entries through reopening, a
 * killed process, a damaged file and a full disk, and that a small change to a long text writes
 * little. The tests open a store on a file in their own folder, change it and read it back, mostly
 * through a second store on the same path, so that the answer comes from what was written.
 */
#include "engine/storage/KeyValueStore.h"

#include "engine/storage/Files.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"

#include <csignal>
#include <fstream>
#include <sqlite3.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

using namespace Engine;

namespace {

struct KeyValueStoreTest : TestFolder {
    const std::filesystem::path File = Folder / "store.db";

    // What a player who owns so many parts has saved.
    static std::string Parts(int count) {
        // The fixed seed gives the same digits on each call, so Parts(1000) and Parts(1200) share
        // their first 1000 entries.
        std::mt19937_64 digits(7);
        std::string text = "[";
        for (int i = 0; i < count; i++) text += R"({"ID":"RM-001-)" + std::to_string(digits()) + R"(","source":"shop"},)";
        return text + "]";
    }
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
    // It is long enough to lie in pieces, of which each write changes one.
    std::string filler = Parts(3000);
    // Overwrites the same seven characters each time, as 1,000,000 + number has seven digits up to
    // 8,999,999. Earlier marks leave no trace, so the parent can rebuild the child's text of write
    // n from its own copy.
    const auto mark = [&filler](int number) -> std::string& {
        const std::string digits = std::to_string(1'000'000 + number);
        return filler.replace(filler.size() / 2, digits.size(), digits);
    };
    int acknowledged = 0;
    for (int round = 0; round < 5; round++) {
        int said[2];
        ASSERT_EQ(pipe(said), 0);
        // No store is open here, since an SQLite connection must not be carried across a fork; the
        // child opens its own.
        const pid_t child = fork();
        if (child == 0) {
            // An error must not lead the child back into the other tests.
            [&]() noexcept {
                KeyValueStore store(File);
                for (int i = acknowledged + 1;; i++) {
                    store.Write({{"first", std::to_string(i)}, {"filler", mark(i)}, {"last", std::to_string(i)}});
                    if (write(said[1], &i, sizeof i) != sizeof i) _exit(1);
                }
            }();
        }
        // If the parent kept this writing end, the draining loop below would wait forever after
        // the child's death.
        close(said[1]);
        // Let it write for a while, then kill it wherever it is.
        for (int i = 0; i < 50 + round * 7; i++) ASSERT_EQ(read(said[0], &acknowledged, sizeof acknowledged), ssize_t(sizeof acknowledged));
        kill(child, SIGKILL);
        while (read(said[0], &acknowledged, sizeof acknowledged) == sizeof acknowledged) {}
        close(said[0]);
        waitpid(child, nullptr, 0);

        const KeyValueStore store(File);
        // The child may die between a finished write and its report, so the store can be one ahead
        // of acknowledged, but not behind.
        EXPECT_GE(store.GetInt("first"), acknowledged);
        EXPECT_EQ(store.Get("first"), store.Get("last"));
        EXPECT_EQ(store.Get("filler"), mark(store.GetInt("first")));
    }
}

TEST_F(KeyValueStoreTest, WritesOfALongTextWhatHasChanged) {
    std::string text = Parts(10'000);
    { KeyValueStore(File).Set("parts", text); }
    // Computed anew on each call, because inserting can move the text's storage and leave a kept
    // iterator dangling.
    const auto middle = [&] { return text.begin() + static_cast<std::ptrdiff_t>(text.size() / 2); };
    const std::vector<std::pair<const char*, std::function<void()>>> changes{
        {"at the end", [&] { text.insert(text.size() - 1, "new,"); }},
        {"at the beginning", [&] { text.insert(1, "new,"); }},
        {"in the middle", [&] { text.erase(middle(), middle() + 500); }},
        {"in several places", [&] { text.insert(1, "here,").insert(text.size() / 2, "there,"); }},
        {"nowhere", [] {}},
    };
    constexpr std::uintmax_t little = 200'000;
    // A text more than twice the limit could not be written whole without the log outgrowing it.
    ASSERT_GT(text.size(), 2 * little);
    for (const auto& [where, change] : changes) {
        KeyValueStore store(File);
        change();
        store.Set("parts", text);
        // The log is empty when the file is opened.
        EXPECT_LT(std::filesystem::file_size(File.string() + "-wal"), little) << where;
        EXPECT_EQ(store.Get("parts"), text);
        EXPECT_EQ(KeyValueStore(File).Get("parts"), text) << where;
    }
    // It may become short, long again and nothing at all.
    for (const std::string& next : {std::string("short"), text, std::string()}) {
        KeyValueStore store(File);
        store.Write({{"parts", std::nullopt}, {"parts", text + text}, {"parts", next}});
        EXPECT_EQ(store.Get("parts"), next);
        EXPECT_EQ(KeyValueStore(File).Get("parts"), next);
    }
    { KeyValueStore(File).Delete("parts"); }
    EXPECT_FALSE(KeyValueStore(File).Has("parts"));
}

TEST_F(KeyValueStoreTest, ReadsWhatAnEarlierVersionHasWritten) {
    const auto write = [this](const std::string& text) {
        sqlite3* file = nullptr;
        sqlite3_open(File.c_str(), &file);
        // Key is the primary key, so the second INSERT succeeds only if the store has taken its
        // row for 'parts' out of this table.
        const std::string rows = "CREATE TABLE IF NOT EXISTS Entries (Key TEXT PRIMARY KEY, Value TEXT NOT NULL);"
                                 "INSERT INTO Entries VALUES ('parts', '" +
                                 text + "')";
        EXPECT_EQ(sqlite3_exec(file, rows.c_str(), nullptr, nullptr, nullptr), SQLITE_OK);
        sqlite3_close(file);
    };
    // The second time it comes after a version that cuts long texts into pieces.
    for (const std::string& text : {Parts(1000), Parts(1200)}) {
        write(text);
        KeyValueStore store(File);
        // In the second round the store also has Parts(1000) + "1" from before; the newly inserted
        // row has to win.
        EXPECT_EQ(store.Get("parts"), text);
        store.Set("parts", text + "1");
        EXPECT_EQ(KeyValueStore(File).Get("parts"), text + "1");
    }
}

TEST_F(KeyValueStoreTest, PutsADamagedFileAsideAndBeginsAnew) {
    { KeyValueStore(File).Set("key", std::string(100'000, 'x')); }
    std::string bytes = Files::Read(File);
    // The header before byte 4096 stays whole, so this copy still looks like a database, while the
    // other text fails from its first bytes.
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
    // Writing past the limit raises SIGXFSZ, which would end the process; ignored, it lets the
    // write fail with an error.
    const auto handler = signal(SIGXFSZ, SIG_IGN);
    // 1 MiB is half of the large value. The hard limit is kept, because an ordinary process could
    // not raise it again.
    const rlimit tight{1 << 20, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &tight);
    std::string message;
    try {
        store.Write({{"key", "new"}, {"large", std::string(2 << 20, 'x')}});
    } catch (const Exception& error) { message = error.Message(); }
    // Limit and handler are back before anything is expected. If nothing was thrown, message is
    // empty and the search for the path fails.
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, handler);

    EXPECT_NE(message.find(File.string()), std::string::npos) << message;
    // "key" stands first in the batch, yet must not change when a later entry fails.
    EXPECT_EQ(store.Get("key"), "old");
    EXPECT_FALSE(store.Has("large"));
    store.Set("other", "works again");
    EXPECT_EQ(KeyValueStore(File).Get("key"), "old");
}
