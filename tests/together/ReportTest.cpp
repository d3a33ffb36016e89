/*
 * Sends a player's report with the logs and checks what arrives and what stays on disk. The
 * fixture puts an old log in place before the logger starts. Send waits for the task, in which the
 * logs are uploaded first and the report, carrying their path, follows.
 */
#include "engine/data/JsonValue.h"
#include "engine/storage/Files.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "together/TogetherTest.h"

#include <gmock/gmock.h>

using namespace QUELVOAPI;
using Wirecat::ThreadedLogger;

namespace {

struct ReportTest : TogetherTest {
    const std::filesystem::path OldLog = Folder / "LOGS" / "1.log";

    ReportTest() {
        Engine::Files::Write(OldLog, "yesterday");
        Engine::GameObject::Create("Logger")->AddComponent<ThreadedLogger>();
        Frame();
        SignIn();
    }
    Core::ResponseResult<std::string> Send() {
        const auto task = ThreadedLogger::SendReport("The cat is stuck", JSON::Object().Add("Sender", std::string("Mia")));
        RunUntil([&] { return task.IsDone(); });
        return task.Result();
    }
};

}

TEST_F(ReportTest, BringsItsLogsAlong) {
    ASSERT_TRUE(Send().IsSuccess);
    // The report is the last request, as it needs the path of the uploaded logs.
    const std::string report = Backend.Requests.back().Body;
    EXPECT_THAT(report, testing::HasSubstr(R"("message":"The cat is stuck")"));
    EXPECT_THAT(report, testing::HasSubstr(R"("payload":{"Sender":"Mia"})"));
    const auto path = JSON::From<std::map<std::string, Engine::JsonValue>>(report).at("logPath").Text();
    EXPECT_THAT(Ask(Core::Request<std::string>({.Url = path})).Data, testing::HasSubstr("1.log\nyesterday\n"));
    // The log goes on in a new file, as soon as its thread gets there.
    EXPECT_TRUE(RunUntil([&] { return Engine::Files::List(Folder / "LOGS") == std::vector{ThreadedLogger::FilePath()}; }));
}

TEST_F(ReportTest, KeepsTheLogsWhenItCannotBeSent) {
    // Fails the upload in one round and the report itself in the other. The old log has to outlive
    // both.
    for (const char* path : {"/api/storage/", "/api/reports/"}) {
        Fault = [&](const auto& request) {
            return request.Path.starts_with(path) ? std::optional(StubBackend::Answer{.Status = 500}) : std::nullopt;
        };
        EXPECT_FALSE(Send().IsSuccess);
        EXPECT_TRUE(std::filesystem::exists(OldLog));
    }
}

TEST_F(ReportTest, ALogWithoutEndIsCut) {
    // 20 << 20 is 20,971,520 bytes. The report still gets through.
    Engine::Files::Write(OldLog, std::string(20 << 20, '#'));
    EXPECT_TRUE(Send().IsSuccess);
}
