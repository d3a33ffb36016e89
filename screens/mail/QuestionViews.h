#pragma once

#include "Core/Mail/Questions.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "foundation/Names.h"

namespace Wirecat::MailBox::Survey {

// An option of a question, with a place for the player's own words where it takes some.
class QuestionLine : public Component {
public:
    Event<> OnClick;
    Event<const std::string&> OnInputChange;

    void Set(const QuestionOption& option, const std::string& ownWords);
    void SetSelected(bool isSelected) { GetComponent<Toggle>()->SetOnSilently(isSelected); }
    std::string InputAnswer() const { return input ? input->Text() : ""; }

    static void Members(auto& type) { type.Field("description", &QuestionLine::description).Field("input", &QuestionLine::input); }

protected:
    void OnCreate() override;

private:
    Ref<Label> description;
    // Only where there is room for it.
    Ref<TextField> input;
};

// A question on its sheet. It shows the answer that the question has already.
class QuestionView : public Component {
public:
    // The one that fits the question.
    static void Spawn(const std::shared_ptr<QuestionBase>& question, GameObject* content);

    static void Members(auto& type) { type.Field("description", &QuestionView::description).Field("required", &QuestionView::required); }

protected:
    virtual void View(const std::shared_ptr<QuestionBase>& question) = 0;

private:
    Ref<Label> description;
    // The mark of one that has to be answered.
    Ref<GameObject> required;
};

// One with options to choose from.
class OptionsQuestionView : public QuestionView {
public:
    static void Members(auto& type) {
        QuestionView::Members(type);
        type.Field("content", &OptionsQuestionView::content)
            .Field("line", &OptionsQuestionView::line)
            .Field("before", &OptionsQuestionView::before)
            .Field("after", &OptionsQuestionView::after);
    }

protected:
    void View(const std::shared_ptr<QuestionBase>& question) override;

private:
    void AddLine(int index);
    void Select(int index);
    void ShowSelected();

    std::shared_ptr<QuestionWithOptions> _question;
    std::vector<Ref<QuestionLine>> _lines;
    Ref<GameObject> content;
    // The layout of its lines.
    std::string line;
    // What the ends of a scale mean.
    Ref<Label> before, after;
};

class TextQuestionView : public QuestionView {
public:
    static void Members(auto& type) {
        QuestionView::Members(type);
        type.Field("input", &TextQuestionView::input);
    }

protected:
    void View(const std::shared_ptr<QuestionBase>& question) override;

private:
    Ref<TextField> input;
};

}
