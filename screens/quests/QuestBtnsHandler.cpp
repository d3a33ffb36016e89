/*
 * Keeps the main screen's row of buttons in step with the active quests and the one personal
 * order. The handler fills the row at the start and then follows events: accepted quests and saved
 * intros add buttons, a collected quest removes its own, and a change of the orders may replace
 * the order's button. Each quest button follows its requirements by itself and opens the quest's
 * panel. A map by quest id prevents a second button for the same quest.
 */
#include "screens/quests/QuestBtnsHandler.h"

#include "Core/Orders/OrdersData.h"
#include "Core/User/User.h"
#include "backend-data/models/NumberExtensions.h"
#include "backend/core/Device.h"
#include "engine/scene/Layout.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/ui/Button.h"
#include "screens/quests/QuestPanel.h"

namespace Wirecat {

using QUELVOAPI::Device;

void MainQuestBtn::OnCreate() { GetComponent<Button>()->OnClick.Add(this, &MainQuestBtn::Open); }

void MainQuestBtn::Init(const QuestPointer& quest) {
    _quest = quest;
    // The device remembers a quest under its own name. The first button made for it finds no such
    // entry and is new; one made later, after a restart for instance, is not.
    _isNew = Device::Settings->Get(quest->Name) != quest->Name;
    if (_isNew) Device::Settings->Set(quest->Name, quest->Name);
    for (const auto& requirement : quest->Requirements) {
        requirement->OnProgressChanged.Add(this, [this](const auto&, const auto&) { UpdateView(); });
        requirement->OnComplete.Add(this, [this](const auto&, bool) { UpdateView(); });
    }
    if (const auto* look = CharacterLook::Of(quest->Character)) {
        bg->SetTint(look->Field);
        character->SetSprite(look->Face());
    }
    UpdateView();
}

void MainQuestBtn::UpdateView() {
    const auto& requirements = _quest->Requirements;
    double current = 0, target = static_cast<double>(requirements.size());
    // A single requirement shows its own amounts, cut off at the target, so 12 of 10 reads 10/10.
    // With several, the completed ones are counted: two done out of three read 2/3.
    if (requirements.size() == 1) {
        target = requirements.front()->TargetValue();
        current = std::min(requirements.front()->CurrentValue(), target);
    } else {
        current = static_cast<double>(std::ranges::count_if(requirements, [](const auto& one) { return one->CheckCompletion(); }));
    }
    using QUELVOAPI::Data::Extensions::NumberExtensions::ToShort;
    count->SetText(Format("<color=#FFC400>{0}</color>/{1}", ToShort(current), ToShort(target)));
    const bool isComplete = _quest->IsComplete();
    ready->SetActive(isComplete);
    // Completion goes before newness, so exactly one of the three marks is on.
    newQuest->SetActive(!isComplete && _isNew);
    progress->SetActive(!isComplete && !_isNew);
}

void MainQuestBtn::Open() {
    _isNew = false;
    UpdateView();
    QuestPanel::Open(_quest);
}

void QuestBtnsHandler::OnStart() {
    // Until the quests have been fetched there is nothing to show, and no listener is added
    // either.
    if (!QuestsService::IsGotExecuted()) return;
    ShowQuests();
    auto& quests = *Core::UserSystem::User::Instance->QuestsData;
    quests.OnQuestAccepted.Add(this, &QuestBtnsHandler::ShowQuests);
    QuestsService::Instance->QuestIntros().OnIntroSaved.Add(this, &QuestBtnsHandler::ShowQuests);
    quests.OnQuestCollected.Add(this, [this](const auto& place) {
        // Takes the entry out of the map before its object goes. For a quest that has no button
        // the result is empty and nothing happens.
        const auto button = _activeQuestBtns.extract(place.QuestId);
        if (button) button.mapped()->Object()->Destroy();
    });
    Core::UserSystem::User::Instance->OrdersData2->Orders.CollectionChanged.Add(this, &QuestBtnsHandler::ShowPersonsOrder);
    ShowPersonsOrder();
}

void QuestBtnsHandler::ShowPersonsOrder() {
    const auto order = Core::UserSystem::User::Instance->OrdersData2->GetPersonsOrder();
    // Any change of the orders leads here, so the button is left alone while the order is the
    // same.
    if (_personsOrder && _personsOrder->Order() == order) return;
    if (_personsOrder) _personsOrder->Object()->Destroy();
    if (!order) return;
    _personsOrder = Layout::Create("parts/PersonsOrderBtn", _scroll->Content())->GetComponent<PersonsOrderBtn>();
    _personsOrder->Init(order);
}

void QuestBtnsHandler::ShowQuests() {
    for (const auto& quest : QuestsService::Instance->ActiveQuests()) {
        // Makes repeated calls harmless. A quest not yet introduced is passed over and gets its
        // button in a later call, such as the one after its intro is saved.
        if (_activeQuestBtns.contains(quest->UniqueId) || !QuestsService::Instance->IsIntroduced(*quest)) continue;
        auto* button = Layout::Create("parts/MainQuestBtn", _scroll->Content())->GetComponent<MainQuestBtn>();
        button->Init(quest);
        _activeQuestBtns[quest->UniqueId] = button;
    }
}

}
