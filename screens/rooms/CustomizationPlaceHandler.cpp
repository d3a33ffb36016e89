#include "screens/rooms/CustomizationPlaceHandler.h"

#include "Core/Rooms/CleaningManager.h"
#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Session/UserService.h"
#include "engine/draw/Canvas.h"
#include "engine/motion/Tween.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"
#include "foundation/widgets/Dust.h"
#include "screens/rooms/DirtyItemView.h"
#include "screens/rooms/RoomController.h"
#include "screens/rooms/Spotlight.h"
#include "screens/rooms/TableModelHandler.h"

namespace Wirecat {

using Core::Databases::Interior::InteriorItemsDb;

namespace {

constexpr std::string_view Ground = "Wallpaper";
constexpr const char* OutlineMark = "outline://";
// How much is seen of what could stand in an empty place, when that was chosen and before.
constexpr float GhostAlpha = 0.5f, FaintAlpha = 0.2f;
// From how high a piece moves in that is tried out, or was bought.
constexpr float TriedHeight = 14, BoughtHeight = 26;
constexpr float MoveSeconds = 0.18f, FadeSeconds = 0.15f;
// How much of its light the rest keeps when one place is lit up.
constexpr float LightAround = 0.42f;
// How far one unit of the floor, and one of height, reach on the screen.
constexpr Vec2 FloorUnit{64, 32};
constexpr float HeightUnit = 78.4f;

// The outline of a box in the rooms' camera: "X Y WIDTH DEPTH HEIGHT", in units of the floor.
std::string OutlineOf(const std::string& box) {
    std::vector<float> numbers;
    for (const std::string& number : Text::Split(box, " ")) numbers.push_back(Number::Parse<float>(number).value_or(0));
    const float x = numbers.at(0), y = numbers.at(1), farX = x + numbers.at(2), farY = y + numbers.at(3), height = numbers.at(4);
    std::string shape;
    const auto add = [&](float px, float py, float pz) {
        const Vec2 corner{(px - py) * FloorUnit.X, (px + py) * FloorUnit.Y - pz * HeightUnit};
        shape += Format("{0}{1:0.#} {2:0.#}", shape.empty() ? "" : ", ", corner.X, corner.Y);
    };
    add(x, y, height), add(farX, y, height), add(farX, y, 0), add(farX, farY, 0), add(x, farY, 0), add(x, farY, height);
    return shape;
}

}

void CustomizationPlaceHandler::OnCreate() {
    _isFlat = IsGround() || _box.ends_with(" 0");
    for (const Ref<Sprite>& part : {_model, _free}) part->GetComponent<Collider>()->OnClick.Add(this, &CustomizationPlaceHandler::Click);
}

void CustomizationPlaceHandler::Init(Room room) {
    _room = room;
    const auto& slots = Core::Rooms::RoomSlots(room);
    const auto slot = std::ranges::find(slots, Object()->Name, &Core::Rooms::FurnitureSlot::PlaceModel);
    _slot = slot == slots.end() ? nullptr : &*slot;
}

bool CustomizationPlaceHandler::IsGround() const { return Object()->Name == Ground; }

bool CustomizationPlaceHandler::IsUnlocked() const {
    const auto& cleaning = *Core::UserService::Managers().CleaningManager;
    // What is cleared away doesn't count, though it is still seen to go.
    const auto isCovering = [&](const DirtyItemView* piece) {
        return piece->Place() == this && !cleaning.IsTrashCleaned(_room, piece->Item());
    };
    return Core::UserService::Managers().CustomizationManager->IsSlotUnlocked(*_slot) &&
           std::ranges::none_of(Object()->Parent()->GetComponentsInChildren<DirtyItemView>(), isCovering);
}

void CustomizationPlaceHandler::Click() {
    if (_isCustomizing)
        OnCustomizationClick(this);
    else if (auto* table = GetComponent<TableModelHandler>())
        table->DefaultOnClick();
}

void CustomizationPlaceHandler::Show(const std::string& furnitureId) {
    const bool isOther = std::exchange(_furnitureId, furnitureId) != furnitureId;
    const std::string before = _model->Name();
    Draw();
    if (isOther && _isCustomizing) MoveIn(TriedHeight, before);
    OnShown();
}

void CustomizationPlaceHandler::SetDown() {
    if (_isFlat) return;
    MoveIn(BoughtHeight, "");
    const Vec2 size = _model->Shown()->Size, corner = Vec2{} - _model->Shown()->Pivot;
    Dust::Puff(Object(), {corner.X, corner.Y, size.X, size.Y});
}

void CustomizationPlaceHandler::MoveIn(float height, const std::string& before) {
    if (!_isFlat) {
        for (const Ref<Sprite>& part : {_outline, _model}) {
            Tween::KillAll(part->Object());
            part->Object()->Transform.SetPosition({0, -height});
            Tween::Move(part->Object(), {}, MoveSeconds).Ease(Easing::OutBack);
        }
        return;
    }
    if (IsGround()) {
        // The old wallpaper stays visible below the new one until that has faded in.
        _outline->SetName(before);
        _outline->Object()->SetActive(true);
    }
    Tween::KillAll(this);
    _model->SetAlpha(0);
    Tween::To(this, 0, 1, FadeSeconds, [this](float alpha) { _model->SetAlpha(alpha); }).OnComplete([this] {
        if (IsGround()) _outline->Object()->SetActive(false);
    });
}

void CustomizationPlaceHandler::SetCustomizable(bool isCustomizing) {
    _isCustomizing = isCustomizing;
    _mark = Mark::None;
    const auto* table = GetComponent<TableModelHandler>();
    _model->GetComponent<Collider>()->SetEnabled(isCustomizing || (table && table->CanWork()));
    Draw();
}

void CustomizationPlaceHandler::EnableOutline(bool isChosen, bool isAnyChosen) {
    _mark = isChosen ? Mark::Chosen : isAnyChosen ? Mark::None : Mark::Offered;
    Draw();
}

void CustomizationPlaceHandler::Draw() {
    if (!_slot) return;
    const bool isEmpty = _furnitureId.empty();
    // Wallpaper is drawn with the room that it is in.
    if (IsGround()) return _model->SetName(isEmpty ? "attic" : "attic-" + _furnitureId);
    _model->SetName(isEmpty ? "" : PictureOf(_furnitureId));
    const bool isFree = isEmpty && IsUnlocked(), isChosen = _mark == Mark::Chosen, isOffered = isFree && _mark == Mark::Offered;
    // Furniture is pressed itself; a free place has the outline of what could stand there.
    if (!_box.empty()) _model->GetComponent<Collider>()->SetShape(isFree ? OutlineOf(_box) : "");
    _outline->Object()->SetActive(isChosen || isOffered);
    _free->Object()->SetActive(isOffered);
    if (isChosen || isOffered) {
        _outline->SetName(OutlineMark + (isEmpty ? PictureOf(Example()) : _model->Name()));
        _outline->SetAlpha(!isEmpty ? 1 : isChosen ? GhostAlpha : FaintAlpha);
        _free->Object()->Transform.SetPosition(_outline->Shown()->Size / 2 - _outline->Shown()->Pivot);
    }
    for (const Ref<GameObject>& object : _whenEmpty) object->SetActive(isFree);
}

void CustomizationPlaceHandler::LightUp() const {
    std::vector<Ref<GameObject>> lit = _litWith;
    lit.emplace_back(Object());
    Spotlight::Instance->LightOnly(std::move(lit), LightAround);
}

std::string CustomizationPlaceHandler::TileOf(const std::string& furnitureId) {
    const std::string tile = "tile-" + furnitureId;
    return Canvas::Instance->Has(tile) ? tile : PictureOf(furnitureId);
}

std::string CustomizationPlaceHandler::Example() const {
    for (const auto& item : (*InteriorItemsDb::Instance)[_room]) {
        if (item->Type == _slot->PlaceModel) return item->ID;
    }
    return "";
}

}
