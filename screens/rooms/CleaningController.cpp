#include "screens/rooms/CleaningController.h"

#include "Core/Rooms/CleaningManager.h"
#include "Core/Session/UserService.h"
#include "foundation/time/TimeService.h"
#include "screens/city/MainCameraFocus.h"

namespace Wirecat {

using Core::UserSystem::User;

namespace {

constexpr std::string_view GreyMark = "grey://";
constexpr std::uint32_t RubbishLayer = 1 << 2;
constexpr Color GreyLight{0xBC, 0xBC, 0xBC};
// Until then new furniture has been put in its place.
constexpr int FramesUntilFurnished = 4;

}

void CleaningController::Init(Room room) {
    _room = room;
    _dirtyItemViews.clear();
    for (auto* view : Object()->GetComponentsInChildren<DirtyItemView>(true)) {
        view->Init(room);
        view->OnClick.RemoveAll(this);
        view->OnClick.Add(this, [this](DirtyItemView* piece) { OnItemChosen(piece); });
        _dirtyItemViews.emplace_back(view);
    }
    auto& furniture = (*User::Instance->RoomsData)[room].OnFurnitureChanged;
    furniture.RemoveAll(this);
    furniture.Add(this, [this] {
        if (_isCleaning) TimeService::SkipFrames([this] { Refresh(); }, this, FramesUntilFurnished);
    });
}

void CleaningController::EnableCleaning(bool enabled) {
    _isCleaning = enabled;
    if (enabled)
        MainCameraFocus::Instance->SetClickableMask(RubbishLayer);
    else
        MainCameraFocus::Instance->SetDefaultClickableMask();
    Refresh();
}

void CleaningController::Refresh() {
    const auto& rules = *Core::UserService::Managers().CleaningManager;
    for (const auto& view : _dirtyItemViews) view->SetCleanable(_isCleaning && rules.Blockers(_room, view->Item()).empty());
    GrayActive(_isCleaning);
}

void CleaningController::GrayActive(bool active) {
    const auto& rules = *Core::UserService::Managers().CleaningManager;
    for (Sprite* sprite : Object()->GetComponentsInChildren<Sprite>(true)) {
        const std::string name = sprite->Name();
        if (name.empty() || name.find("cat-") != std::string::npos || sprite->Object()->Name == "Mark") continue;
        const auto* piece = sprite->Object()->GetComponentInParents<DirtyItemView>();
        const bool isGrey = active && (!piece || !rules.Blockers(_room, piece->Item()).empty());
        sprite->SetTint((isGrey ? GreyLight : Color{}).WithAlpha(sprite->Alpha()));
        // The room itself only grows darker.
        if (isGrey == name.starts_with(GreyMark) || name.starts_with("attic") || name == "office") continue;
        sprite->SetName(isGrey ? std::string(GreyMark) + name : name.substr(GreyMark.size()));
    }
}

}
