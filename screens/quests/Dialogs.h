#pragma once

#include "Core/Quests/Story.h"
#include "engine/values/Geometry.h"

namespace Wirecat {

// What a person's face says.
enum class Emotion {
    Angry,
    Annoyed,
    AskSomething,
    Diffident,
    Disgust,
    EvilLaugh,
    Excited,
    Facepalm,
    Gloomy,
    Happy,
    Hope,
    Insult,
    Judge,
    Laugh,
    LooksAway,
    MadSmile,
    Neutral,
    Perplexed,
    Playful,
    Pleased,
    Proud,
    Rage,
    RaisedEyebrow,
    RollEyes,
    Sarcastic,
    Scared,
    Serious,
    Sad,
    Shy,
    Shocked,
    Thoughtful,
    Tired,
    Touched,
    Unquiet,
    Young,
    Dissatisfied,
    Offended,
    Joyful,
    Daring,
    IncrediblyJoyfull,
    FalseSmile
};

// Whoever speaks a line. What they say is a text of the game.
struct DialogLine {
    Core::Quests::Characters CharacterName = Core::Quests::Characters::None;
    Emotion Emotion = Emotion::Neutral;

    static void Members(auto& type) { type.Field("character", &DialogLine::CharacterName).Field("emotion", &DialogLine::Emotion); }
};
using Dialog = std::vector<DialogLine>;

// All that is said before quests: by the chapters' names, and by those of the dialogs.
struct DialogsDb {
    OrderedMap<std::string, OrderedMap<std::string, Dialog>> Chapters;

    // Ends the name of a dialog for players who had done all that the quest asks for before anybody asked.
    static constexpr const char* WhenDone = ".done";

    // Null when there is none.
    const Dialog* GetDialog(const Core::Quests::Quest& quest, const std::string& ending = "") const;
    // The key of a line, counted from 0. The first part says where the dialog belongs.
    static std::string GetTranslationKey(const std::string& chapter, const std::string& dialogName, std::size_t line);

    static void Members(auto& type) { type.Field("chapters", &DialogsDb::Chapters); }
};

// How somebody of the story looks.
struct CharacterLook {
    // The pictures' names have it.
    std::string_view Picture;
    // The colours behind them, and under their name.
    Color Field, Plate;
    // Neighbours whom one meets in passing keep the same face.
    bool HasFeelings = false;

    // Null for nobody.
    static const CharacterLook* Of(Core::Quests::Characters character);
    static std::string Name(Core::Quests::Characters character);
    std::string Face() const { return "face-" + std::string(Picture); }
    std::string Bust(Emotion emotion) const;
};

}
