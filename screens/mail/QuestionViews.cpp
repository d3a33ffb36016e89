/*
 * Builds the views of a survey's questions and writes what the player answers straight into the
 * question objects. Spawn picks a layout by the question's type, fills the parts that all views
 * share and leaves the rest to View. With options, the events of a line lead to Select, which
 * changes the question and then redraws the lines from it. The question therefore stays the one
 * source of what is chosen.
 */
#include "screens/mail/QuestionViews.h"

#include "engine/data/EnumNames.h"
#include "engine/scene/Layout.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::MailBox::Survey {

namespace {

// The separator can't be typed: it divides the answers.
bool IsNoSeparator(std::string_view letter) { return letter != std::string_view(&QuestionWithOptions::Separator, 1); }

}

void QuestionLine::OnCreate() {
    GetComponent<Toggle>()->OnValueChange.Add(this, [this](bool) { OnClick(); });
    // A line without a field has nothing more to connect.
    if (!input) return;
    input->Filter = &IsNoSeparator;
    input->OnValueChange.Add(this, [this](const std::string& text) { OnInputChange(text); });
}

void QuestionLine::Set(const QuestionOption& option, const std::string& ownWords) {
    description->SetText(QuelvoLocalization::Translate(option.QuestionKey));
    if (!input) return;
    // Silently, so that filling in a stored answer is not taken for typing, which would choose the
    // option.
    input->SetTextSilently(ownWords);
    input->Object()->SetActive(option.CustomAnswer);
}

void QuestionView::Spawn(const std::shared_ptr<QuestionBase>& question, GameObject* content) {
    // The name of the type is part of the layout's name, so a new question type needs a layout
    // called that way, with a QuestionView on it.
    auto* view = Layout::Create("parts/" + NameOf(question->Type()) + "QuestionView", content)->GetComponent<QuestionView>();
    view->description->SetText(QuelvoLocalization::Translate(question->QuestionKey));
    view->required->SetActive(!question->Optional);
    view->View(question);
}

void OptionsQuestionView::View(const std::shared_ptr<QuestionBase>& question) {
    // The question has to be one with options, as they are read right away.
    _question = std::dynamic_pointer_cast<QuestionWithOptions>(question);
    // Lines are added in the order of the options, so an index means the same in _lines and in
    // Options. Select and ShowSelected rely on that.
    for (int index = 0; index < std::ssize(_question->Options); index++) AddLine(index);
    if (const auto scale = std::dynamic_pointer_cast<ScaleQuestion>(question)) {
        before->SetText(QuelvoLocalization::Translate(scale->BeforeTextKey));
        after->SetText(QuelvoLocalization::Translate(scale->AfterTextKey));
    }
    ShowSelected();
}

void OptionsQuestionView::AddLine(int index) {
    auto* added = Layout::Create("parts/" + line, content.Get())->GetComponent<QuestionLine>();
    added->Set(_question->Options[static_cast<std::size_t>(index)], _question->GetCustomAnswer(index));
    added->OnClick.Add(this, [this, index] { Select(index); });
    added->OnInputChange.Add(this, [this, index](const std::string& text) {
        _question->SetCustomAnswer(index, text);
        // Writing an answer also chooses it, and at once: else the press that leaves the field could undo the choice.
        if (!Text::Trim(text).empty() && !_question->IsSelected(index)) Select(index);
    });
    _lines.emplace_back(added);
}

// Stores the line's words before choosing the option; a line without a field gives an empty text.
// The toggle has already changed by itself, so ShowSelected then sets the lines to what the
// question really holds.
void OptionsQuestionView::Select(int index) {
    _question->SetCustomAnswer(index, _lines[static_cast<std::size_t>(index)]->InputAnswer());
    _question->SelectOption(index);
    ShowSelected();
}

// SetSelected is silent, else each redraw would come back as a click and call Select again.
void OptionsQuestionView::ShowSelected() {
    for (int index = 0; index < std::ssize(_lines); index++)
        _lines[static_cast<std::size_t>(index)]->SetSelected(_question->IsSelected(index));
}

void TextQuestionView::View(const std::shared_ptr<QuestionBase>& question) {
    const auto asked = std::dynamic_pointer_cast<TextQuestion>(question);
    input->Filter = &IsNoSeparator;
    input->SetTextSilently(asked->Answer());
    // The handler shares ownership of the question, so it stays alive as long as the field can
    // write to it.
    input->OnValueChange.Add(this, [asked](const std::string& text) { asked->SetAnswer(text); });
}

}
