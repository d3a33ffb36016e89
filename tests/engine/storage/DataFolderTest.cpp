/*
 * Opens the game's data folder below a temporary XDG_DATA_HOME and checks that a second opening is
 * refused while the first lasts, and that errors name the folder.
 */
#include "engine/storage/DataFolder.h"

#include "engine/storage/Files.h"
#include "engine/storage/TestFolder.h"
#include "engine/values/Exception.h"

#include <gmock/gmock.h>

using namespace Engine;

namespace {

struct DataFolderTest : TestFolder {
    DataFolderTest() { setenv("XDG_DATA_HOME", (Folder / "data").c_str(), 1); }
    ~DataFolderTest() override { unsetenv("XDG_DATA_HOME"); }

    // Takes the folder and lets it go at once; an empty answer means that it could be had.
    static std::string WhyNot() {
        try {
            const DataFolder folder("game");
        } catch (const Exception& error) { return error.Message(); }
        return "";
    }
};

}

TEST_F(DataFolderTest, BelongsToOneRunningGameAtATime) {
    {
        const DataFolder folder("game");
        EXPECT_EQ(folder.Path(), Folder / "data/game");
        EXPECT_THAT(WhyNot(), testing::StartsWith("The game is already running with the data in " + folder.Path().string()));
    }
    // The first holder went out of scope, which frees the folder.
    EXPECT_EQ(WhyNot(), "");
}

TEST_F(DataFolderTest, SaysWhichFolderItCannotUse) {
    // With a file in the place of the parent folder, "data/game" can't be created.
    Files::Write(Folder / "data", "a file where a folder should be");
    EXPECT_THAT(WhyNot(), testing::StartsWith("The game can't keep its data in " + (Folder / "data/game").string() + " (Not a directory)"));
}
