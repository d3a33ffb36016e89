/*
 * Finds the texts of a language, makes them current and tells the listeners. At the start they
 * come from the program's own files; a later change asks the storage first and turns to those
 * files when the request fails. Both ways end in Use, which swaps the shared table that the static
 * lookups read, sets the number style, remembers the code and raises the event. Before the first
 * table is loaded, lookups find nothing and callers get their keys back.
 */
#include "backend/localization/LocalizationService.h"

#include "backend/core/ApiDebugger.h"
#include "backend/core/Device.h"
#include "backend/modules/StorageModule.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"
#include "engine/values/Readable.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Localization {

namespace {

constexpr const char* LastUsedLanguageKey = "LOCALIZATION_SERVICE_LAST_USED_LANGUAGE_KEY";
// The folder has this name both below Texts and in the storage, so one language code leads to the
// file in either place.
constexpr const char* LocalizationsFolderName = "Localizations";
// Without ".json", which Load and Download append.
constexpr const char* AvailableLanguagesName = "Languages";
constexpr const char* DefaultLanguage = "en";
// Seconds that a player waits for a language, and one who is known to have no backend.
constexpr double Patience = 3;

// The system's languages, some with their country, and the codes of our files for them. Those we will hardly ever speak
// get English.
const std::map<std::string_view, std::string_view> LanguageCodes{
    {"ar", "ar"},       {"bg", "bg"},       {"cs", "cz"},       {"da", "da"}, {"de", "de"},    {"el", "el"},       {"es", "es"},
    {"fi", "fi"},       {"fr", "fr"},       {"hu", "hu"},       {"it", "it"}, {"ja", "ja"},    {"ko", "ko"},       {"nb", "no"},
    {"nl", "nl"},       {"nn", "no"},       {"no", "no"},       {"pl", "pl"}, {"pt", "pt"},    {"ro", "ro"},       {"ru", "ru"},
    {"sv", "sv"},       {"th", "th"},       {"tr", "tr"},       {"uk", "uk"}, {"vi", "vn"},    {"zh_CN", "zh-CN"}, {"zh_SG", "zh-CN"},
    {"zh_HK", "zh-TW"}, {"zh_MO", "zh-TW"}, {"zh_TW", "zh-TW"}, {"C", "en"},  {"POSIX", "en"}, {"af", "en"},       {"be", "en"},
    {"bs", "en"},       {"ca", "en"},       {"en", "en"},       {"et", "en"}, {"eu", "en"},    {"fo", "en"},       {"he", "en"},
    {"hi", "en"},       {"hr", "en"},       {"id", "en"},       {"is", "en"}, {"lt", "en"},    {"lv", "en"},       {"sh", "en"},
    {"sk", "en"},       {"sl", "en"},       {"sr", "en"},       {"zh", "en"},
};

void LogError(const std::string& message) { ApiDebugger::LogError("[LocalizationService] " + message); }
void LogWarning(const std::string& message) { ApiDebugger::LogWarning("[LocalizationService]  " + message); }

// As in "de_AT.UTF-8".
std::string_view SystemLocale() {
    // The first variable that is set and not empty wins: LC_ALL=fr_FR beats LANG=de_DE.
    for (const char* name : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
        if (const char* value = std::getenv(name); value && *value) return value;
    }
    // The map has an entry for "C", so a system without any of these variables gets English and no
    // error is logged.
    return "C";
}

// A file that came with the program; nothing when it is missing or can't be read.
template <class T> std::optional<T> Load(const std::string& name) {
    // A missing file gives nothing without a word, while an Exception from reading is logged.
    // Callers see the same empty result either way and go on to their next choice.
    try {
        const std::filesystem::path file = Files::Below(LocalizationService::Texts / LocalizationsFolderName, name + ".json");
        if (!std::filesystem::exists(file)) return std::nullopt;
        const std::string text = Files::Read(file);
        T content;
        if (FromJson(text, content, JSON::LogReading(text))) return content;
    } catch (const Exception& error) { LogError(error.Message()); }
    return std::nullopt;
}

// What the texts don't say is written as in English.
NumberStyle StyleOf(const OrderedMap<std::string, std::string>& texts) {
    // Each pair joins a key to the member it fills. A key that is absent leaves its member at the
    // default, so a language file needs to name only what differs.
    NumberStyle style;
    for (const auto& [key, part] : {std::pair("NUMBERS/thousands", &style.Thousands), std::pair("NUMBERS/decimals", &style.Decimals),
                                    std::pair("NUMBERS/percent", &style.Percent), std::pair("NUMBERS/degrees", &style.Degrees),
                                    std::pair("NUMBERS/turns_per_minute", &style.TurnsPerMinute), std::pair("NUMBERS/days", &style.Days),
                                    std::pair("NUMBERS/day", &style.Day), std::pair("NUMBERS/date", &style.Date)}) {
        if (const std::string* text = texts.Find(key)) *part = *text;
    }
    return style;
}

std::optional<std::vector<LocalizationService::LanguageInfo>> LoadLanguages() {
    return Load<std::vector<LocalizationService::LanguageInfo>>(AvailableLanguagesName);
}

}

std::string LocalizationService::Translate(std::string_view key, std::span<const std::string> args) {
    // GetLocalizationValue is null both for an unknown key and while no language is loaded; both
    // end in the fallback below.
    if (const std::string* text = GetLocalizationValue(key)) return SafeFormat(*text, args);
    // What is no key, such as "48 GB", stands for itself.
    const bool isKey = key.find('/') != key.npos && key.find(' ') == key.npos && key.find("\u00A0") == key.npos;
    // Only with a table loaded is a missing text worth a warning; before that every key would be
    // reported.
    if (isKey && Instance && Instance->_localization) Log::Once(LogKind::Warning, "There is no text \"" + std::string(key) + "\"");
    return std::string(key) + " " + Text::Join(args, ", ");
}

const std::string* LocalizationService::GetLocalizationValue(std::string_view key) {
    // The pointer leads into the current table. Use replaces that table, so copy the text if it
    // has to outlast a change of language.
    return Instance && Instance->_localization ? Instance->_localization->Find(key) : nullptr;
}

std::string LocalizationService::SafeFormat(const std::string& format, std::span<const std::string> args) {
    // Without arguments the text is returned untouched, so a "{0}" in it stays visible.
    if (args.empty()) return format;
    return FormatAll(format, std::vector<FormatValue>(args.begin(), args.end()));
}

// Content without entries goes to onError like a failed request, so the caller's fallback covers
// both.
template <class T>
void LocalizationService::Download(const std::string& name, std::function<void(const T&)> onContent,
                                   std::function<void(const Models::RequestError&)> onError) const {
    // Here onError runs before Download returns, so callers must have their state ready before
    // they call.
    if (_simulateNoInternet) return onError({"Simulated no internet connection", "", {}});
    QUELVO_API::Storage()
        .Download<T>(Modules::StorageDownloadSingleMode::DownloadOrCache)
        .Child(std::string(LocalizationsFolderName) + "/" + name + ".json")
        .SetTimeout(QUELVO_API::Patience(Patience))
        .OnResponse([onContent, onError](const auto& task) {
            // Nobody can play a game without texts.
            if (task.Content.begin() == task.Content.end()) return onError({"The file is empty", "", {}});
            onContent(task.Content);
        })
        .OnError(onError)
        .Execute();
}

void LocalizationService::ChangeLocalization(const std::string& languageKey) {
    // Has to be set before Download, whose error callback may run at once and compares against it.
    _wanted = languageKey;
    // Both callbacks ask this before they touch the service. When "de" is asked for and then "fr",
    // a late answer for "de" finds "fr" in _wanted and is dropped, be it texts or an error.
    const auto isWanted = [self = Ref<LocalizationService>(this), languageKey] { return self && self->_wanted == languageKey; };
    const auto use = [this, isWanted, languageKey](const Table& texts) {
        if (isWanted()) Use(texts, languageKey);
    };
    Download<Table>(languageKey, use, [this, isWanted, languageKey](const Models::RequestError& error) {
        if (!isWanted()) return;
        // The program's copy of the same language comes before English, so a player without a
        // connection still gets the language that was chosen.
        if (LoadFromResources(languageKey))
            return LogWarning(
                Format("ChangeLocalization: Loaded localization for language '{0}' from Resources due to error: {1}", languageKey, error));
        SetDefault();
        LogError(Format("ChangeLocalization: Error loading localization for language '{0}': {1}", languageKey, error));
    });
}

void LocalizationService::GetAvailableLanguages(const std::function<void(const std::vector<LanguageInfo>&)>& onLanguagesGet) {
    using Languages = std::vector<LanguageInfo>;
    // Both the storage's list and the program's pass through here, so disabled languages are
    // dropped whichever of them answers.
    const auto answer = [onLanguagesGet](Languages languages) {
        std::erase_if(languages, [](const LanguageInfo& language) { return !language.Enabled; });
        onLanguagesGet(languages);
    };
    Download<Languages>(AvailableLanguagesName, answer, [answer](const Models::RequestError& error) {
        const auto languages = LoadLanguages();
        if (languages)
            LogWarning(Format("GetAvailableLanguages: Loaded available languages from Resources due to error: {0}", error));
        else
            LogError(Format("GetAvailableLanguages: Error getting available languages: {0}", error));
        // With no list from either place the caller still gets its answer, an empty one.
        answer(languages.value_or(Languages()));
    });
}

std::string LocalizationService::GetSystemLanguageCode() {
    const std::string_view locale = SystemLocale();
    // Cuts off the encoding and the modifier: "de_AT.UTF-8" becomes "de_AT". Without a "." or "@"
    // the whole locale stays.
    const std::string_view withCountry = locale.substr(0, locale.find_first_of(".@"));
    // The form with the country goes first, because "zh_TW" must become "zh-TW" while plain "zh"
    // means English. "de_AT" isn't in the map, so its second try, "de", decides.
    for (const std::string_view language : {withCountry, withCountry.substr(0, withCountry.find('_'))}) {
        if (const auto found = LanguageCodes.find(language); found != LanguageCodes.end()) return std::string(found->second);
    }
    LogError("No language: language => " + std::string(locale));
    return DefaultLanguage;
}

std::string LocalizationService::GetSystemLanguageName() {
    const std::string code = GetSystemLanguageCode();
    // Reads the program's own list, so the name is there at once without a request. Disabled
    // languages are named too.
    for (const LanguageInfo& language : LoadLanguages().value_or(std::vector<LanguageInfo>())) {
        if (language.Code == code) return language.EnglishName;
    }
    return code;
}

void LocalizationService::SetLanguageFromResources() {
    const std::string lastUsed = Device::Settings->Get(LastUsedLanguageKey);
    // With nothing remembered, or when that language's file doesn't load, the search goes on with
    // the system's language.
    if (!lastUsed.empty() && LoadFromResources(lastUsed)) return;

    const std::string system = GetSystemLanguageCode();
    const auto languages = LoadLanguages();
    // Unlike the remembered language, the system's must be listed and enabled before its file is
    // tried.
    const bool isAvailable = languages && std::ranges::any_of(*languages, [&](const LanguageInfo& language) {
                                 return language.Code == system && language.Enabled;
                             });
    if (!isAvailable || !LoadFromResources(system)) SetDefault();
}

void LocalizationService::SetDefault() {
    const auto languages = LoadLanguages();
    // English has to be in the list, but needn't be enabled. Where it isn't listed or its file
    // doesn't load, the current table stays and no event is raised.
    if (languages && std::ranges::find(*languages, DefaultLanguage, &LanguageInfo::Code) != languages->end())
        LoadFromResources(DefaultLanguage);
}

// True means that Use has already run and the listeners have heard of the change, so callers have
// nothing left to do.
bool LocalizationService::LoadFromResources(const std::string& code) {
    auto localization = Load<Table>(code);
    if (localization) Use(std::move(*localization), code);
    return localization.has_value();
}

// The one place where the table changes. Texts and number style must both be in place before the
// event, since listeners look up and format their texts while it is raised.
void LocalizationService::Use(Table texts, const std::string& code) {
    _localization = std::move(texts);
    NumberStyle::Use(StyleOf(*_localization));
    // Most starts load what was used last, and a write waits for the disk.
    try {
        // Reading the setting first spares the write when the code is unchanged.
        if (Device::Settings->Get(LastUsedLanguageKey) != code) Device::Settings->Set(LastUsedLanguageKey, code);
    } catch (const Exception& fault) {
        // The texts are there all the same.
        LogError("The language can't be remembered: " + fault.Message());
    }
    // Stands after the try block, so the listeners are called even when the code couldn't be
    // stored.
    OnLocalizationChanged(code);
}

}
