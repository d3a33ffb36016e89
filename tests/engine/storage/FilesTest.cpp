/*
 * Checks file handling on a real temporary folder: writes replace whole files, names can't lead
 * out of their folder, and a SecretStore keeps its entries between openings, readable by the user
 * alone.
 */
#include "engine/storage/Files.h"

#include "engine/storage/SecretStore.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Exception.h"

#include <sys/stat.h>

using namespace Engine;

struct FilesTest : TestFolder {};

TEST_F(FilesTest, WritesWholeFilesAndLeavesNothingElse) {
    // The length is given because the text starts with a zero byte, where a plain C string would
    // end.
    const std::string bytes("\0binary\r\n\xFF", 10);
    Files::Write(Folder / "cache/pictures/a", "older and longer than the next");
    Files::Write(Folder / "cache/pictures/a", bytes);
    Files::Write(Folder / "cache/b", "12345");
    EXPECT_EQ(Files::Read(Folder / "cache/pictures/a"), bytes);
    EXPECT_EQ(Files::List(Folder / "cache"), (std::vector{Folder / "cache/b", Folder / "cache/pictures"}));
    // Counts the files of subfolders too: 10 bytes of a and 5 of b.
    EXPECT_EQ(Files::Size(Folder / "cache"), 15u);

    // A folder can't be replaced by a file: the attempt says so and cleans up behind it.
    EXPECT_THROW(Files::Write(Folder / "cache/pictures", "x"), Exception);
    // Still just b and pictures, so the failed write left no file of its own behind.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(Folder / "cache"), {}), 2);

    Files::Delete(Folder / "cache");
    // Deleting what is no longer there isn't an error.
    Files::Delete(Folder / "cache");
    EXPECT_EQ(Files::Size(Folder / "cache"), 0u);
    EXPECT_TRUE(Files::List(Folder / "cache").empty());
    EXPECT_THROW(Files::Read(Folder / "cache/b"), Exception);
}

TEST_F(FilesTest, NamesFromOutsideStayBelowTheirFolder) {
    // Two dots inside a name are harmless; only as a whole step of the path do they lead upwards.
    EXPECT_EQ(Files::Below(Folder, "Offers/Single..Offers.json"), Folder / "Offers/Single..Offers.json");
    using namespace std::string_literals;
    // Even "a/..", which ends at the folder itself, is refused. The s suffix keeps the zero byte
    // in the last name.
    for (const std::string& wrong : {""s, ".."s, "."s, "../a"s, "a/../../b"s, "a/.."s, "/etc/passwd"s, "..\\a"s, "a\\b"s, "a\0b"s}) {
        EXPECT_THROW(Files::Below(Folder, wrong), ArgumentException) << wrong;
    }
}

TEST_F(FilesTest, SecretsAreKeptForThePlayersEyesOnly) {
    const std::filesystem::path file = Folder / "secrets";
    {
        SecretStore secrets(file);
        secrets.Set("account 1", "token");
        secrets.Set("account 2", "");
        secrets.Set("account 3", "other");
        secrets.Delete("account 1");
        EXPECT_THROW(secrets.Set("account 3", std::string("a\0b", 3)), ArgumentException);
    }
    struct stat about;
    ASSERT_EQ(stat(file.c_str(), &about), 0);
    EXPECT_EQ(about.st_mode & 0777, 0600u);
    // Opened anew, so the answers come from what was stored and not from the first object's
    // memory.
    const SecretStore secrets(file);
    EXPECT_EQ(secrets.Get("account 1"), "");
    EXPECT_EQ(secrets.Get("account 3"), "other");
    EXPECT_EQ(Files::Read(file).find("token"), std::string::npos);
}

TEST_F(FilesTest, SecretsOutliveADamagedFile) {
    const std::filesystem::path file = Folder / "secrets";
    SecretStore(file).Set("account", "token");
    const std::string whole = Files::Read(file);
    std::string flipped = whole;
    flipped[10] ^= 1;
    // Cut short, changed by one bit, and empty. Each time a new store must still find the token,
    // so this file can't be its only source.
    for (const std::string& damaged : {whole.substr(0, 9), flipped, std::string()}) {
        Files::Write(file, damaged);
        EXPECT_EQ(SecretStore(file).Get("account"), "token");
    }
}
