/*
 * Loads, changes and reloads one record on a device whose backend is played by a small model: one
 * copy at most with its time and checksum, the bodies posted, and faults by path. The usual course
 * of a case is to load, change, let frames pass, alter the copy or the stored members, then
 * restart and see which value loads. `Money` tells which side won. A restart clears memory but
 * leaves the settings, and `Pass` moves the clock without running frames.
 */
#include "backend/data/Hashable.h"

#include "backend/ClientTest.h"
#include "backend/data/HashableExtensions.h"

#include <csignal>
#include <sys/resource.h>

using namespace QUELVOAPI;
using Data::HashableExtensions;
using Engine::Clock::UtcNow;

namespace {

struct Profile : Data::Hashable<Profile> {
    int Money = 30;
    std::vector<std::string> Parts = {"grease"};
    int Version = 7;

    bool IsFromLaterVersion() const override { return Version > 7; }
    static void Members(auto& type) {
        // Comes first because the expected texts have ID and PackageID ahead of the other members.
        Hashable::Members(type);
        type.Field("money", &Profile::Money).Field("parts", &Profile::Parts).Field("version", &Profile::Version);
    }
};

// A player's device, and a backend with at most one record.
struct HashableTest : ClientTest {
    // Members are stored singly below it, such as `/money`, with entries like `_Known` and
    // `_Damaged1` beside them.
    static constexpr const char* Key = "Hashable$Profile$v2#A";

    struct Copy {
        std::string Text;
        std::string Time;
        std::string Checksum = {};
    };
    std::optional<Copy> Online;
    // What comes in place of an answer, by the path.
    std::map<std::string, StubBackend::Answer> Faults;
    std::vector<std::string> Posts;

    HashableTest() {
        Backend.OnRequest = [this](const StubBackend::Request& request) { return Answer(request); };
    }

    StubBackend::Answer Answer(const StubBackend::Request& request) {
        const auto fault = Faults.find(request.Method + request.Path);
        // Noted before a fault is returned, so a post that fails is counted too.
        if (request.Method == "POST") Posts.push_back(request.Body);
        if (fault != Faults.end()) return fault->second;
        if (request.Path == "/api/timestamp") return {.Body = R"({"ticks": )" + std::to_string(Engine::Clock::UnixMilliseconds()) + "}"};
        if (request.Method == "POST") {
            // `{"Hashable":` is 12 characters long, so the copy is what stands between it and
            // `,"Values"`. The checksum is taken over the whole body, not over the copy.
            const std::size_t values = request.Body.find(R"(,"Values")");
            Online = {request.Body.substr(12, values - 12), UtcNow().ToText(), Engine::ToHex(Engine::Hash::Sha256(request.Body))};
            return {};
        }
        if (!Online) return {.Status = 404};
        if (request.Path == "/api/v1/hashable/info/profile/v2")
            return {.Body = R"({"lastModified": ")" + Online->Time + R"(", "checksum": ")" + Online->Checksum + R"("})"};
        // Loading from here takes three calls: the info with time and checksum, this one for an
        // address, and then the address itself.
        if (request.Path == "/api/v1/hashable/profile/v2") return {.Body = Backend.Address + "/copy"};
        return {.Body = Online->Text};
    }

    // The loaded record, or null when loading failed.
    std::shared_ptr<Profile> Load() {
        const auto wanted = std::make_shared<Profile>();
        wanted->ID = "A";
        wanted->PackageID = "v2";
        // The callbacks refer to these locals, so frames pass until the end is reported and the
        // rest has settled before they go.
        std::shared_ptr<Profile> loaded;
        bool isDone = false;
        HashableExtensions::Load(wanted, true)
            .OnResponse([&](const auto& record) { loaded = record; })
            .OnFinish([&] { isDone = true; })
            .Execute();
        RunUntil([&] { return isDone; });
        Settle();
        return loaded;
    }
    std::shared_ptr<Profile> LoadAgain() {
        Restart();
        return Load();
    }
    void Pass(double seconds) { Engine::Clock::Advance(seconds); }

    static void Set(const std::shared_ptr<Profile>& profile, int money) {
        profile->Change([&](Profile& changed) { changed.Money = money; });
    }
    static std::string Document(int money) {
        return R"({"ID":"A","PackageID":"v2","money":)" + std::to_string(money) + R"(,"parts":[],"version":7})";
    }
};

}

TEST_F(HashableTest, ANewPlayersRecordIsSavedHereAndThenThere) {
    const auto profile = Load();
    ASSERT_TRUE(profile);
    EXPECT_EQ(Profile::Instance, profile);
    EXPECT_EQ(profile->ID, "A");
    EXPECT_TRUE(Posts.empty());
    EXPECT_EQ(Data::HashableRecord::Stored(Key), R"({"ID":"A","PackageID":"v2","money":30,"parts":["grease"],"version":7})");

    Set(profile, 5);
    Settle();
    ASSERT_EQ(Posts.size(), 1u);
    EXPECT_TRUE(
        Posts[0].starts_with(R"({"Hashable":{"ID":"A","PackageID":"v2","money":5,"parts":["grease"],"version":7},"Values":{"ID":")"))
        << Posts[0];

    // Within a minute of the last post changes stay here.
    Pass(59);
    Set(profile, 6);
    Settle();
    EXPECT_EQ(Posts.size(), 1u);
    // 59 + 2 seconds pass the minute, so the next change is posted, while the 6 before it stayed
    // on the device.
    Pass(2);
    Set(profile, 7);
    Settle();
    EXPECT_EQ(Posts.size(), 2u);
    EXPECT_EQ(LoadAgain()->Money, 7);
}

TEST_F(HashableTest, WhereNothingCanBeSavedNoNewPlayerBegins) {
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    // Writing past the limit raises a signal that would end the process; ignored, it makes the
    // write fail much as on a full disk.
    const auto handler = signal(SIGXFSZ, SIG_IGN);
    const rlimit full{1, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    const auto profile = Load();
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, handler);
    EXPECT_FALSE(profile);
    EXPECT_TRUE(LoadAgain());
}

TEST_F(HashableTest, AChangeWritesWhatItChangedAndItsChecksum) {
    const auto profile = Load();
    const auto before = profile->GetFieldsHashes();
    int depth = 0;
    profile->Change([&](Profile& changed) {
        changed.Money = 1;
        // Runs inside the outer change: saving waits for the outermost one, so the stored text
        // goes from 30 to 2.
        changed.Change([&](Profile& nested) {
            nested.Money = 2;
            depth = 2;
        });
        // The change within has not saved anything by itself.
        EXPECT_EQ(Settings->Get(std::string(Key) + "/money"), "30");
    });
    EXPECT_EQ(depth, 2);
    EXPECT_EQ(Settings->Get(std::string(Key) + "/money"), "2");
    const auto after = profile->GetFieldsHashes();
    // SHA-256 of the text "2".
    EXPECT_EQ(**after.Find("money"), "d4735e3a265e16eee03f59718b9b5d03019c07d8b6c51f90da3a666eec13ab35");
    EXPECT_EQ(*after.Find("parts"), *before.Find("parts"));

    // The exception stops the saving but does not undo the 3, which stays in memory until the next
    // change, even an empty one, writes it.
    EXPECT_THROW(profile->Change([](Profile& changed) {
        changed.Money = 3;
        throw Engine::Exception("no");
    }),
                 Engine::Exception);
    EXPECT_EQ(Settings->Get(std::string(Key) + "/money"), "2");
    profile->Change(nullptr);
    EXPECT_EQ(Settings->Get(std::string(Key) + "/money"), "3");
}

TEST_F(HashableTest, TheNewerCopyWinsByTheMoment) {
    // Nine hours from UTC: a time taken for local would be off by more than the one hour that
    // decides here.
    setenv("TZ", "Asia/Tokyo", 1);
    tzset();
    for (const auto& [age, expected] : std::map<int, int>{{-3600, 5}, {3600, 100}}) {
        Settings->Write({{std::string(Key) + "_Known", std::nullopt}});
        Online.reset();
        Set(LoadAgain(), 5);
        Settle();
        Online = {Document(100), (UtcNow() + Engine::TimeSpan::FromSeconds(age)).ToText()};
        EXPECT_EQ(LoadAgain()->Money, expected);
    }
    unsetenv("TZ");
    tzset();
}

TEST_F(HashableTest, TroubleWithTheBackendNeverMakesANewRecordOverAnOldOne) {
    // A bare 404 from the info call means that there is no record; the one with an HTML type must
    // not count as that. Cut after 70 bytes, the copy has 29 of its 62 bytes, as the header takes
    // 41.
    const std::vector<std::pair<std::string, StubBackend::Answer>> troubles{
        {"GET/api/v1/hashable/info/profile/v2", {.Status = 500}},
        {"GET/api/v1/hashable/info/profile/v2", {.Body = "<html>"}},
        {"GET/api/v1/hashable/info/profile/v2", {.Body = "{}"}},
        {"GET/api/v1/hashable/info/profile/v2", {.Status = 404, .Headers = "Content-Type: text/html\r\n"}},
        {"GET/api/v1/hashable/info/profile/v2", {.CutAfter = 10}},
        {"GET/api/v1/hashable/profile/v2", {.Status = 403}},
        {"GET/copy", {.Status = 404}},
        {"GET/copy", {.Body = "{}"}},
        {"GET/copy", {.Body = R"({"ID":"A","mon)"}},
        {"GET/copy", {.Body = Document(100), .CutAfter = 70}},
    };
    Online = {Document(100), UtcNow().ToText()};
    // The device has no record of its own, so a failed load must give null and not a fresh record
    // that could later be posted over the 100.
    for (const auto& [path, trouble] : troubles) {
        Faults = {{path, trouble}};
        EXPECT_FALSE(LoadAgain()) << path;
    }
    Faults.clear();
    EXPECT_EQ(LoadAgain()->Money, 100);
    EXPECT_TRUE(Posts.empty());
}

TEST_F(HashableTest, AnOldCopyIsNotPostedOverANewerOneThatCouldNotBeLoaded) {
    Set(Load(), 5);
    Settle();
    Pass(1000);
    Online = {Document(100), UtcNow().ToText()};
    // Puts the minute between posts well behind, so that it cannot be the reason for the missing
    // posts below.
    Pass(1000);

    Posts.clear();
    Faults = {{"GET/copy", {.Status = 500}}};
    const auto old = LoadAgain();
    EXPECT_EQ(old->Money, 5);
    for (int money : {6, 7}) {
        Pass(100);
        Set(old, money);
        Settle();
    }
    EXPECT_TRUE(Posts.empty());
    Faults.clear();
    EXPECT_EQ(LoadAgain()->Money, 100);
}

TEST_F(HashableTest, PlayWithoutTheBackendIsPostedWhenItReturns) {
    Set(Load(), 5);
    Settle();
    Posts.clear();
    Faults = {{"GET/api/v1/hashable/info/profile/v2", {.Status = 503}}};
    const auto profile = LoadAgain();
    Pass(100);
    Set(profile, 6);
    Settle();
    EXPECT_TRUE(Posts.empty());
    EXPECT_EQ(LoadAgain()->Money, 6);

    Faults.clear();
    Pass(100);
    // Posting resumes without another restart, with the next change after the backend is back.
    Set(Profile::Instance, 7);
    Settle();
    EXPECT_EQ(Posts.size(), 1u);
    EXPECT_EQ(LoadAgain()->Money, 7);
}

TEST_F(HashableTest, AFullBackendIsToldOfOnceAndTakesNothingAway) {
    int told = 0;
    struct : Engine::Listener {
    } player;
    HashableExtensions::OnNoRoom.Add(&player, [&] { ++told; });
    const auto profile = Load();
    Set(profile, 5);
    Settle();
    Pass(61);
    Faults = {{"POST/api/v1/hashable/profile/v2", {.Status = 507}}};
    // The 14 values from 6 to 19 are each posted though little more than frames passes between
    // them: with the first post that makes 15. A refused post does not start the minute.
    for (int money = 6; money < 20; ++money) {
        Set(profile, money);
        Settle();
    }
    EXPECT_EQ(Posts.size(), 15u);
    EXPECT_EQ(told, 1);
    Faults.clear();
    EXPECT_EQ(LoadAgain()->Money, 19);
    Set(Profile::Instance, 20);
    Settle();
    EXPECT_EQ(Online->Text, Data::HashableRecord::Stored(Key));
}

TEST_F(HashableTest, WhatFollowedAPostWithoutAnAnswerIsNotLost) {
    const auto profile = Load();
    // The post arrives, but 5 bytes are no answer, so the device cannot know that it did.
    Faults = {{"POST/api/v1/hashable/profile/v2", {.CutAfter = 5}}};
    Set(profile, 5);
    Set(profile, 6);
    Settle();
    // It did arrive, and the backend's clock is ahead.
    Online = {Document(5), (UtcNow() + Engine::TimeSpan::FromHours(5)).ToText(), Engine::ToHex(Engine::Hash::Sha256(Posts.at(0)))};
    // The checksum is that of the device's own post, so the copy is no newer play, though its time
    // is five hours ahead.
    EXPECT_EQ(LoadAgain()->Money, 6);
}

TEST_F(HashableTest, ADeviceWhoseClockIsAheadDoesNotPassForNewer) {
    const Engine::TimeSpan ahead = Engine::TimeSpan::FromHours(5);
    const auto backendNow = [&] { return UtcNow() - ahead; };
    Faults = {{"GET/api/timestamp",
               {.Body = R"({"ticks": )" + std::to_string((backendNow() - Engine::DateTime::UnixEpoch).Ticks() / 10000) + "}"}}};
    Set(Load(), 5);
    Settle();
    Pass(600);
    // By the device's clock this copy is nearly five hours older than the 5, by the backend's ten
    // minutes newer; the backend's has to count.
    Online = {Document(100), backendNow().ToText()};
    EXPECT_EQ(LoadAgain()->Money, 100);
}

TEST_F(HashableTest, WhatCannotBeReadIsKeptAside) {
    Set(Load(), 5);
    Settle();
    Online.reset();
    const std::string parts = std::string(Key) + "/parts";
    // The second entry is no string: the readable rest loads, and the text as it was has to
    // survive the next save under another name.
    Settings->Set(parts, R"(["a", {"b": 1}])");
    const auto profile = LoadAgain();
    EXPECT_EQ(profile->Parts, std::vector<std::string>{"a"});
    Set(profile, 6);
    EXPECT_EQ(Settings->Get(parts), R"(["a"])");
    EXPECT_NE(Settings->Get(std::string(Key) + "_Damaged1").find(R"({"b": 1})"), std::string::npos);
}

TEST_F(HashableTest, WhatALaterVersionHasSavedIsNeverOverwritten) {
    Set(Load(), 5);
    Settle();
    Posts.clear();
    const std::string here = *Data::HashableRecord::Stored(Key);
    // First the backend has such a copy, then the device.
    Pass(100);
    // Version 8 is above 7, and `news` is a member that this profile does not have, so the copy is
    // loaded but must not touch the stored text.
    Online = {R"({"ID":"A","PackageID":"v2","money":100,"version":8,"news":[1]})", UtcNow().ToText()};
    EXPECT_TRUE(LoadAgain()->IsFromLaterVersion());
    EXPECT_EQ(Data::HashableRecord::Stored(Key), here);

    Online.reset();
    Settings->Set(std::string(Key) + "/version", "8");
    const std::string later = *Data::HashableRecord::Stored(Key);
    const auto record = LoadAgain();
    EXPECT_TRUE(record->IsFromLaterVersion());
    Pass(100);
    Set(record, 7);
    Settle();
    EXPECT_EQ(Data::HashableRecord::Stored(Key), later);
    EXPECT_TRUE(Posts.empty());
}

TEST_F(HashableTest, ADamagedMemberIsTakenFromTheBackend) {
    Set(Load(), 5);
    Settle();
    // Unreadable, so the member falls back to 30 while the backend is away. The 31 built on that
    // fallback must not win over the 5 once it is back.
    Settings->Set(std::string(Key) + "/money", "{");
    Faults = {{"GET/api/v1/hashable/info/profile/v2", {.Status = 503}}};
    EXPECT_EQ(LoadAgain()->Money, 30);
    Set(Profile::Instance, 31);
    Settle();
    Faults.clear();
    EXPECT_EQ(LoadAgain()->Money, 5);
}

TEST_F(HashableTest, ARecordIsNotPostedToAnotherAccount) {
    Models::QUELVO_ID::Account other;
    other.ID = "B";
    other.Token = "t";
    const auto profile = Load();
    // Signed in after the load: the record still has the ID A, so a post now would put it under B.
    QUELVO_API::QUELVOID().Storage().RegistrateAccount(other);
    Set(profile, 5);
    Settle();
    EXPECT_TRUE(Posts.empty());
}

TEST_F(HashableTest, AnothersCopyIsNeverTakenForOnesOwn) {
    const auto account = [](const char* id) {
        Models::QUELVO_ID::Account account;
        account.ID = id;
        account.Token = "t";
        return account;
    };
    QUELVO_API::QUELVOID().Storage().RegistrateAccount(account("A"));
    Set(Load(), 5);
    Settle();
    Online = {Document(70), (UtcNow() + Engine::TimeSpan::FromHours(1)).ToText()};
    // Somebody else signs in while the backend still looks for it.
    Backend.OnRequest = [&](const StubBackend::Request& request) {
        if (request.Path.find("/info/") != request.Path.npos) QUELVO_API::QUELVOID().Storage().RegistrateAccount(account("B"));
        return Answer(request);
    };
    EXPECT_EQ(Load()->Money, 5);
}

TEST_F(HashableTest, ADigitThatTheDiskHasChangedIsTakenFromTheBackend) {
    Set(Load(), 30);
    Settle();
    // Still a valid number, so reading it cannot reveal the damage.
    Settings->Set(std::string(Key) + "/money", "20");
    EXPECT_EQ(LoadAgain()->Money, 30);
}

TEST_F(HashableTest, WhoWasTakenOverGetsTheOtherCopyHoweverSlowTheBackendIs) {
    Set(Load(), 5);
    Settle();
    Pass(1000);
    // A newer copy with a checksum that this device did not post. The 6 that follows must not
    // replace it, and after the restart it is what loads.
    Online = {Document(100), UtcNow().ToText(), "other"};
    Set(Profile::Instance, 6);
    Settle();
    Restart();
    // The sign-in has not waited for the answer.
    QUELVO_API::SetOffline(true);
    EXPECT_EQ(Load()->Money, 100);
}

TEST_F(HashableTest, WhatAFullDiskRefusedIsSavedAtTheEndIfItCan) {
    const auto profile = Load();
    rlimit before;
    getrlimit(RLIMIT_FSIZE, &before);
    const auto handler = signal(SIGXFSZ, SIG_IGN);
    const rlimit full{1, before.rlim_max};
    setrlimit(RLIMIT_FSIZE, &full);
    Set(profile, 5);
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, handler);
    // The refused write has left the old text in place, and the 5 exists in memory alone until it
    // is saved below.
    EXPECT_EQ(Settings->Get(std::string(Key) + "/money"), "30");
    profile->SaveOwed();
    EXPECT_EQ(Settings->Get(std::string(Key) + "/money"), "5");
}
