#pragma once

#include "backend/core/Request.h"
#include "backend/service/SingletonService.h"
#include "engine/values/Log.h"
#include "foundation/telemetry/FileWriter.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The kinds of entries that come from the engine's log or from an error that was caught.
enum class CustomLogType { Assert = 1, Error = 2, Exception = 4, Log = 8, Warning = 16 };
constexpr CustomLogType operator|(CustomLogType left, CustomLogType right) {
    return static_cast<CustomLogType>(static_cast<int>(left) | static_cast<int>(right));
}

// The session log: a file for each run of the game, with all analytics events, what the engine's log reports, and the errors
// that the game caught. The five newest files are kept, so that a player can send them along with a report. Entries are taken
// from any thread, none of which waits for the disk; while no logger runs they are dropped.
class ThreadedLogger : public QUELVOAPI::Service::SingletonService<ThreadedLogger, CBehaviour> {
public:
    void Execute() override;
    void OnApplicationFocus(bool inFocus);
    void OnApplicationPause(bool inPause);

    // `type` is the entry's category, such as "EVENT".
    static void AddLogToFile(std::string type, std::string header, std::string stacktrace = {});
    static void AddLogToFile(CustomLogType type, std::string header, std::string stacktrace = {});
    // The messages and traces of the whole chain of errors.
    static void AddLogToFile(CustomLogType type, const std::exception_ptr& e);
    // Runs what must not fail: an error ends in the log instead of reaching the caller.
    static void ActionViaTryCatch(const std::function<void()>& action);

    static std::filesystem::path DIRECTORY();
    // This session's file; empty while no logger runs.
    static std::filesystem::path FilePath();
    // All kept files in one text, the oldest first, each below its path. May be asked on any thread.
    static std::string GetLogBytes();
    // Deletes all files but this session's.
    static void ClearLogs();

    // Sends the maker a player's words on a problem, with the logs and with what the game knows of them: "Sender", the ID of their
    // profile, and its "ServiceData". Old logs are deleted once the report has arrived.
    static Task<QUELVOAPI::Core::ResponseResult<std::string>> SendReport(std::string message, QUELVOAPI::JSON::Object player);

    static void Members(auto& type) {
        SingletonService::Members(type);
        type.Field("logType", &ThreadedLogger::logType);
    }

protected:
    void OnDestroy() override;

private:
    // What is taken over from the engine's log.
    CustomLogType logType = CustomLogType::Assert | CustomLogType::Error | CustomLogType::Exception | CustomLogType::Warning;
    int _sink = 0;
};

}
