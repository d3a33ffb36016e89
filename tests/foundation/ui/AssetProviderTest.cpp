/*
 * Assets are loaded from a folder of the test's own, and each successful load counts as a hold
 * that has to be let go. Tasks finish only as frames pass, which is why results are fetched
 * through Finish. A failed load brings null and holds nothing.
 */
#include "foundation/ui/AssetProvider.h"

#include "engine/storage/Files.h"
#include "foundation/ui/WindowTest.h"

using namespace Wirecat;

namespace {

struct Plan {
    int Rooms = 0;
    static void Members(auto& type) { type.Field("rooms", &Plan::Rooms); }
};

struct AssetProviderTest : WindowTest {
    // The process's number keeps test runs at the same time out of each other's folders.
    const std::filesystem::path Folder = std::filesystem::temp_directory_path() / ("assets-" + std::to_string(getpid()));
    AssetProvider* Provider = GameObject::Create("Assets", World::KeptRoot())->AddComponent<AssetProvider>();

    AssetProviderTest() {
        // The provider already exists here, as members are initialised before this body runs; its
        // first frame comes only after the folder is set and filled.
        QUELVOAPI::Device::Resources = Folder;
        Files::Write(Folder / "house.json", R"({"rooms":4})");
        Frames(1);
    }
    ~AssetProviderTest() override { std::filesystem::remove_all(Folder); }

    // What a task brings, once all is quiet.
    template <class T> T Finish(const Task<T>& task) {
        while (!task.IsDone()) Frames(1);
        return task.Result();
    }
};

}

TEST_F(AssetProviderTest, LoadsOnceForAllAndKeepsItUntilTheLastLetsGo) {
    // The second request comes while the first is under way and gets the same object from it.
    const auto first = Provider->LoadAssetAsync<Plan>("house.json"), second = Provider->LoadAssetAsync<Plan>("house.json");
    EXPECT_FALSE(second.IsDone());
    const auto house = Finish(first);
    EXPECT_EQ(house->Rooms, 4);
    EXPECT_EQ(Finish(second), house);
    EXPECT_EQ(Finish(Provider->LoadAssetAsync<Plan>("house.json")), house);
    // The asset is held as a Plan, so asking for it as text brings null and adds no hold. Three
    // holds remain, and it takes three releases to let go.
    EXPECT_EQ(Finish(Provider->LoadAssetAsync<std::string>("house.json")), nullptr);

    Provider->ReleaseAsset("house.json");
    Provider->ReleaseAsset("house.json");
    EXPECT_EQ(Provider->GetLoadedAssetCount(), 1);
    Provider->ReleaseAsset("house.json");
    EXPECT_EQ(Provider->GetLoadedAssetCount(), 0);

    // Once nobody holds the Plan, the same file can be loaded as another type.
    EXPECT_NE(Finish(Provider->LoadAssetAsync<std::string>("house.json")), nullptr);
    Finish(Provider->LoadAssetAsync<std::string>("house.json"));
    // Drops the asset despite its two holds.
    Provider->ForceReleaseAsset("house.json");
    EXPECT_EQ(Provider->GetLoadedAssetCount(), 0);
}

TEST_F(AssetProviderTest, GivesNothingWhereNothingIs) {
    const auto first = Provider->LoadAssetAsync<Plan>("garden.json"), second = Provider->LoadAssetAsync<Plan>("garden.json");
    EXPECT_EQ(Finish(first), nullptr);
    EXPECT_EQ(Finish(second), nullptr);
    // A path that leads out of the folder brings null like a missing file, whereas an empty name
    // is an error.
    EXPECT_EQ(Finish(Provider->LoadAssetAsync<std::string>("../house.json")), nullptr);
    EXPECT_THROW(Finish(Provider->LoadAssetAsync<Plan>("")), ArgumentException);
    EXPECT_FALSE(Finish(Provider->InstantiatePrefabAsync("global/Nowhere", Ground)));
    EXPECT_EQ(Provider->GetLoadedAssetCount(), 0);

    // Whoever waits hears of its end.
    const auto last = Provider->LoadAssetAsync<Plan>("house.json"), waiting = Provider->LoadAssetAsync<Plan>("house.json");
    // Both loads are still open. They must end with null, or Finish would go round for ever.
    Provider->Object()->DestroyNow();
    EXPECT_EQ(Finish(last), nullptr);
    EXPECT_EQ(Finish(waiting), nullptr);
}

TEST_F(AssetProviderTest, MakesObjectsOfLayouts) {
    const Ref<GameObject> panel = Finish(Provider->InstantiatePrefabAsync("global/ExceptionPanel", Ground));
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->Parent(), Ground);
    // The object carries a tracker, and its layout counts as one loaded asset while it stands.
    EXPECT_TRUE(panel->GetComponent<AddressableReleaseTracker>());
    EXPECT_EQ(Provider->GetLoadedAssetCount(), 1);
    Frames(3);
}
