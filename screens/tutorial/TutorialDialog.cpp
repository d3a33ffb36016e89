#include "screens/tutorial/TutorialDialog.h"

#include "engine/objects/World.h"
#include "engine/ui/LayoutGroup.h"
#include "foundation/time/TimeService.h"

namespace Wirecat {

namespace {

constexpr double BeforeText = 0.3, BeforeAnswer = 0.5;
// From the left edge, where quests have their keys, and from the right one.
constexpr float LeftEdge = 200, RightEdge = 50;
// From the upper and the lower edge: beside the bars that lie there, or over them when what has to be seen is in the middle.
constexpr std::array<float, 2> Edges{176, 30};
// It rather becomes smaller than cover what it speaks of. Its text can still be read then.
constexpr std::array<float, 3> Scales{1, 0.8f, 0.65f};

struct Spot {
    Rect Place;
    float Scale;
    bool IsRight;
};

// Where it may be seen, from the place that was asked for to the last resort.
std::vector<Spot> SpotsFor(const StepExplanation& explanation, Vec2 own) {
    const Vec2 screen = World::Size();
    std::vector<Spot> spots;
    for (const float scale : Scales) {
        const Vec2 size = own * scale;
        for (const float edge : Edges) {
            for (const bool isRight : {explanation.IsDialogRightSide, !explanation.IsDialogRightSide}) {
                for (const bool isUp : {explanation.IsDialogUpSide, !explanation.IsDialogUpSide}) {
                    const float x = isRight ? screen.X - RightEdge - size.X : LeftEdge, y = isUp ? edge : screen.Y - edge - size.Y;
                    spots.push_back({{x, y, size.X, size.Y}, scale, isRight});
                }
            }
        }
    }
    return spots;
}

}

void TutorialSpeaker::Show(const CharacterLook& look, Emotion emotion) {
    bust->SetSprite(look.Bust(emotion));
    // The beige box stands there as it is.
    ledge->Object()->SetActive(&look != CharacterLook::Of(Core::Quests::Characters::Stewie));
    ledge->SetTint(look.Plate);
}

void TutorialDialog::ShowDialog(const StepExplanation& explanation, const std::vector<Rect>& inSight) {
    Object()->SetActive(true);
    Place(explanation, inSight);
    ShowSpeaker(explanation);
    // The paper is as high as its text.
    textAppearing->GetText()->SetText(explanation.ShownText());
    textAppearing->GetText()->SetShownLetters(0);
    paper->GetComponent<LayoutGroup>()->Rebuild();
    anim->Play(_isRight ? "ShowTutorialDialogRight" : "ShowTutorialDialog");
    _writing.Stop();
    _isAnimating = true;
    _writing = StartRoutine(Write(explanation.ShownText()));
}

void TutorialDialog::ShowSpeaker(const StepExplanation& explanation) {
    const auto* look = CharacterLook::Of(explanation.Character);
    leftCharacter->Object()->SetActive(look && !_isRight);
    rightCharacter->Object()->SetActive(look && _isRight);
    speakerName->Object()->SetActive(look != nullptr);
    // The paper lies on the other side.
    const float side = _isRight ? 0 : 1;
    paper->Transform.SetAnchors({side, 0.5f}, {side, 0.5f});
    paper->Transform.SetPivot({side, 0.5f});
    paper->Transform.SetPosition({});
    if (!look) return;
    speakerName->SetText(CharacterLook::Name(explanation.Character));
    (_isRight ? rightCharacter : leftCharacter)->Show(*look, explanation.Emotion);
}

void TutorialDialog::Place(const StepExplanation& explanation, const std::vector<Rect>& inSight) {
    const std::vector<Spot> spots = SpotsFor(explanation, Object()->Transform.Size());
    const auto free = std::ranges::find_if(spots, [&](const Spot& spot) {
        return std::ranges::none_of(inSight, [&](const Rect& seen) { return seen.Overlaps(spot.Place); });
    });
    const Spot& chosen = free == spots.end() ? spots.front() : *free;
    Object()->Transform.SetScale({chosen.Scale, chosen.Scale});
    Object()->Transform.SetRootPosition(chosen.Place.Center());
    // On the other half of the screen all is the other way round.
    _isRight = explanation.IsRight == (chosen.IsRight == explanation.IsDialogRightSide);
}

Routine TutorialDialog::Write(std::string text) {
    co_await Seconds(BeforeText);
    textAppearing->StartAnimation(text);
    co_await Seconds(BeforeAnswer);
    _isAnimating = false;
}

void TutorialDialog::HideDialogPanel(std::function<void()> onComplete) {
    anim->Play(_isRight ? "HideTutorialDialogRight" : "HideTutorialDialog");
    TimeService::WaitUntil([this] { return !anim->IsPlaying(); }, std::move(onComplete), this);
}

}
