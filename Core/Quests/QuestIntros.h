#pragma once

#include "Core/Quests/Story.h"

namespace Wirecat::Core::Quests {

// What of a quest's beginning the player has seen. A part that there isn't counts as not seen.
struct QuestIntro {
    std::string Id;
    bool Comics = false;
    bool Dialog = false;

    static void Members(auto& type) {
        type.Field("id", &QuestIntro::Id).Field("comics", &QuestIntro::Comics).Field("dialog", &QuestIntro::Dialog);
    }
};

// Remembers on the device which comics and dialogs the player has seen, so that none comes twice.
class QuestIntrosSaver {
public:
    // `hasDialog` says whether there is a dialog before a quest.
    QuestIntrosSaver(const std::string& accountId, std::function<bool(const Quest&)> hasDialog);

    Event<const QuestIntro&> OnIntroSaved;

    // An empty one when nothing is known.
    QuestIntro GetIntro(const Quest& quest) const;
    bool IsComicsWatched(const Quest& quest) const { return quest.BeforeComics.empty() || GetIntro(quest).Comics; }
    bool IsDialogRead(const Quest& quest) const { return !_hasDialog(quest) || GetIntro(quest).Dialog; }
    bool IsIntroCompleted(const Quest& quest) const { return IsComicsWatched(quest) && IsDialogRead(quest); }
    void SaveIntro(const Quest& quest, bool isDialogRead);

private:
    std::string _key;
    std::function<bool(const Quest&)> _hasDialog;
    std::vector<QuestIntro> _intros;
};

}
