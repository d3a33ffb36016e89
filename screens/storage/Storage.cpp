/*
 * Shows the stored materials grouped by kind and lets the player throw some away. Rebuild counts
 * the inventory into _kinds and makes a tile for each; Refresh then only rewrites texts and keys
 * from those counts. In dumping mode the step keys change ToDelete, AskToDelete lists the choice,
 * and Delete removes it and rebuilds. The screen doesn't listen to the inventory, so the kinds are
 * as old as the last Rebuild.
 */
#include "screens/storage/Storage.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/CanvasGroup.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/ui/Popup.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::Databases::UpgradeResources::ResourcesDatabase;
using Core::UserSystem::User;

namespace {

// How long the question about deleting stays open without an answer.
constexpr float SecondsToAnswer = 3;

}

void Storage::OnStart() {
    StartAnim();
    EventLogsAdapter::LogEvent(UpgradeResourcesStorage::StorageOpened);
    closeBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    _resourcesInfoBtn->OnClick.Add(this,
                                   [] { Popup::Show(ConfirmType::Information, QuelvoLocalization::Translate("UPGRADE_PANEL/what_for")); });
    dumpBtn->OnClick.Add(this, [this] { SetDumping(!_areDumpButtonsActive); });
    deleteBtn->OnClick.Add(this, &Storage::AskToDelete);
    Rebuild();
}

// Replaces kinds and tiles together, because each tile's handlers hold an index into _kinds.
void Storage::Rebuild() {
    _kinds.clear();
    content->DestroyChildren();
    for (const auto& piece : User::Instance->Inventory->UpgradeResources) {
        const std::string id(piece->Identifier.Base());
        auto kind = std::ranges::find(_kinds, id, &Kind::Id);
        // New kinds go to the end, so tiles stand in the order in which their kinds first turn up
        // in the inventory.
        if (kind == _kinds.end()) kind = _kinds.insert(kind, {id});
        ++kind->Count;
    }
    for (std::size_t i = 0; i < _kinds.size(); ++i) AddTile(i);
    _empty->SetActive(_kinds.empty());
    // This comes last because it ends in Refresh, which writes to every kind's tile.
    SetDumping(false);
}

void Storage::AddTile(std::size_t index) {
    Kind& kind = _kinds[index];
    GameObject* tile = Layout::Create("parts/StorageItem", content.Get());
    kind.Tile = tile;
    // A material that the catalogue no longer has counts as the plainest.
    const auto* resource = ResourcesDatabase::Instance->GetResourceByIdentifier(QUELVOAPI::Data::Identifier(kind.Id));
    tile->GetComponent<Image>()->SetSprite(AssetsService::GetInventoryItemRarity(resource ? resource->Rarity : "Basic I"));
    const std::string picture = AssetsService::GetSpriteByGroup("upgrade_resource", kind.Id);
    Child<Image>(*tile, "Picture").SetSprite(picture.empty() ? "carton" : picture);
    Child<Label>(*tile, "Name").SetText(resource ? QuelvoLocalization::Translate(resource->NameKey) : kind.Id);
    // Makes a step key of the tile. It captures the index and looks the kind up at each press.
    const auto bind = [&](const char* key, int step) {
        tile->Find(key)->GetComponent<Button>()->OnClick.Add(this, [this, index, step] {
            Kind& changed = _kinds[index];
            // The choice stays between nothing and all there is: with 3 pieces, a fourth press on
            // More leaves it at 3.
            changed.ToDelete = std::clamp(changed.ToDelete + step, 0, changed.Count);
            Refresh();
        });
    };
    bind("Fewer", -1);
    bind("More", 1);
}

void Storage::SetDumping(bool isDumping) {
    _areDumpButtonsActive = isDumping;
    // Entering and leaving the mode both drop the earlier choice.
    for (Kind& kind : _kinds) kind.ToDelete = 0;
    Refresh();
}

void Storage::Refresh() {
    int toDelete = 0;
    for (const Kind& kind : _kinds) {
        toDelete += kind.ToDelete;
        Child<Label>(*kind.Tile, "Count")
            .SetText(_areDumpButtonsActive ? Format("{0:N0}/{1:N0}", kind.ToDelete, kind.Count) : Format("×{0:N0}", kind.Count));
        Child(*kind.Tile, "Steps").SetActive(_areDumpButtonsActive);
    }
    deleteBtn->Object()->SetActive(_areDumpButtonsActive);
    deleteBtn->SetInteractable(toDelete > 0);
    deleteBtnCount->SetText(QuelvoLocalization::Translate("GLOBAL_UI/storage_delete") + Format(" ×{0:N0}", toDelete));
    dumpBtn->Object()->SetActive(!_kinds.empty());
    const auto& stored = User::Instance->Inventory->UpgradeResources;
    storageSizeValue->SetText(Format("{0:N0}/{1:N0}", stored.Count(), stored.Capacity()));
    // Without capacity the bar is empty, which also avoids a division by zero. An overfull store,
    // say 55 of 50, fills the bar to 1 while the text still says 55/50.
    storageSizeFill->SetFill(
        stored.Capacity() < 1 ? 0 : std::min(static_cast<float>(stored.Count()) / static_cast<float>(stored.Capacity()), 1.0F));
}

// Names come from the tiles, so the question uses the same words as the screen, such as a name
// followed by ×2.
void Storage::AskToDelete() {
    std::string chosen;
    for (const Kind& kind : _kinds) {
        if (kind.ToDelete == 0) continue;
        chosen += (chosen.empty() ? "" : ", ") + Child<Label>(*kind.Tile, "Name").Text() + Format(" ×{0:N0}", kind.ToDelete);
    }
    auto* question = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel", PrefabType::Global);
    question->Init(ConfirmType::Confirmation, QuelvoLocalization::Translate("GLOBAL_UI/storage_delete_question"), chosen);
    question->OnConfirm.Add(this, &Storage::Delete);
    // Without an answer nothing is thrown away.
    question->Delay(SecondsToAnswer, [question] {
        if (question->GetComponent<CanvasGroup>()->Interactable) question->Close();
    });
}

// Reads ToDelete when the player confirms; the text of the question plays no part.
void Storage::Delete() {
    User::Instance->Change([this](auto& user) {
        auto& stored = user.Inventory->UpgradeResources;
        for (const Kind& kind : _kinds) {
            int left = kind.ToDelete;
            // Walks the list from ToVector and not the collection itself, as Remove changes that
            // inside the loop.
            for (const auto& piece : stored.ToVector()) {
                // Pieces of a kind are taken from the front: with 2 to delete out of 5, the first
                // two go.
                if (left > 0 && piece->Identifier.Base() == kind.Id) stored.Remove(piece), --left;
            }
        }
    });
    // The counts and choices in _kinds are out of date now; this also leaves dumping mode.
    Rebuild();
}

}
