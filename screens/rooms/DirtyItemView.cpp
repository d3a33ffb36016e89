/*
 * Ties an object in the scene to the entry of the same name in its room's list of rubbish, gives
 * it its picture and passes taps on. Init may run again and brings the piece back to its starting
 * state, while Vanish hides the object at the end and doesn't destroy it.
 */
#include "screens/rooms/DirtyItemView.h"

#include "Core/Rooms/CleaningManager.h"
#include "Core/Session/UserService.h"
#include "engine/draw/Picture.h"
#include "engine/motion/Tween.h"
#include "foundation/widgets/Dust.h"
#include "screens/rooms/CustomizationPlaceHandler.h"

namespace Wirecat {

using Core::Rooms::DirtyItem;

namespace {

constexpr float Swollen = 1.14f;

}

void DirtyItemView::Init(Room room) {
    // The old pointer is null only at the first call, so the tap handler is added once however
    // often Init runs. The object's name has to be in the list, since the entry found is used
    // directly.
    const bool isNew = !std::exchange(_dirtyItem, &*std::ranges::find(Core::Rooms::DirtyItems(room), Object()->Name, &DirtyItem::Name));
    _picture->SetName("trash-" + _dirtyItem->Name);
    _picture->Object()->Name = _picture->Name();
    auto* collider = _picture->GetComponent<Collider>();
    if (isNew) collider->OnClick.Add(this, [this] { OnClick(this); });
    SetCleanable(false);
    collider->SetEnabled(true);
    Object()->SetActive(!Core::UserService::Managers().CleaningManager->IsTrashCleaned(room, *_dirtyItem));
}

void DirtyItemView::Vanish() {
    SetCleanable(false);
    // No tap can land on a piece that is already on its way out.
    _picture->GetComponent<Collider>()->SetEnabled(false);
    Sequence(Object())
        .Append(Tween::Scale(Object(), Swollen, SwellSeconds))
        .Call([this] {
            // Taking the pivot off the position gives the corner of the picture: at X 100 with a
            // pivot of 30 the dust starts at 70.
            const Vec2 place = Object()->Transform.Position() - _picture->Shown()->Pivot, size = _picture->Shown()->Size;
            Dust::Puff(Object()->Parent(), {place.X, place.Y, size.X, size.Y});
        })
        .Append(Tween::Scale(Object(), 0, ShrinkSeconds).Ease(Easing::InBack))
        .OnComplete([this] { Object()->SetActive(false); });
}

}
