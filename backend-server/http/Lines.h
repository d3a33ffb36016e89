#pragma once

#include "backend-server/http/Line.h"

namespace Server {

class JsonReader;
class Tokens;

// For what comes over lines what the Router is for calls: checks who speaks and finds the service for it. It also reaches
// the players who listen. What services say is sent only once the transaction in which they say it has been written.
class Lines {
public:
    // Hears {"method": …, "args": …}. The first thing that it hears is the empty method, as soon as it is known who speaks.
    using Handler = std::function<void(const std::shared_ptr<Line>& line, const std::string& method, const JsonReader& frame)>;

    explicit Lines(Tokens& tokens) : _tokens(tokens) {}

    void Add(const std::string& path, bool needsAccount, Handler handler) { _services[path] = {needsAccount, std::move(handler)}; }
    bool IsKnown(const std::string& path) const { return _services.contains(path); }

    void Open(const std::shared_ptr<Line>& line);
    void Hear(const std::shared_ptr<Line>& line, std::string_view text);
    void End(const std::shared_ptr<Line>& line);

    // The player's lines for this, whoever signed in first in front.
    std::vector<std::shared_ptr<Line>> Of(const std::string& account, const std::string& path);
    void EndAll(const std::string& account);

    static Line::Text Compose(const std::string& method, std::string_view response);
    void Say(const std::shared_ptr<Line>& line, const std::string& method, std::string_view response);
    // To all of the player's lines for this; where a topic is given, to those that want to hear of it.
    void Tell(const std::string& account, const std::string& path, const Line::Text& text, const std::string& topic = {});
    // Sends what was said, or forgets it.
    void Deliver();
    void Forget() { _said.clear(); }

private:
    struct Service {
        bool NeedsAccount;
        Handler Handle;
    };

    void SignIn(const std::shared_ptr<Line>& line, const JsonReader& frame);

    Tokens& _tokens;
    std::map<std::string, Service> _services;
    std::unordered_map<std::string, std::vector<std::shared_ptr<Line>>> _signedIn;
    std::vector<std::pair<std::weak_ptr<Line>, Line::Text>> _said;
};

}
