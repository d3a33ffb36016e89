/*
 * Opens a story window, one at a time, fills it and takes it down again. Open only creates it; its
 * texts and picture come with Init, which the caller has to call afterwards.
 */
#include "screens/city/LoreNote.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Session/UserService.h"
#include "engine/data/EnumNames.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

LoreNote* LoreNote::Open() {
    if (_instance) return nullptr;
    auto* note = PrefabsService::OpenUI<LoreNote>("LoreNote", PrefabType::Local);
    _instance = note;
    return note;
}

void LoreNote::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, &LoreNote::Close);
    _showAllBtn->OnClick.Add(this, [this] { _text->ShowAllText(); });
}

void LoreNote::Init(Core::City::LoreNotes loreNote, const std::string& picture) {
    auto& city = *Core::UserService::Managers().MapActivitiesManager;
    _gift->SetActive(city.CheckAndBuyVisitedPlaces(NameOf(loreNote)));
    // One key serves all three texts, each with an ending of its own.
    const std::string key = TranslationKeyOf(loreNote);
    _icon->SetSprite(picture);
    _header->SetText(QuelvoLocalization::Translate(key + "_header"));
    _caption->SetText(QuelvoLocalization::Translate(key + "_photo"));
    _text->StartAnimation(QuelvoLocalization::Translate(key + "_text"));
    city.OnNoteOpened(loreNote);
}

void LoreNote::Close() {
    // Cleared before the closing animation, so that another note can be opened while this one is
    // still going.
    _instance = nullptr;
    EndAnim([this] { DestroyMySelf(); });
}

}
