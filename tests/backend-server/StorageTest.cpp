/*
 * Reads published files and uploads through the same storage path, as two signed-in players and as
 * a visitor without a token. The fixture writes a published file and, outside the published
 * folder, one that must not be served. The cases then check who may read, replace or delete a
 * file, and which uploads make way when a player sends many or large ones.
 */
#include "World.h"

#include <fstream>

class Storage : public World {
protected:
    Storage() {
        std::filesystem::create_directories(Folder / "content/files/Offers");
        std::ofstream(Folder / "content/files/Offers/Single.json") << "[1]";
        std::ofstream(Folder / "content/secret.txt") << "secret";
        Mia.SignUp("device-1");
        Tom.SignUp("device-2");
    }

    // The base class has started the backend before these are made, so its port is known; the
    // constructor's body then signs them up.
    Visitor Mia = Visit(), Tom = Visit();
};

TEST_F(Storage, ServesPublishedFilesToGamesThatAreNotSignedIn) {
    const Visitor visitor = Visit();
    EXPECT_EQ(visitor.Get("/api/storage/game/Offers/Single.json").Body, "[1]");
    const std::string before = visitor.Get("/api/storage-info/game/Offers/Single.json").Json().Text("/checksum");
    std::ofstream(Folder / "content/files/Offers/Single.json") << "[2]";
    EXPECT_NE(visitor.Get("/api/storage-info/game/Offers/Single.json").Json().Text("/checksum"), before);

    for (const char* path :
         {"Offers", "Offers/", "Offers/None.json", "../secret.txt", "..%2Fsecret.txt", "%2e%2e/secret.txt", "/etc/passwd"}) {
        EXPECT_EQ(visitor.Get("/api/storage/game/" + std::string(path)).Status, 404) << path;
    }
}

TEST_F(Storage, UploadsBelongToThePlayerWhoSentThem) {
    // The length is given because the text holds a zero byte, at which a plain string literal
    // would end.
    const std::string path = "/api/storage/game/report-logs/1.log", log("a\0\xff\n", 4);
    EXPECT_EQ(Visit().Post(path, log).Status, 401);
    EXPECT_EQ(Mia.Post(path, log).Status, 200);
    EXPECT_EQ(Mia.Get(path).Body, log);
    EXPECT_EQ(Tom.Get(path).Status, 404);
    EXPECT_EQ(Tom.Post(path, "Tom's").Status, 200) << "names are no one's alone";
    EXPECT_EQ(Mia.Get(path).Body, log);
    EXPECT_EQ(Tom.Do("DELETE", path, "").Status, 200);
    EXPECT_EQ(Tom.Post("/api/storage/game/Offers/Single.json", "[]").Status, 403);
    EXPECT_EQ(Mia.Do("DELETE", path, "").Status, 200);
    EXPECT_EQ(Mia.Get(path).Status, 404);
}

TEST_F(Storage, KeepsTheNewestUploadsOfAPlayer) {
    Tom.Post("/api/storage/game/tom", "tom");
    // Uploads 0 to 51 make 52; 1 must be gone and 2 still there, so the newest 50 are kept. The
    // clock moves by a millisecond after each, so that their ages differ.
    for (int i = 0; i < 52; ++i, ++Now) Mia.Post("/api/storage/game/" + std::to_string(i), "log");
    EXPECT_EQ(Mia.Get("/api/storage/game/1").Status, 404);
    EXPECT_EQ(Mia.Get("/api/storage/game/2").Status, 200);
    EXPECT_EQ(Tom.Get("/api/storage/game/tom").Status, 200);

    for (const char* name : {"a", "b"}) {
        ++Now;
        EXPECT_EQ(Mia.Post("/api/storage/game/" + std::string(name), std::string(9'000'000, 'x')).Status, 200);
    }
    EXPECT_EQ(Mia.Get("/api/storage/game/a").Status, 404) << "together they are too large";
    EXPECT_EQ(Mia.Get("/api/storage/game/b").Status, 200);
}
