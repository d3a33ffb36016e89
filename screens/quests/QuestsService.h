#pragma once

#include "Core/Quests/QuestsManager.h"
#include "backend/service/SingletonService.h"
#include "screens/quests/IntroRunner.h"

namespace Wirecat {

// Tells the stories to the player who is signed in. It has the rules over their quests, shows what comes before each, and reports
// how far the players come.
class QuestsService : public QUELVOAPI::Service::SingletonService<QuestsService, CBehaviour> {
public:
    using QuestPointer = IntroRunner::QuestPointer;

    // Needs the player's session.
    void Execute() override;

    Core::Managers::QuestsManager& QuestsManager() const { return *_questsManager; }
    Core::Quests::QuestIntrosSaver& QuestIntros() const { return *_introSaver; }
    // Those that the player is at, one of each story.
    std::vector<QuestPointer> ActiveQuests() const;
    // The one that an order belongs to. Null for a customer's.
    QuestPointer QuestOf(const Core::Orders::Order& order) const;
    // Whether the player has seen all that comes before the quest.
    bool IsIntroduced(const Core::Quests::Quest& quest) const { return !IntroRunner::IsOn || _introSaver->IsIntroCompleted(quest); }

private:
    using Place = Core::UserSystem::QuestsData::ActiveQuestData;

    void OnQuestAccepted(const Place& place);
    void OnQuestCollected(const Place& place);

    std::shared_ptr<const DialogsDb> _dialogsDb;
    std::unique_ptr<Core::Quests::QuestIntrosSaver> _introSaver;
    std::unique_ptr<IntroRunner> _introRunner;
    std::unique_ptr<Core::Managers::QuestsManager> _questsManager;
};

}
