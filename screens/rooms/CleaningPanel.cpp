/*
 * Leads the player through clearing up one room. OnStart takes the room from ActiveRoomHandler,
 * turns its cleaning on and listens for pieces; Choose shows the piece that was tapped or handed
 * to Open; Clean removes it and moves the progress on; Close turns cleaning off and destroys the
 * panel once its end animation is over. Choose must have set _piece before Clean can run, which
 * holds because the buy key belongs to the part of the panel that is hidden until then.
 */
#include "screens/rooms/CleaningPanel.h"

#include "Core/Rooms/CleaningManager.h"
#include "Core/Rooms/RoomsInfo.h"
#include "Core/Session/UserService.h"
#include "Core/Wallet/Wallet.h"
#include "engine/motion/Tween.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/city/MainCameraFocus.h"
#include "screens/rooms/ActiveRoomHandler.h"
#include "screens/rooms/CleaningController.h"
#include "screens/rooms/CustomizationPlaceHandler.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr float FillSeconds = 0.4f;

std::string Translate(const DirtyItemView& piece, const char* ending) {
    return QuelvoLocalization::Translate("CLEANING/" + piece.Item().Name + ending);
}

std::string TellWhatIsFirst(DirtyItemView::Room room, const std::string& id) {
    // The id must be that of one of the room's pieces, as the result of the search is dereferenced
    // at once.
    const auto& first = *std::ranges::find(Core::Rooms::DirtyItems(room), id, &Core::Rooms::DirtyItem::Id);
    return QuelvoLocalization::Translate("CLEANING/first", {QuelvoLocalization::Translate("CLEANING/" + first.Name)});
}

}

void CleaningPanel::Open(DirtyItemView* piece) {
    // OnStart reads _piece to decide whether to begin with a choice, so it has to be set before
    // OnStart runs.
    PrefabsService::OpenUI<CleaningPanel>("CleaningPanel", PrefabType::Local)->_piece = piece;
}

void CleaningPanel::OnStart() {
    StartAnim();
    _closeBtn->OnClick.Add(this, &CleaningPanel::Close);
    _buyBtn->OnClick.Add(this, &CleaningPanel::Clean);
    const ActiveRoomHandler* rooms = ActiveRoomHandler::Instance.Get();
    if (!rooms) return;
    _room = rooms->GetRoom(ActiveRoomHandler::Room);
    _controller = _room->GetComponent<CleaningController>();
    _controller->OnItemChosen.Add(this, &CleaningPanel::Choose);
    _room->EnableCleaning(true);
    MainCameraFocus::Instance->Focus(_room->FocusData());
    _roomName->SetText(QuelvoLocalization::Translate("ROOMS/" + Text::Lower(NameOf(_room->GetRoom()))));
    _cleaningPanel->SetActive(false);
    ShowProgress(false);
    if (_piece) Choose(_piece.Get());
}

void CleaningPanel::Choose(DirtyItemView* piece) {
    _piece = piece;
    _selectState->SetActive(false);
    _cleaningPanel->SetActive(true);
    // Blockers are pieces that have to go before this one. With any left, the buy key is hidden
    // and the text names just the first of them.
    const auto before = Core::UserService::Managers().CleaningManager->Blockers(_room->GetRoom(), piece->Item());
    _buyBtn->Object()->SetActive(before.empty());
    _picture->SetSprite("trash-" + piece->Item().Name);
    _name->SetText(Translate(*piece, ""));
    _text->SetText(before.empty() ? Translate(*piece, "_text") : TellWhatIsFirst(_room->GetRoom(), before.front()));
    _currencyTransactionView->Init(piece->Item().CurrencyCost.CurrencyTransaction());
}

void CleaningPanel::Clean() {
    const auto& price = _piece->Item().CurrencyCost.CurrencyTransaction();
    // Stays empty for a piece that has no place, or whose place has no slot.
    const std::string place = _piece->Place() && _piece->Place()->Slot() ? _piece->Place()->Slot()->SlotId : "";
    // Either check can end the method, and then the panel and the piece stay as they were. Sound,
    // story and progress follow only after RemoveTrash has agreed.
    if (!User::Instance->Wallet->HasEnoughWithPopUp(price)) return;
    if (!Core::UserService::Managers().CleaningManager->RemoveTrash(_room->GetRoom(), &_piece->Item(), place)) return;
    AudioService::PlaySound("FlowGamePop");
    // Each piece of rubbish has a story, which is told when it goes.
    _text->SetText(Translate(*_piece, "_found"));
    _buyBtn->Object()->SetActive(false);
    _piece->Vanish();
    // Pieces that were blocked by this one may be free now.
    _controller->Refresh();
    ShowProgress(true);
}

void CleaningPanel::ShowProgress(bool hasGone) {
    const auto all = Core::Rooms::DirtyItems(_room->GetRoom()).size();
    const int done = (*User::Instance->RoomsData)[_room->GetRoom()].CleanedTrash().Count();
    _count->SetText(Format("<color=#FFC400>{0:N0}</color>/{1:N0}", done, all));
    // With 3 of 12 pieces gone this is 0.25. Both counts are whole numbers, and dividing them
    // without the casts would give 0 until the last piece.
    const float part = static_cast<float>(done) / static_cast<float>(all);
    // A fill still running from the piece before would go on writing to the bar.
    Tween::KillAll(_progress.Get());
    if (!hasGone) return _progress->SetFill(part);
    Tween::To(_progress.Get(), &Image::Fill, &Image::SetFill, part, FillSeconds)
        .Ease(Easing::OutCubic)
        .Delay(DirtyItemView::SwellSeconds + DirtyItemView::ShrinkSeconds);
}

void CleaningPanel::Close() {
    // The end animation takes time, and a second tap would start the closing again.
    _closeBtn->SetInteractable(false);
    _controller->EnableCleaning(false);
    EndAnim([this] { DestroyMySelf(); });
}

}
