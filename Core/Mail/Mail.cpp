/*
 * Reads mails from JSON into shared, unchangeable objects, and tells whether a survey may be
 * handed in.
 */
#include "Core/Mail/Mail.h"

#include "engine/data/Json.h"

namespace Wirecat::MailBox {

bool SurveyMessage::IsPassed() const {
    return std::ranges::all_of(Questions, [](const auto& question) { return question->Optional || question->IsAnswered(); });
}

Mail::List Mail::ReadList(std::string_view json) {
    std::vector<Mail> mails;
    FromJson(json, mails, ThrowJsonError);
    List list;
    for (Mail& mail : mails) {
        std::erase(mail.Rewards, nullptr);
        Core::RewardsSystem::Reward::DropUnknown(mail.Rewards);
        // IsPassed dereferences each question unchecked, so null ones must go before the mail
        // becomes const.
        if (const auto survey = mail.Survey()) std::erase(survey->Questions, nullptr);
        list.push_back(std::make_shared<const Mail>(std::move(mail)));
    }
    return list;
}

}
