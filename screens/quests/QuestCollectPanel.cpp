/*
 * Fills the window that closes a chapter and passes the player's press back to whoever opened it.
 * Init puts in the title, the giver and the rewards and keeps the callback; Collect runs that
 * callback and closes the window. Init therefore has to come before a press.
 */
#include "screens/quests/QuestCollectPanel.h"

#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/quests/ChapterTitle.h"
#include "screens/quests/QuestPanel.h"

namespace Wirecat {

void QuestCollectPanel::OnStart() {
    AddToPanelsPool();
    actionBtn->OnClick.Add(this, &QuestCollectPanel::Collect);
}

void QuestCollectPanel::Init(const QuestsService::QuestPointer& quest, std::function<void()> onCollect) {
    _onCollect = std::move(onCollect);
    const auto& chapter = *quest->ParentChapter;
    const std::string* title = FindChapterTitle(chapter);
    chapterCount->SetText(title ? *title : Format("{0} {1}", QuelvoLocalization::Translate("GLOBAL_UI/chapter"), chapter.Index));
    lastWords->SetText(QuelvoLocalization::Translate("QUESTS/" + chapter.Identifier + "_done"));
    if (const auto* look = CharacterLook::Of(quest->Character)) {
        character->SetSprite(look->Bust(Emotion::Happy));
        field->SetTint(look->Field);
    }
    content->SetActive(!quest->Rewards.empty());
    for (const auto& reward : quest->Rewards) Layout::Create("parts/RewardBtn", content.Get())->GetComponent<RewardBtn>()->Set(*reward);
}

void QuestCollectPanel::Collect() {
    // Removed first, so that a second press while the window goes can't run the callback twice.
    actionBtn->OnClick.RemoveAll(this);
    _onCollect();
    RmDropFromPool();
}

}
