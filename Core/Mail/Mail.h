#pragma once

#include "Core/Catalogue/SpriteInfo.h"
#include "Core/Mail/Conditions.h"
#include "Core/Mail/Questions.h"
#include "Core/Rewards/Reward.h"
#include "engine/values/Guid.h"

// Letters to all players, which are published in a file. What a player has read and taken stands in their record, by the mails' IDs.
namespace Wirecat::MailBox {

// What a mail says.
class Message {
public:
    virtual ~Message() = default;

    std::string TextKey;

    static void Members(auto& type) { type.Field("textKey", &Message::TextKey); }
};

class TextMessage : public Message {
public:
    static void Members(auto& type) { Message::Members(type); }
};

class SurveyMessage : public Message {
public:
    // Goes along with the answers. The mail has another one.
    std::string Id;
    std::vector<std::shared_ptr<Survey::QuestionBase>> Questions;
    // Where the answers are sent: see SurveySender.
    std::string DeployUrl;

    // Whether all questions are answered that have to be.
    bool IsPassed() const;

    static void Members(auto& type) {
        Message::Members(type);
        type.Field("id", &SurveyMessage::Id).Field("questions", &SurveyMessage::Questions).Field("deployUrl", &SurveyMessage::DeployUrl);
    }
};

struct Mail {
    std::string Id = Engine::Guid::New().Dashed();
    Core::Helpers::SpriteInfo PreviewIcon;
    std::string Title = "MAILBOX/", From = "MAILBOX/";
    // Letters that come with the tale or a season have none.
    SerializableDateTime UtcDate;
    std::shared_ptr<MailBox::Message> Message;
    Core::RewardsSystem::Reward::List Rewards;
    Conditions::AndCondition ConditionsProcessor;

    bool operator==(const Mail& other) const { return Id == other.Id; }
    // Null for a plain one.
    std::shared_ptr<SurveyMessage> Survey() const { return std::dynamic_pointer_cast<SurveyMessage>(Message); }

    using List = std::vector<std::shared_ptr<const Mail>>;
    // Throws when it is no list of mails, or one of them gives what doesn't exist.
    static List ReadList(std::string_view json);

    static void Members(auto& type) {
        type.Field("id", &Mail::Id)
            .Field("previewIcon", &Mail::PreviewIcon)
            .Field("title", &Mail::Title)
            .Field("from", &Mail::From)
            .Field("utcDate", &Mail::UtcDate)
            .Field("message", &Mail::Message)
            .Field("rewards", &Mail::Rewards)
            .Field("conditions", &Mail::ConditionsProcessor);
    }
};

}
