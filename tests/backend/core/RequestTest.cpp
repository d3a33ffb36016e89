/*
 * Sends requests through the client to a stub and compares what the callbacks report with what the
 * stub received. `Record` turns the callbacks into one line, so that their order and number are
 * checked together. `Settle` lets frames pass until a request and whatever follows from it, such
 * as a new token and another try, is over, and the results are compared after that.
 */
#include "backend/core/Request.h"

#include "backend/ClientTest.h"
#include "backend/modules/QUELVOIDModule.h"
#include "engine/storage/Files.h"
#include "engine/values/Encoding.h"
#include "engine/values/Hash.h"

using namespace QUELVOAPI;
using Core::Method;
using Core::Request;
using Models::RequestError;

namespace {

struct Point {
    int X = 0;
    // Neither 0 nor a value that an answer sends, so a member that could not be read shows.
    int Y = 7;
    static void Members(auto& type) { type.Field("x", &Point::X).Field("y", &Point::Y); }
};

// What a request reports, as one line.
template <class T> std::shared_ptr<std::string> Record(const Request<T>& request) {
    // Shared with the callbacks, which may outlive this call. A refusal with a key reads
    // "404no_such_thing finish "; without a key the number stands alone.
    auto log = std::make_shared<std::string>();
    request.OnResponse([log](const T&) { *log += "answer "; })
        .OnError([log](const RequestError& error) { *log += std::to_string(error.responseCode) + error.Key + " "; })
        .OnFinish([log] { *log += "finish "; });
    return log;
}

struct RequestTest : ClientTest {
    // Somebody who has signed in, with a token that is no longer good.
    static void SignIn() {
        Models::QUELVO_ID::Account account;
        account.ID = "A";
        account.Email = "";
        account.Token = "old";
        account.RefreshToken = "refresh";
        QUELVO_API::QUELVOID().Storage().RegistrateAccount(account);
    }
};

}

TEST_F(RequestTest, SendsItsBodySignedAndInThePlayersName) {
    // `y` has the wrong type and `z` is unknown: `x` must be read all the same, and `y` keeps its
    // 7.
    Backend.OnRequest = [](const auto&) { return StubBackend::Answer{.Body = R"({"y": "no number", "x": 3, "z": 1})"}; };
    Modules::AuthenticationModule::TOKEN = "secret";
    Point answer;
    const Request<Point> request({.Method = Method::POST, .Path = "/api/point?a=1", .Body = Point{1, 2}, .NeedAuth = false});
    request.OnResponse([&](const Point& point) { answer = point; }).Execute();
    Settle();

    ASSERT_EQ(Backend.Requests.size(), 1u);
    const StubBackend::Request& sent = Backend.Requests[0];
    EXPECT_EQ(sent.Path, "/api/point?a=1");
    EXPECT_EQ(sent.Body, R"({"x":1,"y":2})");
    EXPECT_EQ(sent.Header("Content-Type"), "application/json");
    EXPECT_EQ(sent.Header("Authorization"), "Bearer secret");
    const std::string signedText = Backend.Address + sent.Path + sent.Body + SigningKey;
    EXPECT_EQ(sent.Header("content-token"), Engine::ToHex(Engine::Hash::Sha256(signedText)));
    EXPECT_EQ(answer.X, 3);
    EXPECT_EQ(answer.Y, 7);
}

TEST_F(RequestTest, TellsStrangersNothing) {
    StubBackend stranger;
    stranger.OnRequest = [](const auto&) { return StubBackend::Answer{.Body = "bytes"}; };
    Modules::AuthenticationModule::TOKEN = "secret";
    std::string answer;
    Request<Core::Bytes>({.Url = stranger.Address + "/file", .NeedAuth = false})
        .OnResponse([&](const Core::Bytes& bytes) { answer = bytes; })
        .Execute();
    // A frame polls the fixture's own stub alone, so the stranger has to be polled here or it
    // would not answer.
    RunUntil([&] {
        stranger.Poll();
        return !answer.empty();
    });
    EXPECT_EQ(answer, "bytes");
    EXPECT_EQ(stranger.Requests.at(0).Header("Authorization"), "(none)");
    EXPECT_EQ(stranger.Requests.at(0).Header("content-token"), "(none)");
}

TEST_F(RequestTest, ReportsWhatTheBackendSaysOfAFailure) {
    // In the cut case the header takes 41 bytes, so 45 leave 4 of the body's 13. The 200 has been
    // sent by then, yet code 0 is reported, as when no answer comes.
    const std::map<std::string, std::pair<StubBackend::Answer, std::string>> cases{
        {"/refused",
         {{.Status = 404, .Body = R"({"key": "no_such_thing", "definition": "Gone", "args": ["a"]})"}, "404no_such_thing finish "}},
        {"/broken", {{.Status = 500, .Body = "<html>"}, "500 finish "}},
        {"/cut", {{.Body = "a long answer", .CutAfter = 45}, "0connection_error finish "}},
        {"/silent", {{.IsSilent = true}, "0connection_error finish "}},
    };
    Backend.OnRequest = [&](const auto& request) { return cases.at(request.Path).first; };
    for (const auto& [path, expected] : cases) {
        const Request<std::string> request({.Path = path});
        const auto log = Record(request);
        request.SetTimeout(0.2).Execute();
        Settle();
        EXPECT_EQ(*log, expected.second) << path;
    }
}

TEST_F(RequestTest, ACancelledOneSaysNoMore) {
    Backend.OnRequest = [](const auto&) { return StubBackend::Answer{}; };
    const Request<std::string> request({.Path = "/"});
    const auto log = Record(request);
    request.Execute().Cancel();
    Settle();
    EXPECT_EQ(*log, "");
    EXPECT_EQ(Engine::Http::InFlight(), 0);
}

TEST_F(RequestTest, GetsANewTokenWhenTheOldOneIsRefusedAndGoesOn) {
    SignIn();
    Backend.OnRequest = [](const StubBackend::Request& request) -> StubBackend::Answer {
        if (request.Path == "/id/v1/refresh") return {.Body = R"({"ID": "A", "email": "", "token": "new", "refreshToken": "refresh"})"};
        return {.Status = request.Header("Authorization") == "Bearer new" ? 200 : 401};
    };
    const Request<std::string> request({.Path = "/api/mine"});
    const auto log = Record(request);
    request.Execute();
    Settle();
    // The refused try is reported as well, before the one that succeeds; the three requests are
    // that try, the refresh and the second try.
    EXPECT_EQ(*log, "401 finish answer finish ");
    EXPECT_EQ(Backend.Requests.size(), 3u);
}

TEST_F(RequestTest, GivesUpAfterTwoNewTokens) {
    SignIn();
    Backend.OnRequest = [](const StubBackend::Request& request) -> StubBackend::Answer {
        if (request.Path == "/id/v1/refresh") return {.Body = R"({"ID": "A", "email": "", "token": "new", "refreshToken": "refresh"})"};
        return {.Status = 401};
    };
    const Request<std::string> request({.Path = "/api/mine"});
    const auto log = Record(request);
    request.Execute();
    Settle();
    // Three refused tries, the first and one after each of two refreshes, then an error with a
    // code that the stub did not send, so the client made it.
    EXPECT_EQ(*log, "401 finish 401 finish 401 finish 508auth_failed finish ");

    // Nor does a refused refresh go round for ever.
    Backend.OnRequest = [](const auto&) { return StubBackend::Answer{.Status = 401}; };
    // Without a token and with the refresh refused, a single report has to end it.
    Modules::AuthenticationModule::TOKEN.clear();
    const Request<std::string> another({.Path = "/api/mine"});
    const auto shortLog = Record(another);
    another.Execute();
    Settle();
    EXPECT_EQ(*shortLog, "508auth_failed finish ");
}

TEST_F(RequestTest, ARefusedPasswordIsNotTriedAgain) {
    SignIn();
    Backend.OnRequest = [](const auto&) { return StubBackend::Answer{.Status = 401, .Body = R"({"key": "wrong_password"})"}; };
    const auto request = QUELVO_API::QUELVOID().SignInV2("a@b.c", "guess");
    const auto log = Record(request);
    request.Execute();
    Settle();
    EXPECT_EQ(*log, "401wrong_password finish ");
    // A refresh token is at hand, but a 401 to a sign-in is the answer itself: no refresh and no
    // second try.
    EXPECT_EQ(Backend.Requests.size(), 1u);
}

TEST_F(RequestTest, WritesFilesOfTheDeviceAndSaysWhenItCannot) {
    // `blocked` lies below a path that the first round makes a plain file, so the order of the
    // cases matters. The second round writes over an existing file.
    const std::string file = Folder / "new" / "file.bin", blocked = Folder / "new" / "file.bin" / "below";
    for (const auto& [path, expected] :
         {std::pair{file, "answer finish "}, {file, "answer finish "}, {blocked, "0file_save_error finish "}}) {
        const Request<std::string> request({.Method = Method::LOCALPUT, .Url = path, .Body = Core::Bytes("bytes")});
        const auto log = Record(request);
        request.Execute();
        Settle();
        EXPECT_EQ(*log, expected);
    }
    EXPECT_EQ(Engine::Files::Read(file), "bytes");
}
