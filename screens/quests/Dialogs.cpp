/*
 * Turns the data of the story into what a dialog needs: the lines for a quest, the key of each
 * line's text, and the name and pictures of whoever speaks. Dialogs are found by chapter and then
 * by dialog name, and looks in a fixed table. Pictures' names are put together from the table's
 * entry and one of six faces, to which the many emotions are reduced.
 */
#include "screens/quests/Dialogs.h"

#include "engine/data/EnumNames.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat {

using Core::Quests::Characters;

namespace {

// The six faces that are drawn, and the finer feelings that each of them stands for; for all others it is the neutral one.
std::string_view FaceOf(Emotion emotion) {
    using enum Emotion;
    // AskSomething, Neutral, Serious, Thoughtful and Young have no case and reach the default, as
    // would any emotion added to the enum without a line here.
    switch (emotion) {
    case Excited:
    case Happy:
    case Hope:
    case Laugh:
    case Pleased:
    case Touched:
    case Joyful:
    case IncrediblyJoyfull:
        return "happy";
    case Diffident:
    case Facepalm:
    case Gloomy:
    case Perplexed:
    case Sad:
    case Shy:
    case Tired:
    case Unquiet:
        return "worried";
    case Scared:
    case Shocked:
        return "surprised";
    case Angry:
    case Annoyed:
    case Disgust:
    case Insult:
    case Judge:
    case Rage:
    case Dissatisfied:
    case Offended:
        return "cross";
    case EvilLaugh:
    case LooksAway:
    case MadSmile:
    case Playful:
    case Proud:
    case RaisedEyebrow:
    case RollEyes:
    case Sarcastic:
    case Daring:
    case FalseSmile:
        return "sly";
    default:
        return "neutral";
    }
}

// There is no fallback colour, so this is for literals that are sure to parse.
Color Hex(std::string_view text) { return Color::Parse(text).value(); }

}

// The chapter is looked up by its Name, whereas the texts' keys are given another string for it by
// the caller. The ending is part of the dialog's name: a dialog D with the ending .done is sought
// as D.done, and there is no return to plain D when that is absent. The result points into this
// database and mustn't outlive it.
const Dialog* DialogsDb::GetDialog(const Core::Quests::Quest& quest, const std::string& ending) const {
    const auto* dialogs = Chapters.Find(quest.ParentChapter->Name);
    return dialogs ? dialogs->Find(quest.DialogName() + ending) : nullptr;
}

std::string DialogsDb::GetTranslationKey(const std::string& chapter, const std::string& dialogName, std::size_t line) {
    return Format("{0}/{1}.{2}", chapter, dialogName, line + 1);
}

const CharacterLook* CharacterLook::Of(Characters character) {
    // Built at the first call and kept until the program ends, so the pointers handed out stay
    // good. Entries without the last value leave HasFeelings false.
    static const std::map<Characters, CharacterLook> looks{
        {Characters::Mary, {"mina", Hex("#F4A261"), Hex("#B4552A"), true}},
        {Characters::Stewie, {"nine", Hex("#7DC4B4"), Hex("#23706A"), true}},
        {Characters::Grandma, {"tabbert", Hex("#E9B44C"), Hex("#9A6A1E"), true}},
        {Characters::Bernard, {"quill", Hex("#F2A08C"), Hex("#A94F43"), true}},
        {Characters::Abygale, {"lina", Hex("#6FA8DC"), Hex("#2C6199"), true}},
        {Characters::Jonathan, {"ostrow", Hex("#9C86D9"), Hex("#6C52B4"), true}},
        {Characters::Manuel, {"baz", Hex("#E98A6B"), Hex("#A0432B"), true}},
        {Characters::Caren, {"even", Hex("#A9C4C0"), Hex("#3D6E70"), true}},
        {Characters::Doris, {"ottilie", Hex("#F0B8A0"), Hex("#B03A44"), true}},
        {Characters::Michael, {"pell", Hex("#F2C879"), Hex("#2F7355")}},
        {Characters::EllieGaslight, {"wick", Hex("#6F86C4"), Hex("#33406A")}},
        {Characters::Dylan, {"milo", Hex("#8FD0B0"), Hex("#5A4290")}},
        {Characters::Youngdylan, {"little-milo", Hex("#F2C15A"), Hex("#2F7F6C")}},
        {Characters::Tyler, {"rufus", Hex("#F2A08C"), Hex("#2F5563")}},
        {Characters::Sam, {"sam", Hex("#9CC8E0"), Hex("#A44C5A")}},
        {Characters::Bob, {"bell", Hex("#A9C48C"), Hex("#6A4A30")}},
        {Characters::Tomas, {"tomas", Hex("#F2B48C"), Hex("#2C6D90")}},
        {Characters::Iechen, {"chen", Hex("#8CC4C0"), Hex("#8A3A4A")}},
        {Characters::Dacota, {"nell", Hex("#7FB8D8"), Hex("#A85A1E")}},
        {Characters::Soyeon, {"soyeon", Hex("#F2B0A0"), Hex("#33507A")}},
        {Characters::BobbyCarpenter, {"bobby", Hex("#A8C8A0"), Hex("#98382A")}},
        {Characters::GymGuardian, {"berg", Hex("#F0B070"), Hex("#2F7F74")}},
        {Characters::SeniorSpicy, {"pepe", Hex("#7DBEB0"), Hex("#A8402C")}},
    };
    const auto found = looks.find(character);
    return found == looks.end() ? nullptr : &found->second;
}

// Made from the enum's own name, not from the table, so somebody without a look still has a name.
std::string CharacterLook::Name(Characters character) { return QuelvoLocalization::Translate("NAME/" + Text::Lower(NameOf(character))); }

std::string CharacterLook::Bust(Emotion emotion) const {
    // Mary when Sad gives cast-mina-worried, while Sam gives cast-sam-neutral whatever the
    // emotion. A new picture name in the table needs files for each face it can ask for.
    return Format("cast-{0}-{1}", Picture, HasFeelings ? FaceOf(emotion) : "neutral");
}

}
