#include "foundation/widgets/UIRunningLineLegacy.h"

#include "engine/draw/Canvas.h"
#include "engine/ui/CanvasGroup.h"

namespace Wirecat {

void UIRunningLineLegacy::OnCreate() { _copy = GameObject::Create(_text->Object()->Name + "Copy", Object())->AddComponent<Label>(); }

void UIRunningLineLegacy::SetColor(Color color) {
    _text->SetTint(color);
    _copy->SetTint(color);
}

void UIRunningLineLegacy::OnLateUpdate() {
    if (_builtText != _text->Text() || _builtSize != Object()->Transform.Size()) Rebuild();
    // One that nobody sees would have the whole screen drawn again and again.
    if (!_isScrolling || !CanvasGroup::Shows(*Object())) return;
    _passed = std::fmod(_passed + _speed * Clock::RealDelta(), _segmentLength);
    // Letters stand on whole pixels, so nothing has to be drawn until it has gone one further.
    const float pixels = Canvas::Instance->PixelsPerUnit(), way = std::round(_passed * pixels) / pixels;
    const Vec2 size{_segmentLength, _builtSize.Y};
    _text->Object()->Transform.SetLocalRect({-way, 0, size.X, size.Y});
    _copy->Object()->Transform.SetLocalRect({_segmentLength - way, 0, size.X, size.Y});
}

void UIRunningLineLegacy::Rebuild() {
    constexpr float endless = std::numeric_limits<float>::infinity();
    _builtText = _text->Text();
    _builtSize = Object()->Transform.Size();
    _passed = 0;
    const float width = _text->PreferredSize({endless, endless})->X;
    _segmentLength = width + std::max(0.0f, _spacing);
    _isScrolling = width > _builtSize.X;
    _copy->Object()->SetActive(_isScrolling);
    if (_isScrolling) {
        _copy->SetStyle(_text->Style());
        _copy->SetAlign(_text->Align());
        _copy->SetTint(_text->Tint());
        _copy->SetText(_builtText);
        return;
    }
    // Over the whole box, where it stands as it is aligned.
    Transform& line = _text->Object()->Transform;
    line.SetAnchors({0, 0}, {1, 1});
    line.SetSizeDelta({});
    line.SetPosition({});
}

}
