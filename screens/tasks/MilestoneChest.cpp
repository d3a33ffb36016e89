/*
 * Draws one milestone chest and its pop-up of rewards. The owner calls Set at each redraw, and Set
 * compares the new state with the stored one, so that repeated calls don't disturb a running hop.
 * ShowContent works apart from that state: it opens or closes the pop-up, which also closes by
 * itself. Tweens are tied to the object they move, so chest and pop-up can be stopped separately.
 */
#include "screens/tasks/MilestoneChest.h"

#include "engine/motion/Tween.h"
#include "engine/ui/Theme.h"

namespace Wirecat {

namespace {

constexpr float HopHeight = 10, HopSeconds = 0.3f, HopPause = 1.7f;
constexpr float GrowSeconds = 0.2f, ShrinkSeconds = 0.15f, LookSeconds = 3;

}

void MilestoneChest::OnCreate() {
    _button->OnClick.Add(this, [this] { OnClick(); });
    _content->SetActive(false);
}

void MilestoneChest::Set(int number, const std::string& caption, const Core::RewardsSystem::Reward::List& rewards, State state) {
    _chest->SetSprite("milestone-" + std::to_string(number) + (state == State::Open ? "-open" : ""));
    _chest->UseNativeSize();
    // Another caption closes an open pop-up at once, while a redraw with the same caption leaves
    // it open.
    if (_caption->Text() != caption) _content->SetActive(false);
    _caption->SetText(caption);
    _caption->SetTint(Theme::FindColor(state == State::Ahead ? "dim" : "mint"));
    for (std::size_t i = 0; i < _elements.size(); i++) {
        _elements[i]->Object()->SetActive(i < rewards.size());
        if (i < rewards.size()) _elements[i]->Set(*rewards[i]);
    }
    _shine->SetActive(state == State::Ready);
    // The stored state starts empty, so the first call gets past this line whatever the state is.
    // A chest that stays Ready returns here and keeps its rhythm.
    if (std::exchange(_state, state) == state) return;
    GameObject* chest = _chest->Object();
    Tween::KillAll(chest);
    if (state != State::Ready) return;
    const Vec2 place = chest->Transform.Position();
    // One round lasts 2 seconds: 0.3 for the hop and 1.7 at rest.
    Sequence(chest).Append(Tween::Jump(chest, place, HopHeight, 1, HopSeconds)).Wait(HopPause).Loop();
}

void MilestoneChest::ShowContent() {
    GameObject* content = _content.Get();
    const bool wasSeen = content->IsActive();
    // Stops a delayed closing left from an earlier tap, which would otherwise hide the pop-up too
    // early.
    Tween::KillAll(content);
    const auto leave = [content] { return Tween::Scale(content, 0, ShrinkSeconds).OnComplete([content] { content->SetActive(false); }); };
    // While it shrinks the pop-up is still active, so a tap then counts as closing and not as
    // opening.
    if (wasSeen) {
        leave();
        return;
    }
    content->SetActive(true);
    content->Transform.SetScale({});
    // Left alone, it is gone after 3.35 seconds: 0.2 to grow, 3 to be read and 0.15 to shrink.
    Tween::Scale(content, 1, GrowSeconds).Ease(Easing::OutBack).OnComplete([leave] { leave().Delay(LookSeconds); });
}

}
