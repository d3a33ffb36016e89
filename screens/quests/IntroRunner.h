#pragma once

#include "Core/Quests/QuestIntros.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/quests/Dialogs.h"

namespace Wirecat {

// Shows what comes before quests, one after the other: a comic, and then a dialog. It waits until the player is at home and, for
// the dialog, has no window open. What can't be shown counts as seen, so that it stops no other.
class IntroRunner {
public:
    using QuestPointer = std::shared_ptr<Core::Quests::Quest>;

    // Tests of other screens want the main screen for themselves.
    static inline bool IsOn = true;

    IntroRunner(Component& owner, Core::Quests::QuestIntrosSaver& saver, const DialogsDb& dialogs)
        : _owner(owner), _saver(saver), _dialogs(dialogs) {}

    void WatchQuestIntro(const QuestPointer& quest);

private:
    class HiddenMainKeys;

    Routine Play();
    Routine ShowComics(std::string key);
    // After so many quiet seconds. The main keys, if they are hidden, come back when it has opened.
    Routine ShowDialog(QuestPointer quest, double pause, std::unique_ptr<HiddenMainKeys> hidden);

    Component& _owner;
    Core::Quests::QuestIntrosSaver& _saver;
    const DialogsDb& _dialogs;
    // The first is the one that plays.
    std::deque<QuestPointer> _intros;
};

}
