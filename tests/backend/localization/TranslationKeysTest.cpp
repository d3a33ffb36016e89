/*
 * Compares the keys that the game names with the texts of its enabled languages. CollectKeys
 * searches code, layouts and data for keys, and ReadLanguages loads the texts by language code.
 * The first test looks up the found keys in each language. The second compares the languages with
 * one another, both in their keys and in the holes for arguments.
 */
#include "Source.h"
#include "backend/localization/LocalizationService.h"
#include "engine/data/Json.h"
#include "engine/storage/Files.h"

#include <gmock/gmock.h>
#include <regex>

using namespace Engine;
using QUELVOAPI::Localization::LocalizationService;

namespace {

const std::filesystem::path Localizations = BuiltAssets / "texts/Localizations";

// Where the game names keys: its code, its layouts and its catalogues.
constexpr std::array Folders{"backend", "foundation", "Core",           "economy",    "minigames",
                             "screens", "startup",    "assets/layouts", "assets/data"};
// What looks like a key and is none.
const std::set<std::string> NoKeys{"SSD/HDD"};

using Texts = OrderedMap<std::string, std::string>;

// The name goes without folder and extension, so a language code serves as one.
template <class T> T Read(const std::string& name) {
    T content;
    FromJson(Files::Read(Localizations / (name + ".json")), content, ThrowJsonError);
    return content;
}

// The texts of each language that a player can choose.
std::map<std::string, Texts> ReadLanguages() {
    std::map<std::string, Texts> languages;
    for (const auto& language : Read<std::vector<LocalizationService::LanguageInfo>>("Languages")) {
        // A disabled language is not read at all, so it may be incomplete without failing a test.
        if (language.Enabled) languages[language.Code] = Read<Texts>(language.Code);
    }
    return languages;
}

// All keys in the sources, each with a file that names it. One that is put together while the game runs ends in '/' or '_'.
std::map<std::string, std::string> CollectKeys() {
    // "ROOMS/attic", "ROOMS/" + name, "ROOMS/{0}"; and whatever stands in an attribute for keys.
    const std::regex pattern(R"re("([A-Z][A-Z_]+/\w*)["{]|\b(?:localized|_localizationKey)="([^"{]+)")re");
    std::map<std::string, std::string> keys;
    for (const char* folder : Folders) {
        // A recursive_directory_iterator throws on a folder that doesn't exist.
        if (!std::filesystem::exists(Source / folder)) continue;
        for (const auto& entry : std::filesystem::recursive_directory_iterator(Source / folder)) {
            if (!entry.is_regular_file()) continue;
            // The matches point into this text, so it has to live as long as the loop over them.
            const std::string text = Files::Read(entry.path());
            for (std::sregex_iterator match(text.begin(), text.end(), pattern), end; match != end; ++match) {
                // The first group is a key in quotes, cut before a brace: "ROOMS/{0}" gives
                // "ROOMS/". The second is the value of an attribute, whatever it looks like. Only
                // one of them takes part in a match.
                const std::string key = (*match)[1].matched ? (*match)[1] : (*match)[2];
                // emplace keeps the first file found for a key; later ones change nothing.
                if (!NoKeys.contains(key)) keys.emplace(key, std::filesystem::relative(entry.path(), Source));
            }
        }
    }
    return keys;
}

// For the beginning of a key, one text that starts with it is enough: "ROOMS/" is satisfied by
// "ROOMS/attic". A whole key must be there exactly.
bool HasText(const Texts& texts, const std::string& key) {
    if (!key.ends_with('/') && !key.ends_with('_')) return texts.Contains(key);
    return std::ranges::any_of(texts, [&](const auto& text) { return text.first.starts_with(key); });
}

std::set<std::string> HolesOf(const std::string& text) {
    // The closing brace is left out, so "{0}" and "{0:N0}" count as the same hole "{0". As the
    // result is a set, "{1} of {0}" agrees with "{0} von {1}": order and repetition may differ
    // between languages.
    const std::regex hole(R"(\{\d)");
    return {std::sregex_token_iterator(text.begin(), text.end(), hole), std::sregex_token_iterator()};
}

}

TEST(TranslationKeys, HaveATextInEveryLanguage) {
    const auto keys = CollectKeys();
    // Without keys, the loops below would check nothing and pass.
    ASSERT_FALSE(keys.empty());
    for (const auto& [code, texts] : ReadLanguages()) {
        for (const auto& [key, file] : keys) EXPECT_TRUE(HasText(texts, key)) << key << " (" << file << ") has no text in " << code;
    }
}

TEST(TranslationKeys, HaveTheSameHolesInEveryLanguage) {
    const auto languages = ReadLanguages();
    // A single language would only be compared with itself.
    ASSERT_GE(languages.size(), 2u);
    for (const auto& [code, texts] : languages) {
        // The pairs are taken in both directions, so a key missing on either side is found.
        for (const auto& [otherCode, others] : languages) {
            for (const auto& [key, text] : others) {
                const std::string* own = texts.Find(key);
                EXPECT_TRUE(own) << key << " has a text in " << otherCode << " but none in " << code;
                // EXPECT_TRUE lets the test go on after a failure, so a missing text must not be
                // followed here.
                if (own) EXPECT_EQ(HolesOf(*own), HolesOf(text)) << key << " in " << code << " and " << otherCode;
            }
        }
    }
}
