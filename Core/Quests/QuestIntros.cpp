/*
 * Keeps one record for each quest of whose beginning something was saved. The records are read
 * from the device's settings once and searched in memory after that. A save writes the whole list
 * back under the account's key, and only then tells the listeners.
 */
#include "Core/Quests/QuestIntros.h"

#include "backend/core/Device.h"
#include "engine/data/Json.h"
#include "engine/storage/KeyValueStore.h"

namespace Wirecat::Core::Quests {

namespace {

std::string IdOf(const Quest& quest) {
    const auto place = quest.Place();
    return place.StoryId + "-" + place.ChapterId + "-" + place.QuestId;
}

}

QuestIntrosSaver::QuestIntrosSaver(const std::string& accountId, std::function<bool(const Quest&)> hasDialog)
    : _key("Quests-Intro#" + accountId), _hasDialog(std::move(hasDialog)) {
    if (const std::string saved = QUELVOAPI::Device::Settings->Get(_key); !saved.empty()) FromJson(saved, _intros);
}

QuestIntro QuestIntrosSaver::GetIntro(const Quest& quest) const {
    const auto found = std::ranges::find(_intros, IdOf(quest), &QuestIntro::Id);
    return found == _intros.end() ? QuestIntro() : *found;
}

void QuestIntrosSaver::SaveIntro(const Quest& quest, bool isDialogRead) {
    // Comics before the quest count as seen with any save. The new record replaces the old one
    // whole, so a save with isDialogRead false also clears a dialog that was marked as read.
    const QuestIntro intro{.Id = IdOf(quest), .Comics = !quest.BeforeComics.empty(), .Dialog = isDialogRead && _hasDialog(quest)};
    std::erase_if(_intros, [&](const QuestIntro& old) { return old.Id.empty() || old.Id == intro.Id; });
    _intros.push_back(intro);
    QUELVOAPI::Device::Settings->Set(_key, ToJson(_intros));
    OnIntroSaved(intro);
}

}
