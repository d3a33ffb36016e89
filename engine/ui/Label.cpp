/*
 * Keeps a text with its style and sets it into a block of letters only when needed. Setters go
 * through Change, which drops the block, asks for a frame and, where the size may differ, marks
 * the layout groups around. Measuring and drawing build their request in the same place, so both
 * follow the same rules.
 */
#include "engine/ui/Label.h"

#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/text/RichText.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Theme.h"

namespace Engine {

namespace {

constexpr std::string_view Points = "…";

}

void Label::Change(bool mayChangeSize) {
    _isSet = false;
    World::RequestDraw();
    // A label that isn't on an object yet has no groups to tell.
    if (mayChangeSize && Object()) LayoutGroup::Mark(*Object());
}

void Label::SetText(const std::string& text) {
    if (_text == text) return;
    _text = text;
    Change();
}

void Label::SetStyle(const TextStyle& style) {
    _style = style;
    Change();
}

void Label::SetStyleName(const std::string& name) {
    _styleName = name;
    SetStyle(Theme::FindStyle(name));
    SetTint(_style.Tint);
}

void Label::SetSize(float size) {
    _style.Size = size;
    Change();
}

void Label::SetWeight(int weight) {
    _style.Weight = weight;
    Change();
}

void Label::SetAlign(HorizontalAlign align) {
    _align = align;
    // Alignment moves the letters within the rectangle but leaves the wished size alone, so no
    // group is marked.
    Change(false);
}

void Label::SetShownLetters(std::size_t count) {
    if (_shown == count) return;
    _shown = count;
    Change(false);
}

std::string Label::ShownText() const { return _style.Font == "Icons" ? "" : StripTags(_text); }

TextRequest Label::Request(float width) const {
    TextRequest request;
    request.Text = _text;
    request.Style = _style;
    // Coloured when it is drawn, so that it fades without being set again.
    request.Style.Tint = {};
    request.Align = _align;
    request.Wrap = Wrap;
    request.MaxLines = MaxLines;
    request.Shown = _shown;
    // Without either, the width stays unlimited and the text may run past the rectangle.
    if (Wrap || Ellipsis) request.MaxWidth = width;
    if (Ellipsis) request.Ellipsis = Points;
    return request;
}

std::optional<Vec2> Label::PreferredSize(Vec2 room) const {
    const Vec2 size = Canvas::Instance->Measure(Request(room.X));
    // On whole units, so that what was measured also fits.
    return Vec2{std::ceil(size.X), std::ceil(size.Y)};
}

void Label::OnDraw(Painter& painter) {
    if (_text.empty()) return;
    Canvas& canvas = *Canvas::Instance;
    const Vec2 size = Object()->Transform.Size();
    // A new size matters only if the width limits the lines; otherwise the block is merely moved.
    // A new text version of the canvas makes every block outdated.
    if (!_isSet || _setVersion != canvas.TextVersion() || (size != _setSize && (Wrap || Ellipsis))) {
        canvas.Set(Request(size.X), _block);
        _isSet = true;
        _setSize = size;
        _setVersion = canvas.TextVersion();
    }
    // May be negative, and the text then sticks out. A block 20 high in 40 leaves 20, and Middle
    // puts it at 10.
    const Vec2 room = size - _block.Size;
    const float above = AlignY == VerticalAlign::Top ? 0 : AlignY == VerticalAlign::Middle ? 0.5f : 1;
    const Vec2 corner = room * Vec2{PartBefore(_align), above};
    if (IsInSight(painter, {corner.X, corner.Y, _block.Size.X, _block.Size.Y}))
        canvas.Draw(_block, Object()->Transform.ToRoot(), corner, Tint());
}

}
