#pragma once

#include "backend/service/SingletonService.h"
#include "engine/collections/OrderedMap.h"

namespace QUELVOAPI::Localization {

// The texts of one language by their keys, and the way to another language. At the start it takes the language used last,
// else the system's, else English. The texts lie in files that came with the program.
//
// Asking for texts is possible at any time: as long as no language is loaded they are all missing.
class LocalizationService : public Service::SingletonService<LocalizationService, Component> {
public:
    struct LanguageInfo {
        std::string Name;
        std::string Code;
        std::string EnglishName;
        bool Enabled = false;

        static void Members(auto& type) {
            type.Field("name", &LanguageInfo::Name)
                .Field("code", &LanguageInfo::Code)
                .Field("englishName", &LanguageInfo::EnglishName)
                .Field("enabled", &LanguageInfo::Enabled);
        }
    };

    // Where the folder "Localizations" lies. The program sets it before the service starts.
    static inline std::filesystem::path Texts;

    // Raised with the language's code when its texts are there.
    static inline Event<const std::string&> OnLocalizationChanged;

    // The text with its holes filled. A missing one reads as its key, a blank, and the arguments.
    static std::string Translate(std::string_view key, std::span<const std::string> args = {});
    // Null when there is none.
    static const std::string* GetLocalizationValue(std::string_view key);
    // Fills "{0}", "{1}" …; what has no argument stays as it is written.
    static std::string SafeFormat(const std::string& format, std::span<const std::string> args);

    // Falls back to English where there is no such language.
    void ChangeLocalization(const std::string& languageKey);
    // Calls back once, with the languages that a player may choose.
    void GetAvailableLanguages(const std::function<void(const std::vector<LanguageInfo>&)>& onLanguagesGet);
    // By the names of our files, which are not always those of the standard.
    static std::string GetSystemLanguageCode();

    void Execute() override { SetLanguageFromResources(); }

private:
    void SetLanguageFromResources();
    void SetDefault();
    bool LoadFromResources(const std::string& code);

    std::optional<OrderedMap<std::string, std::string>> _localization;
};

}
