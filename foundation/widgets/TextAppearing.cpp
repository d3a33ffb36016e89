#include "foundation/widgets/TextAppearing.h"

#include "engine/time/Waits.h"

namespace Wirecat {

namespace {

constexpr std::size_t AllLetters = std::string_view::npos;
// Between two letters, for those who are in a hurry.
constexpr float HurriedInterval = 1.0f / 120;

// Letters are counted as they are read, not by their bytes.
std::size_t LettersOf(std::string_view text) {
    return static_cast<std::size_t>(std::ranges::count_if(text, [](char byte) { return (byte & 0xC0) != 0x80; }));
}

}

void TextAppearing::StartAnimation(const std::string& value) {
    _revealing.Stop();
    _showAllText = false;
    GetText()->SetText(value);
    GetText()->SetShownLetters(0);
    _revealing = StartRoutine(Reveal());
}

Routine TextAppearing::Reveal() {
    co_await Seconds(startPause);
    const std::size_t count = LettersOf(GetText()->Text());
    // Each letter comes at its own time, however long the frames last: several in one, or none.
    const double start = Clock::Now();
    for (std::size_t shown = 0; shown <= count; ++shown) {
        GetText()->SetShownLetters(shown);
        const double due = start + static_cast<double>(shown + 1) * _charInterval;
        while (Clock::Now() < due) co_await NextFrame();
    }
    GetText()->SetShownLetters(AllLetters);
    _showAllText = true;
}

bool TextAppearing::ShowAllText() {
    const bool wasShown = _showAllText;
    _charInterval = HurriedInterval;
    if (_revealing.IsRunning()) {
        _revealing.Stop();
        GetText()->SetShownLetters(AllLetters);
        _showAllText = true;
    }
    return wasShown;
}

}
