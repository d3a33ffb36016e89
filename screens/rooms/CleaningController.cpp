/*
 * Switches the clearing up of a room on and off and colours its sprites to match. Init gathers the
 * pieces of rubbish and listens to them and to furniture changes. EnableCleaning stores the mode
 * and sets what the camera lets be tapped, then calls Refresh, which asks the rules anew which
 * pieces are free of blockers and has GrayActive fade the rest. A grey sprite carries its state as
 * a prefix of its name.
 */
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
constexpr float GreySeconds = 0.2f;

// Cats, and the marks under the rubbish.
bool KeepsColours(const GameObject& object) { return object.Name == "Mark" || object.Name.starts_with("Cat"); }

// The room itself only grows darker.
void SetGrey(Sprite& sprite, bool isGrey) {
    const std::string name = sprite.Name();
    if (isGrey == name.starts_with(GreyMark) || name.starts_with("attic") || name == "office") return;
    sprite.SetName(isGrey ? std::string(GreyMark) + name : name.substr(GreyMark.size()));
}

}

void CleaningController::Init(Room room) {
    _room = room;
    _dirtyItemViews.clear();
    for (auto* view : Object()->GetComponentsInChildren<DirtyItemView>(true)) {
        view->Init(room);
        // Init can run more than once, and without this a single tap would be told several times.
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
    struct Change {
        Ref<Sprite> Picture;
        float From;
        bool IsGrey;
    };
    const auto& rules = *Core::UserService::Managers().CleaningManager;
    std::vector<Change> changes;
    // A fade that is still running is brought to its end first, so that the tints read below are
    // not caught halfway.
    _greying.Complete();
    for (Sprite* sprite : Object()->GetComponentsInChildren<Sprite>(true)) {
        if (sprite->Name().empty() || KeepsColours(*sprite->Object())) continue;
        const auto* piece = sprite->Object()->GetComponentInParents<DirtyItemView>();
        // What belongs to no piece of rubbish turns grey, and so does a piece that others still
        // block.
        const bool isGrey = active && (!piece || !rules.Blockers(_room, piece->Item()).empty());
        // Furniture that is shown anew meanwhile has its colours again.
        if (!isGrey || sprite->Tint().R == GreyLight.R) SetGrey(*sprite, isGrey);
        changes.emplace_back(sprite, sprite->Tint().R, isGrey);
    }
    _greying = Tween::To(this, 0, 1, GreySeconds, [changes](float part) {
                   for (const auto& [sprite, from, isGrey] : changes) {
                       // The fade outlasts this call, and a sprite may be gone before it ends.
                       if (!sprite) continue;
                       const float to = isGrey ? GreyLight.R : 255;
                       // From 255 to 188, halfway gives 255 - 67 * 0.5 = 221.5, rounded to 222.
                       // All three channels get this value, which is why reading R alone is enough
                       // next time.
                       const auto light = static_cast<std::uint8_t>(std::lround(from + (to - from) * part));
                       sprite->SetTint(Color{light, light, light}.WithAlpha(sprite->Alpha()));
                       if (isGrey && part == 1) SetGrey(*sprite, true);
                   }
               }).Ease(Easing::Linear);
}

}
