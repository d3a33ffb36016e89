/*
 * Registers the kinds of messages, conditions and questions with their bases, each under a folder
 * plus its type name.
 */
#include "Core/Mail/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Mail/Mail.h"

namespace Wirecat::MailBox {

namespace {

// The file knows them by names that are older than this game's.
template <class Base, class... Kinds> void Register(const std::string& folder) {
    (Core::JsonConverters::StrongTypeConverter::Register<Kinds, Base>(folder + TypeName<Kinds>()), ...);
}

}

// A new kind has to be listed here behind its own base, and the folder strings must match what the
// file uses.
void RegisterTypes() {
    Register<Message, TextMessage, SurveyMessage>("MailBox::");
    using namespace Conditions;
    Register<Condition, AndCondition, OrCondition, RegistrationDate, QuestDone, DayHasCome>("MailBox::Conditions::");
    using namespace Survey;
    Register<QuestionBase, RadioButtonQuestion, CheckBoxQuestion, ScaleQuestion, TextQuestion>("MailBox::Survey::Core::");
}

}
