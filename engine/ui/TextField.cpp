/*
 * Edits a text by keys, typed letters and pointer, in one field at a time: Focus takes the keys
 * from the field in Holder, and Leave gives them up. The caret and the anchor are byte offsets
 * into _text, and the selection lies between them. Typing, pasting and deleting go through Insert,
 * which replaces the selection and raises the change event. Arrange renews the layout in _block
 * when it is out of date, so it must run before carets or lines are looked up. For passwords,
 * ToShown and FromShown translate between offsets in _text and in the dots.
 */
#include "engine/ui/TextField.h"

#include "engine/app/PointerInput.h"
#include "engine/draw/Canvas.h"
#include "engine/objects/World.h"
#include "engine/ui/Theme.h"
#include "engine/values/Text.h"

namespace Engine {

namespace {

constexpr std::string_view Dot = "•";
constexpr std::string_view EmailMarks = "@.!#$%&'*+-/=?^_`{|}~";
constexpr float CaretWidth = 3;
// Beyond the end of any line.
constexpr float FarRight = 1e5f;
// Seconds from one change of the cursor to the next, so a whole blink takes 1.06.
constexpr double BlinkTime = 0.53;
// Two presses at the same place within this many seconds select a word.
constexpr double DoublePress = 0.35;

// The field that has the keys.
Ref<TextField> Holder;

bool IsIn(TextContent content, std::string_view letter) {
    // The character functions are undefined for negative values, which a plain char can have for
    // bytes from 0x80 on.
    const auto first = static_cast<unsigned char>(letter.front());
    switch (content) {
    case TextContent::Digits:
        return std::isdigit(first);
    case TextContent::Email:
        // Letters beyond ASCII begin with a byte of 0x80 or more and are let through.
        return first >= 0x80 || std::isalnum(first) || EmailMarks.find(letter) != std::string_view::npos;
    default:
        return true;
    }
}

// Tests only that each letter may stand in an address, not its form: "a.b" passes, "a b" doesn't.
// An empty text passes too.
bool IsAddress(std::string_view text) {
    while (!text.empty()) {
        const std::string letter = Text::Cut(text, 1);
        if (!IsIn(TextContent::Email, letter)) return false;
        text.remove_prefix(letter.size());
    }
    return true;
}

}

TextField* TextField::Focused() { return Holder.Get(); }

void TextField::SetText(const std::string& text) {
    if (_text == text) return;
    SetTextSilently(text);
    OnValueChange(_text);
}

void TextField::SetTextSilently(const std::string& text) {
    // Insert hands over _text itself after changing it, and then only the rest of this method is
    // wanted.
    if (&text != &_text) _text = text;
    // The old offsets may lie beyond the new text, so the cursor goes to its end and the selection
    // is dropped.
    _caret = _anchor = _text.size();
    _isSet = false;
    if (_placeholder) _placeholder->SetActive(_text.empty());
    World::RequestDraw();
}

void TextField::OnEnable() {
    Control::OnEnable();
    if (_placeholder) _placeholder->SetActive(_text.empty());
    if (_ring) _ring->SetActive(false);
}

void TextField::OnDisable() {
    Leave();
    Control::OnDisable();
}

void TextField::Focus() {
    // Its window may still be on the way in.
    if (IsFocused() || !IsInteractable() || !IsActive()) return;
    // The other field leaves first, so its OnEndEdit is raised before this one takes the keys.
    if (TextField* other = Focused()) other->Leave();
    Holder = this;
    // The result tells whether the key was used up. Letters are inserted by the text event below,
    // not here.
    Keyboard::Claim(this, [this](const Key& key) { return KeepsKeys() && TakeKey(key); });
    Keyboard::OnText().Add(this, [this](const std::string& text) {
        if (KeepsKeys()) Insert(text);
    });
    // A press on the field or on something within it keeps the focus; one elsewhere, or on
    // nothing, ends it.
    PointerInput::Instance->OnPress.Add(this, [this](const GameObject* hit) {
        if (!hit || !hit->IsWithin(*Object())) Leave();
    });
    if (_ring) _ring->SetActive(true);
    // Comes after Holder is set, since the cursor blinks only in a focused field.
    MoveCaret(_text.size(), false);
}

void TextField::Leave() {
    if (!IsFocused()) return;
    Holder = nullptr;
    Keyboard::Unclaim(this);
    Keyboard::OnText().RemoveAll(this);
    PointerInput::Instance->OnPress.RemoveAll(this);
    _blinking.Stop();
    _isCaretLit = false;
    _anchor = _caret;
    if (_ring) _ring->SetActive(false);
    World::RequestDraw();
    // Raised last, when keys, events and blinking are already given up, so a handler finds a field
    // that is done and may focus another.
    OnEndEdit(_text);
}

void TextField::SelectAll() {
    MoveCaret(0, false);
    MoveCaret(_text.size(), true);
}

// What is seen.

std::string TextField::Shown() const {
    if (Content != TextContent::Password) return _text;
    std::string dots;
    for (std::size_t left = Text::Length(_text); left > 0; left--) dots += Dot;
    return dots;
}

// A dot takes three bytes in UTF-8 whatever letter it hides. In "éa" the offset 2, after the first
// letter, becomes 3 among the dots, and FromShown turns 3 back into 2.
std::size_t TextField::ToShown(std::size_t offset) const {
    return Content == TextContent::Password ? Text::Length(std::string_view(_text).substr(0, offset)) * Dot.size() : offset;
}

std::size_t TextField::FromShown(std::size_t offset) const {
    return Content == TextContent::Password ? Text::Cut(_text, offset / Dot.size()).size() : offset;
}

Rect TextField::Inner() const {
    const Vec2 size = Object()->Transform.Size() - _padding.Sum();
    return {_padding.Left, _padding.Top, std::max(0.0f, size.X), std::max(0.0f, size.Y)};
}

void TextField::Arrange() {
    Canvas& canvas = *Canvas::Instance;
    const Rect inner = Inner();
    // The layout is kept between frames. It is made anew when the text was set, the canvas has
    // another text version or the inner size differs.
    if (!_isSet || _setVersion != canvas.TextVersion() || _setSize != inner.Size()) {
        const std::string shown = Shown();
        TextRequest request;
        request.Text = shown;
        request.Style = Theme::FindStyle(_style);
        // The colour is chosen in OnDraw instead, so a new one needs no new layout.
        request.Style.Tint = {};
        request.Align = _align;
        request.Rich = false;
        request.Carets = true;
        request.Wrap = IsMultiLine;
        // Leaves room for the cursor behind the last letter of a full line.
        if (IsMultiLine) request.MaxWidth = inner.Width - CaretWidth;
        canvas.Set(request, _block);
        _isSet = true;
        _setSize = inner.Size();
        _setVersion = canvas.TextVersion();
    }
    // The cursor stays in sight, and no room is left free that the letters could take.
    const Caret& caret = CaretAt(_caret);
    const Rect& line = _block.Lines[static_cast<std::size_t>(caret.Line)];
    // First brings the span from "from" to "to" into the room, then keeps the shift within the
    // content. With a room of 100 and a cursor from 150 to 153, a shift of 0 becomes 53. If the
    // content then shrinks to 120, the shift can be 20 at most.
    const auto follow = [](float& shift, float from, float to, float room, float all) {
        shift = std::clamp(shift, to - room, from);
        shift = std::clamp(shift, 0.0f, std::max(0.0f, all - room));
    };
    // The room is never less than what must be seen, or the bounds of the first clamp would cross,
    // which std::clamp doesn't allow.
    follow(_shift.X, caret.X, caret.X + CaretWidth, std::max(inner.Width, CaretWidth), _block.Size.X + CaretWidth);
    follow(_shift.Y, line.Y, line.Bottom(), std::max(inner.Height, line.Height), _block.Size.Y);
}

Vec2 TextField::Corner() const {
    const Rect inner = Inner();
    const Vec2 room = inner.Size() - _block.Size;
    // Text smaller than the field is placed by its alignment: 60 units of spare width and a part
    // of one half move it by 30. A single line is centred in height, several lines begin at the
    // top.
    return inner.Position() - _shift + Vec2{std::max(0.0f, room.X) * PartBefore(_align), IsMultiLine ? 0 : std::max(0.0f, room.Y) / 2};
}

void TextField::OnDraw(Painter& painter) {
    Control::OnDraw(painter);
    Arrange();
    const Affine& toRoot = Object()->Transform.ToRoot();
    const Rect inner = Inner();
    const Vec2 from = toRoot * inner.Position(), to = toRoot * Vec2{inner.Right(), inner.Bottom()}, corner = Corner();
    painter.PushClip({from.X, from.Y, to.X - from.X, to.Y - from.Y});
    if (HasSelection()) {
        const Caret &first = CaretAt(std::min(_caret, _anchor)), &last = CaretAt(std::max(_caret, _anchor));
        for (int number = first.Line; number <= last.Line; number++) {
            const Rect& line = _block.Lines[static_cast<std::size_t>(number)];
            // The selection is drawn line by line: the first begins at its caret, the last ends at
            // its own, and lines between are covered whole. Within one line both carets bound the
            // same rectangle.
            const float left = number == first.Line ? first.X : line.X, right = number == last.Line ? last.X : line.Right();
            painter.DrawRect(toRoot, {corner.X + left, corner.Y + line.Y, right - left, line.Height}, Theme::FindColor("selection"));
        }
    }
    Canvas::Instance->Draw(_block, toRoot, corner, _color.A > 0 ? _color : Theme::FindStyle(_style).Tint);
    if (_isCaretLit && ShowsCaret && !IsReadOnly) {
        const Caret& caret = CaretAt(_caret);
        const Rect& line = _block.Lines[static_cast<std::size_t>(caret.Line)];
        painter.DrawRect(toRoot, {corner.X + caret.X, corner.Y + line.Y, CaretWidth, line.Height}, Theme::FindColor("ginger"));
    }
    painter.PopClip();
}

Routine TextField::Blink() {
    for (;;) {
        _isCaretLit = !_isCaretLit;
        World::RequestDraw();
        co_await RealSeconds(BlinkTime);
    }
}

// Where the cursor is.

const Caret& TextField::CaretAt(std::size_t offset) const {
    // Finds the last caret at or before the offset: with carets at 0, 1 and 3, the offset 2 gives
    // the one at 1. Where two share an offset, the later one is taken.
    const auto after = std::ranges::upper_bound(_block.Carets, ToShown(offset), {}, &Caret::Offset);
    return after == _block.Carets.begin() ? _block.Carets.front() : after[-1];
}

std::size_t TextField::Nearest(Vec2 place, int line) const {
    const Caret* nearest = &_block.Carets.front();
    for (const Caret& caret : _block.Carets) {
        if (caret.Line != line) continue;
        // The search starts with the first caret of the text, which may be on another line, so the
        // first caret on the wanted line replaces it whatever its distance.
        if (nearest->Line != line || std::abs(caret.X - place.X) < std::abs(nearest->X - place.X)) nearest = &caret;
    }
    return FromShown(nearest->Offset);
}

std::size_t TextField::OffsetAt(const Pointer& pointer) {
    Arrange();
    // Carets and lines are measured from the corner of the laid out text, which already contains
    // alignment and scrolling.
    const Vec2 place = Object()->Transform.ToRoot().Inverse() * pointer.Position - Corner();
    // A place above the text counts as the first line, and one below it as the last.
    int line = 0;
    while (line + 1 < std::ssize(_block.Lines) && place.Y >= _block.Lines[static_cast<std::size_t>(line)].Bottom()) line++;
    return Nearest(place, line);
}

bool TextField::OnPointerDown(const Pointer& pointer) {
    Control::OnPointerDown(pointer);
    if (!IsHeld()) return true;
    Focus();
    const std::size_t place = OffsetAt(pointer);
    // The place is compared before MoveCaret overwrites the cursor. The time is noted at each
    // press, whether or not it is the second.
    const bool isSecond = Clock::RealNow() - std::exchange(_lastPress, Clock::RealNow()) < DoublePress && place == _caret;
    MoveCaret(place, false);
    if (isSecond) SelectWord();
    return true;
}

// A finger that slides over it scrolls what lies around it.
bool TextField::OnBeginDrag(const Pointer& pointer) { return IsFocused() && !pointer.IsTouch; }
// The anchor stays where the press put it, so the selection reaches from there to the pointer.
void TextField::OnDrag(const Pointer& pointer) { MoveCaret(OffsetAt(pointer), true); }

void TextField::MoveCaret(std::size_t to, bool selects) {
    _caret = to;
    if (!selects) _anchor = to;
    // It is seen while it moves.
    _blinking.Stop();
    // Blink begins by turning the light over, so starting from dark makes the cursor visible at
    // once after each move.
    _isCaretLit = false;
    if (IsFocused()) _blinking = StartRoutine(Blink());
    World::RequestDraw();
}

void TextField::SelectWord() {
    // A password is taken whole, since the bounds of its words would tell where its blanks are.
    if (Content == TextContent::Password) {
        _anchor = 0;
        _caret = _text.size();
        return;
    }
    // In "ab cd" with the cursor at 4, the blank at 2 puts the anchor at 3, and the cursor goes to
    // the end, 5. At 0 there is nothing to search, and 0 - 1 would wrap round to the end of the
    // text.
    const std::size_t before = _caret == 0 ? std::string::npos : _text.find_last_of(" \n", _caret - 1);
    _anchor = before == std::string::npos ? 0 : before + 1;
    _caret = std::min(_text.find_first_of(" \n", _caret), _text.size());
}

std::size_t TextField::Beside(bool isRight, bool byWord) {
    if (byWord && Content == TextContent::Password) return isRight ? _text.size() : 0;
    // To the right, blanks are passed first and then the word: in "ab  cd" the cursor goes from 2
    // to 6.
    if (byWord && isRight)
        return std::min(_text.find_first_of(" \n", std::min(_text.find_first_not_of(" \n", _caret), _text.size())), _text.size());
    if (byWord) {
        // To the left likewise: in "ab cd " it goes from 6 over the blank to the "d" at 4, finds
        // the blank at 2 and stops at 3.
        const std::size_t end = _caret == 0 ? std::string::npos : _text.find_last_not_of(" \n", _caret - 1);
        const std::size_t blank = end == std::string::npos ? end : _text.find_last_of(" \n", end);
        return blank == std::string::npos ? 0 : blank + 1;
    }
    Arrange();
    const Caret* caret = &CaretAt(_caret);
    // One step is one caret of the layout rather than one byte. At either end of the text the
    // cursor stays where it is.
    if (isRight && caret != &_block.Carets.back()) caret++;
    if (!isRight && caret != &_block.Carets.front()) caret--;
    return FromShown(caret->Offset);
}

// Positive numbers go up, negative ones down. Beyond the first line the cursor goes to the text's
// beginning, beyond the last to its end.
std::size_t TextField::Above(int lines) {
    Arrange();
    const Caret& caret = CaretAt(_caret);
    const int line = caret.Line - lines;
    if (line < 0) return 0;
    if (line >= std::ssize(_block.Lines)) return _text.size();
    return Nearest({caret.X, 0}, line);
}

// What the player does with the keys.

bool TextField::KeepsKeys() {
    // A field that stopped working while it had the focus is noticed at the next key or text, and
    // gives up the keys then.
    if (!IsWorking()) Leave();
    return IsFocused();
}

bool TextField::TakeKey(const Key& key) {
    const std::string& name = key.Name;
    if (name == "Escape") {
        Leave();
        // Keeps the key from the window around a field with text in it. Closing the window with an empty field loses nothing.
        return !_text.empty() && !PassesEscape;
    } else if (name == "Tab") {
        FocusNext(key.Shift);
    } else if (name == "Left" || name == "Right") {
        const bool isRight = name == "Right";
        // Without Shift an arrow first ends the selection at its own side: with 2 to 5 selected,
        // Left goes to 2 and Right to 5.
        const std::size_t end = isRight ? std::max(_caret, _anchor) : std::min(_caret, _anchor);
        MoveCaret(HasSelection() && !key.Shift ? end : Beside(isRight, key.Control), key.Shift);
    } else if (name == "Up" || name == "Down") {
        MoveCaret(Above(name == "Up" ? 1 : -1), key.Shift);
    } else if (name == "Home" || name == "End") {
        Arrange();
        // Home and End keep to the line as it is laid out, so in wrapped text they stop at the
        // wrap. With Control they go to the ends of the whole text.
        const int line = CaretAt(_caret).Line;
        const std::size_t end =
            name == "Home" ? (key.Control ? 0 : Nearest({-1, 0}, line)) : (key.Control ? _text.size() : Nearest({FarRight, 0}, line));
        MoveCaret(end, key.Shift);
    } else if (key.Control && name == "A") {
        SelectAll();
    } else if (key.Control && name == "C") {
        Copy();
    } else {
        return Edit(key);
    }
    return true;
}

bool TextField::Edit(const Key& key) {
    const std::string& name = key.Name;
    const bool isReturn = name == "Return";
    // Asked before IsReadOnly, so Return submits a single line even where it can't be changed.
    if (isReturn && !IsMultiLine) {
        Submit();
    } else if (IsReadOnly) {
        return false;
    } else if (isReturn) {
        Insert("\n");
    } else if (name == "Backspace" || name == "Delete") {
        // With nothing selected, the neighbouring letter or word is selected first and then
        // replaced by nothing: in "abc" with the cursor at 2, Backspace puts the anchor at 1 and
        // leaves "ac".
        if (!HasSelection()) _anchor = Beside(name == "Delete", key.Control);
        // The key deletes nothing here, so others may use it.
        if (!HasSelection()) return false;
        Insert("");
    } else if (key.Control && name == "X") {
        Copy();
        // Copy does nothing for a password, so cutting one would lose it without a copy.
        if (HasSelection() && Content != TextContent::Password) Insert("");
    } else if (key.Control && name == "V") {
        const std::string text = Text::Trim(Keyboard::Clipboard());
        // Without its blanks and brackets, a name before an address would become part of it.
        if (Content != TextContent::Email || IsAddress(text)) Insert(Content == TextContent::Email ? text : Keyboard::Clipboard());
    } else {
        // Letters come as text.
        return Text::Length(name) == 1 || name == "Space";
    }
    return true;
}

void TextField::Submit() {
    // Leaves first, so OnEndEdit comes before OnSubmit, and a handler of the latter can move the
    // focus without this field ending it.
    Leave();
    OnSubmit(_text);
}

void TextField::FocusNext(bool backwards) {
    std::vector<TextField*> fields;
    for (const GameObject* root : {World::SceneRoot(), World::KeptRoot()}) {
        for (TextField* field : root->GetComponentsInChildren<TextField>()) {
            // This field is listed even if it is read-only, as its place in the list is where the
            // search for the next begins.
            if (field == this || (field->IsWorking() && !field->IsReadOnly)) fields.push_back(field);
        }
    }
    const auto own = static_cast<std::size_t>(std::ranges::find(fields, this) - fields.begin());
    // Going back adds the count less one, since the unsigned index can't go below 0: from 0 of 3
    // fields, (0 + 2) % 3 gives the last.
    TextField* next = fields[(own + (backwards ? fields.size() - 1 : 1)) % fields.size()];
    if (next == this) return;
    next->Focus();
    // Focus put the cursor at the end, so an anchor at 0 selects the whole text, and typing
    // replaces it.
    next->_anchor = 0;
}

void TextField::Copy() const {
    if (HasSelection() && Content != TextContent::Password)
        Keyboard::SetClipboard(_text.substr(std::min(_caret, _anchor), std::max(_caret, _anchor) - std::min(_caret, _anchor)));
}

void TextField::Insert(std::string_view typed) {
    if (IsReadOnly) return;
    std::string taken;
    while (!typed.empty()) {
        std::string letter = Text::Cut(typed, 1);
        typed.remove_prefix(letter.size());
        if (letter == "\n" && !IsMultiLine) letter = " ";
        // Compared unsigned, or the bytes of letters beyond ASCII could count as negative and be
        // dropped as control signs.
        const bool isControl = static_cast<unsigned char>(letter.front()) < ' ' && letter != "\n";
        if (!isControl && IsIn(Content, letter) && (!Filter || Filter(letter))) taken += letter;
    }
    const std::size_t from = std::min(_caret, _anchor), to = std::max(_caret, _anchor);
    const std::string before = _text.substr(0, from), after = _text.substr(to);
    if (Limit > 0) {
        // The limit counts UTF-16 units, where some signs take two. Selected text is about to go
        // and isn't counted: with a limit of 10, a full text and 3 units selected, 3 may come in.
        // A text already over the limit leaves 0, not a wrapped number.
        const std::size_t used = Text::Utf16Length(before) + Text::Utf16Length(after), limit = static_cast<std::size_t>(Limit);
        taken = Text::CutUtf16(taken, limit - std::min(limit, used));
    }
    const std::string old = std::exchange(_text, before + taken + after);
    if (_text != old) SetTextSilently(_text);
    // SetTextSilently moved the cursor to the end of the text. It belongs behind what was
    // inserted, and is put there before handlers hear of the change.
    MoveCaret(before.size() + taken.size(), false);
    if (_text != old) OnValueChange(_text);
}

}
