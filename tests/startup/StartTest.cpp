/*
 * The start of the game is played through under different conditions: a new or a known player, a
 * backend that answers, is missing or has closed this version, and a save from a newer game. Each
 * test prepares its Device, and where needed a BackendServer on this computer, and then waits for
 * the words that the start screen shows. The last test opens the layouts one by one and reads the
 * log.
 */
#include "Play.h"

#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/objects/World.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Label.h"
#include "engine/values/Encoding.h"
#include "engine/values/Hash.h"

using testing::ElementsAre;
using testing::HasSubstr;

using namespace Engine;

namespace {

// Given to the game as BackendKey and to the server as SigningKey, so that the two fit together.
const std::string Key(64, 'a');

// Somebody has to be signed in, as value() has nothing to give otherwise. The tests call it after
// the Play key has come.
std::string ActiveAccount() { return QUELVOAPI::QUELVO_API::QUELVOID().AuthorizedAccount().value().ID; }

}

TEST(Start, ANewPlayerIsLetInWithoutAQuestionAndKnownTheNextTime) {
    const Device device;
    std::string account;
    {
        Play play;
        play("wait for \"Looking for the keys\"");
        play("wait for \"Play\"");
        EXPECT_THAT(play("tree"), HasSubstr("Playing as a guest"));
        account = ActiveAccount();
        play("tap Play");
        play("wait 2");
        EXPECT_EQ(World::SceneName(), "MainNew");
        EXPECT_THAT(play.Errors, ElementsAre());
    }
    Play again;
    again("wait for Play");
    EXPECT_EQ(ActiveAccount(), account);
}

TEST(Start, WithoutItsBackendANewGameSaysSoAndTriesAgain) {
    const Device device;
    Play play({.Backend = "http://127.0.0.1:9", .BackendKey = Key});
    play("wait for \"Something came loose\"");
    play.Picture("start-error");
    // Its folder lies within that of the device and is removed with it. The server's port is asked
    // for afterwards, and the running game is pointed to it before Reload.
    Server::BackendServer backend({.DataFolder = device.Folder() / "elsewhere", .CodeFile = device.Folder() / "codes", .SigningKey = Key});
    QUELVOAPI::QUELVO_API::SetBackend("http://127.0.0.1:" + std::to_string(backend.Port()));
    play("tap Reload");
    play("wait for Play");
}

TEST(Start, AKnownPlayerWithoutTheBackendIsToldSoAndPlays) {
    const Device device;
    { Play()("wait for Play"); }
    // The address is as dead as in the test before. The difference is the earlier start, which has
    // left a player in the folder: now the game lets them in with a notice instead of stopping at
    // an error.
    Play play({.Backend = "http://127.0.0.1:9", .BackendKey = Key});
    play("wait for \"No connection. Play on, we’ll catch up later.\"");
    play.Picture("start-offline");
    QUELVOAPI::QUELVO_API::SetOffline(false);
    play("wait for \"Playing as a guest\"");
    play("tap Play");
    play("wait for City");
}

TEST(Start, AClosedVersionAsksForTheNewOne) {
    const Device device;
    // The server has to run before the game does, since the version is judged during the start.
    // The closed one is the very version under test.
    Server::BackendServer backend({.DataFolder = device.Folder() / "elsewhere",
                                   .CodeFile = device.Folder() / "codes",
                                   .SigningKey = Key,
                                   .ClosedVersions = {QUELVOAPI::Device::Version}});
    Play play({.Backend = "http://127.0.0.1:" + std::to_string(backend.Port()), .BackendKey = Key});
    play("wait for \"A new version is here\"");
    play.Picture("start-update");
}

TEST(Start, WhatANewerGameHasSavedIsLeftToIt) {
    const Device device;
    std::string record, version;
    {
        Play play;
        play("wait for Play");
        // The name contains the account, so it is put together while the first game still runs,
        // and used once that game has let go of the folder.
        record = "Hashable$User$v2_flow_game#" + ActiveAccount();
        version = record + "/version";
    }
    // With its checksum, as a game writes it: else it would pass for damaged.
    Engine::KeyValueStore(device.Folder() / "ninth-life/settings.db")
        .Write({{version, "8"}, {record + ".version", Engine::ToHex(Engine::Hash::Sha256("8"))}});
    Play older;
    older("wait for \"Your workshop is ahead\"");
    EXPECT_THAT(older("tree"), Not(HasSubstr("Playing as a guest")));
    // The older game may neither play this save nor write its own version over it.
    EXPECT_EQ(QUELVOAPI::Device::Settings->Get(version), "8");
}

TEST(Layouts, OpenWithoutAWordInTheLog) {
    const Device device;
    Play play;
    // Then all services are there.
    play("wait for Play");
    for (const std::string& name : Layout::All()) {
        if (name == "theme" || name.starts_with("scenes/")) continue;
        // A new scene for each layout, so that nothing of the one before is measured or logged
        // along with it.
        World::BeginScene("Layouts");
        Layout::Create(name, World::SceneRoot());
        play("wait 0.1");
        // A letter or an icon that no font has is noticed when it is measured, also where nothing is seen yet.
        for (Label* label : World::SceneRoot()->GetComponentsInChildren<Label>(true)) label->PreferredSize({});
        EXPECT_THAT(play.Errors, ElementsAre()) << name;
        // Emptied so that the next layout isn't blamed for the errors of this one.
        play.Errors.clear();
    }
}
