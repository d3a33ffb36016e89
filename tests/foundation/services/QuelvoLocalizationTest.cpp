/*
 * Checks that a change of language is announced, applied to translations and stored with the other
 * settings.
 */
#include "foundation/services/QuelvoLocalization.h"

#include "foundation/services/Settings.h"

#include "backend/localization/LocalizationTest.h"

using namespace Wirecat;

using QuelvoLocalizationTest = LocalizationTest;

TEST_F(QuelvoLocalizationTest, ChangingTheLanguageIsRememberedBesideTheOtherSettings) {
    // The settings must be stored before the service starts, and they lack the language and the
    // vibration switch.
    Store.Set("UserSettings", R"({"Sound":0.1,"Music":0.0})");
    StartService();
    std::string heard;
    QuelvoLocalization::OnLocalizationChanged().Add(World::SceneRoot(), [&](const std::string& code) {
        heard = code + " " + QuelvoLocalization::Translate("A/of", {"1", "2"});
    });
    QuelvoLocalization::ChangeLanguage("de");
    EXPECT_EQ(heard, "de 1 von 2");
    // Sound and Music keep their values, and the missing switch is written as true.
    EXPECT_EQ(Store.Get("UserSettings"), R"({"Sound":0.1,"Music":0.0,"LanguageCode":"de","VibrationsEnabled":true})");
}

TEST_F(QuelvoLocalizationTest, NamesLanguages) {
    StartService();
    EXPECT_EQ(QuelvoLocalization::GetLanguageName("de"), "Deutsch");
    // An unknown code gives back the key itself, followed by a space.
    EXPECT_EQ(QuelvoLocalization::GetLanguageName("xx"), "LANGUAGES/xx ");
}
