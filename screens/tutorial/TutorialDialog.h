#pragma once

#include "engine/motion/Animation.h"
#include "engine/ui/Image.h"
#include "foundation/widgets/TextAppearing.h"
#include "screens/tutorial/StepExplanation.h"

namespace Wirecat {

// One side of the words, on which somebody may stand.
class TutorialSpeaker : public Component {
public:
    void Show(const CharacterLook& look, Emotion emotion);

    static void Members(auto& type) { type.Field("bust", &TutorialSpeaker::bust).Field("ledge", &TutorialSpeaker::ledge); }

private:
    Ref<Image> bust;
    // People are drawn down to the chest, and look over something.
    Ref<Image> ledge;
};

// Somebody who explains something on the screen. They keep out of its way.
class TutorialDialog : public Component {
public:
    // The places are those that must stay in sight.
    void ShowDialog(const StepExplanation& explanation, const std::vector<Rect>& inSight);
    // Whoever moves these places calls this.
    void KeepInSight(const std::vector<Rect>& inSight);
    void HideDialogPanel(std::function<void()> onComplete);

    void ShowAllText() { textAppearing->ShowAllText(); }
    bool AllTextShowed() const { return textAppearing->AllTextShowed(); }
    // Whether it is just coming.
    bool IsAnimating() const { return _isAnimating; }

    static void Members(auto& type) {
        type.Field("textAppearing", &TutorialDialog::textAppearing)
            .Field("speakerName", &TutorialDialog::speakerName)
            .Field("paper", &TutorialDialog::paper)
            .Field("leftCharacter", &TutorialDialog::leftCharacter)
            .Field("rightCharacter", &TutorialDialog::rightCharacter)
            .Field("anim", &TutorialDialog::anim);
    }

private:
    struct Spot {
        Vec2 Corner;
        float Scale = 1;
        // The side of the words on which the speaker stands.
        bool IsRight = false;
    };

    // Where it may be seen, from the place that was asked for to the last resort.
    std::vector<Spot> Spots() const;
    // How much of these places it would hide there.
    float Covers(const Spot& spot, const std::vector<Rect>& inSight) const;
    Vec2 MiddleOf(const Spot& spot) const { return spot.Corner + Object()->Transform.Size() * (spot.Scale / 2); }
    void ShowSpeaker();
    Routine Write(std::string text);

    Ref<TextAppearing> textAppearing;
    Ref<Label> speakerName;
    Ref<GameObject> paper;
    Ref<TutorialSpeaker> leftCharacter, rightCharacter;
    Ref<Animation> anim;
    StepExplanation _explanation;
    Spot _spot;
    bool _isAnimating = false;
    RoutineHandle _writing;
};

}
