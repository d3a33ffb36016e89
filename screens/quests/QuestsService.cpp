/*
 * Sets up the quests for the signed-in user and answers which are active. Execute loads the
 * dialogs and stories, builds the intro saver, the intro runner and the quests manager, and then
 * listens to the user's quest data. From then on an accepted quest is reported and its
 * introduction watched, while a collected one is just reported. The active quests are asked of the
 * manager each time, not stored here.
 */
#include "screens/quests/QuestsService.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Quests/PreparedOrder.h"
#include "Core/Reputation/LevelData.h"
#include "Core/Session/ActionNotify.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/time/ServerTime.h"

namespace Wirecat {

using Core::Databases::CatalogueFile::Load;
using Core::UserSystem::User;
using QUELVOAPI::Device;

namespace {

void Report(EventTag tag, const Core::Quests::Quest& quest) {
    const User& user = *User::Instance;
    EventLogsAdapter::LogEvent(tag, {{"quest_id", quest.Name}, {"level", user.LevelData->Level()}, {"session", user.Statistics->Sessions}});
}

}

void QuestsService::Execute() {
    const auto user = User::Instance;
    _dialogsDb = Load<DialogsDb>(Device::Resources / "Dialogs.json");
    // The saver learns from this function which quests have a dialog. It looks in _dialogsDb,
    // which is why that is loaded first.
    _introSaver = std::make_unique<Core::Quests::QuestIntrosSaver>(
        user->ID, [this](const Core::Quests::Quest& quest) { return _dialogsDb->GetDialog(quest) != nullptr; });
    _introRunner = std::make_unique<IntroRunner>(*this, *_introSaver, *_dialogsDb);
    const Core::Managers::Session session{user, &ServerTime::Now, std::make_shared<Core::Managers::ActionNotify>("QUESTS/")};
    const auto stories = Load<Core::Quests::StoriesDb>(Device::Resources / "Stories.json");
    _questsManager = std::make_unique<Core::Managers::QuestsManager>(session, stories->Copy());
    _questsManager->BeginStories(*_introSaver);
    user->QuestsData->OnQuestAccepted.Add(this, &QuestsService::OnQuestAccepted);
    user->QuestsData->OnQuestCollected.Add(this, &QuestsService::OnQuestCollected);
    // OnQuestAccepted starts the watch for quests accepted from here on; those already active get
    // theirs here.
    for (const QuestPointer& quest : ActiveQuests()) _introRunner->WatchQuestIntro(quest);
}

std::vector<QuestsService::QuestPointer> QuestsService::ActiveQuests() const {
    std::vector<QuestPointer> quests;
    for (const auto& story : _questsManager->ActiveStories()) {
        // A story with no active quest adds nothing, so there can be fewer quests than stories.
        if (auto quest = story.ActiveQuest()) quests.push_back(std::move(quest));
    }
    return quests;
}

QuestsService::QuestPointer QuestsService::QuestOf(const Core::Orders::Order& order) const {
    const auto belongsTo = [&](const auto& requirement) {
        const auto* prepared = dynamic_cast<const Core::Quests::PreparedOrder*>(requirement.get());
        // The very same order object is meant, not an equal one.
        return prepared && prepared->Order().get() == &order;
    };
    for (const QuestPointer& quest : ActiveQuests()) {
        if (std::ranges::any_of(quest->Requirements, belongsTo)) return quest;
    }
    return nullptr;
}

void QuestsService::OnQuestAccepted(const Place& place) {
    // The event tells a place in the stories, not the quest; a place without one is passed over.
    const QuestPointer quest = _questsManager->Stories().GetQuest(place);
    if (!quest) return;
    EventLogsAdapter::LogProgressionEventStart(quest->Name);
    Report(QuestTags::QuestStart, *quest);
    _introRunner->WatchQuestIntro(quest);
}

void QuestsService::OnQuestCollected(const Place& place) {
    const QuestPointer quest = _questsManager->Stories().GetQuest(place);
    if (!quest) return;
    EventLogsAdapter::LogProgressionEventEnd(quest->Name);
    Report(QuestTags::QuestCompleted, *quest);
}

}
