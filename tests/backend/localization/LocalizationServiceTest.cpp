/*
 * Runs LocalizationService on the small texts that the fixture writes into a test folder. The
 * starting language comes from the saved code, then from the system's locale, then falls back to
 * English, and the outcome is saved again. Translate then fills keys and arguments from the loaded
 * texts. The last test goes through a whole layout, where labels have to follow
 * ChangeLocalization.
 */
#include "backend/localization/LocalizationService.h"

#include "backend/localization/LocalizationTest.h"
#include "backend/localization/LocalizationText.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Label.h"
#include "engine/values/Log.h"

using namespace QUELVOAPI;
using Localization::LocalizationService;
using Localization::LocalizationText;

namespace {

// The tests write this setting before a start and read it afterwards, so it has to be the same key
// that the service uses.
constexpr const char* LastUsed = "LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY";

using LocalizationServiceTest = LocalizationTest;

}

TEST_F(LocalizationServiceTest, StartsInTheLanguageUsedLastElseTheSystemsElseEnglish) {
    // The saved code "pl" thus has a file, but one that is no valid JSON, and it is not in the
    // list of languages either. That case has to end in English.
    WriteTexts("pl", "{ damaged");
    const struct {
        const char *Last, *System, *Code, *Hello;
    } cases[] = {
        {"de", "en_US", "de", "Schönen Tag"}, {"", "de_AT.UTF-8", "de", "Schönen Tag"},
        {"", "fr_FR", "en", "Hello"},         {"cz", "de_DE", "de", "Schönen Tag"},
        {"", "ja_JP", "en", "Hello"},         {"pl", "C", "en", "Hello"},
        {"../settings", "C", "en", "Hello"},
    };
    for (const auto& [last, system, code, hello] : cases) {
        SCOPED_TRACE(std::string(last) + " " + system);
        Store.Set(LastUsed, last);
        StartService(system);
        EXPECT_EQ(LocalizationService::Translate("A/hello"), hello);
        // What is saved is the language really in use, not the one asked for: a saved "cz" on a
        // German system is replaced by "de", and "fr_FR" leads to "en" because French is not
        // enabled.
        EXPECT_EQ(Store.Get(LastUsed), code);
        // The next round creates a service of its own, so this one has to go first.
        World::Clear();
    }
}

TEST_F(LocalizationServiceTest, NamesTheSystemsLanguageAsOurFilesDo) {
    // Region, encoding and modifier are dropped, so "de_CH.UTF-8@euro" gives "de". Some codes
    // differ from the system's, as "cs" and "cz" do. Chinese needs its region to tell the two
    // scripts apart, so a bare "zh" ends in English.
    const std::pair<const char*, const char*> cases[] = {
        {"de_CH.UTF-8@euro", "de"}, {"cs_CZ.UTF-8", "cz"}, {"vi_VN", "vn"}, {"nb_NO.UTF-8", "no"}, {"zh_CN.UTF-8", "zh-CN"},
        {"zh_TW", "zh-TW"},         {"zh", "en"},          {"POSIX", "en"}, {"tlh", "en"},
    };
    for (const auto& [locale, code] : cases) {
        // LC_ALL outranks the other locale variables, so the machine's own settings can't change
        // the result.
        setenv("LC_ALL", locale, true);
        EXPECT_EQ(LocalizationService::GetSystemLanguageCode(), code) << locale;
    }
}

TEST_F(LocalizationServiceTest, TranslatesWhateverTheTextsAndArgumentsAre) {
    // No service runs yet, so the key comes back, followed by a blank and the joined arguments, of
    // which there are none here.
    EXPECT_EQ(LocalizationService::Translate("A/hello"), "A/hello ");
    StartService();
    const auto translate = [](std::string_view key, const std::vector<std::string>& args) {
        return LocalizationService::Translate(key, args);
    };
    EXPECT_EQ(translate("A/of", {"1", "2"}), "1 of 2");
    EXPECT_EQ(translate("A/of", {"1"}), "1 of {1}");
    EXPECT_EQ(translate("A/of", {}), "{0} of {1}");
    // Only a number in braces is a hole; "{x}" and the single brace at the end stay as they are.
    EXPECT_EQ(translate("A/odd", {"1"}), "1 {x} {");
    // What is missing shows its key and is named once in the log; what is no key stands for itself.
    std::vector<std::string> logged;
    const int sink = Log::AddSink([&](LogKind, std::string_view text) { logged.emplace_back(text); });
    for (int i = 0; i < 2; i++) EXPECT_EQ(translate("A/missing", {"1", "2"}), "A/missing 1, 2");
    translate("48 GB", {});
    // The sink writes into a local variable, so it must be gone before the test returns.
    Log::RemoveSink(sink);
    EXPECT_EQ(logged, std::vector<std::string>{"There is no text \"A/missing\""});
}

TEST_F(LocalizationServiceTest, OffersTheEnabledLanguages) {
    std::vector<std::string> names;
    const auto take = [&](const std::vector<LocalizationService::LanguageInfo>& languages) {
        // The list is taken twice. Without clearing, the names of the first call would hide an
        // empty second answer.
        names.clear();
        for (const auto& language : languages) names.push_back(language.Name);
    };
    LocalizationService* service = StartService();
    service->GetAvailableLanguages(take);
    EXPECT_EQ(names, (std::vector<std::string>{"English", "Deutsch"}));
    // With the file gone the callback still has to run, with an empty list; otherwise the two
    // names from before would remain.
    Files::Delete(Folder / "Localizations" / "Languages.json");
    service->GetAvailableLanguages(take);
    EXPECT_TRUE(names.empty());
}

TEST_F(LocalizationServiceTest, EveryOpenTextFollowsAChangeOfLanguage) {
    Files::Write(Folder / "Panel.xml", R"(<Window>
        <Label name="Hello" _localizationKey="A/hello" _toUpperCase="true"/>
        <Label name="Of" _localizationKey="A/of" _localizationParams="1, 2"/>
        <Label name="Missing" _localizationKey="A/none"/>
        <Label name="Own" text="Mina" _localizationKey=""/>
    </Window>)");
    Layout::Register<Label>();
    Layout::Register<LocalizationText>();
    // The labels in the file carry this attribute without naming the component, so the shorthand
    // has to be known before the panel is created.
    Layout::RegisterShorthand("_localizationKey", "LocalizationText");
    Layout::SetFolder(Folder);
    LocalizationService* service = StartService();
    GameObject* panel = Layout::Create("Panel", World::SceneRoot());
    const auto texts = [&] {
        std::string all;
        for (const Label* label : panel->GetComponentsInChildren<Label>()) all += label->Text() + "|";
        return all;
    };
    World::Update();
    EXPECT_EQ(texts(), "HELLO|1 of 2|A/none|Mina|");
    service->ChangeLocalization("de");
    // There is no World::Update in between: the change has to reach the open labels within the
    // call. Upper case must cover "ö" too, and the label with an empty key keeps its own text.
    EXPECT_EQ(texts(), "SCHÖNEN TAG|1 von 2|A/none|Mina|");
    // An unknown code leads back to English instead of leaving German in place.
    service->ChangeLocalization("xx");
    EXPECT_EQ(texts(), "HELLO|1 of 2|A/none|Mina|");
}
