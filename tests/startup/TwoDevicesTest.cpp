/*
 * Plays one account on two devices against a backend on this machine and follows the coins. The
 * first device brings them from 30 to 100, the second signs in, takes them over and makes them
 * 105, and the first must then show 105 as well.
 */
#include "Play.h"

#include "backend/QUELVO_API.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/storage/Files.h"
#include "engine/values/Text.h"
#include "foundation/services/SceneService.h"

namespace {

constexpr const char* Email = "mina@attic.example";
const std::string Key(64, 'a');

QUELVOAPI::Modules::QUELVOIDModule& Accounts() { return QUELVOAPI::QUELVO_API::QUELVOID(); }

}

TEST(TwoDevices, FindTheSameProfileInOneAccountAndNeverAnOlderOne) {
    const Device first("first");
    Server::BackendServer backend({.DataFolder = first.Folder() / "server",
                                   .CodeFile = first.Folder() / "codes",
                                   .SigningKey = Key,
                                   .Now = &Engine::Clock::UnixMilliseconds});
    const Wirecat::Game::Settings settings{.Backend = "http://127.0.0.1:" + std::to_string(backend.Port()), .BackendKey = Key};
    {
        Play play(settings);
        play("wait for Play");
        Accounts().CheckEmail(Email).Execute();
        play("wait 1");
        const std::string codes = Engine::Text::Trim(Engine::Files::Read(first.Folder() / "codes"));
        // The code is what follows the last space. Trimming comes first, or a line break at the
        // end would become part of it.
        Accounts().SetEmail(Email, codes.substr(codes.rfind(' ') + 1)).Execute();
        play("wait 1");
        Accounts().SetPassword("secret1").Execute();
        // Changes are posted once a minute.
        play("wait 61");
        // The minute has passed, so this change can go out within the next second, before the game
        // ends.
        Play::Earn(70);
        play("wait 1");
    }
    {
        const Device second("second");
        Play play(settings);
        play("wait for Play");
        EXPECT_EQ(Play::Coins(), 30);
        Accounts().SignInV2(Email, "secret1").Execute();
        play("wait 1");
        Wirecat::SceneService::LoadScene(Wirecat::Scene::Loading).Forget();
        play("wait 4");
        EXPECT_EQ(Play::Coins(), 100);
        play("wait 61");
        Play::Earn(5);
        play("wait 1");
    }
    ::setenv("XDG_DATA_HOME", first.Folder().c_str(), 1);
    // The first device still has its own save with 100 coins and has to prefer the newer profile.
    Play play(settings);
    play("wait for Play");
    EXPECT_EQ(Play::Coins(), 105);
}
