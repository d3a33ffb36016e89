/*
 * Opens a person's task panel, after a one-time dialogue if they have one, and draws their tasks
 * as stops on a line with a tram at the player's progress. Open leads to ShowPanel, which creates
 * the panel and hands the character to Set; Set fills in the person, spawns the stops and then
 * draws the progress. The panel and the stops that have a task listen to the manager's OnChanged
 * and read their state from it anew, so they need no calls between them.
 */
#include "screens/people/NpcTasksPanel.h"

#include "backend/core/Device.h"
#include "engine/data/EnumNames.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Layout.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Theme.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/ExceptionPanel.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/orders/OrdersController.h"
#include "screens/quests/DialogPanel.h"
#include "screens/quests/QuestPanel.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

// How far the first and the last stop stand from the ends of the line.
constexpr float EdgePadding = 100;
constexpr float TramSeconds = 0.6f;
constexpr float CollectedAlpha = 0.6f;

auto& Manager() { return NpcTasksService::Instance->Manager(); }

std::string TextsOf(const NpcTaskData& person) { return "NPC_TASKS/" + Text::Lower(NameOf(person.Place)); }

}

void NpcTaskStep::OnCreate() { collectBtn->OnClick.Add(this, &NpcTaskStep::Collect); }

// Call it once for a stop, since it adds rewards without clearing earlier ones. Each reward is
// built in both containers, so that Refresh only has to switch what is seen. The start has no task
// and its look can't change, so it doesn't subscribe.
void NpcTaskStep::Set(const Task& task, int step) {
    _task = task;
    stepNumber->SetText(Readable(step));
    if (task) {
        for (const auto& reward : task->Rewards) {
            for (GameObject* place : {rewardsContainer.Get(), collectRewards.Get()})
                Layout::Create(place == rewardsContainer.Get() ? "parts/PersonReward" : "parts/PersonRewardSmall", place)
                    ->GetComponent<RewardBtn>()
                    ->Set(*reward);
        }
        Manager().OnChanged.Add(this, &NpcTaskStep::Refresh);
    }
    Refresh();
}

void NpcTaskStep::Refresh() {
    // A null task counts as done and collected. That gives the start the icon of a finished stop
    // and keeps the manager from being asked about it.
    const bool isDone = !_task || Manager().IsCompleted(_task), isCollected = !_task || Manager().IsRewardCollected(_task);
    const bool isReady = isDone && !isCollected;
    mainIcon->SetSprite(isReady ? "stop-here" : isDone ? "stop-done" : "stop-ahead");
    pole->SetTint(Theme::FindColor(isReady ? "ginger" : isDone ? "mint-skirt" : "ink-key"));
    startMark->SetActive(!_task);
    checkMark->SetActive(_task && isDone && isCollected);
    stepNumber->Object()->SetActive(_task && !(isDone && isCollected));
    stepNumber->SetTint(Theme::FindColor(isReady ? "legend-ginger" : "dim"));
    rewardsContainer->SetActive(_task && !isReady);
    rewardsContainer->GetComponent<CanvasGroup>()->SetAlpha(isCollected ? CollectedAlpha : 1);
    collectBtn->Object()->SetActive(isReady);
}

void NpcTaskStep::Collect() {
    if (Manager().CollectTaskRewards(_task))
        AudioService::PlaySound("legreward");
    else
        ExceptionPanel::SpawnPanel(QuelvoLocalization::Translate("POPUP/popup_notspace"));
}

// The key holds both the character and the user's ID, so each user of a device hears each person
// once.
void NpcTasksPanel::Open(Characters character) {
    const NpcTaskData* person = NpcTasksService::Instance->People().Find(character);
    const std::string key = Format("NpcTask {0} - {1}", NameOf(character), User::Instance->ID);
    KeyValueStore& settings = *QUELVOAPI::Device::Settings;
    if (!person || person->Dialog.empty() || settings.Get(key) == "true") return ShowPanel(character);
    auto* dialog = PrefabsService::OpenUI<DialogPanel>("DialogPanel", PrefabType::Local);
    if (!dialog) return ShowPanel(character);
    // Stored only once the dialogue has opened, so that a failed opening leaves it for the next
    // visit.
    settings.Set(key, "true");
    dialog->Init(person->Dialog, Text::Lower(NameOf(character)));
    dialog->OnClose.Add([character] { ShowPanel(character); });
}

void NpcTasksPanel::ShowPanel(Characters character) {
    if (_instance) return;
    auto* panel = PrefabsService::OpenUI<NpcTasksPanel>("NpcTasksPanel", PrefabType::Local);
    _instance = panel;
    if (panel) panel->Set(character);
}

void NpcTasksPanel::OnStart() {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &NpcTasksPanel::RmDropFromPool);
    _orderBtn->OnClick.Add(this, [this] {
        OrdersController::Open(NpcTasksService::Instance->OrderOf(_character));
        RmDropFromPool();
    });
    Manager().OnChanged.Add(this, &NpcTasksPanel::ShowProgress);
}

void NpcTasksPanel::Set(Characters character) {
    _character = character;
    ShowPerson();
    SpawnSteps(Manager().TasksOf(character));
    ShowProgress();
}

void NpcTasksPanel::ShowPerson() {
    _orderBtn->Object()->SetActive(NpcTasksService::Instance->OrderOf(_character) != nullptr);
    const NpcTaskData* person = NpcTasksService::Instance->People().Find(_character);
    const CharacterLook* look = CharacterLook::Of(_character);
    if (!person || !look) return;
    field->SetTint(look->Field);
    icon->SetSprite(look->Bust(Manager().HasUnCollectedReward(_character) ? Emotion::Happy : Emotion::Neutral));
    smallIcon1->SetSprite(person->Sticker1);
    smallIcon2->SetSprite(person->Sticker2);
    for (const auto& sticker : {smallIcon1, smallIcon2}) sticker->UseNativeSize();
    line->SetText(Text::Upper(look->Picture.substr(0, 1)));
    panelName->SetText(QuelvoLocalization::Translate(TranslationKeyOf(person->Place)));
    header->SetText(QuelvoLocalization::Translate(
        "NPC_TASKS/header", {CharacterLook::Name(_character), QuelvoLocalization::Translate(TextsOf(*person) + "_who")}));
    description->SetText(QuelvoLocalization::Translate(TextsOf(*person)));
}

void NpcTasksPanel::SpawnSteps(const Tasks& tasks) {
    const float width = mainProgressBg->Object()->Transform.Size().X - 2 * EdgePadding;
    const auto distance = width / static_cast<float>(std::max<std::size_t>(tasks.size(), 1));
    for (std::size_t step = 0; step <= tasks.size(); step++) {
        GameObject* stop = Layout::Create("parts/PersonStop", stepsParent.Get());
        stop->Transform.SetPosition({EdgePadding + distance * static_cast<float>(step), stop->Transform.Position().Y});
        stop->GetComponent<NpcTaskStep>()->Set(step == 0 ? nullptr : tasks[step - 1], static_cast<int>(step));
    }
}

// Counts the tasks before the first open one and adds the done part of that one. With two of four
// done and the third at 5 of 10 it gives (2 + 0.5) / 4 = 0.625. A target of zero adds nothing,
// which avoids dividing by it.
float NpcTasksPanel::ChainFill(const Tasks& tasks) {
    const auto next = std::ranges::find_if_not(tasks, [](const auto& task) { return Manager().IsCompleted(task); });
    if (next == tasks.end()) return tasks.empty() ? 0 : 1;
    const double target = (*next)->TargetValue(), part = target > 0 ? std::clamp(Manager().CurrentValue(*next) / target, 0.0, 1.0) : 0;
    return static_cast<float>((static_cast<double>(next - tasks.begin()) + part) / static_cast<double>(tasks.size()));
}

void NpcTasksPanel::ShowProgress() {
    const Tasks tasks = Manager().TasksOf(_character);
    // Uses the same padding as SpawnSteps, so that the tram meets the stops: 0.625 on a line of
    // 1000 gives 100 + 800 * 0.625 = 600, halfway from the third of five stops to the fourth.
    const float line = mainProgressBg->Object()->Transform.Size().X, way = EdgePadding + (line - 2 * EdgePadding) * ChainFill(tasks);
    mainProgressFill->SetFill(way / line);
    // Ends a move still under way, which would otherwise compete with the new one.
    Tween::KillAll(tram.Get());
    Tween::Move(tram.Get(), {way, tram->Transform.Position().Y}, TramSeconds);
    if (tasks.empty()) return progressValue->SetText("0/0");

    // The first open task, since later ones may be done before it.
    const auto open = std::ranges::find_if_not(tasks, [](const auto& task) { return Manager().IsCompleted(task); });
    // When all tasks are done, open is the end of the row, so the index is held at the last task.
    const auto shown = std::min(static_cast<std::size_t>(open - tasks.begin()), tasks.size() - 1);
    const auto& task = tasks[shown];
    const double value = Manager().CurrentValue(task), target = task->TargetValue();
    const auto [key, args] = task->GetTranslationKey();
    currentStep->SetText(QuelvoLocalization::Translate("NPC_TASKS/stop", {Readable(shown + 1), QuelvoLocalization::Translate(key, args)}));
    progressValue->SetText(Format("{0:N0}/{1:N0}", std::min(value, target), target));
    totalProgressFill->SetFill(target > 0 ? static_cast<float>(std::min(value / target, 1.0)) : 0);
}

}
