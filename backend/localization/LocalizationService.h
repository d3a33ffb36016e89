#pragma once

#include "backend/models/RequestError.h"
#include "backend/service/SingletonService.h"
#include "engine/collections/OrderedMap.h"

namespace QUELVOAPI::Localization {

// The texts of one language by their keys, and the way to another language. At the start it takes the language used last,
// else the system's, else English, out of the files that came with the program. Whoever changes the language gets the newest
// texts from the storage, or, where it doesn't answer, the program's.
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

    // Takes effect when its texts are there. Falls back to English where there is no such language.
    void ChangeLocalization(const std::string& languageKey);
    // Calls back once, with the languages that a player may choose.
    void GetAvailableLanguages(const std::function<void(const std::vector<LanguageInfo>&)>& onLanguagesGet);
    // By the names of our files, which are not always those of the standard.
    static std::string GetSystemLanguageCode();
    // As in "English"; its code when we don't speak it.
    static std::string GetSystemLanguageName();

    void Execute() override { SetLanguageFromResources(); }

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("_simulateNoInternet", &LocalizationService::_simulateNoInternet);
    }

private:
    using Table = OrderedMap<std::string, std::string>;

    void SetLanguageFromResources();
    void SetDefault();
    bool LoadFromResources(const std::string& code);
    void Use(Table texts, const std::string& code);
    // Gets the newest copy of a file from the storage.
    template <class T>
    void Download(const std::string& name, std::function<void(const T&)> onContent,
                  std::function<void(const Models::RequestError&)> onError) const;

    std::optional<Table> _localization;
    // The language that was asked for last: an answer that comes too late must not undo it.
    std::string _wanted;
    bool _simulateNoInternet = false;
};

}
