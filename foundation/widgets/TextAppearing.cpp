#include "foundation/widgets/TextAppearing.h"

#include "engine/time/Waits.h"

namespace Wirecat {

namespace {

constexpr std::size_t AllLetters = std::string_view::npos;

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
    // Several letters may be due in one frame.
    double due = Clock::Now();
    for (std::size_t shown = 0; shown <= count; ++shown) {
        GetText()->SetShownLetters(shown);
        due += _charInterval;
        if (_charInterval <= 0 || due > Clock::Now()) co_await NextFrame();
    }
    GetText()->SetShownLetters(AllLetters);
    _showAllText = true;
}

bool TextAppearing::ShowAllText() {
    const bool wasShown = _showAllText;
    _charInterval = 0;
    if (_revealing.IsRunning()) {
        _revealing.Stop();
        GetText()->SetShownLetters(AllLetters);
        _showAllText = true;
    }
    return wasShown;
}

}
