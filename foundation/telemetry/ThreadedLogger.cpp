/*
 * Records what the game logs in files and sends those files along with a player's report. Execute
 * sets up a writer and then a sink that feeds it; OnDestroy takes both away again. Entries from
 * any thread meet in AddLogToFile, which hands them to the writer under WriterLock. SendReport
 * gathers the folder's files, uploads them as one text, sends a report that points to it, and
 * clears the older files once that has arrived.
 */
#include "foundation/telemetry/ThreadedLogger.h"

#include "backend-data/core/ExceptionExtensions.h"
#include "backend/QUELVO_API.h"
#include "backend/core/Device.h"
#include "backend/modules/ReportsModule.h"
#include "backend/modules/StorageModule.h"
#include "engine/data/EnumNames.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

constexpr const char* FolderName = "LOGS";
// What a backend takes. A log that grew without end is a problem to be reported, too.
constexpr std::size_t LongestUpload = 8 << 20;
// Seconds for the logs, and for the report itself.
constexpr double UploadPatience = 120;
constexpr double Patience = 20;
const std::string EndOfFile = "\n" + std::string(83, '=') + "\n\n";

// The writer of the logger that runs. Any thread may ask for it.
std::unique_ptr<FileWriter> Writer;
std::mutex WriterLock;

// Puts another in its place; the old one ends outside the lock, since that may take its time.
void Replace(std::unique_ptr<FileWriter> writer) {
    // As a local, the lock is released before the parameter is destroyed, and after the swap the
    // parameter holds the old writer.
    const std::scoped_lock lock(WriterLock);
    Writer.swap(writer);
}

CustomLogType TypeOfEntry(LogKind kind) {
    switch (kind) {
    case LogKind::Info:
        return CustomLogType::Log;
    case LogKind::Warning:
        return CustomLogType::Warning;
    case LogKind::Error:
        return CustomLogType::Error;
    default:
        return CustomLogType::Exception;
    }
}

}

void ThreadedLogger::Execute() {
    // The writer comes before the sink, so that the first entry already finds a file.
    Replace(std::make_unique<FileWriter>(DIRECTORY()));
    // The sink keeps its own copy of logType: a change made to the field later has no effect on
    // it.
    _sink = Log::AddSink([recorded = logType](LogKind kind, std::string_view text) {
        const CustomLogType type = TypeOfEntry(kind);
        // The types are flags. Adding one that is already in the mask changes nothing, so it is
        // recorded; with Log and Error in the mask, a Warning would alter it and is skipped.
        if ((recorded | type) == recorded) AddLogToFile(type, std::string(text));
    });
}

// Goes straight to the file with a type given as text, so the mask in logType doesn't apply.
void ThreadedLogger::OnApplicationFocus(bool inFocus) { AddLogToFile("U", Format("[APPLICATION][FOCUS] In focus: {0}", inFocus)); }

void ThreadedLogger::OnApplicationPause(bool inPause) { AddLogToFile("U", Format("[APPLICATION][Pause] In pause: {0}", inPause)); }

void ThreadedLogger::OnDestroy() {
    // Without a sink, Execute hasn't run here, and the writer may belong to another logger, so it
    // is left alone. Otherwise the sink goes first, and ending the writer stores what is still
    // queued.
    if (_sink) {
        Log::RemoveSink(_sink);
        Replace(nullptr);
    }
    CBehaviour::OnDestroy();
}

void ThreadedLogger::AddLogToFile(std::string type, std::string header, std::string stacktrace) {
    // Built before the lock is taken, so the entry bears the time of the call and not that of the
    // end of a wait.
    LogMessage message{.Type = std::move(type), .Message = std::move(header), .StackTrace = std::move(stacktrace)};
    const std::scoped_lock lock(WriterLock);
    if (Writer) Writer->Write(std::move(message));
}

void ThreadedLogger::AddLogToFile(CustomLogType type, std::string header, std::string stacktrace) {
    AddLogToFile(NameOf(type), std::move(header), std::move(stacktrace));
}

void ThreadedLogger::AddLogToFile(CustomLogType type, const std::exception_ptr& e) {
    using namespace QUELVOAPI::Data;
    // The line break put in front makes the replacement indent the first line as well, and
    // substr(1) removes it again: "a\nb" becomes "\na\nb", then "\n\ta\n\tb", and at last
    // "\ta\n\tb".
    const std::string messages = "\n" + Text::Trim(ExceptionExtensions::GetAllMessages(e));
    AddLogToFile(type, Text::Replace(messages, "\n", "\n\t").substr(1), ExceptionExtensions::GetFullStackTrace(e));
}

// An exception from the action ends in the log and isn't passed on, so the caller doesn't learn of
// the failure. An empty action is allowed.
void ThreadedLogger::ActionViaTryCatch(const std::function<void()>& action) {
    try {
        if (action) action();
    } catch (...) { AddLogToFile(CustomLogType::Error, std::current_exception()); }
}

std::filesystem::path ThreadedLogger::DIRECTORY() { return QUELVOAPI::Device::PersistentDataPath / FolderName; }

std::filesystem::path ThreadedLogger::FilePath() {
    const std::scoped_lock lock(WriterLock);
    return Writer ? Writer->FilePath() : std::filesystem::path();
}

std::string ThreadedLogger::GetLogBytes() {
    std::string bytes;
    for (const std::filesystem::path& file : Files::List(DIRECTORY())) {
        bytes += file.string() + "\n";
        try {
            bytes += Files::Read(file);
        } catch (const Exception& error) { bytes += error.Message(); } // The others are worth sending all the same.
        bytes += EndOfFile;
    }
    return bytes;
}

void ThreadedLogger::ClearLogs() {
    for (const std::filesystem::path& file : Files::List(DIRECTORY())) {
        // The running writer still appends to its file, so that one stays. Without a writer
        // FilePath is empty and matches none, so all files go.
        if (file != FilePath()) Files::Delete(file);
    }
}

Task<QUELVOAPI::Core::ResponseResult<std::string>> ThreadedLogger::SendReport(std::string message, QUELVOAPI::JSON::Object player) {
    using namespace QUELVOAPI;
    std::string log = co_await Background([](std::stop_token) { return GetLogBytes(); });
    // Cuts from the front and keeps the end: of 10 MiB the first 2 are dropped, perhaps along with
    // the path that heads the first file.
    if (log.size() > LongestUpload) log.erase(0, log.size() - LongestUpload);

    const auto upload = QUELVO_API::Storage().Upload(Modules::StorageUploadSingleMode::UploadSingleProvider, Core::Bytes(std::move(log)));
    upload.Child(Format("report-logs/{0}.log", Clock::UtcNow().ToLocal().Ticks())).SetTimeout(UploadPatience);
    upload->NeedAuth = true;
    const auto uploaded = co_await upload.ExecuteAsync();
    // Without the upload there is no address to put into the report, so none is sent, and the logs
    // stay for another try.
    if (!uploaded.IsSuccess) co_return Core::ResponseResult<std::string>::Failure(uploaded.Error);

    const auto report = QUELVO_API::Reports().Send(message, player, uploaded.Data.Content.DownloadURL, "");
    const auto sent = co_await report.SetTimeout(Patience).ExecuteAsync();
    // What can't be deleted doesn't make a report that has arrived a failure.
    if (sent.IsSuccess) ActionViaTryCatch(&ThreadedLogger::ClearLogs);
    co_return sent;
}

}
