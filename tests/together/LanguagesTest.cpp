/*
 * Checks which of two sets of texts a player sees: the program's own, marked "old", or the
 * backend's, marked "new". The constructor writes both sets and starts the service, then the tests
 * change the language while Fault spoils the backend's answers. Hello and CountLanguages let
 * things settle first, since texts and languages arrive later than they are asked for.
 */
#include "backend/localization/LocalizationService.h"

#include "engine/storage/Files.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;
using Localization::LocalizationService;

namespace {

// The program came with its texts, and the backend has newer ones.
struct LanguagesTest : TogetherTest {
    LocalizationService* Service = nullptr;

    LanguagesTest() {
        // Set before the service is created, so that it starts with these texts.
        LocalizationService::Texts = Folder / "texts";
        for (const char* code : {"en", "de"}) {
            Publish("texts", code, R"({"hello": ")" + std::string(code) + R"(, old"})");
            Publish("content/files", code, R"({"hello": ")" + std::string(code) + R"(, new"})");
        }
        Publish("texts", "Languages", R"([{"code": "en", "enabled": true}])");
        // "fr" isn't marked as enabled, so the backend offers two languages and the program one.
        Publish("content/files", "Languages", R"([{"code": "en", "enabled": true}, {"code": "de", "enabled": true}, {"code": "fr"}])");
        setenv("LC_ALL", "en_US.UTF-8", true);
        Service = Engine::GameObject::Create("Texts")->AddComponent<LocalizationService>();
        Frame();
    }
    void Publish(const char* place, const std::string& name, const std::string& text) const {
        Engine::Files::Write(Folder / place / "Localizations" / (name + ".json"), text);
    }
    std::string Hello() {
        Settle();
        return *LocalizationService::GetLocalizationValue("hello");
    }
    std::size_t CountLanguages() {
        std::size_t count = 0;
        Service->GetAvailableLanguages([&](const auto& languages) { count = languages.size(); });
        Settle();
        return count;
    }
};

}

TEST_F(LanguagesTest, ComeFromTheStorageElseWithTheProgram) {
    // The service starts with the program's text, though the backend already has a newer one.
    EXPECT_EQ(Hello(), "en, old");
    Service->ChangeLocalization("de");
    EXPECT_EQ(Hello(), "de, new");
    EXPECT_EQ(CountLanguages(), 2u);

    // An error, a body that isn't JSON and a broken connection all lead back to the program's
    // texts. Each round ends in "de", so the next one really changes the language.
    for (const StubBackend::Answer& fault : {StubBackend::Answer{.Status = 500}, {.Body = "<html>"}, {.CutAfter = 0}}) {
        Fault = [&](const auto&) { return fault; };
        Service->ChangeLocalization("en");
        EXPECT_EQ(Hello(), "en, old");
        EXPECT_EQ(CountLanguages(), 1u);
        Fault = nullptr;
        Service->ChangeLocalization("de");
        EXPECT_EQ(Hello(), "de, new");
    }
    Publish("content/files", "en", "{}");
    Service->ChangeLocalization("en");
    EXPECT_EQ(Hello(), "en, old");
}

TEST_F(LanguagesTest, ALateAnswerDoesNotUndoALaterChoice) {
    Fault = [](const auto& request) -> std::optional<StubBackend::Answer> {
        if (request.Path.find("de.json") == request.Path.npos) return std::nullopt;
        return StubBackend::Answer{.IsSilent = true};
    };
    // A player who is known to have no backend doesn't wait long for it.
    QUELVO_API::SetOffline(true);
    // This request gets no answer. When its wait ends, it must not replace the "en" chosen after
    // it.
    Service->ChangeLocalization("de");
    QUELVO_API::SetOffline(false);
    Service->ChangeLocalization("en");
    EXPECT_EQ(Hello(), "en, new");
}
