/*
 * Reads the settings from the command line, starts the server and waits for SIGINT or SIGTERM.
 * Read turns the arguments into Settings and makes a signing key if there is none; the server then
 * runs for as long as main's try block holds it. An ordinary end returns 0, while an Engine
 * exception has its message printed and returns 1.
 */
#include "backend-server/BackendServer.h"

#include "backend-server/data/Security.h"
#include "engine/storage/Files.h"
#include "engine/values/Exception.h"
#include "engine/values/Number.h"

#include <csignal>
#include <cstdio>
#include <sys/resource.h>

// Serves the game's backend alone, until it is told to end.

namespace {

constexpr const char* Usage = R"(Usage: backend-server-alone --listen ADDRESS:PORT --data DIR [options]
  --key FILE             the file with the key that the games sign their requests with, 64 hexadecimal digits
                         (key.txt in the data folder, which the first start makes)
  --content DIR          what the backend publishes: files, pictures, rewards, codes
  --codes FILE           codes for players, one a line, to be sent by e-mail (codes.txt in the data folder)
  --keep-free MB         room on the disk that is left to players who are known (1024)
  --close VERSION        a version of the game that may no longer run; may be given several times
)";

constexpr std::uint64_t MegaByte = 1 << 20;

// Takes 0 up to most. Text that is no number, a negative number and one that is too large end in
// the same exception, which names the option.
int ReadNumber(const std::string& name, const std::string& text, int most) {
    const auto number = Engine::Number::Parse<int>(text);
    if (number && *number >= 0 && *number <= most) return *number;
    throw Engine::ArgumentException(name + " needs a number up to " + std::to_string(most) + ", not \"" + text + "\"");
}

Server::Settings Read(const std::vector<std::string>& arguments) {
    Server::Settings settings;
    settings.KeptForPlayers = 1024 * MegaByte;
    // Options come in pairs of name and value, so a name at the end without a value is refused. Of
    // a repeated option the last value counts, except that --close collects them.
    for (std::size_t i = 0; i < arguments.size(); i += 2) {
        const std::string& name = arguments[i];
        if (i + 1 == arguments.size()) throw Engine::ArgumentException(name + " needs a value");
        const std::string& value = arguments[i + 1];
        if (name == "--listen") {
            // The last colon parts off the port, since an IPv6 address has colons of its own:
            // "::1:8080" gives "::1" and 8080.
            const std::size_t colon = value.rfind(':');
            if (colon == std::string::npos) throw Engine::ArgumentException("--listen needs ADDRESS:PORT, not " + value);
            settings.Address = value.substr(0, colon);
            settings.Port = static_cast<std::uint16_t>(ReadNumber("The port", value.substr(colon + 1), 65535));
        } else if (name == "--data") {
            settings.DataFolder = value;
        } else if (name == "--key") {
            settings.SigningKey = Engine::Files::FirstLine(value);
        } else if (name == "--content") {
            settings.ContentFolder = value;
        } else if (name == "--codes") {
            settings.CodeFile = value;
        } else if (name == "--keep-free") {
            // Counted in 64 bits, as 4096 MB are already 4,294,967,296 bytes, one more than 32
            // bits can hold.
            settings.KeptForPlayers = static_cast<std::uint64_t>(ReadNumber(name, value, std::numeric_limits<int>::max())) * MegaByte;
        } else if (name == "--close") {
            settings.ClosedVersions.push_back(value);
        } else {
            throw Engine::ArgumentException("Unknown option " + name);
        }
    }
    if (settings.DataFolder.empty()) throw Engine::ArgumentException("--data is needed");
    if (settings.SigningKey.empty()) {
        const std::filesystem::path key = settings.DataFolder / "key.txt";
        // Written only when missing: a new key at each start would no longer fit the one that the
        // games sign with.
        if (!std::filesystem::exists(key)) Engine::Files::Write(key, Server::RandomToken() + "\n");
        settings.SigningKey = Engine::Files::FirstLine(key);
    }
    return settings;
}

void AllowAllOpenFiles() {
    rlimit files{};
    getrlimit(RLIMIT_NOFILE, &files);
    // Each connection takes a file descriptor. A process may raise its soft limit up to the hard
    // one without special rights.
    files.rlim_cur = files.rlim_max;
    setrlimit(RLIMIT_NOFILE, &files);
}

}

int main(int count, char** arguments) {
    try {
        AllowAllOpenFiles();
        // Blocked before the server starts its thread, so that only the wait below takes them.
        sigset_t end;
        sigemptyset(&end);
        sigaddset(&end, SIGINT);
        sigaddset(&end, SIGTERM);
        pthread_sigmask(SIG_BLOCK, &end, nullptr);

        const Server::Settings settings = Read({arguments + 1, arguments + count});
        const Server::BackendServer server(settings);
        std::printf("Listening on %s:%d\n", settings.Address.c_str(), server.Port());
        // Output to a pipe or a file is buffered, and without this the line could stay unseen for
        // as long as the server runs.
        std::fflush(stdout);
        int signal = 0;
        // A signal that came during the start is still pending and is taken at once. Returning
        // then destroys the server before the settings it was made with.
        sigwait(&end, &signal);
        return 0;
    } catch (const Engine::ArgumentException& error) {
        // Only wrong arguments bring the usage text; for other failures the message alone is
        // printed.
        std::fprintf(stderr, "%s\n%s", error.what(), Usage);
    } catch (const Engine::Exception& error) { std::fprintf(stderr, "%s\n", error.what()); }
    return 1;
}
