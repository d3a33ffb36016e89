#include "backend/modules/QUELVOIDModule.h"
#include "backend/modules/TimeStampModule.h"
#include "backend/modules/VersionValidatorModule.h"
#include "together/TogetherTest.h"

using namespace QUELVOAPI;

namespace {

struct AccountTest : TogetherTest {
    std::string Initialize() {
        std::string outcome;
        QUELVO_API::Initialize({}, [&](bool success, const Models::RequestError* error) { outcome = success ? "ok" : error->ToString(); });
        RunUntil([&] { return !outcome.empty(); });
        return outcome;
    }
};

}

TEST_F(AccountTest, ANewPlayerStartsAsAGuestAndComesBack) {
    EXPECT_EQ(Initialize(), "ok");
    const std::string id = QUELVO_API::QUELVOID().AuthorizedAccount()->ID;
    Restart();
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(QUELVO_API::QUELVOID().AuthorizedAccount()->ID, id);

    std::string version;
    std::int64_t ticks = 0;
    QUELVO_API::Version().Validate().OnResponse([&](const std::string& answer) { version = answer; }).Execute();
    QUELVO_API::TimeStamp().Get().OnResponse([&](const auto& answer) { ticks = answer.ticks; }).Execute();
    Settle();
    EXPECT_EQ(version, "true");
    EXPECT_NEAR(static_cast<double>(ticks), static_cast<double>(Engine::Clock::UnixMilliseconds()), 1000);

    // The list of accounts is lost, but not what names the device.
    Settings->Delete("QID_ACCOUNTS");
    Restart();
    EXPECT_EQ(Initialize(), "ok");
    EXPECT_EQ(QUELVO_API::QUELVOID().AuthorizedAccount()->ID, id);
}
