#include "screens/tutorial/TutorialDialog.h"

#include "engine/motion/Tween.h"
#include "engine/objects/World.h"
#include "engine/ui/LayoutGroup.h"
#include "foundation/time/TimeService.h"

namespace Wirecat {

namespace {

constexpr float StepAsideSeconds = 0.3f;
constexpr double BeforeText = 0.3, BeforeAnswer = 0.5;
// From the left edge, where quests have their keys, and from the right one.
constexpr float LeftEdge = 200, RightEdge = 50;
// How far it stays from the upper and the lower edge: beside the bars that lie there, or over them when what has to be seen is in
// the middle.
constexpr std::array<float, 2> Edges{176, 30};
// It rather becomes smaller than cover what it speaks of. Its text can still be read then.
constexpr std::array<float, 3> Scales{1, 0.8f, 0.65f};

}

void TutorialSpeaker::Show(const CharacterLook& look, Emotion emotion) {
    bust->SetSprite(look.Bust(emotion));
    // This speaker is the beige box itself, which needs no ledge to look over.
    ledge->Object()->SetActive(&look != CharacterLook::Of(Core::Quests::Characters::Stewie));
    ledge->SetTint(look.Plate);
}

std::vector<TutorialDialog::Spot> TutorialDialog::Spots() const {
    const Vec2 screen = World::Size();
    std::vector<Spot> spots;
    for (const float scale : Scales) {
        const Vec2 size = Object()->Transform.Size() * scale;
        for (const float edge : Edges) {
            for (const bool isRight : {_explanation.IsDialogRightSide, !_explanation.IsDialogRightSide}) {
                for (const bool isUp : {_explanation.IsDialogUpSide, !_explanation.IsDialogUpSide}) {
                    const Vec2 corner{isRight ? screen.X - RightEdge - size.X : LeftEdge, isUp ? edge : screen.Y - edge - size.Y};
                    // On the other half of the screen all is the other way round.
                    const bool isTurned = isRight != _explanation.IsDialogRightSide;
                    spots.push_back({corner, scale, _explanation.IsRight != isTurned});
                }
            }
        }
    }
    return spots;
}

float TutorialDialog::Covers(const Spot& spot, const std::vector<Rect>& inSight) const {
    const Vec2 own = Object()->Transform.Size(), sheet = paper->Transform.Size(), speaker = leftCharacter->Object()->Transform.Size();
    const auto part = [&](bool isRight, Vec2 size) {
        const Vec2 corner = spot.Corner + Vec2{isRight ? own.X - size.X : 0, (own.Y - size.Y) / 2} * spot.Scale;
        return Rect{corner.X, corner.Y, size.X * spot.Scale, size.Y * spot.Scale};
    };
    float covered = 0;
    for (const Rect& seen : inSight) {
        for (const Rect& place : {part(spot.IsRight, speaker), part(!spot.IsRight, sheet)}) {
            const Vec2 common = seen.Cut(place).Size();
            covered += common.X * common.Y;
        }
    }
    return covered;
}

void TutorialDialog::ShowDialog(const StepExplanation& explanation, const std::vector<Rect>& inSight) {
    Object()->SetActive(true);
    _explanation = explanation;
    // The paper is as high as its text.
    textAppearing->GetText()->SetText(explanation.ShownText());
    textAppearing->GetText()->SetShownLetters(0);
    paper->GetComponent<LayoutGroup>()->Rebuild();
    const std::vector<Spot> spots = Spots();
    _spot = *std::ranges::min_element(spots, {}, [&](const Spot& spot) { return Covers(spot, inSight); });
    Tween::KillAll(Object());
    Object()->Transform.SetScale({_spot.Scale, _spot.Scale});
    Object()->Transform.SetRootPosition(MiddleOf(_spot));
    ShowSpeaker();
    anim->Play(_spot.IsRight ? "ShowTutorialDialogRight" : "ShowTutorialDialog");
    _writing.Stop();
    _isAnimating = true;
    _writing = StartRoutine(Write(explanation.ShownText()));
}

void TutorialDialog::KeepInSight(const std::vector<Rect>& inSight) {
    if (!Object()->IsActive() || Covers(_spot, inSight) == 0) return;
    // Only places on the speaker's present side.
    for (const Spot& spot : Spots()) {
        if (spot.IsRight != _spot.IsRight || Covers(spot, inSight) > 0) continue;
        _spot = spot;
        Tween::KillAll(Object());
        Tween::Scale(Object(), spot.Scale, StepAsideSeconds).Ease(Easing::InOutSine);
        Tween::Move(Object(), MiddleOf(spot), StepAsideSeconds, Tween::Space::Root).Ease(Easing::InOutSine);
        return;
    }
}

void TutorialDialog::ShowSpeaker() {
    const auto* look = CharacterLook::Of(_explanation.Character);
    leftCharacter->Object()->SetActive(look && !_spot.IsRight);
    rightCharacter->Object()->SetActive(look && _spot.IsRight);
    speakerName->Object()->SetActive(look != nullptr);
    // The paper lies on the other side.
    const float side = _spot.IsRight ? 0 : 1;
    paper->Transform.SetAnchors({side, 0.5f}, {side, 0.5f});
    paper->Transform.SetPivot({side, 0.5f});
    paper->Transform.SetPosition({});
    if (!look) return;
    speakerName->SetText(CharacterLook::Name(_explanation.Character));
    (_spot.IsRight ? rightCharacter : leftCharacter)->Show(*look, _explanation.Emotion);
}

Routine TutorialDialog::Write(std::string text) {
    co_await Seconds(BeforeText);
    textAppearing->StartAnimation(text);
    co_await Seconds(BeforeAnswer);
    _isAnimating = false;
}

void TutorialDialog::HideDialogPanel(std::function<void()> onComplete) {
    anim->Play(_spot.IsRight ? "HideTutorialDialogRight" : "HideTutorialDialog");
    TimeService::WaitUntil([this] { return !anim->IsPlaying(); }, std::move(onComplete), this);
}

}
