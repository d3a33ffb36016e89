/*
 * Types, presses keys and points at text fields, then compares their text and the events they
 * sent. Keys go to the field that has the focus, so each test first gives it by a tap, by Focus or
 * by Tab. Most tests use one field made by the fixture, which also writes down its events in the
 * order they come.
 */
#include "engine/ui/UiTest.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/TextField.h"

using namespace Engine;

namespace {

struct TextFieldTest : UiTest {
    TextField* Field = nullptr;
    // The field's events in a row: "=" and the new text for a change, " end" and " submit". Typing
    // "Mi" and then Return gives "=Mi end submit".
    std::string Heard;

    // A field at the given place, with the attributes that the layout would have.
    TextField* Make(const std::string& attributes = "") {
        const GameObject* object =
            Build("<Field name=\"Field\" hint=\"Write\" left=\"100\" top=\"100\" width=\"600\" " + attributes + "/>");
        Field = object->GetComponentInChildren<TextField>();
        Field->OnValueChange.Add([this](const std::string& text) { Heard += "=" + text; });
        Field->OnEndEdit.Add([this](const std::string&) { Heard += " end"; });
        Field->OnSubmit.Add([this](const std::string&) { Heard += " submit"; });
        return Field;
    }
    // Presses the named keys one after another, with blanks between the names. "^" before a name
    // holds control and "+" holds shift, so "^A Delete" is control with A, then Delete alone.
    static void Press(const std::string& keys) {
        std::istringstream names(keys);
        for (std::string name; names >> name;) {
            const bool control = name.starts_with("^"), shift = name.starts_with("+");
            // The condition counts as 1 or 0, which skips the sign if there is one.
            Keyboard::Press(name.substr(control || shift), control, shift);
            Keyboard::Release(name.substr(control || shift));
        }
    }
};

}

TEST_F(TextFieldTest, TakesWhatIsTypedWhileItHasTheKeys) {
    Make();
    const GameObject* hint = Field->Object()->Find("Hint");
    // Nobody has the keys yet, so this must leave neither text nor an event.
    Keyboard::Type("lost");
    EXPECT_TRUE(hint->IsActive());
    Tap(Field->Object());
    Keyboard::Type("Mi");
    Keyboard::Type("na");
    EXPECT_FALSE(hint->IsActive());
    // In a field of one line Return ends the editing before it submits, and the field gives up the
    // keys, so what is typed next is lost.
    Press("Return");
    Keyboard::Type("lost");
    EXPECT_EQ(Heard, "=Mi=Mina end submit");
    Tap(Field->Object());
    // Far outside the field, which reaches from 100 to 700 across. Leaving it this way ends the
    // editing without submitting.
    Tap({1000, 900});
    EXPECT_FALSE(Field->IsFocused());
    EXPECT_EQ(Heard, "=Mi=Mina end submit end");
}

TEST_F(TextFieldTest, EditsByLettersAndWordsWhateverTheAlphabet) {
    Make();
    struct Case {
        const char *Before, *Keys, *After;
    };
    // The keys start behind the last letter: in "Žofie" two steps left stand before the "i", and
    // Backspace takes the "f". Control with Delete takes a word but not the blank behind it. An
    // "e" with a combining accent goes as a whole, while markup is edited as plain letters, so
    // four steps left pass "</b>".
    for (const auto& [before, keys, after] : std::initializer_list<Case>{
             {"Žofie", "Left Left Backspace", "Žoie"},
             {"Žofie", "Home Delete", "ofie"},
             {"two words", "^Backspace", "two "},
             {"two words", "^Left ^Left ^Delete", " words"},
             {"one two", "+Left +Left +Left Backspace", "one "},
             {"one two", "^A Delete", ""},
             {"one two", "^A ^X ^V ^V", "one twoone two"},
             {"ab", "+Left ^C Right ^V", "abb"},
             // What looks like one letter is one.
             {"cafe\u0301", "Backspace", "caf"},
             {"<b>x</b>", "Left Left Left Left Backspace", "<b></b>"},
         }) {
        // Silently, so that setting up a case sends no change.
        Field->SetTextSilently(before);
        Field->Focus();
        Press("End");
        Press(keys);
        EXPECT_EQ(Field->Text(), after) << before << ": " << keys;
    }
}

TEST_F(TextFieldTest, TakesAPastedAddressOnlyIfItIsOne) {
    Make();
    Field->Content = TextContent::Email;
    Field->Focus();
    // A paste is judged as a whole: the address inside is not picked out, and the field stays
    // empty. Only the white space around an address, as in the next one, is dropped.
    Keyboard::SetClipboard("Mina <mina@attic.example>");
    Press("^V");
    EXPECT_EQ(Field->Text(), "");
    Keyboard::SetClipboard(" mina@attic.example\n");
    Press("^V");
    EXPECT_EQ(Field->Text(), "mina@attic.example");
}

TEST_F(TextFieldTest, LetsInOnlyWhatBelongsThere) {
    Make();
    struct Case {
        TextContent Content;
        int Limit;
        const char *Typed, *Taken;
    };
    // A limit of 0 is none. Letters that are refused don't use it up: of "x47" with a limit of 1
    // the "4" remains. The thumb counts as two, so "a" and one thumb fill a limit of 3. A line
    // break typed into a single line becomes a blank, and a tab is dropped.
    for (const auto& [content, limit, typed, taken] : std::initializer_list<Case>{
             {TextContent::Text, 0, "a|b\nc\t", "ab c"},
             {TextContent::Digits, 1, "x47", "4"},
             {TextContent::Email, 0, "mina @attic.example,", "mina@attic.example"},
             {TextContent::Text, 3, "a👍👍", "a👍"},
             {TextContent::Password, 4, "se|cret", "secr"},
         }) {
        Field->Content = content;
        Field->Limit = limit;
        // Asked about one letter at a time, and lets it in by returning true.
        Field->Filter = [](std::string_view letter) { return letter != "|"; };
        Field->SetTextSilently("");
        Field->Focus();
        Keyboard::Type(typed);
        EXPECT_EQ(Field->Text(), taken);
    }
    // The secret neither shows nor leaves.
    EXPECT_EQ(Field->ShownText(), "••••");
    // A mark that a copy or cut of the secret would overwrite. The cut must not empty the field
    // either.
    Keyboard::SetClipboard("old");
    Press("^A ^C ^X");
    EXPECT_EQ(Keyboard::Clipboard(), "old");
    EXPECT_EQ(Field->Text(), "secr");
    Field->IsReadOnly = true;
    Press("Backspace ^V");
    Keyboard::Type("x");
    EXPECT_EQ(Field->Text(), "secr");
}

TEST_F(TextFieldTest, ThePointerPutsTheCursorAndSelects) {
    Make("text=\"iiii WWWW\"");
    const Rect place = Field->Object()->Transform.RootRect();
    // This near the left edge the press is before the first letter. The one near the right edge is
    // far behind the short text and puts the cursor at its end.
    Tap({place.X + 26, place.Center().Y});
    Keyboard::Type("1");
    EXPECT_EQ(Field->Text(), "1iiii WWWW");
    Tap({place.Right() - 30, place.Center().Y});
    Keyboard::Type("2");
    EXPECT_EQ(Field->Text(), "1iiii WWWW2");
    // The same two places again, so the drag selects the whole text and the typing replaces it.
    PressAt({place.X + 26, place.Center().Y});
    DragTo({place.Right() - 30, place.Center().Y});
    Release();
    Keyboard::Type("all");
    EXPECT_EQ(Field->Text(), "all");

    // Two quick presses take a word, also when only the first one brings the keys.
    Field->SetTextSilently("one two");
    // The first of the two taps now has to bring the focus, and must still count towards the
    // double press.
    Field->Leave();
    for (int i = 0; i < 2; i++) Tap({place.X + 30, place.Center().Y});
    Keyboard::Type("1");
    EXPECT_EQ(Field->Text(), "1 two");
}

TEST_F(TextFieldTest, LosesTheKeysToWhatComesOverIt) {
    Make();
    Field->Focus();
    // No frame runs between this and the typing, so the field must have lost the keys by the first
    // letter.
    Field->Object()->AddComponent<CanvasGroup>()->Interactable = false;
    Keyboard::Type("lost");
    EXPECT_EQ(Heard, " end");
}

TEST_F(TextFieldTest, LongTextsMoveAndWrapUnderTheCursor) {
    Make("multiLine=\"true\" style=\"text\"");
    Field->Object()->Transform.SetHeight(200);
    Field->Focus();
    Keyboard::Type("A sentence that is too long for a single line of this field, and so it goes on below.");
    // With several lines Return writes a line break and the field keeps the keys.
    Press("Return");
    Keyboard::Type("Then a second one");
    // Up goes from the second paragraph to the last row of the wrapped first one, and Home to the
    // start of that row.
    Press("Up Home");
    Keyboard::Type("#");
    // The line's beginning, not the paragraph's.
    EXPECT_GT(Field->Text().find('#'), 10u);
    EXPECT_LT(Field->Text().find('#'), Field->Text().find('\n'));
    Press("Up Up Up Home");
    Keyboard::Type("*");
    EXPECT_EQ(Field->Text().front(), '*');
}

TEST_F(TextFieldTest, TabLeadsOnAndEscapeLeavesWithoutClosingAnythingElse) {
    GameObject* root = Build(R"(<Field name="A" width="300" left="0"/><Field name="B" readOnly="true" width="300" left="0"/>
                                <Field name="C" width="300" left="0" text="old"/>)");
    std::string heard;
    // Hears the keys that no field has kept for itself.
    Keyboard::OnKey().Add(root->GetComponentInChildren<TextField>(), [&](const Key& key) { heard += key.Name; });
    const auto field = [&](const char* name) { return root->Find(name)->GetComponent<TextField>(); };
    field("A")->Focus();
    Press("Tab");
    // B is read-only and is passed over.
    EXPECT_TRUE(field("C")->IsFocused());
    Keyboard::Type("new");
    // Tab also selected the old text, or the new one would stand beside it.
    EXPECT_EQ(field("C")->Text(), "new");
    // The first Escape only takes the focus away. The second finds no field and is the single key
    // that gets through to the listener.
    Press("Tab +Tab Escape Escape");
    EXPECT_EQ(TextField::Focused(), nullptr);
    EXPECT_EQ(heard, "Escape");
}
