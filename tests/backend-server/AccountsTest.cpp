/*
 * Checks the accounts of the backend through its web requests: guests and mail addresses, tokens,
 * codes, limits on guessing, and deletion. The fixture Accounts adds helpers to World that send
 * requests as a Visitor and read codes from the file to which the backend writes them. Time is the
 * variable Now, so tests move it forward instead of waiting for something to expire. Limits are
 * counted by sender, by account or by mailbox, which is why many requests name the address they
 * come from.
 */
#include "World.h"

#include <fstream>

namespace {

// In milliseconds, like Now. 64 bits are needed, as 400 days are 34,560,000,000.
constexpr std::int64_t Minute = 60 * 1000;
constexpr std::int64_t Day = 24 * 60 * Minute;

// The id goes into the text as it is, so it must not contain quotes or backslashes.
std::string Device(std::string_view id) { return R"({"connections": {"deviceID": ")" + std::string(id) + R"("}, "claimsData": {}})"; }

// {"first": "…", "second": "…"}
std::string Body(std::initializer_list<std::pair<std::string_view, std::string_view>> members) {
    // Each value is written as a text. Bodies with numbers, such as a gender, are spelled out in
    // the tests.
    Server::JsonWriter json;
    for (const auto& [key, value] : members) json.Text(key, value);
    return json.Done();
}

}

class Accounts : public World {
protected:
    // The last code that was written to the code file.
    std::string Code() const {
        std::ifstream file(Folder / "codes.txt");
        std::string line, last;
        while (std::getline(file, line)) last = line;
        // The code follows the last space of its line. Without a file or a line, rfind finds
        // nothing, npos + 1 is 0, and the result is empty.
        return last.substr(last.rfind(' ') + 1);
    }

    // A guest who gave an address and a password.
    Visitor Mia() const {
        // The order matters: SignUp gives the token for the rest, check has the code written, and
        // set hands it back. This already uses one of the few codes that a mailbox gets.
        Visitor mia = Visit();
        mia.SignUp("device-1");
        mia.Post("/id/v2/account/email/check", Body({{"email", "mia@example.com"}}));
        mia.Post("/id/v2/account/email/set", Body({{"email", "mia@example.com"}, {"verificationCode", Code()}}));
        EXPECT_EQ(mia.Post("/id/v2/account/password/set", Body({{"password", "secret 1"}})).Status, 200);
        return mia;
    }

    Reply SignIn(std::string_view email, std::string_view password, const std::string& address = "") const {
        // A new visitor for each call, so no token from an earlier one goes along.
        return VisitFrom(address).Post("/id/v2/sign-in", Body({{"email", email}, {"password", password}}));
    }

    Visitor VisitFrom(const std::string& address) const {
        // The backend counts failures by this address, so another one stands for another place.
        Visitor visitor = Visit();
        visitor.Address = address;
        return visitor;
    }

    // Somebody has forgotten Mia's password, and enters a code for a new one.
    int AskForCode(const std::string& address = "") const {
        return VisitFrom(address).Post("/id/v2/account/password/request-change", Body({{"email", "mia@example.com"}})).Status;
    }
    int EnterCode(std::string_view code, const std::string& address = "", std::string_view password = "secret 2") const {
        return VisitFrom(address)
            .Post("/id/v2/account/password/change",
                  Body({{"email", "mia@example.com"}, {"password", password}, {"verificationCode", code}}))
            .Status;
    }
    std::ptrdiff_t CountCodes() const {
        std::ifstream file(Folder / "codes.txt");
        // Each code has a line of its own, so line ends count the codes.
        return std::count(std::istreambuf_iterator<char>(file), {}, '\n');
    }
};

TEST_F(Accounts, AGuestSignsUpOnceAndThenSignsIn) {
    Visitor guest = Visit();
    const Reply first = guest.SignUp("device-1");
    ASSERT_EQ(first.Status, 200);
    // Compares the raw JSON, as the address must be an empty text and not null or absent.
    EXPECT_EQ(first.Json().Json("/email"), "\"\"");
    EXPECT_EQ(first.Json().Text("/createdAt"), "2027-01-15T08:00:00.000Z");

    const Reply again = guest.SignUp("device-1");
    EXPECT_EQ(again.Status, 409);
    EXPECT_EQ(again.Key(), "connections_registered");

    const Reply back = guest.Post("/id/v2/sign-in", Device("device-1"));
    EXPECT_EQ(back.Json().Text("/ID"), first.Json().Text("/ID"));
    EXPECT_NE(guest.SignUp("device-2").Json().Text("/ID"), first.Json().Text("/ID"));
}

TEST_F(Accounts, NobodyMakesGuestsWithoutEnd) {
    Visitor guest = Visit();
    // The loop stops at 1000 even if no limit holds.
    int made = 0;
    while (made < 1000 && guest.SignUp("device-" + std::to_string(made)).Status == 200) ++made;
    EXPECT_EQ(made, 500);
    EXPECT_EQ(guest.SignUp("one more").Status, 429);
    EXPECT_EQ(guest.Post("/id/v2/sign-in", Device("device-1")).Status, 200) << "who is known may come in";
    // The limit is lifted after a quarter of an hour.
    Now += 15 * Minute;
    EXPECT_EQ(guest.SignUp("one more").Status, 200);
}

TEST_F(Accounts, ARefreshBringsANewTokenAndLeavesTheRefreshTokenInForce) {
    Visitor guest = Visit();
    const std::string refresh = Body({{"refreshToken", guest.SignUp("device-1").Json().Text("/refreshToken")}});

    Now += 8 * Day;
    // Serves to try a token, here and in other tests: 401 means that it is refused, 404 that it is
    // accepted but nothing has been saved yet.
    EXPECT_EQ(guest.Get("/api/v1/hashable/info/user").Status, 401);
    guest.Token = guest.Post("/id/v1/refresh", refresh).Json().Text("/token");
    EXPECT_EQ(guest.Get("/api/v1/hashable/info/user").Status, 404);
    // The same refresh token works again, as the answer to the first request might not have
    // arrived.
    EXPECT_EQ(guest.Post("/id/v1/refresh", refresh).Status, 200);

    // Having been used on day 8 does not keep it alive until day 408.
    Now += 400 * Day;
    const Reply late = guest.Post("/id/v1/refresh", refresh);
    EXPECT_EQ(late.Status, 401);
    EXPECT_EQ(late.Key(), "refresh_token_invalid");
}

TEST_F(Accounts, KeepNoTokensAndNamesWithoutEnd) {
    Visitor guest = Visit();
    const std::string first = guest.SignUp("device-1").Json().Text("/refreshToken");
    // With the sign-up before and the sign-in after this loop, 51 refresh tokens are given out.
    // The oldest is then refused while the newest works.
    for (int i = 0; i < 49; ++i) guest.Post("/id/v2/sign-in", Device("device-1"));
    const auto latest = guest.Post("/id/v2/sign-in", Device("device-1")).Json();
    guest.Token = latest.Text("/token");
    const auto refresh = [&](const std::string& token) { return guest.Post("/id/v1/refresh", Body({{"refreshToken", token}})).Status; };
    EXPECT_EQ(refresh(first), 401);
    EXPECT_EQ(refresh(latest.Text("/refreshToken")), 200);

    // Counts new names until one is refused. Adding a known one still succeeds at the limit, since
    // nothing has to be stored.
    int names = 0;
    while (guest.Post("/api/auth/associations/add", Body({{"association", std::to_string(names)}})).Status == 200) ++names;
    EXPECT_EQ(names, 19) << "and the device";
    EXPECT_EQ(guest.Post("/api/auth/associations/add", Body({{"association", "0"}})).Status, 200) << "it has that one";
}

TEST_F(Accounts, AGuestFindsTheSameAccountAfterTheBackendLostItsData) {
    const std::string id = Visit().SignUp("device-1").Json().Text("/ID");
    // The backend must be gone before its folder is, and Start then begins with no data.
    Backend.reset();
    std::filesystem::remove_all(Folder / "data");
    Start();
    // With the data folder removed, the old ID has to be found again from the device ID alone.
    EXPECT_EQ(Visit().Post("/id/v2/sign-in", Device("device-1")).Json().Text("/ID"), id);
}

TEST_F(Accounts, AnAccountWithAddressAndPasswordIsOpenToTheseAlone) {
    const Visitor mia = Mia();
    // Capitals in an address don't matter, and the answer has it in small letters.
    EXPECT_EQ(SignIn("Mia@Example.com", "secret 1").Json().Text("/email"), "mia@example.com");
    // A wrong password and an unknown address give different answers here.
    EXPECT_EQ(SignIn("mia@example.com", "secret 2").Status, 403);
    EXPECT_EQ(SignIn("tom@example.com", "secret 1").Status, 404);

    // Once there is a password, the device alone opens nothing. The answer names the address, so
    // that the client can ask for the right password.
    for (const char* path : {"/id/v2/sign-up", "/id/v2/sign-in"}) {
        const Reply reply = mia.Post(path, Device("device-1"));
        EXPECT_EQ(reply.Key(), "use_email_password");
        EXPECT_EQ(reply.Json().Text("/args/0"), "mia@example.com");
    }
    Visitor tom = Visit();
    tom.SignUp("device-2");
    EXPECT_EQ(tom.Post("/id/v2/account/email/check", Body({{"email", "MIA@example.com"}})).Key(), "email_taken");
}

TEST_F(Accounts, AnAddressWithoutAPasswordSaysSo) {
    Visitor mia = Visit();
    mia.SignUp("device-1");
    mia.Post("/id/v2/account/email/check", Body({{"email", "mia@example.com"}}));
    mia.Post("/id/v2/account/email/set", Body({{"email", "mia@example.com"}, {"verificationCode", Code()}}));
    // Neither wrong nor unknown: the account is there, but has no password to compare with.
    EXPECT_EQ(SignIn("mia@example.com", "").Status, 428);
    EXPECT_EQ(mia.Post("/id/v2/sign-in", Device("device-1")).Status, 200) << "she could not go on otherwise";
}

TEST_F(Accounts, ACodeHoldsForOneAddressAFewTriesAndAQuarterOfAnHour) {
    Visitor mia = Visit();
    mia.SignUp("device-1");
    const auto check = [&] { mia.Post("/id/v2/account/email/check", Body({{"email", "mia@example.com"}})); };
    const auto set = [&](std::string_view email, std::string_view code) {
        return mia.Post("/id/v2/account/email/set", Body({{"email", email}, {"verificationCode", code}})).Status;
    };
    check();
    // The code is right but was written for another address.
    EXPECT_EQ(set("tom@example.com", Code()), 403);
    // Just past the quarter of an hour for which a code holds.
    Now += 16 * Minute;
    EXPECT_EQ(set("mia@example.com", Code()), 403);

    check();
    // Five wrong tries use up the code, so that even the right one is refused after them. The next
    // check brings a new code with new tries.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(set("mia@example.com", "wrong"), 403);
    EXPECT_EQ(set("mia@example.com", Code()), 429);
    check();
    EXPECT_EQ(set("mia@example.com", Code()), 200) << "whoever reads the newest mail may come in";
    EXPECT_EQ(set("mia@example.com", Code()), 200) << "the answer was lost";
    // The repeat above is accepted for its right code, not because the address is already set.
    EXPECT_EQ(set("mia@example.com", "wrong"), 403);
    Now += 16 * Minute;
    EXPECT_EQ(set("mia@example.com", Code()), 403);
}

TEST_F(Accounts, AForgottenPasswordIsReplacedByCode) {
    const Visitor mia = Mia();
    EXPECT_EQ(AskForCode(), 200);
    // An empty code must not match, even while one is waiting.
    EXPECT_EQ(EnterCode(""), 403);
    EXPECT_EQ(EnterCode(Code()), 200);
    // The code is spent, so it can't set a different password. Sent again with the same password,
    // it counts as a repeat of the first request and succeeds.
    EXPECT_EQ(EnterCode(Code(), "", "secret 3"), 403) << "a code works once";
    EXPECT_EQ(EnterCode(Code()), 200) << "the answer was lost";
    EXPECT_EQ(SignIn("mia@example.com", "secret 1").Status, 403);
    EXPECT_EQ(SignIn("mia@example.com", "secret 2").Status, 200);
    // Replacing a forgotten password also ends the tokens given out before.
    EXPECT_EQ(mia.Get("/api/v1/hashable/info/user").Status, 401);
}

TEST_F(Accounts, KeepsWhatPlayersSayAboutThemselves) {
    Visitor guest = Visit();
    guest.SignUp("device-1");
    guest.Post("/id/v2/account/birth-gender/set", R"({"birthDate": "2001-02-03T00:00:00", "gender": 2})");
    const Reply reply =
        guest.Post("/id/v2/account/avatar-nick/set", Body({{"avatar", "cat.png"}, {"avatarBg", "sky.png"}, {"nickName", "Zoë"}}));
    const auto json = reply.Json();
    // A date without a time zone comes back exactly as it was sent.
    EXPECT_EQ(json.Text("/birthdate"), "2001-02-03T00:00:00");
    EXPECT_EQ(json.Number("/gender"), 2);
    EXPECT_EQ(json.Text("/avatar") + json.Text("/avatarBg") + json.Text("/nickName"), "cat.pngsky.pngZoë");
    // The client takes over the whole answer, so its tokens must work.
    guest.Token = json.Text("/token");
    EXPECT_EQ(guest.Get("/api/v1/hashable/info/user").Status, 404);
    EXPECT_EQ(guest.Post("/id/v1/refresh", Body({{"refreshToken", json.Text("/refreshToken")}})).Status, 200);
}

TEST_F(Accounts, OffersPicturesWithTheirChecksums) {
    std::filesystem::create_directories(Folder / "content/avatars");
    // The file is closed at the end of this statement. The space in its name checks that the
    // listed URL works as it stands.
    std::ofstream(Folder / "content/avatars/a cat.png") << "picture";
    Visitor guest = Visit();
    guest.SignUp("device-1");
    const auto list = guest.Get("/id/v2/account-avatars").Json();
    EXPECT_EQ(list.Text("/0/name"), "a cat.png");
    // Pictures are served to visitors who have not signed in.
    EXPECT_EQ(Visit().Get(list.Text("/0/url")).Body, "picture");
    // A folder that does not exist gives an empty list and not an error.
    EXPECT_EQ(guest.Get("/id/v2/account-bgs").Body, "[]");
    // The path must not lead out of the pictures to the database.
    EXPECT_EQ(guest.Get("/pictures/../data/backend.db").Status, 404);
}

TEST_F(Accounts, ADeletedAccountLeavesNothingBehind) {
    const Visitor mia = Mia();
    // Taken before the deletion, to be tried after it.
    const std::string refresh = Body({{"refreshToken", SignIn("mia@example.com", "secret 1").Json().Text("/refreshToken")}});
    const std::string id = SignIn("mia@example.com", "secret 1").Json().Text("/ID");
    // Gives the account a save, so that the 404 at the end shows that it is gone.
    mia.Post("/api/v1/hashable/user", R"({"Hashable": {"money": 5}})");

    mia.Post("/id/v2/delete/request");
    EXPECT_EQ(mia.Post("/id/v2/delete/confirm", Body({{"verificationCode", ""}})).Status, 403);
    EXPECT_EQ(mia.Post("/id/v2/delete/confirm", Body({{"verificationCode", Code()}})).Status, 200);
    // The repeat succeeds even though her token opens nothing any more, as the next check shows.
    EXPECT_EQ(mia.Post("/id/v2/delete/confirm", Body({{"verificationCode", Code()}})).Status, 200) << "the answer was lost";
    EXPECT_EQ(mia.Get("/api/v1/hashable/info/user").Status, 401);
    EXPECT_EQ(SignIn("mia@example.com", "secret 1").Status, 404);
    EXPECT_EQ(mia.Post("/id/v1/refresh", refresh).Status, 404);
    EXPECT_EQ(mia.Post("/id/v2/sign-in", Device("device-1")).Status, 404);

    Visitor next = Visit();
    // The same device starts over with another ID, unlike after a loss of data, where it gets its
    // old one back.
    EXPECT_NE(next.SignUp("device-1").Json().Text("/ID"), id);
    EXPECT_EQ(next.Get("/api/v1/hashable/info/user").Status, 404);
}

TEST_F(Accounts, APasswordDeletesAnAccountOnlyWhenItIsRight) {
    const Visitor mia = Mia();
    // A wrong password shows only in the answer, so the tests compare the body.
    EXPECT_EQ(mia.Post("/api/gdpr/tovr/delete", Body({{"password", "secret 2"}})).Body, R"({"deleted":false})");
    EXPECT_EQ(SignIn("mia@example.com", "secret 1").Status, 200);
    EXPECT_EQ(mia.Post("/api/gdpr/tovr/delete", Body({{"password", "secret 1"}})).Body, R"({"deleted":true})");
    EXPECT_EQ(SignIn("mia@example.com", "secret 1").Status, 404);
}

TEST_F(Accounts, GuessersAreStoppedAndOthersAreNot) {
    const Visitor mia = Mia();
    const auto signIn = [&](const std::string& address, std::string_view password) {
        return SignIn("mia@example.com", password, address).Status;
    };
    // Ten failures block the address, even for the right password.
    for (int i = 0; i < 10; ++i) EXPECT_EQ(signIn("1.1.1.1", "wrong"), 403);
    EXPECT_EQ(signIn("1.1.1.1", "secret 1"), 429);
    // Twelve is more than the ten failures allowed, so successes can't have been counted.
    for (int i = 0; i < 12; ++i) EXPECT_EQ(signIn("2.2.2.2", "secret 1"), 200) << "the right password is no guess";
    Now += 15 * Minute;
    EXPECT_EQ(signIn("1.1.1.1", "secret 1"), 200);

    // Many at once don't keep her out of a new device, and get only a few guesses each.
    int guesses = 0;
    // Eight addresses with ten guesses each would have 80. At most 62 get through, so there must
    // also be a limit for the account as a whole.
    for (int i = 0; i < 8; ++i) {
        while (signIn("3.3.3." + std::to_string(i), "wrong") == 403) ++guesses;
    }
    EXPECT_LE(guesses, 50 + 4 * 3);
    // That limit must not shut out the owner at an address without failures.
    EXPECT_EQ(signIn("4.4.4.4", "secret 1"), 200);
    // Whoever has one long address has millions of them.
    for (int i = 0; i < 10; ++i) signIn("2001:db8::" + std::to_string(i), "wrong");
    // This address has not been used before: the loop went from ::0 to ::9. It is refused because
    // addresses with the same beginning count as one.
    EXPECT_EQ(signIn("2001:db8::a", "secret 1"), 429);
}

TEST_F(Accounts, NobodyWaitsForThePasswordsOfOthers) {
    const Visitor mia = Mia();
    // The request as raw text, so that several can be sent without waiting for their answers.
    const std::string guess = mia.Written("POST", "/id/v2/sign-in", Body({{"email", "mia@example.com"}, {"password", "wrong"}}));
    std::list<Socket> guessers;
    for (int i = 0; i < 8; ++i) guessers.emplace_back(Backend->Port()).Send(guess);
    EXPECT_EQ(mia.Get("/api/timestamp").Status, 200);
    // None of them can have been answered by then, unless the time had to wait for them.
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 5; ++i) mia.Get("/api/timestamp");
    const auto others = std::chrono::steady_clock::now() - start;
    // Eight failures stay below the ten allowed, so each gets 403 and not 429.
    for (Socket& guesser : guessers) EXPECT_EQ(guesser.Receive().Status, 403);
    // The total includes the wait for the guessers. If the five short requests had queued behind
    // them, they would take up most of it.
    EXPECT_LT(others * 2, std::chrono::steady_clock::now() - start);

    for (int i = 0; i < 2; ++i) guessers.emplace_back(Backend->Port()).Send(guess);
    mia.Get("/api/timestamp");
    Backend.reset(); // There is still work under way.
}

TEST_F(Accounts, WrongCodesStopWhoeverTriesThemAndNobodyElse) {
    Mia();
    EXPECT_EQ(AskForCode("1.1.1.1"), 200);
    const std::string code = Code();
    // Strangers guess, from one place and from many, and ask for codes of their own.
    for (int i = 0; i < 5; ++i) EXPECT_EQ(EnterCode("wrong", "2.2.2.2"), 403);
    // Each address has five tries for this mailbox.
    EXPECT_EQ(EnterCode("wrong", "2.2.2.2"), 429);
    int guesses = 0;
    for (int i = 0; i < 50; ++i) {
        while (EnterCode("wrong", "3.3.3." + std::to_string(i)) == 403) ++guesses;
    }
    EXPECT_EQ(guesses, 95) << "all of them together have a hundred";
    for (int i = 0; i < 10; ++i) EXPECT_EQ(AskForCode("2.2.2.2"), 200);
    EXPECT_EQ(EnterCode(code, "1.1.1.1"), 200) << "the one who had asked for it";

    // Whoever goes through all mailboxes is stopped as well, until a code was sent to them.
    guesses = 0;
    // Names another mailbox each time, so only a limit on the sender can end the loop. Unknown
    // mailboxes answer 403, just like a wrong code.
    const auto guess = [&](const std::string& email) {
        const std::string code = Body({{"email", email}, {"password", "secret 2"}, {"verificationCode", "wrong"}});
        return VisitFrom("4.4.4.4").Post("/id/v2/account/password/change", code).Status;
    };
    while (guess(std::to_string(guesses) + "@example.com") == 403) ++guesses;
    EXPECT_EQ(guesses, 50);
    // Afterwards the blocked address can ask for a code and use it like any other.
    Now += 15 * Minute;
    EXPECT_EQ(AskForCode("4.4.4.4"), 200);
    EXPECT_EQ(EnterCode(Code(), "4.4.4.4"), 200);
    EXPECT_EQ(guess(std::string(5000, 'x') + "@example.com"), 400) << "nobody has such an address";
}

TEST_F(Accounts, OnlyAFewCodesGoToAMailboxAndNoneToStrangers) {
    Mia();
    const std::ptrdiff_t before = CountCodes();
    // Each request is answered with 200, also when no code is sent any more. Five go to a mailbox,
    // and Mia() has used one.
    for (int i = 0; i < 10; ++i) EXPECT_EQ(AskForCode(), 200);
    EXPECT_EQ(CountCodes(), before + 4) << "she had one already";
    EXPECT_EQ(EnterCode(Code()), 200) << "the last one holds for as long as no other comes";

    // Nobody learns who plays here, neither by asking nor by guessing.
    const auto ask = [&](std::string_view email) {
        return VisitFrom("2.2.2.2").Post("/id/v2/account/password/request-change", Body({{"email", email}})).Body;
    };
    // The answers must not differ between an unknown address and a known one.
    EXPECT_EQ(ask("tom@example.com"), ask("mia@example.com"));
    // Neither request wrote a code: one address has no account, and the other has had its five.
    EXPECT_EQ(CountCodes(), before + 4);
    EXPECT_EQ(VisitFrom("2.2.2.2")
                  .Post("/id/v2/account/password/change",
                        Body({{"email", "tom@example.com"}, {"password", "secret 2"}, {"verificationCode", "000000"}}))
                  .Key(),
              "invalid_code");

    Visitor guest = VisitFrom("3.3.3.3");
    guest.SignUp("device-3");
    // Each request names a new mailbox, so it is the limit of the guest that ends this at 20.
    int sent = 0;
    while (guest.Post("/id/v2/account/email/check", Body({{"email", std::to_string(sent) + "@example.com"}})).Status == 200) ++sent;
    EXPECT_EQ(sent, 20);
}

TEST_F(Accounts, ANewPasswordEndsWhatOthersHold) {
    Visitor mia = Visit(), thief = Visit();
    mia.SignUp("device-1");
    // A second session on the same account, opened with the same device ID. Post does not take
    // over the token, so it is set by hand.
    const auto stolen = thief.Post("/id/v2/sign-in", Device("device-1")).Json();
    thief.Token = stolen.Text("/token");
    EXPECT_EQ(thief.Get("/api/v1/hashable/info/user").Status, 404);

    EXPECT_EQ(mia.Post("/id/v2/account/password/set", Body({{"password", "secret 1"}})).Status, 200);
    // The new password ends the other session and its refresh token, but not the one that set it.
    EXPECT_EQ(thief.Get("/api/v1/hashable/info/user").Status, 401);
    EXPECT_EQ(thief.Post("/id/v1/refresh", Body({{"refreshToken", stolen.Text("/refreshToken")}})).Status, 401);
    EXPECT_EQ(mia.Get("/api/v1/hashable/info/user").Status, 404) << "a save that is under way must not fail";

    // This request sets only a first password. Another one is refused, while the same one again
    // counts as a repeat.
    EXPECT_EQ(mia.Post("/id/v2/account/password/set", Body({{"password", "secret 2"}})).Status, 403);
    EXPECT_EQ(mia.Post("/id/v2/account/password/set", Body({{"password", "secret 1"}})).Status, 200) << "the first answer may be lost";
}

TEST_F(Accounts, SigningUpWithAnAddressNeedsItsCode) {
    const auto signUp = [&](std::string_view code) {
        return Visit().Post("/id/v2/sign-up",
                            R"({"email": "tom@example.com", "password": "secret 1", "connections": {"deviceID": "device-2"},)"
                            R"("verificationCode": ")" +
                                std::string(code) + "\"}");
    };
    // Trying without a code has one sent, which Code() reads further down.
    EXPECT_EQ(signUp("").Key(), "code_needed");
    EXPECT_EQ(signUp("wrong").Status, 403);
    // A refused sign-up must not leave an account behind.
    EXPECT_EQ(SignIn("tom@example.com", "secret 1").Status, 404);
    EXPECT_EQ(signUp(Code()).Status, 200);
    EXPECT_EQ(SignIn("tom@example.com", "secret 1").Status, 200);
}

TEST_F(Accounts, RefusesWhatIsNoNumberInItsRange) {
    Visitor guest = Visit();
    guest.SignUp("device-1");
    // 0e3085 is zero but has an exponent beyond that of a double, and 1e999 is too large for one.
    // The others are out of range, a fraction, and a text instead of a number.
    for (const char* gender : {"0e3085", "1e999", "-1", "3", "0.5", "\"1\""}) {
        EXPECT_EQ(guest.Post("/id/v2/account/birth-gender/set", R"({"gender": )" + std::string(gender) + "}").Status, 400) << gender;
    }
    EXPECT_EQ(guest.Post("/id/v2/account/birth-gender/set", R"({"gender": 1})").Json().Number("/gender"), 1);
}
