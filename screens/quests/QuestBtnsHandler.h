#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/quests/PersonsOrderBtn.h"
#include "screens/quests/QuestsService.h"

namespace Wirecat {

// The main screen's key to a quest: who gave it and how far the player is. Its badge says that it is new, or done.
class MainQuestBtn : public Component {
public:
    using QuestPointer = QuestsService::QuestPointer;

    void Init(const QuestPointer& quest);

    static void Members(auto& type) {
        type.Field("bg", &MainQuestBtn::bg)
            .Field("character", &MainQuestBtn::character)
            .Field("count", &MainQuestBtn::count)
            .Field("progress", &MainQuestBtn::progress)
            .Field("newQuest", &MainQuestBtn::newQuest)
            .Field("ready", &MainQuestBtn::ready);
    }

protected:
    void OnCreate() override;

private:
    void UpdateView();
    void Open();

    Ref<Image> bg, character;
    Ref<Label> count;
    // One of these is seen at a time.
    Ref<GameObject> progress, newQuest, ready;
    QuestPointer _quest;
    bool _isNew = false;
};

// The keys to all quests that the player is at, and to the order that somebody of the city has. Nobody can hand in what they haven't
// been asked for: a quest's key comes when its giver has spoken.
class QuestBtnsHandler : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("_scroll", &QuestBtnsHandler::_scroll); }

protected:
    void OnStart() override;

private:
    // Those that have no key yet.
    void ShowQuests();
    void ShowPersonsOrder();

    Ref<ScrollView> _scroll;
    Ref<PersonsOrderBtn> _personsOrder;
    // The quests' IDs are the keys.
    std::map<std::string, Ref<MainQuestBtn>> _activeQuestBtns;
};

}
