#include "backend/modules/PromoCodeModule.h"
#include "backend/modules/RemoteConfigModule.h"
#include "backend/modules/ReportsModule.h"
#include "engine/storage/Files.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;

TEST_F(TogetherTest, SmallServicesAnswer) {
    Engine::Files::Write(Folder / "content" / "remote-config.json", R"({"delay": "42", "name": "Mia", "list": "[1, 2]"})");
    Engine::Files::Write(Folder / "content" / "promo-codes.json", R"({"WELCOME": [{"ID": "A"}]})");
    bool isSignedIn = false;
    QUELVO_API::Initialize({}, [&](bool success, const auto*) { isSignedIn = success; });
    RunUntil([&] { return isSignedIn; });

    using Gift = std::map<std::string, std::string>;
    std::vector<Gift> gifts;
    std::string thanks;
    QUELVO_API::RemoteConfig().Fetch().Execute();
    QUELVO_API::PromoCode().Use<Gift>("WELCOME").OnResponse([&](const auto& answer) { gifts = answer; }).Execute();
    QUELVO_API::Reports().Send("It broke", 7, "logs", "user").OnResponse([&](const auto& answer) { thanks = answer; }).Execute();
    Settle();
    EXPECT_EQ(gifts, std::vector{(Gift{{"ID", "A"}})});
    EXPECT_EQ(thanks, "{}");
    const Data::ConfigurationMock& settings = QUELVO_API::RemoteConfig().Configuration;
    EXPECT_EQ(settings.Get<int>("delay"), 42);
    EXPECT_EQ(settings.Get<std::string>("name"), "Mia");
    EXPECT_EQ(settings.Get<std::vector<int>>("list"), (std::vector{1, 2}));
    EXPECT_THROW(settings.Get<bool>("name"), Engine::Exception);
    EXPECT_THROW(settings.Get<int>("none"), Engine::Exception);
}
