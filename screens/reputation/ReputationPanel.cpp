/*
 * Runs the window for a changed level. Init writes the texts, adds a tile for each part that the
 * new level opens, fits the tray to their number and starts Celebrate, in which the star grows,
 * turns and moves to its place before the tray shows and the tiles unlock one by one. TellOfDay
 * changes the text and height that Init has set, so it has to come after Init. A lost level gets
 * no tiles and no fanfare, but the same star.
 */
#include "screens/reputation/ReputationPanel.h"

#include "Core/Catalogue/ComputerItemsDb.h"
#include "engine/app/PointerInput.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/AudioService.h"

namespace Wirecat {

using namespace Core::Databases;

namespace {

constexpr const char* Fanfare = "LevelUp";
constexpr double BeforeStar = 0.2;
constexpr float TurnSeconds = 0.7f;
constexpr float GrowSeconds = 0.5f;
constexpr double AdmireSeconds = 2;
constexpr float SitDownSeconds = 0.5f;
// How long it takes from one tile to the next.
constexpr double UnlockSeconds = 0.4;
// How far below its place on the tray the star appears.
constexpr Vec2 StarStart{0, 250};
// A few parts need no wide tray, and without any it only holds the headline.
constexpr std::size_t FewTiles = 3;
constexpr float NarrowTray = 960;
constexpr float LowTray = 232, LineBelowHeadline = 44;

// The star is drawn from these angles, and from their mirrored ones.
constexpr std::array StarAngles{12, 34, 56, 75};

}

void ReputationPanel::Init(bool isLevelUp, int oldLevel, int newLevel) {
    StartAnim();
    collectBtn->OnClick.Add(this, [this] { EndAnim([this] { DestroyMySelf(); }); });
    // The more digits, the smaller: 7 is written at size 108, 42 at 88 and 100 at 68.
    currentLevelText->SetText(Format("<size={1}>{0:N0}</size>", newLevel, newLevel < 10 ? 108 : newLevel < 100 ? 88 : 68));
    for (const Ref<Label>& headline : _headlines) headline->SetText(QuelvoLocalization::Translate("GLOBAL_UI/level", {Readable(newLevel)}));
    descriptionText->SetText(QuelvoLocalization::Translate(isLevelUp ? "GLOBAL_UI/unlocked" : "GLOBAL_UI/loss"));
    collectBtnText->SetText(isLevelUp ? "OK" : QuelvoLocalization::Translate("POPUP/got_it"));
    if (isLevelUp) {
        // Tiles come first, because the tray's size below goes by their number.
        AddTiles(oldLevel, newLevel);
        AudioService::PlaySound(Fanfare);
    }
    if (isLevelUp && _tiles.empty()) descriptionText->Object()->SetActive(false);
    Transform& tray = animation->Object()->Transform;
    if (_tiles.size() <= FewTiles) tray.SetWidth(NarrowTray);
    if (_tiles.empty()) tray.SetHeight(LowTray);
    // At least as wide as the view, so that a few tiles stand in its middle.
    placeToSpawn->GetComponent<LayoutItem>()->MinWidth = placeToSpawn->Parent()->Transform.Size().X;
    // A press just sets a flag, which Celebrate reads after the turn. It shortens the admiring,
    // not the turn itself.
    PointerInput::Instance->OnPress.Add(this, [this](GameObject*) { _isHurried = true; });
    StartRoutine(Celebrate());
}

void ReputationPanel::TellOfDay() {
    std::string text = QuelvoLocalization::Translate("GLOBAL_UI/level_of_day");
    // Without tiles the tray gets a height of 232 + 44 = 276 for one line, and the old text is
    // dropped. With tiles the old text follows the new one.
    if (_tiles.empty())
        animation->Object()->Transform.SetHeight(LowTray + LineBelowHeadline);
    else
        text += " " + descriptionText->Text();
    descriptionText->Object()->SetActive(true);
    descriptionText->SetText(text);
}

void ReputationPanel::AddTiles(int oldLevel, int newLevel) {
    const auto catalogue = ComputerItemsDb::Instance;
    if (!catalogue) return;
    for (const auto& item : catalogue->Shop(ItemCategory::All)) {
        // From level 3 to 5, parts of levels 4 and 5 get a tile, those of 3 and 6 don't.
        if (item->OpenLevel <= oldLevel || item->OpenLevel > newLevel) continue;
        _tiles.push_back(Layout::Create("parts/LevelUpTile", placeToSpawn.Get())->GetComponent<LVLUpHWButton>());
        _tiles.back()->Initialize(*item);
    }
}

Routine ReputationPanel::Celebrate() {
    // The star stands at its final place until now, so that is read before the star is moved down.
    const Vec2 place = star->Transform.Position();
    for (const Ref<GameObject>& rising : {star, blick}) {
        rising->Transform.SetPosition(place + StarStart);
        rising->Transform.SetScale({});
    }
    co_await Seconds(BeforeStar);
    const auto fade = [this](float to) { return Tween::To(LevelUp.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, GrowSeconds); };
    fade(1);
    for (const Ref<GameObject>& rising : {star, blick}) Tween::Scale(rising.Get(), 1, GrowSeconds).Ease(Easing::OutBack);
    // The fade and the growing run alongside and take 0.5 seconds, so they are done when the turn
    // of 0.7 ends.
    co_await Tween::To(this, 0, 1, TurnSeconds, [this](float part) { TurnStar(part); });
    // Whoever has seen enough stars presses anywhere, also while this one still turns.
    const double until = Clock::Now() + AdmireSeconds;
    co_await Until([this, until] { return _isHurried || Clock::Now() >= until; });

    fade(0);
    for (const Ref<GameObject>& rising : {star, blick}) Tween::Move(rising.Get(), place, SitDownSeconds).Ease(Easing::InOutCubic);
    co_await Seconds(SitDownSeconds);
    animation->Play("ShowWithRectMask");
    for (const Ref<LVLUpHWButton>& tile : _tiles) {
        // The first tile waits too: three tiles open about 0.4, 0.8 and 1.2 seconds after the tray
        // begins to show.
        co_await Seconds(UnlockSeconds);
        tile->Unlock();
    }
}

void ReputationPanel::TurnStar(float part) {
    constexpr float half = 180;
    // The angles repeat after half a turn, so a whole one passes them twice and ends at 12, where
    // it began. After a quarter the angle is 12 + 90 = 102, which is past 90: it is seen as 78,
    // mirrored, and the nearest drawing is that of 75.
    const float angle = std::fmod(static_cast<float>(StarAngles[0]) + part * 2 * half, half);
    const bool isMirrored = angle > half / 2;
    const float seen = isMirrored ? half - angle : angle;
    const auto nearest = std::ranges::min_element(StarAngles, {}, [seen](int drawn) { return std::abs(static_cast<float>(drawn) - seen); });
    const auto index = nearest - StarAngles.begin();
    _starImage->SetSprite(index == 0 ? "levelup-star" : "levelup-star-" + std::to_string(index));
    _starImage->UseNativeSize();
    _starImage->Object()->Transform.SetScale({isMirrored ? -1.0f : 1.0f, 1});
    // The number isn't turned along, so it shows just with the first drawing, unmirrored.
    currentLevelText->Object()->SetActive(index == 0 && !isMirrored);
}

}
