/*
 * Shows one quest in a window and hands it in. Open lets a quest through once its introduction is
 * over, and Init fills the window and listens to the requirements, so the lines and the collect
 * button change while it is open. A press goes to Collect, which either calls HandIn at once or
 * lets QuestCollectPanel call it later. A requirement that carries an order is kept in
 * _preparedOrder, which ShowOrder, HandIn and OnDestroy share.
 */
#include "screens/quests/QuestPanel.h"

#include "Core/Orders/OrdersService.h"
#include "Core/Quests/PreparedOrder.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/quests/ChapterTitle.h"
#include "screens/quests/QuestCollectPanel.h"

namespace Wirecat {

void QuestRequirementView::Set(Core::Quests::Requirement& requirement) {
    std::vector<std::string> args;
    const std::string key = requirement.GetTranslationKey(args);
    description->SetText(QuelvoLocalization::Translate(key, args));
    // What is done reads as done, however much more there is.
    const auto showCount = [this, &requirement] {
        const double target = requirement.TargetValue();
        // With a target of 5, a value of 7 reads 5/5.
        completeCount->SetText(Format("{0:N0}/{1:N0}", std::min(requirement.CurrentValue(), target), target));
    };
    showCount();
    SetComplete(requirement.IsCompleted());
    requirement.OnComplete.Add(this, [this](const auto&, bool isComplete) { SetComplete(isComplete); });
    requirement.OnProgressChanged.Add(this, showCount);
}

void QuestRequirementView::SetComplete(bool isComplete) {
    open->SetActive(!isComplete);
    completeCheckMark->SetActive(isComplete);
}

void RewardBtn::Set(const Core::RewardsSystem::Reward& reward) {
    const auto [group, name] = reward.GetSpriteInfo();
    icon->SetSprite(AssetsService::GetSpriteByGroup(group, name));
    count->SetText(reward.GetQuantity());
}

void QuestPanel::Open(const QuestsService::QuestPointer& quest) {
    if (!quest || !QuestsService::Instance->IsIntroduced(*quest)) return;
    if (auto* panel = PrefabsService::OpenUI<QuestPanel>("Quest", PrefabType::Local)) panel->Init(quest);
}

void QuestPanel::OnStart() {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &QuestPanel::RmDropFromPool);
    _collectBtn->OnClick.Add(this, &QuestPanel::Collect);
}

void QuestPanel::Init(const QuestsService::QuestPointer& quest) {
    _quest = quest;
    const auto& chapter = *quest->ParentChapter;
    _questNameTxt->SetText(QuelvoLocalization::Translate(quest->TranslationKey() + "_name"));
    const std::string* title = FindChapterTitle(chapter);
    // An index counts from 0, so the third quest of chapter 2 has index 2 and reads 2.3 behind the
    // translated word.
    chapterNumber->SetText(
        title ? *title
              : Format("{0} {1}.{2}", QuelvoLocalization::Translate("QUESTS/quest"), chapter.Index, chapter.GetQuestIndex(*quest) + 1));
    description->SetText(QuelvoLocalization::Translate(quest->TranslationKey() + "_description"));
    ShowGiver();

    std::string additional;
    for (const auto& requirement : quest->Requirements) {
        const std::string text = requirement->CollectAdditionalText();
        if (!text.empty()) additional += (additional.empty() ? "" : "\n") + text;
        Layout::Create("parts/QuestRequirement", requirementsContent.Get())->GetComponent<QuestRequirementView>()->Set(*requirement);
        // The line has its own listener for its check mark; this one asks the whole quest again.
        requirement->OnComplete.Add(this, [this](const auto&, bool) { UpdateCollectBtn(); });
        // The cast gives null for other kinds of requirement, so the first one with an order is
        // kept.
        if (!_preparedOrder) _preparedOrder = std::dynamic_pointer_cast<Core::Quests::PreparedOrder>(requirement);
    }
    // A coin stands above it in place of the sign.
    _collectAdditionalTxt->SetText(Text::Replace(additional, "$", ""));
    for (const auto& reward : quest->Rewards)
        Layout::Create("parts/RewardBtn", rewardsContent.Get())->GetComponent<RewardBtn>()->Set(*reward);
    rewardsContent->SetActive(!quest->Rewards.empty());
    // Both calls rest on what is set above: the prepared order, and the additional text.
    ShowOrder();
    UpdateCollectBtn();
}

// The giver's mood is taken once, when the window opens. Without a look the picture is hidden, but
// the name stays.
void QuestPanel::ShowGiver() {
    const auto* look = CharacterLook::Of(_quest->Character);
    _characterName->SetText(CharacterLook::Name(_quest->Character));
    characterLeft->Object()->SetActive(look != nullptr);
    if (!look) return;
    _field->SetTint(look->Field);
    characterLeft->SetSprite(look->Bust(_quest->IsComplete() ? Emotion::Happy : Emotion::Neutral));
}

void QuestPanel::ShowOrder() {
    const auto order = _preparedOrder ? _preparedOrder->Order() : nullptr;
    OrderPanel->SetActive(order != nullptr);
    if (!order) return;
    // Each call reads the computer anew, so the pin goes by the one chosen last.
    togglePin->Init([this] { return TogglePin::Shown(_preparedOrder->Order(), _preparedOrder->Computer()); });
    const auto choose = [this, order](const OrderPcSelector::Computer& computer) {
        _preparedOrder->SetComputer(computer);
        requirementsPlace->Init(*order, computer.get());
    };
    computerSelector->Init(order, _preparedOrder->Computer(), choose);
    // Fills the requirements for the computer set so far, without waiting for the player to choose
    // one.
    choose(_preparedOrder->Computer());
    togglePin->ShowPin();
}

void QuestPanel::UpdateCollectBtn() {
    const bool isComplete = _quest->IsComplete();
    _collectBtn->Object()->SetActive(isComplete);
    _collectAdditionalTxt->Object()->Parent()->SetActive(isComplete && !_collectAdditionalTxt->Text().empty());
}

void QuestPanel::Collect() {
    const auto& chapter = *_quest->ParentChapter;
    // In a chapter of 4 quests the last has index 3, and 3 + 1 equals 4.
    const bool endsChapter = chapter.GetQuestIndex(*_quest) + 1 == static_cast<int>(chapter.Quests.size());
    // What can't be handed in yet says why.
    if (!endsChapter || !QuestsService::Instance->QuestsManager().CanCollect(*_quest)) return HandIn();
    if (auto* end = PrefabsService::OpenUI<QuestCollectPanel>("QuestCollect", PrefabType::Local)) {
        // This window may be gone when the callback runs. The Ref tells, and then nothing is
        // handed in.
        end->Init(_quest, [panel = Ref<QuestPanel>(this)] {
            if (panel) panel->HandIn();
        });
    }
}

void QuestPanel::HandIn() {
    auto& orders = *Core::OrdersService::Instance;
    // Read before the reward is collected, so that the answer doesn't depend on what collecting
    // does to the order. The null check keeps a missing pin from matching a missing order.
    const bool isPinned = _preparedOrder && orders.PinedOrder && orders.PinedOrder == _preparedOrder->Order();
    // If collecting is refused, the window and the pin stay.
    if (!QuestsService::Instance->QuestsManager().CollectReward(_quest)) return;
    if (isPinned) orders.SetOrderPined(nullptr);
    RmDropFromPool();
}

void QuestPanel::OnDestroy() {
    // The computer was chosen only for this window.
    if (_preparedOrder) _preparedOrder->SetComputer(nullptr);
    CBehaviour::OnDestroy();
}

}
