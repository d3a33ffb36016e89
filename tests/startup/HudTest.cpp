/*
 * Checks the bar over the main screen and the windows that open from it. The fixture starts a
 * game, goes to the workshop and, when a test is over, demands that no error was recorded. Tests
 * change the User directly or tap keys, then read the screen as the text of `tree`, in which
 * labels stand in quotation marks. Many checks depend on the moment, since numbers and bars follow
 * the data only after something has flown to them.
 */
#include "Play.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Profile/Information.h"
#include "Core/Profile/ShownName.h"
#include "Core/Reputation/LevelData.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/data/Json.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/hud/MainUIController.h"
#include "screens/reputation/LockedBuildingPOPUP.h"

using testing::ElementsAre;
using testing::HasSubstr;
using testing::Not;

using namespace Engine;
using namespace Wirecat;
using Core::UserSystem::User;

namespace {

// The parts of a small shop, by the level from which each is sold.
constexpr const char* Catalogue = R"({
    "gpus": [{"ID": "GP-05", "Manufacturer": "Ferrule", "Model": "Anvil 8", "Rarity": "Rare II", "Points": 1020, "OpenLevel": 2, "Memory": "8 GB", "CoreClock": "1500 MHz"},
             {"ID": "GP-11", "Manufacturer": "Murrax", "Model": "Nine 24", "Rarity": "Legendary II", "Points": 4310, "OpenLevel": 4},
             {"ID": "GP-12", "Manufacturer": "Lumkin", "Model": "Wick 8", "Rarity": "Rare I", "Points": 940, "OpenLevel": -1}],
    "cases": [{"ID": "CS-02", "Manufacturer": "Lumkin", "Model": "Porthole", "Rarity": "Unique I", "Points": 120, "OpenLevel": 3, "FormFactors": ["Micro-ATX"]}],
    "rams": [{"ID": "RM-03", "Manufacturer": "Murrax", "Model": "Pulse 32", "Rarity": "Epic I", "Points": 640, "OpenLevel": 3, "Capacity": "32 GB", "MemoryClock": "4200 MHz", "MemoryType": "DDR4"}],
    "coolers": [{"ID": "CL-02", "Manufacturer": "Gloam", "Model": "Tide 240", "Rarity": "Epic I", "Points": 380, "OpenLevel": 2, "Type": "Water", "RPM": "2100 RPM"}],
    "powerSupplies": [{"ID": "PS-01", "Manufacturer": "Hobnail", "Model": "Ox 750", "Rarity": "Rare I", "Points": 110, "OpenLevel": 3, "Wattage": "750 W"}]
})";

// A player who has just come into the workshop. Pictures of what they see lie beside the program afterwards.
struct Hud : testing::Test {
    // Declared before Play, so it is there before the game starts and goes after the game has
    // ended.
    Device Folder;
    ::Play Play;

    Hud() {
        Play("wait for Play");
        Play("tap Play");
        Play("wait for Coins");
        Play("wait 1");
    }
    // Runs after each test, so a test that provokes an error on purpose has to empty the list
    // itself.
    ~Hud() override { EXPECT_THAT(Play.Errors, ElementsAre()); }

    static void Change(const std::function<void(User&)>& action) { User::Instance->Change(action); }
    std::string Seen() { return Play("tree"); }
    void Save(const std::string& name) { Play.Picture("hud-" + name); }
};

}

TEST_F(Hud, CountsMoneyInWhenItHasLanded) {
    EXPECT_THAT(Seen(), HasSubstr("\"30\""));
    Change([](User& user) { user.Wallet->Add({"SOFT", 12315}, true, "test", ""); });
    Play("wait for \"+12,315\"");
    Play("wait 0.6");
    Save("reward");
    // The wallet has the money already, but the label keeps the old 30 until the coins have
    // landed; then it shows 30 + 12,315 = 12,345.
    EXPECT_THAT(Seen(), HasSubstr("\"30\""));
    Play("wait 3");
    EXPECT_THAT(Seen(), HasSubstr("\"12,345\""));

    Change([](User& user) { user.Wallet->Subtract({"SOFT", 345}, "test", PaymentInfo("test", "test")); });
    Play("wait 0.7");
    Save("payment");
    EXPECT_THAT(Seen(), HasSubstr("\"-345\""));
    // A payment doesn't wait for anything to land: after 0.7 s the new sum stands beside the -345
    // that is still flying.
    EXPECT_THAT(Seen(), HasSubstr("\"12,000\""));
}

TEST_F(Hud, ANewLevelShowsWhatIsNewInTheShopOnceNoWindowIsOpen) {
    // Nobody could order anything of so small a shop.
    Core::OrdersService::Instance->StopRoutines();
    // The catalogue is shared by the whole game, so it is replaced before the level rises and
    // taken away at the end of the test.
    Core::Databases::ComputerItemsDb catalogue;
    FromJson(Catalogue, catalogue, ThrowJsonError);
    Core::Databases::ComputerItemsDb::Instance = std::make_shared<Core::Databases::ComputerItemsDb>(catalogue);

    Play("tap Settings");
    // Enough experience to pass two levels at once, up to level 3, while the settings are open.
    // The news must wait for them to close, however long that takes.
    Change([](User& user) { user.LevelData->AddExperience(36, "test", false); });
    Play("wait 3");
    EXPECT_EQ(Driver::Find("ReputationPanel"), nullptr);
    Play("tap Close");
    Play("wait for ReputationPanel");
    Play("wait 1.7");
    Save("level-1");
    Play("wait 3.6");
    Save("level-2");
    Play("wait 2");
    Save("level-3");
    EXPECT_THAT(Seen(), HasSubstr("\"Level 3\""));
    // Both levels are told in one window: Anvil 8 and Tide 240 are sold from level 2, the other
    // three from level 3.
    for (const char* isNew : {"Anvil 8", "Porthole", "Pulse 32", "Tide 240", "Ox 750"}) EXPECT_THAT(Seen(), HasSubstr(isNew));
    // Nine 24 has to wait for level 4, and an OpenLevel of -1 keeps Wick 8 out of the news
    // altogether.
    for (const char* isNot : {"Nine 24", "Wick 8"}) EXPECT_THAT(Seen(), Not(HasSubstr(isNot)));
    Play("tap \"OK\"");
    Play("wait 1");
    EXPECT_EQ(Driver::Find("ReputationPanel"), nullptr);
    // The pointer is static and would otherwise carry the small shop into whatever runs next in
    // this program.
    Core::Databases::ComputerItemsDb::Instance = nullptr;
}

TEST_F(Hud, TheBarFillsWhenTheStarHasLanded) {
    const auto* bar = Driver::Find("Level")->Find("Fill")->GetComponent<Image>();
    const auto* level = Driver::Find("LevelText")->GetComponent<Label>();
    const auto gain = [](int experience) {
        Change([experience](User& user) { user.LevelData->AddExperience(experience, "test", false); });
    };
    const int required = User::Instance->LevelData->Experience() + 1;
    gain(required);
    Play("wait 0.3");
    // The experience is counted already, but the star is still on its way, so the bar must not
    // have moved.
    EXPECT_EQ(bar->Fill(), 0);
    Play("wait 3");
    const float before = bar->Fill();
    EXPECT_GT(before, 0);
    // Over a new level the bar is full first.
    gain(36);
    float most = 0;
    // The full bar is a passing state, so the fill is read over and over and its highest value
    // kept; a single look after a wait would miss it. At the end the bar has to stand lower again,
    // at what counts towards the next level.
    for (int frame = 0; frame < 240; frame++) {
        Play("wait 0");
        most = std::max(most, bar->Fill());
    }
    EXPECT_GT(most, 0.98f);
    EXPECT_LT(bar->Fill(), 0.98f);
    EXPECT_EQ(level->Text(), "Level 3");
}

TEST_F(Hud, WhoHasChosenNoNameIsCalledAsPeopleAre) {
    EXPECT_THAT(User::Instance->Information->NickName, HasSubstr("Player_"));
    EXPECT_THAT(Core::UserSystem::ShownName("Player_1798084161926"), testing::MatchesRegex("Mina [A-Z]\\."));
    // Digits after `Player_` mark a name that nobody chose. `Player_One` has letters there and `7`
    // lacks the beginning, so both are shown as they are.
    for (const char* chosen : {"Player_One", "Mina", "7"}) EXPECT_EQ(Core::UserSystem::ShownName(chosen), chosen);
    // Looked at after every step, because the bar, the profile and the field for a new name each
    // show the name in a place of their own.
    for (const char* step : {"wait 0", "tap Avatar", "wait 1", "tap Rename"}) {
        Play(step);
        EXPECT_THAT(Seen(), Not(HasSubstr("Player_"))) << step;
    }
}

TEST_F(Hud, ThePlayerChoosesHisNameAndPicture) {
    Play("tap Avatar");
    Play("wait 1");
    Save("profile");
    const auto rename = [this](const std::string& name, const std::string& way) {
        Play("tap Rename");
        Play("wait 0.5");
        // The old name is selected.
        Play("type \"" + name + "\"");
        Save("profile-name");
        Play(way);
        Play("wait 0.5");
    };
    // Five characters as typed, but the spaces around them don't count, which leaves two letters
    // and so one too few.
    rename("  Mo ", "tap Done");
    EXPECT_THAT(Seen(), HasSubstr("\"Too short: 3 letters at least\""));
    EXPECT_THAT(User::Instance->Information->NickName, HasSubstr("Player_"));
    // The refusal was wanted here; the destructor would otherwise fail the test for anything it
    // has left in the list.
    Play.Errors.clear();
    // The page stays until the name is one, or the player gives it up.
    Play("type \"ritz\"");
    // `ritz` is long enough, so it is Escape alone that keeps it from becoming the name.
    Play("key Escape");
    Play("wait 1");
    EXPECT_THAT(User::Instance->Information->NickName, HasSubstr("Player_"));
    Play("tap Avatar");
    Play("wait 1");
    rename(" <b>Mina ", "key Return");
    // The outer spaces are gone, but the tag is kept as the letters that were typed.
    EXPECT_EQ(User::Instance->Information->NickName, "<b>Mina");

    Play("tap ChangePicture");
    Play("wait 0.5");
    Play("tap ava-tom");
    Play("tap back-roofs");
    Play("tap frame-ears");
    Play("wait 0.5");
    Save("profile-picture");
    Play("tap Done");
    Play("wait 0.5");
    Play("tap Close");
    Play("wait 1");
    Save("main");
    EXPECT_EQ(Driver::Find("ProfilePanel"), nullptr);
    const GameObject* avatar = Driver::Find("Avatar");
    std::vector<std::string> sprites;
    for (const auto* layer : avatar->GetComponentsInChildren<Image>()) sprites.push_back(layer->Sprite());
    // The layers come as background, face and frame, whatever the order of choosing; here the face
    // was tapped first.
    EXPECT_THAT(sprites, ElementsAre("back-roofs", "ava-tom", "frame-ears"));
    EXPECT_THAT(Seen(), HasSubstr("Mina"));
}

TEST_F(Hud, IsAwayUntilNobodyWantsTheScreenForHimself) {
    const auto isSeen = [this] {
        Play("wait 0.5");
        return Driver::Find("Hud") != nullptr;
    };
    const GameObject *one = GameObject::Create("One"), *other = GameObject::Create("Other");
    // True claims the screen for the given object and hides the bar, and false gives back the
    // claim of that object alone. With two claims the bar stays away until both are returned.
    MainUIController::SetActiveMainUI(true, one);
    MainUIController::SetActiveMainUI(true, other);
    EXPECT_FALSE(isSeen());
    MainUIController::SetActiveMainUI(false, one);
    EXPECT_FALSE(isSeen());
    MainUIController::SetActiveMainUI(false, other);
    EXPECT_TRUE(isSeen());
    Play("tap Avatar");
    // The profile takes the screen in the same way and has to give it back when it closes.
    EXPECT_FALSE(isSeen());
    Play("key Escape");
    EXPECT_TRUE(isSeen());
}

TEST_F(Hud, AClosedPlaceSaysWhy) {
    PrefabsService::OpenUI<LockedBuildingPOPUP>("LockedBuildingPOPUP", PrefabType::Local)
        ->Set("town-mine", "The old mine", "The lift is out of order. Somebody has to earn a name first, and then the key.");
    Play("wait 0.5");
    Save("locked");
    Play("tap \"Got it\"");
    Play("wait 0.5");
    EXPECT_EQ(Driver::Find("LockedBuildingPOPUP"), nullptr);
}
