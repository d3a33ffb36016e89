/*
 * Puts the backend together and leads each call through it. `House` owns the settings, the locked
 * data folder, the database, the services and the HTTP server. An HTTP call goes to `Handle`, and
 * what comes in on an open line goes to `Hear`; both run their work in a transaction and turn
 * exceptions into something the other side can read. Messages to lines are delivered only after
 * the transaction has succeeded.
 */
#include "backend-server/BackendServer.h"

#include "backend-server/data/Codes.h"
#include "backend-server/data/Content.h"
#include "backend-server/data/Database.h"
#include "backend-server/data/DiskSpace.h"
#include "backend-server/data/Json.h"
#include "backend-server/data/Limits.h"
#include "backend-server/data/Security.h"
#include "backend-server/data/Tokens.h"
#include "backend-server/http/HttpServer.h"
#include "backend-server/http/Lines.h"
#include "backend-server/http/Router.h"
#include "backend-server/services/Accounts.h"
#include "backend-server/services/Guilds.h"
#include "backend-server/services/Leaderboards.h"
#include "backend-server/services/Messenger.h"
#include "backend-server/services/Records.h"
#include "backend-server/services/SmallServices.h"
#include "backend-server/services/Storage.h"
#include "backend-server/services/Trading.h"
#include "engine/storage/FileLock.h"
#include "engine/values/Log.h"

namespace Server {

namespace {

// The data folder, for as long as this backend runs. It makes it when it is missing.
class Folder {
public:
    // The lock is tried only once the folder exists, and either step may set `error`. A lock that
    // isn't held without an error means that somebody else has it. Throwing here ends the building
    // of `House` before the database is opened.
    explicit Folder(const std::filesystem::path& path) {
        std::error_code error;
        std::filesystem::create_directories(path, error);
        if (!error) _lock.emplace(path / "backend.lock", error);
        if (error) throw Engine::Exception("The backend can't keep its data in " + path.string() + ": " + error.message());
        // Two on one folder would refuse half of what players save.
        if (!_lock->IsHeld()) throw Engine::Exception("Another backend is at work in " + path.string() + ": end it first");
    }

private:
    // Optional, since the lock file can't be made before its folder.
    std::optional<Engine::FileLock> _lock;
};

// The stack trace is there but empty, so the caller learns no more than the key, the message and
// the arguments.
Answer ErrorAnswer(int status, std::string_view key, std::string_view message, const std::vector<std::string>& arguments) {
    std::vector<std::string> texts;
    for (const std::string& argument : arguments) texts.push_back(JsonText(argument));
    const std::string body =
        JsonWriter().Text("definition", message).Text("key", key).Json("args", JsonList(texts)).Text("stacktrace", "").Done();
    return {body, "application/json", status};
}

}

// The order of the members matters: they are built from top to bottom and destroyed in reverse.
// The folder is locked before the database opens and let go after it has closed, and the HTTP
// server goes before the services that it calls.
struct BackendServer::House {
    Server::Settings Settings;
    Folder DataFolder{Settings.DataFolder};
    Server::Database Database{Settings.DataFolder / "backend.db"};
    Server::Tokens Tokens{Database, Settings.Now};
    Server::Limits Limits{Settings.Now};
    Server::DiskSpace DiskSpace{Database, Settings};
    Server::Codes Codes{Database, Limits, Settings};
    Server::Content Content{Settings.ContentFolder};
    Server::Router Router{Settings.SigningKey, Tokens};
    Server::Lines Lines{Tokens};
    Server::Accounts Accounts{
        Router, Database, Tokens, Codes, Limits, DiskSpace, Content, Settings, [this](const std::string& account) { Forget(account); }};
    Server::Records Records{Router, Database, Tokens, DiskSpace, Settings};
    Server::Storage Storage{Router, Database, Content, DiskSpace, Settings};
    Server::Leaderboards Leaderboards{Router, Database, Content, Settings};
    Server::SmallServices SmallServices{Router, Lines, Database, Content, DiskSpace, Settings};
    Server::Messenger Messenger{Router, Lines, Database, DiskSpace, Settings};
    Server::Guilds Guilds{Router, Messenger, Database, Content, Settings};
    Server::Trading Trading{Router, Lines, Database, DiskSpace, Settings};
    // Last, since it calls all the others.
    HttpServer Http{Settings.Address, Settings.Port, [this](Call& call) { return Handle(call); }, HandleLines()};

    explicit House(Server::Settings settings) : Settings(std::move(settings)) {
        // Without a code file of its own, the backend uses one in its data folder.
        if (Settings.CodeFile.empty()) Settings.CodeFile = Settings.DataFolder / "codes.txt";
    }

    // Handed to `Accounts` as a callback, since it reaches services that are built later. It
    // mustn't be called before `House` is complete.
    void Forget(const std::string& account) {
        Guilds.Forget(account);
        Messenger.Forget(account);
        Trading.Forget(account);
        Lines.EndAll(account);
    }

    // Each call is one transaction, which a refusal undoes. What it says to others goes out once it is written.
    void InTransaction(const std::function<void()>& work) {
        // Work that throws skips `Deliver`, so what it left to say is dropped here before the next
        // work begins.
        Lines.Forget();
        Database.InTransaction(work);
        Lines.Deliver();
    }

    Answer Handle(Call& call) {
        try {
            Answer answer;
            InTransaction([&] { answer = Router.Handle(call); });
            return answer;
        } catch (const PasswordHashNeeded& needed) {
            // A hash is too slow to compute within the transaction, so it is left to `SlowWork`,
            // which isn't run here, and the empty answer is no real one. `needed` is copied
            // because the exception ends with this block; `call` is a reference and must outlive
            // the work.
            call.SlowWork = [&call, needed] {
                const std::string salt = needed.Salt.empty() ? RandomToken() : needed.Salt;
                // Stored under the salt that was asked for, even an empty one, though the hash
                // then uses a new random salt. Asking again with the same pair finds it.
                call.PasswordHashes[{needed.Password, needed.Salt}] = HashPassword(needed.Password, salt);
            };
            return {};
        } catch (const Refusal& refusal) {
            return ErrorAnswer(refusal.Status, refusal.Key, refusal.Message(), refusal.Arguments);
        } catch (const std::exception&) {
            // The query is left out of the log: "/a?b=1" is logged as "/a". The details stay in
            // the log, while the caller gets a general message.
            Engine::Log::Exception("The backend answers " + call.Method + " " + call.Target.substr(0, call.Target.find('?')),
                                   std::current_exception());
            return ErrorAnswer(500, "server_error", "The backend has a problem. Please try again later.", {});
        }
    }

    // Opening and hearing may be refused and so go through `Hear`; `IsKnown` and `End` run without
    // a transaction.
    LineHandler HandleLines() {
        return {.IsKnown = [this](const std::string& path) { return Lines.IsKnown(path); },
                .Open = [this](const auto& line) { Hear(*line, [&] { Lines.Open(line); }); },
                .Hear = [this](const auto& line, std::string_view text) { Hear(*line, [&] { Lines.Hear(line, text); }); },
                .End = [this](const auto& line) { Lines.End(line); }};
    }

    // A line has no answer to return, so a failure is sent as a message with its key. On success
    // the `return` skips that.
    void Hear(Line& line, const std::function<void()>& work) {
        std::string key;
        try {
            return InTransaction(work);
        } catch (const Refusal& refusal) { key = refusal.Key; } catch (const std::exception&) {
            Engine::Log::Exception("The backend hears something on " + line.Path, std::current_exception());
            key = "server_error";
        }
        line.Send(Messenger::Refused(key));
    }
};

// The callbacks in `House` hold its address, so it lives on the heap and stays in place.
BackendServer::BackendServer(Settings settings) : _house(std::make_unique<House>(std::move(settings))) {}
// Defined here, where `House` is complete, as `unique_ptr` needs that to delete it.
BackendServer::~BackendServer() = default;

std::uint16_t BackendServer::Port() const { return _house->Http.Port(); }

}
