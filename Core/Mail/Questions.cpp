/*
 * Keeps the choices and the player's own words for a question with options, and joins them into
 * the text that is sent. An index without an option changes nothing.
 */
#include "Core/Mail/Questions.h"

#include "engine/values/Text.h"

namespace Wirecat::MailBox::Survey {

void QuestionWithOptions::SelectOption(int index) {
    if (!HasOption(index)) return;
    // Check boxes toggle: choosing 0, 2 and 0 again leaves 2. The other kinds replace the earlier
    // choice.
    if (Type() != QuestionType::CheckBox)
        _selectedIndices = {index};
    else if (std::erase(_selectedIndices, index) == 0)
        _selectedIndices.push_back(index);
    OnAnswerChanged();
}

void QuestionWithOptions::SetCustomAnswer(int index, const std::string& text) {
    if (HasOption(index)) _customAnswers[index] = text;
}

std::string QuestionWithOptions::GetCustomAnswer(int index) const {
    const auto found = _customAnswers.find(index);
    return found == _customAnswers.end() ? "" : found->second;
}

std::string QuestionWithOptions::GetAnswerAsString() const {
    std::string answer;
    for (const int index : _selectedIndices) {
        if (!answer.empty()) answer += Separator;
        answer += std::to_string(index);
        // Words for an option that isn't chosen stay in the map, unsent.
        const std::string own = GetCustomAnswer(index);
        if (!Text::Trim(own).empty()) answer += ": " + own;
    }
    return answer;
}

}
