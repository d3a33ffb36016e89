/*
 * Plays the same save on several devices and through failures, and checks which amount of money
 * survives. Play stands for a fresh start of the game, Earn changes a save and lets it settle, and
 * ForgetSaves turns this device into another one. Where ForgetSaves comes before Play, the amount
 * can only come from the backend.
 */
#include "backend/data/HashableExtensions.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;

namespace {

struct Save : Data::Hashable<Save> {
    // No test expects 30, so a save that is merely new can't pass for a loaded one.
    int Money = 30;
    static void Members(auto& type) {
        Hashable::Members(type);
        type.Field("money", &Save::Money);
    }
};

struct ProfileTest : TogetherTest {
    // Signs in and loads, as the game does at its start.
    std::shared_ptr<Save> Play() {
        Restart();
        bool isDone = false;
        QUELVO_API::Initialize({}, [&](bool success, const auto*) { isDone = success; });
        if (!RunUntil([&] { return isDone; })) return nullptr;
        const auto wanted = std::make_shared<Save>();
        wanted->ID = QUELVO_API::QUELVOID().AuthorizedAccount()->ID;
        wanted->PackageID = "v2";
        std::shared_ptr<Save> loaded;
        Data::HashableExtensions::Load(wanted, true).OnResponse([&](const auto& record) { loaded = record; }).Execute();
        RunUntil([&] { return loaded != nullptr; });
        return loaded;
    }
    void Earn(const std::shared_ptr<Save>& save, int money) {
        save->Change([&](Save& changed) { changed.Money = money; });
        Settle();
    }
    // Another device, with the same player's tokens but none of their saves.
    void ForgetSaves() {
        // Deletes only the keys that end in "Hashable", so the sign-in stays.
        for (const std::string& key : Settings->KeysWith("Hashable$")) Settings->Delete(key);
    }
};

}

TEST_F(ProfileTest, ASaveFollowsItsPlayerToAnotherDevice) {
    Earn(Play(), 77);
    ForgetSaves();
    EXPECT_EQ(Play()->Money, 77);
}

TEST_F(ProfileTest, AGameLeftOpenSavesNothingOverWhatAnotherDeviceHasSaved) {
    const auto leftOpen = Play();
    Earn(leftOpen, 1);
    ForgetSaves();
    const auto played = Play();
    Engine::Clock::Advance(100);
    Earn(played, 9);
    Engine::Clock::Advance(100);
    // This change is the latest by the clock, and still the 9 saved by the other device stays.
    Earn(leftOpen, 2);
    ForgetSaves();
    EXPECT_EQ(Play()->Money, 9);
}

TEST_F(ProfileTest, APlayerPlaysOnWhileTheBackendIsGoneAndCatchesUp) {
    Earn(Play(), 1);
    Server.reset();
    Fault = [](const auto&) { return StubBackend::Answer{.CutAfter = 0}; };
    auto save = Play();
    ASSERT_TRUE(save);
    EXPECT_TRUE(QUELVO_API::IsOffline());
    Earn(save, 2);
    // The 2 was never sent, so it comes from this device.
    save = Play();
    EXPECT_EQ(save->Money, 2);

    StartServer();
    Fault = nullptr;
    Engine::Clock::Advance(100);
    Earn(save, 3);
    EXPECT_FALSE(QUELVO_API::IsOffline());
    ForgetSaves();
    EXPECT_EQ(Play()->Money, 3);
}

TEST_F(ProfileTest, ATokenThatEndsWhileLoadingOnlyDelaysIt) {
    Earn(Play(), 5);
    ForgetSaves();
    int refusals = 0;
    Fault = [&](const StubBackend::Request& request) -> std::optional<StubBackend::Answer> {
        // Counts only requests for "/info/". The first finds 0 and gets a 401, the second finds 1
        // and passes, so a total of 2 means exactly one retry.
        if (request.Path.find("/info/") == std::string::npos || refusals++) return std::nullopt;
        return StubBackend::Answer{.Status = 401};
    };
    EXPECT_EQ(Play()->Money, 5);
    EXPECT_EQ(refusals, 2);
}
