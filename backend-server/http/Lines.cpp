/*
 * Passes what clients say on open lines to the service of the line's path, and collects what
 * services say back. Where a service needs an account, SignIn has to bind the line to one before
 * its other frames get through. Bound lines are kept by account in _signedIn, where Of, Tell and
 * EndAll find them and End removes them. Say and Tell only queue in _said: nothing of it goes out
 * until Deliver, and Forget drops it.
 */
#include "backend-server/http/Lines.h"

#include "backend-server/data/Json.h"
#include "backend-server/data/Tokens.h"
#include "backend-server/http/Call.h"

namespace Server {

namespace {

// More than these of one player end, the oldest first.
constexpr std::size_t MostOfOne = 20;

}

void Lines::Open(const std::shared_ptr<Line>& line) {
    // This throws for a path that was never added, so IsKnown has to be asked before a line is
    // opened.
    const Service& service = _services.at(line->Path);
    if (!service.NeedsAccount) service.Handle(line, "", JsonReader("{}"));
}

void Lines::Hear(const std::shared_ptr<Line>& line, std::string_view text) {
    const JsonReader frame(text);
    const std::string method = frame.Text("/method");
    const Service& service = _services.at(line->Path);
    if (!service.NeedsAccount) return service.Handle(line, method, frame);
    if (method == "authorize") return SignIn(line, frame);
    // A new password, for example, has ended the token since.
    if (line->Account.empty() || _tokens.AccountOf(line->Token, Tokens::Access) != line->Account)
        throw Refusal(401, "not_authorized", "Please sign in again");
    service.Handle(line, method, frame);
}

void Lines::SignIn(const std::shared_ptr<Line>& line, const JsonReader& frame) {
    const std::string token = frame.Text("/args"), account = _tokens.AccountOf(token, Tokens::Access);
    // Whoever speaks on a line stays the same.
    const bool isWelcome = !account.empty() && (line->Account.empty() || line->Account == account);
    // Said before the service is called, so that the client gets this answer ahead of what the
    // service says. A refused line stays open and keeps the account it had.
    Say(line, "Authorize", JsonWriter().Flag("IsAuthorized", isWelcome).Done());
    if (!isWelcome) return;
    line->Token = token;
    // The old account is empty only at the first sign-in, so a client that comes again with a
    // renewed token is not listed twice.
    if (std::exchange(line->Account, account).empty()) {
        auto& lines = _signedIn[account];
        lines.push_back(line);
        if (lines.size() > MostOfOne) {
            lines.front()->End();
            lines.erase(lines.begin());
        }
    }
    _services.at(line->Path).Handle(line, "", frame);
}

void Lines::End(const std::shared_ptr<Line>& line) {
    const auto lines = _signedIn.find(line->Account);
    if (lines == _signedIn.end()) return;
    std::erase(lines->second, line);
    if (lines->second.empty()) _signedIn.erase(lines);
}

std::vector<std::shared_ptr<Line>> Lines::Of(const std::string& account, const std::string& path) {
    std::vector<std::shared_ptr<Line>> found;
    const auto lines = _signedIn.find(account);
    if (lines == _signedIn.end()) return found;
    // Most of them have one token.
    std::string_view valid;
    for (const auto& line : lines->second) {
        if (line->Path != path) continue;
        // Comparing with the last good token saves lookups: with tokens A, A and B, of which B was
        // revoked, A is looked up once and B once, and only B's line is ended.
        if (line->Token != valid && _tokens.AccountOf(line->Token, Tokens::Access) == account) valid = line->Token;
        if (line->Token == valid)
            found.push_back(line);
        else
            line->End();
    }
    return found;
}

void Lines::EndAll(const std::string& account) {
    const auto lines = _signedIn.find(account);
    if (lines == _signedIn.end()) return;
    for (const auto& line : lines->second) line->End();
}

Line::Text Lines::Compose(const std::string& method, std::string_view response) {
    return std::make_shared<const std::string>(JsonWriter().Text("method", method).Json("response", response).Done());
}

void Lines::Say(const std::shared_ptr<Line>& line, const std::string& method, std::string_view response) {
    _said.emplace_back(line, Compose(method, response));
}

void Lines::Tell(const std::string& account, const std::string& path, const Line::Text& text, const std::string& topic) {
    for (const auto& line : Of(account, path)) {
        if (topic.empty() || line->Topics.contains(topic)) _said.emplace_back(line, text);
    }
}

void Lines::Deliver() {
    // The queue is emptied first, so what is said while sending waits for the next Deliver. It
    // holds weak pointers: a line that is gone by now is skipped.
    for (auto& [listener, text] : std::exchange(_said, {})) {
        if (const auto line = listener.lock()) line->Send(std::move(text));
    }
}

}
