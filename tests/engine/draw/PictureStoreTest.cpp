/*
 * Packs two pages, two pictures and a scene into a temporary file with PictureWriter and checks
 * what PictureStore makes of it. The fixture writes a fresh file for each test and removes it
 * afterwards. One test compares what is read back with what was packed; the other rewrites the
 * file cut short or damaged through ReadAll, which opens it and reads each page.
 */
#include "engine/draw/PictureStore.h"

#include "engine/draw/PictureWriter.h"
#include "engine/values/Exception.h"

#include <fstream>
#include <gtest/gtest.h>
#include <iterator>

using namespace Engine;

namespace {

PicturePage Noise(int width, int height) {
    PicturePage page{width, height, decltype(PicturePage::Pixels)(width * height)};
    // The fixed seed gives the same sequence on each call, so Small holds the first 15 values of
    // Large; the pages are told apart by their size.
    std::minstd_rand random(7);
    for (auto& value : page.Pixels) value = static_cast<std::uint32_t>(random());
    return page;
}

struct PictureStoreTest : testing::Test {
    // The process id keeps test processes that run side by side from writing to the same file.
    const std::string File = testing::TempDir() + "PictureStoreTest-" + std::to_string(getpid()) + ".pack";
    const PicturePage Small = Noise(5, 3), Large = Noise(10, 6);
    const Picture Key{"ui-key", {4, 2}, {1, -7.5f}, {1, 2, 3, 4}, {5, 6, 7, 8}, {0, 1}};
    const Picture Cat{"cat", {5, 3}, {}, {}, {}, {0, 1}};
    const std::vector<ScenePlace> Attic = {{"cat", {12, -3.5f}}, {"ui-key", {0, 0}}, {"cat", {1, 1}}};

    PictureStoreTest() {
        PictureWriter writer;
        writer.AddPage(Small);
        writer.AddPage(Large);
        writer.AddPicture(Key);
        writer.AddPicture(Cat);
        writer.AddScene("attic", Attic);
        writer.Save(File);
    }
    ~PictureStoreTest() override { std::filesystem::remove(File); }

    std::string Bytes() const {
        std::ifstream in(File, std::ios::binary);
        return {std::istreambuf_iterator<char>(in), {}};
    }
    // Everything that can be read of a file with these bytes.
    void ReadAll(const std::string& bytes) const {
        // The stream is a temporary and closes at the end of the statement, so the store opens a
        // completely written file.
        std::ofstream(File, std::ios::binary) << bytes;
        const PictureStore store(File);
        for (int page = 0; page < store.PageCount(); ++page) store.ReadPage(page);
    }
};

}

TEST_F(PictureStoreTest, GivesBackWhatWasPacked) {
    const PictureStore store(File);
    ASSERT_TRUE(store.Find("ui-key") && store.Find("cat"));
    EXPECT_EQ(*store.Find("ui-key"), Key);
    EXPECT_EQ(*store.Find("cat"), Cat);
    EXPECT_EQ(store.Find("dog"), nullptr);
    EXPECT_TRUE(std::ranges::equal(store.Scene("attic"), Attic));
    EXPECT_TRUE(store.Scene("cellar").empty());
    ASSERT_EQ(store.PageCount(), 2);
    EXPECT_EQ(store.ReadPage(0).Pixels, Small.Pixels);
    EXPECT_EQ(store.ReadPage(1).Pixels, Large.Pixels);
    EXPECT_EQ(store.ReadPage(1).Width, 10);
    EXPECT_THROW(store.ReadPage(2), ArgumentException);
}

TEST_F(PictureStoreTest, RefusesAFileThatIsMissingCutShortOrDamaged) {
    EXPECT_THROW(PictureStore(File + ".none"), Exception);
    const std::string whole = Bytes();
    for (std::size_t size = 0; size < whole.size(); ++size) EXPECT_THROW(ReadAll(whole.substr(0, size)), Exception) << size << " bytes";
    // Not every changed byte can be noticed, but none may do worse than an exception.
    for (std::size_t at = 0; at < whole.size(); ++at) {
        std::string damaged = whole;
        // Flips all eight bits, so the byte surely differs from before: 0x0F becomes 0xF0.
        damaged[at] = static_cast<char>(~damaged[at]);
        try {
            ReadAll(damaged);
        } catch (const Exception&) {}
    }
}
