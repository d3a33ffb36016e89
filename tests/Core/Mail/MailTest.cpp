/*
 * Runs the mail service against a stubbed backend, from the download of a published list through
 * the filter of its conditions to the collecting of rewards and the sending of survey answers. The
 * fixture builds the JSON from small helpers and answers the requests itself. A test steers the
 * service through shared state: the published text, the player's data and the status given to sent
 * answers. Load has to run before a test uses the service, since it creates the component and
 * waits for the mails.
 */
#include "Core/Mail/Mail.h"

#include "Core/Mail/MailBoxService.h"
#include "Core/Mail/RegisterTypes.h"
#include "Core/Mail/SurveySender.h"
#include "Core/PlayerTest.h"
#include "Core/Profile/Information.h"
#include "Core/Quests/QuestsData.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Statistics/Statistics.h"
#include "Core/Texts.h"
#include "Core/Wallet/Wallet.h"

using namespace Wirecat;
using namespace Wirecat::MailBox;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

const std::string Assembly = ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null\"";
// A field without outer braces, ready to be set into a mail's object.
const std::string Text = R"("message":{"$t":"MailBox.TextMessage)" + Assembly + R"(,"textKey":"MAILBOX/x"})";
// A condition that the player was there from that moment of the second of March on.
std::string From(const std::string& time, int comparison) {
    // The time brings its own zone: "12:00:00Z" becomes 2026-03-02T12:00:00Z.
    return R"({"$t":"MailBox.Conditions.RegistrationDate)" + Assembly + R"(,"registrationDate":{"Value":"2026-03-02T)" + time +
           R"("},"operator":{"Op":)" + std::to_string(comparison) + "}}";
}
// The conditions are finished JSON, joined by commas; an empty string gives a group with nothing
// in it.
std::string Group(const std::string& kind, const std::string& conditions) {
    return R"({"$t":"MailBox.Conditions.)" + kind + Assembly + R"(,"conditions":[)" + conditions + "]}";
}
std::string Coins(int amount) {
    return R"({"$t":"Wirecat.Core.RewardsSystem.CurrencyReward)" + Assembly + R"(,"transaction":{"currency":"SOFT","value":)" +
           std::to_string(amount) + "}}";
}

struct MailTest : PlayerTest {
    // What the backend publishes; nothing is an error.
    std::optional<std::string> Published;
    // Path and body of the last POST, with a space between them.
    std::string Sent;
    int StatusOfAnswers = 200;

    MailTest() {
        // The JSON names its types in "$t", so they have to be registered before any list is read.
        Core::RewardsSystem::RegisterTypes(), MailBox::RegisterTypes();
        User->Statistics->RegistrationDate = Now;
        User->Wallet->SOFT.SetValue(0);
        Core::UserSystem::User::SetInstance(User);
        // A POST is recorded and answered with the chosen status. Any other request depends on the
        // published text: without one it gets 404, otherwise its checksum or the text itself.
        Backend.OnRequest = [this](const StubBackend::Request& request) -> StubBackend::Answer {
            if (request.Method == "POST") {
                Sent = request.Path + " " + request.Body;
                return {.Status = StatusOfAnswers, .Body = "{}"};
            }
            if (!Published) return {.Status = 404};
            // The checksum is a hash of the text, so it follows whatever a test publishes.
            if (request.Path.starts_with("/api/storage-info/"))
                return {.Body = R"({"checksum":")" + std::to_string(std::hash<std::string>()(*Published)) + "\"}"};
            return {.Body = *Published};
        };
    }
    ~MailTest() override {
        // A download may still be on its way to the disk.
        Settle();
        // The global player is taken away only after the stop, so that nothing still running finds
        // it null.
        Stop();
        Core::UserSystem::User::SetInstance(nullptr);
    }

    // The text is set before the service exists, so that its first request already meets it. One
    // frame passes before Instance is used, and the wait then ends with the first change of the
    // mail count.
    MailBoxService& Load(std::optional<std::string> published) {
        Published = std::move(published);
        GameObject::Create("Mail")->AddComponent<MailBoxService>();
        bool hasCome = false;
        Frame();
        MailBoxService::Instance->OnMailsCountChanged.Add([&] { hasCome = true; });
        EXPECT_TRUE(RunUntil([&] { return hasCome; }));
        return *MailBoxService::Instance;
    }
    static std::vector<std::string> IdsOf(const MailBoxService& service) {
        std::vector<std::string> ids;
        for (const auto& mail : service.Mails()) ids.push_back(mail->Id);
        return ids;
    }
};

}

TEST_F(MailTest, ShowsWhatIsMeantForThePlayerInTheFilesOrder) {
    // The player registered at 12:00 UTC. The first condition asks for later than 11:00 and holds,
    // the second for later than 12:00 and fails, the third includes 12:00 itself, and 13:00 at
    // +01:00 is that same moment.
    const std::string before = From("11:00:00Z", 2), now = From("12:00:00Z", 2), since = From("12:00:00Z", 3),
                      zone = From("13:00:00+01:00", 4);
    // All conditions of a mail have to hold, so "both" fails on its second one, while "either"
    // needs just one of its two. An empty list or group lets the mail through, even an empty Or.
    const std::pair<const char*, std::string> mails[]{
        {"plain", ""},
        {"after", before},
        {"notAfterNow", now},
        {"sinceNow", since},
        {"inAnotherZone", zone},
        {"both", before + "," + now},
        {"either", Group("OrCondition", now + "," + before)},
        {"neither", Group("OrCondition", now)},
        {"emptyOr", Group("OrCondition", "")},
        {"emptyAnd", Group("AndCondition", "")},
    };
    std::string json;
    // Doubled braces come out of Format as single ones. The conditions are appended to its result,
    // so that the braces in their JSON aren't read as part of the pattern.
    for (const auto& [id, conditions] : mails)
        json += (json.empty() ? "" : ",") + Format(R"({{"id":"{0}","conditions":{{"conditions":[)", id) + conditions + "]}}";
    EXPECT_THAT(IdsOf(Load("[{\"id\":\"bare\"}," + json + "]")),
                ElementsAre("bare", "plain", "after", "sinceNow", "inAnotherZone", "either", "emptyOr", "emptyAnd"));
}

TEST_F(MailTest, BringsTheLettersOfTheGameWhereNoneCanBeHad) {
    // The first round gets a 404, the second a list with an unknown type. In both the letters that
    // come with the game take over, recognised here by one of their IDs.
    for (const auto& published : {std::optional<std::string>(), std::optional<std::string>("[{\"message\":{\"$t\":\"Trojan\"}}]")}) {
        EXPECT_THAT(IdsOf(Load(published)), testing::Contains("off-a-tram-09"));
        Restart();
    }
}

TEST_F(MailTest, BringsLettersWithTheTaleAndTheSeasons) {
    Conditions::QuestDone done;
    done.Chapter = "attic", done.Quest = "attic.lamp";
    EXPECT_FALSE(done.IsMet(*User, Now));
    User->QuestsData->SilentlyCompleteQuest("attic", "attic.lamp");
    EXPECT_TRUE(done.IsMet(*User, Now));

    // The second of March 2026.
    User->Statistics->CreatedDate = Now;
    // A day counts from its first coming after the account was created, and stays met. With an
    // account of 2 March 2026, 20 March is met from that year on, still on 1 February 2027, but 15
    // January only from 2027.
    Conditions::DayHasCome spring, winter;
    spring.Month = 3, spring.Day = 20, winter.Month = 1, winter.Day = 15;
    EXPECT_FALSE(spring.IsMet(*User, DateTime::Utc(2026, 3, 19, 23)));
    EXPECT_TRUE(spring.IsMet(*User, DateTime::Utc(2026, 3, 20)));
    EXPECT_TRUE(spring.IsMet(*User, DateTime::Utc(2027, 2, 1)));
    EXPECT_FALSE(winter.IsMet(*User, DateTime::Utc(2026, 12, 31)));
    EXPECT_TRUE(winter.IsMet(*User, DateTime::Utc(2027, 1, 15)));
}

TEST_F(MailTest, GivesEachGiftOnce) {
    const std::string survey = R"("message":{"$t":"MailBox.SurveyMessage)" + Assembly +
                               R"(,"questions":[{"$t":"MailBox.Survey.Core.TextQuestion)" + Assembly + "}]}";
    MailBoxService& service = Load("[{\"id\":\"a\"," + Text + ",\"rewards\":[" + Coins(100) + "]},{\"id\":\"b\"," + Text +
                                   ",\"rewards\":[" + Coins(30) + "]},{\"id\":\"s\"," + survey + ",\"rewards\":[" + Coins(1000) + "]}]");
    // A copy in the published order a, b, s, so the indices stay the same while rewards are taken.
    const Mail::List mails = service.Mails();
    EXPECT_EQ(service.CountWaiting(), 3);
    EXPECT_TRUE(service.CollectMailReward(mails[0]));
    EXPECT_FALSE(service.CollectMailReward(mails[0]));
    EXPECT_EQ(User->Wallet->SOFT.Value(), 100);
    // Nobody opened this mail; taking its reward marks it as read too.
    EXPECT_TRUE(service.IsMailRead(*mails[0]));
    // A survey has to be answered first.
    EXPECT_FALSE(service.CollectMailReward(mails[2]));
    // Only b can still be collected, as a is done and s unanswered: 100 + 30 = 130. It reports
    // success although the survey is left over.
    EXPECT_TRUE(service.CollectAllMailsRewards());
    EXPECT_EQ(User->Wallet->SOFT.Value(), 130);
    EXPECT_TRUE(service.HasUncollectedMails());
    EXPECT_EQ(service.CountWaiting(), 1);

    // The answer goes into the question that the mail itself holds, which frees its reward: 130 +
    // 1000 = 1130.
    std::dynamic_pointer_cast<Survey::TextQuestion>(mails[2]->Survey()->Questions[0])->SetAnswer("Rain");
    EXPECT_TRUE(service.CollectMailReward(mails[2]));
    EXPECT_EQ(User->Wallet->SOFT.Value(), 1130);
    EXPECT_FALSE(service.HasUncollectedMails());
}

TEST_F(MailTest, SendsTheAnswersOfASurvey) {
    User->QuestsData->SilentlyCompleteQuest("office", "office.key");
    // Nothing is published, so the survey is looked for among the letters that come with the game.
    const auto& mails = Load(std::nullopt).Mails();
    const auto survey = (*std::ranges::find(mails, "four-questions", [](const auto& mail) { return mail->Id; }))->Survey();
    ASSERT_TRUE(survey);
    const auto options = [&](std::size_t i) { return std::dynamic_pointer_cast<Survey::QuestionWithOptions>(survey->Questions[i]); };
    // In a radio question the later choice replaces the earlier one, so 3 remains and is sent with
    // its text as "3: the stove".
    options(0)->SelectOption(0);
    options(0)->SelectOption(3);
    options(0)->SetCustomAnswer(3, "the stove");
    // Choosing an option of a check box again takes it back: 2 goes, 0 and 1 remain and are sent
    // as "0|1".
    options(1)->SelectOption(2);
    options(1)->SelectOption(0);
    options(1)->SelectOption(2);
    options(1)->SelectOption(1);
    EXPECT_FALSE(survey->IsPassed());
    // Index 9 doesn't count as an answer, index 4 does. The text question may stay empty and is
    // sent that way.
    options(2)->SelectOption(9);
    EXPECT_FALSE(survey->IsPassed());
    options(2)->SelectOption(4);
    EXPECT_TRUE(survey->IsPassed());

    User->Information->Email = "mina@attic.example";
    QUELVOAPI::Device::Version = "1.0";
    // The result stays empty if the callback isn't called, so a reported failure differs from no
    // report at all.
    const auto send = [&] {
        std::optional<bool> success;
        Survey::SurveySender::SendFeedback(*survey, *User, [&](bool isSent) { success = isSent; });
        RunUntil([&] { return success.has_value(); });
        return success;
    };
    EXPECT_EQ(send(), true);
    EXPECT_EQ(Sent, R"(/api/reports/send {"id":"four-questions-1","userId":"A","email":"mina@attic.example","appVersion":"1.0","entry":[)"
                    R"({"id":"sleep","answer":"3: the stove","type":"Radio"},{"id":"more","answer":"0|1","type":"CheckBox"},)"
                    R"({"id":"loud","answer":"4","type":"Scale"},{"id":"else","answer":"","type":"Text"}]})");
    StatusOfAnswers = 500;
    EXPECT_EQ(send(), false);

    // Nobody else hears who the player is, whatever a mail says, and nothing else is asked of the backend.
    Sent.clear();
    // Even the full address of the backend is refused. The last one starts with the right path and
    // then climbs out of it, so comparing the beginning alone wouldn't be enough.
    for (const std::string& address : {Backend.Address + "/api/reports/send", std::string("https://elsewhere.example/"), std::string(),
                                       std::string("/api/reports/send/../../id/v2/account/delete")}) {
        survey->DeployUrl = address;
        EXPECT_EQ(send(), false) << address;
    }
    EXPECT_EQ(Sent, "");
}

TEST_F(MailTest, AllThatTheLettersSayIsWritten) {
    std::set<Survey::QuestionType> kinds;
    // Read straight from the file, without the service and its conditions, so letters that wait
    // for a quest or a date are checked too.
    for (const auto& mail : Mail::ReadList(Files::Read(QUELVOAPI::Device::Resources / "MailBox/Mails.json"))) {
        for (const std::string& key : {mail->Title, mail->From, mail->Message->TextKey}) ExpectText(key);
        EXPECT_FALSE(mail->Rewards.empty()) << mail->Id;
        if (!mail->Survey()) continue;
        for (const auto& question : mail->Survey()->Questions) {
            kinds.insert(question->Type());
            ExpectText(question->QuestionKey);
            const auto choice = std::dynamic_pointer_cast<Survey::QuestionWithOptions>(question);
            if (!choice) continue;
            for (const auto& option : choice->Options) ExpectText(option.QuestionKey);
        }
    }
    // The set holds a type once, so the letters together have to ask questions of four different
    // types.
    EXPECT_EQ(kinds.size(), 4u);
}
