/*
 * Posts the answers of a survey to the address its mail gives, if that address is allowed. The
 * address is settled first, and only then are the answers put together with the player's data. The
 * caller hears the result through onFinish: at once with false when the address is refused,
 * otherwise when the request has ended.
 */
#include "Core/Mail/SurveySender.h"

#include "Core/Profile/Information.h"
#include "Core/User/User.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/core/Request.h"
#include "engine/data/EnumNames.h"
#include "engine/http/Url.h"

namespace Wirecat::MailBox::Survey {

using QUELVOAPI::QUELVO_API;
using QUELVOAPI::Core::RequestOptions;

namespace {

constexpr double Patience = 30;
// Where the game's own backend takes answers. A mail must not choose what else is asked of it in the player's name.
constexpr std::string_view OwnAddress = "/api/reports/send";

struct Entry {
    std::string Id, Answer, Type;

    static void Members(auto& type) { type.Field("id", &Entry::Id).Field("answer", &Entry::Answer).Field("type", &Entry::Type); }
};

struct Payload {
    std::string Id, UserId, Email, AppVersion;
    std::vector<Entry> Entries = {};

    static void Members(auto& type) {
        type.Field("id", &Payload::Id)
            .Field("userId", &Payload::UserId)
            .Field("email", &Payload::Email)
            .Field("appVersion", &Payload::AppVersion)
            .Field("entry", &Payload::Entries);
    }
};

Payload MakePayload(const SurveyMessage& survey, const Core::UserSystem::User& user) {
    Payload payload{survey.Id, user.ID, user.Information->Email, QUELVOAPI::Device::Version};
    // Every question gets an entry, in the survey's order. One without an answer is sent with an
    // empty text.
    for (const auto& question : survey.Questions)
        payload.Entries.push_back({question->Id, question->GetAnswerAsString(), NameOf(question->Type())});
    return payload;
}

std::optional<RequestOptions> RequestTo(const std::string& address) {
    // The whole text must match. The same path with a query added goes on to the check for hosts
    // and is refused there, having no https scheme.
    if (address == OwnAddress) return RequestOptions{.Method = QUELVOAPI::Core::Method::POST, .Path = address};
    const auto url = Url::Parse(address);
    const auto& hosts = QUELVO_API::Configuration().SurveyHosts;
    // The host has to equal a configured one, so a subdomain of a listed host doesn't pass.
    if (!url || url->Scheme != "https" || std::ranges::count(hosts, url->Host) == 0) return std::nullopt;
    return RequestOptions{.Method = QUELVOAPI::Core::Method::POST, .Url = address, .NeedAuth = false};
}

}

void SurveySender::SendFeedback(const SurveyMessage& surveyMessage, const Core::UserSystem::User& user,
                                std::function<void(bool success)> onFinish) {
    auto options = RequestTo(surveyMessage.DeployUrl);
    if (!options) {
        Log::Error("Error sending feedback: answers are not for " + Url::WithoutQuery(surveyMessage.DeployUrl));
        return onFinish(false);
    }
    options->Body = MakePayload(surveyMessage, user);
    QUELVOAPI::Core::Request<std::string>(std::move(*options))
        .SetTimeout(Patience)
        .OnResponse([onFinish](const std::string&) {
            Log::Info("Feedback sent successfully.");
            onFinish(true);
        })
        .OnError([onFinish](const QUELVOAPI::Models::RequestError& error) {
            // Another attempt follows such an error. Reporting it would call onFinish before the
            // outcome is known, and again later.
            if (error.IsRetried) return;
            Log::Warning("Error sending feedback: " + error.ToString());
            onFinish(false);
        })
        .Execute();
}

}
