#pragma once

#include "Core/Mail/Mail.h"

namespace Wirecat::MailBox::Survey {

// Sends the answers of a survey to those who asked. They tell who the player is, so it isn't for the mail alone to say where they go:
// to the reports of the game's own backend ("/api/reports/send"), or to a host that the configuration names, and there encrypted.
struct SurveySender {
    // Says in the end whether they have arrived.
    static void SendFeedback(const SurveyMessage& surveyMessage, const Core::UserSystem::User& user,
                             std::function<void(bool success)> onFinish);
};

}
