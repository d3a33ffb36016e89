#include "screens/rooms/CustomizationPlaceHandler.h"

#include "Core/Rooms/CustomizationManager.h"
#include "Core/Rooms/InteriorItemsDb.h"
#include "Core/Session/UserService.h"
#include "engine/draw/Canvas.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"
#include "screens/rooms/DirtyItemView.h"
#include "screens/rooms/RoomController.h"
#include "screens/rooms/Spotlight.h"
#include "screens/rooms/TableModelHandler.h"

namespace Wirecat {

using Core::Databases::Interior::InteriorItemsDb;

namespace {

constexpr std::string_view Ground = "Wallpaper";
constexpr const char* OutlineMark = "outline://";
// How much is seen of what could stand in an empty place.
constexpr float GhostAlpha = 0.5f;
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
    auto* collider = _model->GetComponent<Collider>();
    if (!_box.empty()) collider->SetShape(OutlineOf(_box));
    collider->OnClick.Add(this, &CustomizationPlaceHandler::Click);
}

void CustomizationPlaceHandler::Init(Room room) {
    _room = room;
    const auto& slots = Core::Rooms::RoomSlots(room);
    const auto slot = std::ranges::find(slots, Object()->Name, &Core::Rooms::FurnitureSlot::PlaceModel);
    _slot = slot == slots.end() ? nullptr : &*slot;
}

bool CustomizationPlaceHandler::IsGround() const { return Object()->Name == Ground; }

bool CustomizationPlaceHandler::IsUnlocked() const {
    const auto rubbish = Object()->Parent()->GetComponentsInChildren<DirtyItemView>();
    return Core::UserService::Managers().CustomizationManager->IsSlotUnlocked(*_slot) &&
           std::ranges::none_of(rubbish, [this](const DirtyItemView* piece) { return piece->Place() == this; });
}

void CustomizationPlaceHandler::Click() {
    if (_isCustomizing)
        OnCustomizationClick(this);
    else if (auto* table = GetComponent<TableModelHandler>())
        table->DefaultOnClick();
}

void CustomizationPlaceHandler::Show(const std::string& furnitureId) {
    _furnitureId = furnitureId;
    Draw();
    OnShown();
}

void CustomizationPlaceHandler::SetCustomizable(bool isCustomizing) {
    _isCustomizing = isCustomizing;
    _hasOutline = false;
    const auto* table = GetComponent<TableModelHandler>();
    _model->GetComponent<Collider>()->SetEnabled(isCustomizing || (table && table->CanWork()));
    Draw();
}

void CustomizationPlaceHandler::EnableOutline(bool enabled) {
    _hasOutline = enabled;
    Draw();
}

void CustomizationPlaceHandler::Draw() {
    if (!_slot) return;
    const bool isEmpty = _furnitureId.empty();
    // Wallpaper is drawn with the room that it is in.
    if (IsGround())
        _model->SetName(isEmpty ? "attic" : "attic-" + _furnitureId);
    else
        _model->SetName(isEmpty ? "" : PictureOf(_furnitureId));
    const bool isOutlined = _hasOutline && !IsGround();
    _outline->Object()->SetActive(isOutlined);
    _outline->SetAlpha(isEmpty ? GhostAlpha : 1);
    if (isOutlined) _outline->SetName(OutlineMark + (isEmpty ? PictureOf(Example()) : _model->Name()));
    for (const Ref<GameObject>& object : _whenEmpty) object->SetActive(isEmpty && IsUnlocked());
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
