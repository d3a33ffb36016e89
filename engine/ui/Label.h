#pragma once

#include "engine/text/TextBlock.h"
#include "engine/ui/Graphic.h"

namespace Engine {

enum class VerticalAlign { Top, Middle, Bottom };

// A text over the object's rectangle, in one of the theme's ways of writing. Its tint colours the whole text. It lets the
// pointer through to what it stands on.
class Label : public Graphic {
public:
    Label() { BlocksPointer = false; }

    const std::string& Text() const { return _text; }
    void SetText(const std::string& text);
    const TextStyle& Style() const { return _style; }
    void SetStyle(const TextStyle& style);

    HorizontalAlign Align() const { return _align; }
    void SetAlign(HorizontalAlign align);
    VerticalAlign AlignY = VerticalAlign::Middle;
    // Breaks lines at the rectangle's width.
    bool Wrap = false;
    // Ends what doesn't fit with three points.
    bool Ellipsis = false;
    int MaxLines = std::numeric_limits<int>::max();

    // How many letters are seen, for texts that write themselves.
    void SetShownLetters(std::size_t count);
    std::string ShownText() const override;
    std::optional<Vec2> PreferredSize(Vec2 room) const override;

    static void Members(auto& type) {
        type.Property("text", &Label::Text, &Label::SetText)
            .Property("style", &Label::StyleName, &Label::SetStyleName)
            .Property("size", &Label::Size, &Label::SetSize)
            .Property("weight", &Label::Weight, &Label::SetWeight)
            .Property("align", &Label::Align, &Label::SetAlign)
            .Field("alignY", &Label::AlignY)
            .Field("wrap", &Label::Wrap)
            .Field("ellipsis", &Label::Ellipsis)
            .Field("maxLines", &Label::MaxLines);
        // They come after the style, whose colour they may replace.
        Graphic::Members(type);
    }

protected:
    void OnDraw(Painter& painter) override;

private:
    std::string StyleName() const { return _styleName; }
    void SetStyleName(const std::string& name);
    float Size() const { return _style.Size; }
    void SetSize(float size);
    int Weight() const { return _style.Weight; }
    void SetWeight(int weight);
    TextRequest Request(float width) const;
    void Change(bool mayChangeSize = true);

    std::string _text;
    std::string _styleName;
    TextStyle _style;
    HorizontalAlign _align = HorizontalAlign::Left;
    std::size_t _shown = std::string_view::npos;

    // The letters as they were set last, and for what.
    TextBlock _block;
    bool _isSet = false;
    Vec2 _setSize;
    int _setVersion = 0;
};

}
