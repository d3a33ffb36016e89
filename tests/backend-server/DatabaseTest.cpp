/*
 * Checks that what players save outlives kills, damage and changes of version. The tests work from
 * two sides: as a player through the backend, and directly on its SQLite file. Where a test
 * changes the file, it first stops the backend with Backend.reset(), after which Start() or a new
 * Database opens what was left behind.
 */
#include "World.h"

#include "backend-server/data/Database.h"
#include "engine/values/Exception.h"

#include <csignal>
#include <fstream>
#include <sys/wait.h>
#include <unistd.h>

namespace {

const std::string SignIn = R"({"connections": {"deviceID": "device-1"}})";

}

class Data : public World {
protected:
    std::filesystem::path File() const { return Folder / "data/backend.db"; }
};

TEST_F(Data, WhatWasAnsweredSurvivesAKill) {
    // The backend has to be gone before the fork: a child gets only the thread that called fork,
    // and the data folder admits one backend at a time.
    Backend.reset();
    int port[2];
    ASSERT_EQ(pipe(port), 0);
    const pid_t child = fork();
    if (child == 0) {
        // An exception must end the child, or it would go on with the other tests.
        [this]() noexcept { Start(); }();
        const std::uint16_t number = Backend->Port();
        // The number is sent once the server is up, so the parent's read also serves as the wait
        // for it.
        if (write(port[1], &number, sizeof number) != sizeof number) _exit(1);
        pause();
    }
    std::uint16_t number = 0;
    ASSERT_EQ(read(port[0], &number, sizeof number), ssize_t(sizeof number));
    Visitor player(number);
    player.SignUp("device-1");
    ASSERT_EQ(player.Post("/api/v1/hashable/user", R"({"Hashable":{"money":5}})").Status, 200);
    // SIGKILL can't be caught, so no destructor gets to save anything: what was answered with 200
    // must have left the process already. The wait for the child's end comes before Start, which
    // needs the folder for itself.
    kill(child, SIGKILL);
    waitpid(child, nullptr, 0);
    close(port[0]);
    close(port[1]);

    Start();
    player = Visit();
    player.Token = player.Post("/id/v2/sign-in", SignIn).Json().Text("/token");
    // The inner request answers with the path under which the save lies, and the outer one fetches
    // it.
    EXPECT_EQ(player.Get(player.Get("/api/v1/hashable/user").Body).Body, R"({"money":5})");
}

TEST_F(Data, BelongsToOneBackendAtATime) {
    const Server::Settings other{.DataFolder = Folder / "data", .SigningKey = Visitor::SigningKey};
    try {
        Server::BackendServer second(other);
        ADD_FAILURE() << "half of what players save would fail";
    } catch (const Engine::Exception& error) { EXPECT_NE(error.Message().find("Another backend is at work"), std::string::npos); }
    EXPECT_EQ(Visit().SignUp("device-1").Status, 200);
}

TEST_F(Data, AFileThatIsNoDatabaseIsPutAside) {
    Backend.reset();
    std::ofstream(File()) << std::string(10000, 'x');
    Start();
    EXPECT_EQ(Visit().SignUp("device-1").Status, 200);
    EXPECT_EQ(std::filesystem::file_size(File().string() + ".damaged-1"), 10000);
}

TEST_F(Data, WhatADamagedDatabaseStillHoldsIsSaved) {
    Visitor player = Visit();
    player.SignUp("device-1");
    player.Post("/api/v1/hashable/user", R"({"Hashable":{"money":5}})");
    for (int i = 0; i < 500; ++i) player.Post("/api/reports/send", R"({"message": ")" + std::string(1000, 'x') + "\"}");
    Backend.reset();
    // The reports fill the end of the file.
    std::fstream file(File(), std::ios::in | std::ios::out | std::ios::binary);
    // The save was written before the 500 reports of over 1000 characters, so it lies ahead of the
    // middle. The 100,000 bytes written from there hit some of the reports and leave others whole.
    file.seekp(static_cast<std::streamoff>(std::filesystem::file_size(File()) / 2));
    file << std::string(100000, 'x');
    file.close();

    // The damage shows only to whoever reads that far.
    Server::Database database(File());
    // The read that meets the damage throws, but afterwards the same object answers from the rows
    // that could be rescued.
    EXPECT_ANY_THROW(database.InTransaction([&] { database.Run("SELECT * FROM reports"); }));
    const std::int64_t reports = database.Run("SELECT count(*) FROM reports")[0].Number(0);
    EXPECT_GT(reports, 100);
    EXPECT_LT(reports, 500);
    ASSERT_EQ(database.Run("SELECT record FROM records").size(), 1);
    EXPECT_EQ(database.Run("SELECT record FROM records")[0].Text(0), R"({"money":5})");
}

TEST_F(Data, ADatabaseOfANewerVersionIsKept) {
    Visit().SignUp("device-1");
    Backend.reset();
    // The temporary Database closes at the end of the statement, so Start finds the file free. The
    // backend doesn't know a version 99, puts the file aside and carries its accounts over.
    Server::Database(File()).Run("PRAGMA user_version = 99");
    Start();
    EXPECT_TRUE(std::filesystem::exists(File().string() + ".damaged-1"));
    EXPECT_EQ(Visit().SignUp("device-1").Key(), "connections_registered") << "what it holds is taken over";
}

TEST_F(Data, NobodyElseOnTheMachineCanReadIt) {
    Backend.reset();
    std::filesystem::permissions(File(), std::filesystem::perms(0644));
    Start();
    Visit().SignUp("device-1");
    int files = 0;
    for (const auto& entry : std::filesystem::directory_iterator(Folder / "data")) {
        EXPECT_EQ(entry.status().permissions(), std::filesystem::perms(0600)) << entry.path();
        ++files;
    }
    EXPECT_GE(files, 3);
}

TEST_F(Data, ADatabaseOfAnEarlierVersionGoesOnWorking) {
    Visitor player = Visit();
    player.SignUp("device-1");
    player.Post("/api/v1/hashable/user", R"({"Hashable":{"money":5}})");
    player.Post("/api/storage/game/log", "kept");
    Backend.reset();
    {
        // As version 2 had these tables.
        Server::Database old(File());
        old.Run("DROP TABLE codes");
        old.Run("CREATE TABLE codes (subject TEXT PRIMARY KEY, hash TEXT NOT NULL, expires INTEGER NOT NULL, tries INTEGER NOT NULL "
                "DEFAULT 0)");
        old.Run("ALTER TABLE files RENAME TO new_files");
        // With path alone as the key, a name can belong to one account. At the end a second
        // account writes a file under the name the first already uses, which checks that Start has
        // brought this table up to date.
        old.Run("CREATE TABLE files (path TEXT PRIMARY KEY, account TEXT NOT NULL, modified INTEGER NOT NULL, content BLOB NOT NULL)");
        // SELECT * copies by position, so the columns above must keep the order of the current
        // table.
        old.Run("INSERT INTO files SELECT * FROM new_files");
        old.Run("DROP TABLE new_files");
        old.Run("DROP INDEX reports_by_account");
        old.Run("PRAGMA user_version = 2");
    }
    Start();
    EXPECT_FALSE(std::filesystem::exists(File().string() + ".damaged-1"));
    const std::string token = player.Token;
    player = Visit();
    // The token is the one from before the restart, so the session has to survive the change of
    // version as well.
    player.Token = token;
    EXPECT_EQ(player.Get(player.Get("/api/v1/hashable/user").Body).Body, R"({"money":5})");
    EXPECT_EQ(player.Get("/api/storage/game/log").Body, "kept");
    EXPECT_EQ(player.Post("/id/v2/account/email/check", R"({"email": "mia@example.com"})").Status, 200);
    Visitor other = Visit();
    other.SignUp("device-2");
    EXPECT_EQ(other.Post("/api/storage/game/log", "another").Status, 200);
}
