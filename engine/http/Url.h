#pragma once

namespace Engine {

// The parts of an address, read just as the transport reads them: what looks like a known host here is that host there.
struct Url {
    // It is in lower case, as is the host.
    std::string Scheme;
    std::string Host;
    // The scheme's own where the address names none.
    int Port = 0;
    std::string Path;
    // What follows the "?".
    std::string Query;

    // Nothing when the text is no whole address.
    static std::optional<Url> Parse(const std::string& text);
    // Makes a text one segment of a path, or one name or value of a query.
    static std::string Encode(std::string_view text);
    // An address as it may be logged: what follows its "?" can be a key.
    static std::string WithoutQuery(const std::string& address) { return address.substr(0, address.find('?')); }
};

}
