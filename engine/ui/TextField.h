#pragma once

#include "engine/app/Keyboard.h"
#include "engine/text/TextBlock.h"
#include "engine/ui/Control.h"
#include "engine/ui/LayoutGroup.h"

namespace Engine {

// What may be typed into a field: anything, what an e-mail address is made of, a secret that shows as dots, or digits.
enum class TextContent { Text, Email, Password, Digits };

// A place to write in. A press puts the cursor there and gives it the keys, until another place is pressed or it is left by
// Escape, by Tab, which leads to the next field, or by Return, which submits. A drag selects; the clipboard works as everywhere.
class TextField : public Control {
public:
    TextContent Content = TextContent::Text;
    // The most that fits in, in 16-bit units of which an emoji has two; 0 is any length.
    int Limit = 0;
    // Return begins a new line then.
    bool IsMultiLine = false;
    // It can be read and copied only.
    bool IsReadOnly = false;
    bool ShowsCaret = true;
    // Escape also reaches the window around it. For one whose text counts only when the player says so.
    bool PassesEscape = false;
    // Says of each letter that is typed or pasted whether it may come in.
    std::function<bool(std::string_view letter)> Filter;

    Event<const std::string&> OnValueChange;
    // The player has left it, in whatever way.
    Event<const std::string&> OnEndEdit;
    // After the end of the edit, when Return has brought it.
    Event<const std::string&> OnSubmit;

    const std::string& Text() const { return _text; }
    void SetText(const std::string& text);
    // Raises no event.
    void SetTextSilently(const std::string& text);

    // Gives it the keys. Whoever has them is left.
    void Focus();
    void Leave();
    void SelectAll();
    bool IsFocused() const { return Focused() == this; }
    // The one that has the keys, or null.
    static TextField* Focused();

    std::string ShownText() const override { return Shown(); }

    static void Members(auto& type) {
        Control::Members(type);
        type.Field("content", &TextField::Content)
            .Field("limit", &TextField::Limit)
            .Field("multiLine", &TextField::IsMultiLine)
            .Field("readOnly", &TextField::IsReadOnly)
            .Field("showsCaret", &TextField::ShowsCaret)
            .Field("passesEscape", &TextField::PassesEscape)
            .Property("text", &TextField::Text, &TextField::SetTextSilently)
            .Field("style", &TextField::_style)
            .Field("color", &TextField::_color)
            .Field("align", &TextField::_align)
            .Field("padding", &TextField::_padding)
            .Field("placeholder", &TextField::_placeholder)
            .Field("ring", &TextField::_ring);
    }

protected:
    void OnEnable() override;
    void OnDisable() override;
    void OnDraw(Painter& painter) override;
    bool OnPointerDown(const Pointer& pointer) override;
    bool OnBeginDrag(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    Cursor HoverCursor() const override { return IsWorking() ? Cursor::Beam : Cursor::Arrow; }

private:
    // What is seen of the text, and the places that correspond to each other in both.
    std::string Shown() const;
    std::size_t ToShown(std::size_t offset) const;
    std::size_t FromShown(std::size_t offset) const;

    // Sets the letters if anything has changed since.
    void Arrange();
    Rect Inner() const;
    // Where the letters' block stands on the field.
    Vec2 Corner() const;
    const Caret& CaretAt(std::size_t offset) const;
    std::size_t Nearest(Vec2 place, int line) const;
    std::size_t OffsetAt(const Pointer& pointer);

    // It loses them to a window that has come over its own meanwhile.
    bool KeepsKeys();
    bool TakeKey(const Key& key);
    bool Edit(const Key& key);
    void Submit();
    void FocusNext(bool backwards);
    // The next place to the left or right, by letters or by words.
    std::size_t Beside(bool isRight, bool byWord);
    std::size_t Above(int lines);
    void MoveCaret(std::size_t to, bool selects);
    void SelectWord();
    bool HasSelection() const { return _caret != _anchor; }
    void Copy() const;
    // Puts what it may take of a text in the place of the selection.
    void Insert(std::string_view typed);
    Routine Blink();

    std::string _text;
    std::string _style = "text";
    // Transparent: that of the way of writing.
    Color _color{0, 0, 0, 0};
    HorizontalAlign _align = HorizontalAlign::Left;
    Engine::Padding _padding{24, 12, 24, 12};
    // Seen while it is empty, and while it has the keys.
    Ref<GameObject> _placeholder, _ring;

    // The cursor and the other end of the selection, in bytes before them.
    std::size_t _caret = 0;
    std::size_t _anchor = 0;
    bool _isCaretLit = false;
    RoutineHandle _blinking;
    double _lastPress = -1;

    TextBlock _block;
    bool _isSet = false;
    Vec2 _setSize;
    int _setVersion = 0;
    // How far the letters are moved so that the cursor is seen.
    Vec2 _shift;
};

}
