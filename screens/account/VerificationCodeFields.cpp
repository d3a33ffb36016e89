/*
 * Gathers a code of digits from the keys on the screen, the keyboard and the clipboard. These all
 * pass through Enter, which filters the text and puts it into one hidden source of truth, the text
 * field. The field's change event then runs Show, which redraws the places and passes the news on.
 * Begin starts a new code and tells the player where to find it, in a local file or in a letter.
 */
#include "screens/account/VerificationCodeFields.h"

#include "backend/core/Device.h"
#include "engine/app/Desktop.h"
#include "engine/app/Keyboard.h"
#include "engine/motion/Tween.h"
#include "engine/text/RichText.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::QuelvoID {

namespace {

constexpr float FadeSeconds = 0.2f;
// The backend inside the game has no post office: it leaves the codes here.
constexpr const char* LetterBox = "codes.txt";
constexpr auto NewLetter = std::chrono::minutes(1);

std::filesystem::path PathOfLetters() { return QUELVOAPI::Device::PersistentDataPath / LetterBox; }

// Whether the code has just arrived there. Another backend sends real letters.
bool HasLetter() {
    // With an error code a missing file is no exception, but simply means that there is no letter.
    std::error_code error;
    const auto written = std::filesystem::last_write_time(PathOfLetters(), error);
    return !error && std::filesystem::file_time_type::clock::now() - written < NewLetter;
}

// Writes it as people do: "~/…". The end of a long one says enough.
std::string ShortPath(const std::filesystem::path& path) {
    constexpr std::size_t longest = 38;
    const char* home = std::getenv("HOME");
    std::string text = path;
    // The slash keeps a longer name from matching: with a home of "/home/ann",
    // "/home/ann/x/codes.txt" becomes "~/x/codes.txt", but "/home/anna/x" stays as it is.
    if (home && *home && text.starts_with(std::string(home) + "/")) text = "~" + text.substr(std::strlen(home));
    // A path of more than 38 bytes keeps just its last folder and the file name, as in
    // "…/x/codes.txt".
    return text.size() <= longest ? text : "…/" + (path.parent_path().filename() / path.filename()).string();
}

}

void VerificationCodeFields::OnCreate() {
    codeField->OnValueChange.Add(this, &VerificationCodeFields::Show);
    for (std::size_t digit = 0; digit < keys.size(); digit++) {
        // The place of a key in the list is the digit that it enters, so the order of the list
        // matters.
        keys[digit]->OnClick.Add(this, [this, digit] { Enter(GetCode() + std::to_string(digit)); });
    }
    // Takes digits even when the field has lost the keyboard.
    Keyboard::OnText().Add(this, [this](const std::string& typed) {
        // A focused field takes the text by itself; without this check it would be entered twice.
        if (!TextField::Focused() && codeField->IsWorking()) Enter(GetCode() + typed);
    });
    pasteBtn->OnClick.Add(this, [this] { Enter(Keyboard::Clipboard()); });
    // Takes off one digit if there is one: "123" becomes "12", and an empty code stays empty
    // instead of the size wrapping below zero.
    eraseBtn->OnClick.Add(this, [this] { Enter(GetCode().substr(0, GetCode().size() - !GetCode().empty())); });
    openBtn->OnClick.Add(this, [] { Desktop::Open(PathOfLetters()); });
}

void VerificationCodeFields::Begin(const std::string& email) {
    Enter("");
    const bool isHere = HasLetter();
    openBtn->Object()->SetActive(isHere);
    note->SetText(isHere ? QuelvoLocalization::Translate("QUELVO_ID/code_is_here", {ShortPath(PathOfLetters())})
                         : QuelvoLocalization::Translate("QUELVO_ID/code_is_sent", {EscapeTags(email)}));
}

void VerificationCodeFields::Enter(const std::string& code) {
    std::string entered;
    // Drops all but digits, so a pasted "12 34-567" gives "1234567", which is then cut to
    // "123456". The letter is unsigned because isdigit isn't defined for negative values.
    std::ranges::copy_if(code, std::back_inserter(entered), [](unsigned char letter) { return std::isdigit(letter); });
    codeField->SetText(entered.substr(0, MaxCodeDigits));
    codeField->Focus();
}

void VerificationCodeFields::Show() {
    for (std::size_t i = 0; i < icons.size(); i++) {
        const bool isFilled = i < GetCode().size();
        // An emptied place keeps its old digit, so that this can still be seen while it fades out.
        if (isFilled) digits[i]->SetText(GetCode().substr(i, 1));
        // An earlier fade may still be running and would pull the same alpha another way.
        Tween::KillAll(icons[i].Get());
        Tween::To(icons[i].Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, isFilled ? 1.0f : 0.0f, FadeSeconds);
    }
    OnValueChanged();
}

}
