/*
 * Shows short messages in a single toast, opened when there is none and reused while it lives.
 * Spawn drops empty texts and the one already shown; Show fits the panel to the text and starts
 * one sequence that ends by destroying the object, after which the next text opens a new one.
 */
#include "foundation/ui/ExceptionPanel.h"

#include "engine/ui/CanvasGroup.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

// Longer texts go on in a second line.
constexpr float WidestText = 530;

constexpr Color BadColor{0xFF, 0x7A, 0x7C}, GoodColor{0x57, 0xD3, 0xA2};

}

void ExceptionPanel::SpawnPanel(const std::string& description) { Spawn(description, false); }
void ExceptionPanel::SpawnGoodNews(const std::string& description) { Spawn(description, true); }

void ExceptionPanel::Spawn(const std::string& description, bool isGood) {
    if (description.empty()) return;
    if (!Instance) Instance = PrefabsService::OpenUI<ExceptionPanel>("ExceptionPanel", PrefabType::Global);
    if (Instance && Instance->_description->Text() != description) Instance->Show(description, isGood);
}

void ExceptionPanel::Show(const std::string& description, bool isGood) {
    // The old sequence would otherwise destroy the toast while the new text is still up.
    _currentSequence.Kill();
    // Last among its siblings, so above windows that opened since.
    Object()->SetIndex(Object()->Parent()->Children().size() - 1);

    _description->SetText(description);
    _panel->SetSprite(isGood ? "ui-toast-good" : "ui-toast");
    _icon->SetText(isGood ? "check-circle" : "alert-circle");
    _icon->SetTint(isGood ? GoodColor : BadColor);
    Transform& panel = Object()->Transform;
    // With a panel 400 wide and a label of 340, the margins are 60; a text of 200 by 30 then gives
    // 260 by 80 at the default heightOffset.
    const float margins = panel.Size().X - _description->Object()->Transform.Size().X;
    const Vec2 text = *_description->PreferredSize({WidestText, std::numeric_limits<float>::infinity()});
    panel.SetSize({text.X + margins, text.Y + heightOffset});

    auto* group = GetComponent<CanvasGroup>();
    group->SetAlpha(0);
    panel.SetScale({});
    const auto fade = [&](float to) { return Tween::To(group, &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, to, _animationDuration); };
    // Join runs beside the step before it. With the default times that is 1.2 + 4 + 1.2 = 6.4
    // seconds in all.
    _currentSequence = Sequence(this)
                           .Append(Tween::Scale(Object(), 1, _animationDuration).Ease(Easing::OutBack))
                           .Join(fade(1))
                           .Wait(_waitTime)
                           .Append(Tween::Scale(Object(), 0, _animationDuration).Ease(Easing::InBack))
                           .Join(fade(0))
                           .OnComplete([this] { Object()->Destroy(); });
}

}
