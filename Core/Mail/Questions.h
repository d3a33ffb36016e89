#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

// What a survey asks. The answers stand in the questions themselves for as long as the game runs.
namespace Wirecat::MailBox::Survey {

enum class QuestionType { Text, Radio, CheckBox, Scale };

class QuestionBase {
public:
    virtual ~QuestionBase() = default;

    Event<> OnAnswerChanged;

    std::string Id;
    // The key of its translation, as are all texts of a mail.
    std::string QuestionKey = "MAILBOX/";
    // The survey can be sent without an answer to it.
    bool Optional = false;

    virtual QuestionType Type() const = 0;
    virtual bool IsAnswered() const = 0;
    // As it is sent.
    virtual std::string GetAnswerAsString() const = 0;

    static void Members(auto& type) {
        type.Field("id", &QuestionBase::Id).Field("question", &QuestionBase::QuestionKey).Field("optional", &QuestionBase::Optional);
    }
};

class TextQuestion : public QuestionBase {
public:
    const std::string& Answer() const { return _answer; }
    void SetAnswer(const std::string& answer) {
        _answer = answer;
        OnAnswerChanged();
    }

    QuestionType Type() const override { return QuestionType::Text; }
    bool IsAnswered() const override { return !_answer.empty(); }
    std::string GetAnswerAsString() const override { return _answer; }

    static void Members(auto& type) { QuestionBase::Members(type); }

private:
    std::string _answer;
};

struct QuestionOption {
    std::string QuestionKey;
    // The player may add words of their own to it.
    bool CustomAnswer = false;

    static void Members(auto& type) {
        type.Field("questionKey", &QuestionOption::QuestionKey).Field("customAnswer", &QuestionOption::CustomAnswer);
    }
};

// One that is answered by choosing. Options are known by their places.
class QuestionWithOptions : public QuestionBase {
public:
    // Divides the options in an answer, so the player's own words can't contain it.
    static constexpr char Separator = '|';

    std::vector<QuestionOption> Options;

    // In the order of choosing.
    const std::vector<int>& SelectedIndices() const { return _selectedIndices; }
    bool IsSelected(int index) const { return std::ranges::count(_selectedIndices, index) > 0; }
    // Where several can be chosen, choosing one again takes it back.
    void SelectOption(int index);

    // The player's own words to an option. They count while it is chosen.
    void SetCustomAnswer(int index, const std::string& text);
    std::string GetCustomAnswer(int index) const;

    bool IsAnswered() const override { return !_selectedIndices.empty(); }
    // "0|2: abc"
    std::string GetAnswerAsString() const override;

    static void Members(auto& type) {
        QuestionBase::Members(type);
        type.Field("options", &QuestionWithOptions::Options);
    }

private:
    bool HasOption(int index) const { return index >= 0 && index < std::ssize(Options); }

    std::vector<int> _selectedIndices;
    std::map<int, std::string> _customAnswers;
};

class RadioButtonQuestion : public QuestionWithOptions {
public:
    QuestionType Type() const override { return QuestionType::Radio; }
    static void Members(auto& type) { QuestionWithOptions::Members(type); }
};

class CheckBoxQuestion : public QuestionWithOptions {
public:
    QuestionType Type() const override { return QuestionType::CheckBox; }
    static void Members(auto& type) { QuestionWithOptions::Members(type); }
};

// From little to much.
class ScaleQuestion : public QuestionWithOptions {
public:
    // What stands below its two ends.
    std::string BeforeTextKey = "MAILBOX/", AfterTextKey = "MAILBOX/";

    QuestionType Type() const override { return QuestionType::Scale; }

    static void Members(auto& type) {
        QuestionWithOptions::Members(type);
        type.Field("beforeTextKey", &ScaleQuestion::BeforeTextKey).Field("afterTextKey", &ScaleQuestion::AfterTextKey);
    }
};

}
