/*
 * Sends real requests to a TestServer on this machine and checks what the transfers report and
 * which bytes went out. The fixture gives each path its scripted answer, and a fresh server serves
 * each test. Get() covers the plain case, while tests that need a method, headers or limits call
 * Http::Send() themselves and pass the transfer to Finish(). Transfers move on while Http::Wait()
 * or Http::Poll() is called, so a test has to drive them before it looks at the result.
 */
#include "engine/http/Http.h"
#include "engine/http/TestServer.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using testing::HasSubstr;
using testing::Not;

namespace {

// Writes the length to match the body, so that the client knows where the answer ends while the
// connection stays open. Each of the extra headers must bring its own "\r\n".
std::string Said(const std::string& status, const std::string& body, const std::string& headers = "") {
    return "HTTP/1.1 " + status + "\r\n" + headers + "Content-Length: " + std::to_string(body.size()) + "\r\n\r\n" + body;
}

struct HttpTest : testing::Test {
    // "/silent" takes the request and neither answers nor closes. "/cut" promises 1000 bytes and
    // closes after 4, "/cut-early" stops within a header, and "/hung-up" closes without a word.
    // The space after "greeting" is there to be trimmed.
    TestServer Server{{
        {"/ok", {Said("200 OK", "hello", "X-Kind: greeting \r\n")}},
        {"/missing", {Said("404 Not Found", "{\"key\":\"none\"}")}},
        {"/moved", {Said("302 Found", "elsewhere", "Location: /ok\r\nX-Kind: signpost\r\n")}},
        {"/file", {Said("302 Found", "", "Location: file:///etc/hostname\r\n")}},
        {"/silent", {""}},
        {"/cut", {"HTTP/1.1 200 OK\r\nContent-Length: 1000\r\n\r\nhalf", true}},
        {"/cut-early", {"HTTP/1.1 200 OK\r\nContent-Le", true}},
        {"/hung-up", {"", true}},
        {"/long", {Said("200 OK", std::string(5000, 'x'))}},
        {"/long-headers", {Said("200 OK", "", "X-Long: " + std::string(5000, 'x') + "\r\n")}},
    }};

    // A proxy that isn't there must not come between the game and this machine.
    HttpTest() { setenv("http_proxy", "http://127.0.0.1:1", 1); }
    // The environment is shared by the whole process, so later tests would otherwise meet this
    // proxy too.
    ~HttpTest() override { unsetenv("http_proxy"); }

    // Gives up after 500 rounds, so a transfer that never ends fails the test instead of hanging
    // it. ASSERT_TRUE needs a function that returns nothing, and leaves just this function, not
    // the test that called it.
    static void Finish(const HttpTransfer& transfer) {
        for (int i = 0; i < 500 && !transfer.IsDone(); i++) Http::Wait(10);
        ASSERT_TRUE(transfer.IsDone());
    }
    std::shared_ptr<HttpTransfer> Get(const std::string& path) {
        auto transfer = Http::Send({.Url = Server.Address + path});
        Finish(*transfer);
        return transfer;
    }
};

}

TEST_F(HttpTest, TellsAnAnswerFromAnAnswerThatRefuses) {
    const auto ok = Get("/ok");
    EXPECT_EQ(ok->Status(), 200);
    EXPECT_EQ(ok->Body(), "hello");
    EXPECT_EQ(ok->Header("x-kind"), "greeting");
    EXPECT_EQ(ok->Header("X-Other"), "");
    EXPECT_EQ(ok->Error(), "");
    EXPECT_EQ(ok->Download().Fraction(), 1);

    // A refusal is still an answer: it keeps its status and body, but has an error as well.
    const auto missing = Get("/missing");
    EXPECT_EQ(missing->Status(), 404);
    EXPECT_EQ(missing->Body(), "{\"key\":\"none\"}");
    EXPECT_EQ(missing->Error(), "404 Not Found");
}

TEST_F(HttpTest, TakesWhatDidNotArriveWholeForNoAnswer) {
    std::string refused;
    {
        // Lives until the end of this block. After that its port is closed, and the address leads
        // to nobody.
        const TestServer gone({});
        refused = gone.Address + "/ok";
    }
    const std::string here = Server.Address;
    for (const std::string& url :
         {refused, here + "/silent", here + "/cut", here + "/cut-early", here + "/hung-up", here + "/long", here + "/long-headers",
          here + "/file", std::string("file:///etc/hostname"), std::string("nonsense"), std::string()}) {
        // The short time is for "/silent", which would never end by itself. The limit of 4000
        // bytes is for the two long answers, whose body or header has 5000.
        const auto transfer = Http::Send({.Url = url, .TimeoutSeconds = 0.2, .LongestAnswer = 4000});
        Finish(*transfer);
        // Even where a status line and some of the body had arrived, as with "/cut", neither may
        // be reported.
        EXPECT_EQ(transfer->Status(), 0) << url;
        EXPECT_NE(transfer->Error(), "") << url;
        EXPECT_EQ(transfer->Body(), "") << url;
    }
    EXPECT_EQ(Http::InFlight(), 0);
}

TEST_F(HttpTest, SendsJustTheHeadersAndBytesThatItWasGiven) {
    // The length is given because the text begins with a zero byte, at which a plain C string
    // would end.
    const std::string body("\0{}\r\n\xFF", 6);
    // The headers are awkward on purpose: a value that ends in a space, an empty one, a length
    // that is given by hand, and a line break that must not start a header of its own.
    const auto post = Http::Send({.Method = HttpMethod::Post,
                                  .Url = Server.Address + "/ok",
                                  .Headers = {{"Authorization", "Bearer "},
                                              {"Content-Length", "6"},
                                              {"Content-Type", "image/png"},
                                              {"X-Empty", ""},
                                              {"X-Sly", "a\r\nX-More: b"}},
                                  .Body = body});
    Finish(*post);
    const std::string sent = Server.LastRequest();
    EXPECT_THAT(sent, testing::StartsWith("POST /ok HTTP/1.1\r\n"));
    EXPECT_THAT(sent, HasSubstr("\r\nAuthorization: Bearer \r\n"));
    EXPECT_THAT(sent, HasSubstr("\r\nX-Empty:\r\n"));
    EXPECT_THAT(sent, Not(HasSubstr("\r\nX-More")));
    EXPECT_THAT(sent, HasSubstr("\r\nContent-Type: image/png\r\n"));
    EXPECT_THAT(sent, HasSubstr("\r\nContent-Length: 6\r\n"));
    EXPECT_TRUE(sent.ends_with("\r\n\r\n" + body));
    EXPECT_EQ(post->Upload().Bytes, 6u);

    for (const auto& [method, line] :
         {std::pair{HttpMethod::Delete, "DELETE /ok"}, {HttpMethod::Put, "PUT /ok"}, {HttpMethod::Head, "HEAD /ok"}}) {
        const auto transfer = Http::Send({.Method = method, .Url = Server.Address + "/ok"});
        Finish(*transfer);
        EXPECT_EQ(transfer->Status(), 200) << line;
        EXPECT_THAT(Server.LastRequest(), testing::StartsWith(line));
        // Without a body there must be no Content-Type that nobody asked for.
        EXPECT_THAT(Server.LastRequest(), Not(HasSubstr("Content-Type")));
    }
}

TEST_F(HttpTest, FollowsRedirectsUnlessToldNotTo) {
    const auto followed = Get("/moved");
    EXPECT_EQ(followed->Body(), "hello");
    // "/moved" has an X-Kind too, so this shows that the headers of the last answer replace those
    // on the way.
    EXPECT_EQ(followed->Header("X-Kind"), "greeting");

    const auto stayed = Http::Send({.Url = Server.Address + "/moved", .FollowRedirects = false});
    Finish(*stayed);
    EXPECT_EQ(stayed->Status(), 302);
    EXPECT_EQ(stayed->Header("Location"), "/ok");
}

TEST_F(HttpTest, AnswersFromThisMachineComeWithinTheNextFrameAndOverOneConnection) {
    // Opens the connection that the others should use, and brings the server's count to 1. That is
    // why round i waits for i + 2 answers.
    Get("/ok");
    for (int i = 0; i < 5; i++) {
        const auto transfer = Http::Send({.Url = Server.Address + "/ok"});
        while (Server.Answers < i + 2) std::this_thread::yield();
        // The server counts after it has sent, so the bytes are already under way and a single
        // Poll() has to finish the transfer.
        Http::Poll();
        EXPECT_EQ(transfer->Status(), 200);
    }
    EXPECT_EQ(Server.Connections(), 1u);
}

TEST_F(HttpTest, RunsWhileSomebodyWantsItAndHoldsTheClockThatLong) {
    // Neither gets an answer, so they stay in flight until one is cancelled and the other loses
    // its last owner.
    auto cancelled = Http::Send({.Url = Server.Address + "/silent"});
    auto dropped = Http::Send({.Url = Server.Address + "/silent"});
    EXPECT_EQ(Http::InFlight(), 2);
    EXPECT_TRUE(Clock::IsHeld());
    // Another transfer that comes to its end must leave these two alone, which the counts below
    // depend on.
    Get("/ok");

    cancelled->Cancel();
    EXPECT_TRUE(cancelled->IsDone());
    EXPECT_EQ(cancelled->Status(), 0);
    dropped.reset();
    EXPECT_EQ(Http::InFlight(), 0);
    EXPECT_FALSE(Clock::IsHeld());
}
