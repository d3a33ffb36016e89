/*
 * Takes a call to the handler whose method and pattern fit, once the call has shown what that
 * route asks for. Add cuts patterns into segments in advance; Handle cuts the call's path the same
 * way, tries the routes in the order they were added and fills call.Parts. Check then sets
 * call.Account where the route isn't open, so a handler reads both from the call. A call that fits
 * nothing or shows too little ends in a thrown Refusal.
 */
#include "backend-server/http/Router.h"

#include "backend-server/data/Security.h"
#include "backend-server/data/Tokens.h"

namespace Server {

namespace {

// Starts behind the leading slash. A slash at the end counts: "/a/" gives "a" and an empty
// segment, so it doesn't fit the pattern "/a".
std::vector<std::string> Split(std::string_view path) {
    std::vector<std::string> segments;
    for (std::size_t from = 1; from <= path.size();) {
        const std::size_t to = std::min(path.find('/', from), path.size());
        segments.emplace_back(path.substr(from, to - from));
        from = to + 1;
    }
    return segments;
}

int HexDigit(char c) {
    if (c >= '0' && c <= '9') return c - '0';
    if (c >= 'a' && c <= 'f') return c - 'a' + 10;
    if (c >= 'A' && c <= 'F') return c - 'A' + 10;
    return -1;
}

std::string PercentDecoded(std::string_view text) {
    std::string result;
    for (std::size_t i = 0; i < text.size(); ++i) {
        // "%41" becomes 4 * 16 + 1 = 65, an "A". A percent sign without two hexadecimal digits
        // behind it stays as it is.
        if (text[i] == '%' && i + 2 < text.size() && HexDigit(text[i + 1]) >= 0 && HexDigit(text[i + 2]) >= 0) {
            result += static_cast<char>(HexDigit(text[i + 1]) * 16 + HexDigit(text[i + 2]));
            i += 2;
        } else {
            result += text[i];
        }
    }
    return result;
}

// The parts of the path that stand at the pattern's stars, or nothing when it doesn't fit.
std::optional<std::vector<std::string>> Match(const std::vector<std::string>& pattern, const std::vector<std::string>& path) {
    std::vector<std::string> parts;
    for (std::size_t i = 0; i < pattern.size(); ++i) {
        // This stands before the test for "**", which therefore needs at least one segment.
        if (i >= path.size()) return std::nullopt;
        if (pattern[i] == "**") {
            for (; i < path.size(); ++i) parts.push_back(PercentDecoded(path[i]));
            return parts;
        }
        // Decoding comes after the split, so "a%2Fb" stays one part, "a/b". Fixed segments are
        // compared undecoded.
        if (pattern[i] == "*") {
            parts.push_back(PercentDecoded(path[i]));
        } else if (pattern[i] != path[i]) {
            return std::nullopt;
        }
    }
    return pattern.size() == path.size() ? std::optional(parts) : std::nullopt;
}

}

Router::Router(std::string signingKey, Tokens& tokens) : _signingKey(std::move(signingKey)), _tokens(tokens) {
    const bool isKey = _signingKey.size() == 64 && std::ranges::all_of(_signingKey, [](char c) { return HexDigit(c) >= 0; });
    if (!isKey) throw Engine::ArgumentException("The backend's signing key must have 64 hexadecimal digits");
    // Check hashes the digits as text, so their case would change the signature.
    std::ranges::transform(_signingKey, _signingKey.begin(), [](char c) { return c >= 'A' && c <= 'F' ? static_cast<char>(c + 32) : c; });
}

void Router::Add(std::string_view method, std::string_view pattern, Access access, Handler handler) {
    _routes.push_back({std::string(method), Split(pattern), access, std::move(handler)});
}

Answer Router::Handle(Call& call) const {
    const std::vector<std::string> path = Split(std::string_view(call.Target).substr(0, call.Target.find('?')));
    // HEAD finds the routes of GET, while call.Method itself stays as it came.
    const std::string method = call.Method == "HEAD" ? "GET" : call.Method;
    for (const Route& route : _routes) {
        if (route.Method != method) continue;
        if (auto parts = Match(route.Pattern, path)) {
            call.Parts = std::move(*parts);
            // A refusal here is final: later routes that would fit too are not tried.
            Check(call, route.Needs);
            return route.Handle(call);
        }
    }
    throw Refusal(404, "unknown_address", "The backend knows no such address");
}

void Router::Check(Call& call, Access access) const {
    if (access == Access::Open) return;
    // Worked out anew each time it is asked, since call.Host may change in between. The target is
    // hashed whole, with its query.
    const auto isSigned = [&] { return SameText(call.Signature, Sha256({call.Host, call.Target, call.Body, _signingKey})); };
    // A proxy in front that speaks TLS passes on the host but not the scheme that the client used.
    if (!isSigned()) call.Host.insert(std::string_view("http").size(), "s");
    if (!isSigned()) throw Refusal(403, "signature_invalid", "The request was not signed by this game");
    call.Account = _tokens.AccountOf(call.BearerToken, Tokens::Access);
    // A Signed call passes even when its token gives no account; its handler then finds
    // call.Account empty.
    if (access == Access::Signed || !call.Account.empty()) return;
    if (access == Access::Leaving && !_tokens.AccountOf(call.BearerToken, Tokens::Farewell).empty()) return;
    throw Refusal(401, "not_authorized", "Please sign in again");
}

}
