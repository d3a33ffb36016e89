#include "screens/quests/Dialogs.h"

#include "engine/data/EnumNames.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::Quests::Characters;

namespace {

// They stand in the order of the emotions.
constexpr std::array<std::string_view, 6> Feelings{"neutral", "happy", "worried", "surprised", "cross", "sly"};

Color Hex(std::string_view text) { return Color::Parse(text).value(); }

}

const Dialog* DialogsDb::GetDialog(const Core::Quests::Quest& quest) const {
    const auto* dialogs = Chapters.Find(quest.ParentChapter->Name);
    return dialogs ? dialogs->Find(quest.DialogName()) : nullptr;
}

std::string DialogsDb::GetTranslationKey(const std::string& chapter, const std::string& dialogName, std::size_t line) {
    return Format("{0}/{1}.{2}", chapter, dialogName, line + 1);
}

const CharacterLook* CharacterLook::Of(Characters character) {
    static const std::map<Characters, CharacterLook> looks{
        {Characters::Mary, {"mina", Hex("#F4A261"), Hex("#B4552A")}},
        {Characters::Stewie, {"nine", Hex("#7DC4B4"), Hex("#23706A")}},
        {Characters::Grandma, {"tabbert", Hex("#E9B44C"), Hex("#9A6A1E")}},
        {Characters::Bernard, {"quill", Hex("#F2A08C"), Hex("#A94F43")}},
        {Characters::Abygale, {"lina", Hex("#6FA8DC"), Hex("#2C6199")}},
        {Characters::Jonathan, {"ostrow", Hex("#9C86D9"), Hex("#6C52B4")}},
        {Characters::Manuel, {"baz", Hex("#E98A6B"), Hex("#A0432B")}},
    };
    const auto found = looks.find(character);
    return found == looks.end() ? nullptr : &found->second;
}

std::string CharacterLook::Name(Characters character) { return QuelvoLocalization::Translate("NAME/" + Text::Lower(NameOf(character))); }

std::string CharacterLook::Bust(Emotion emotion) const {
    return Format("cast-{0}-{1}", Picture, Feelings.at(static_cast<std::size_t>(emotion)));
}

}
