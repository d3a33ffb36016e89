#include "foundation/telemetry/ThreadedLogger.h"

#include "backend-data/core/ExceptionExtensions.h"
#include "backend/core/Device.h"
#include "engine/data/EnumNames.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"

namespace Wirecat {

namespace {

constexpr const char* FolderName = "LOGS";
const std::string EndOfFile = "\n" + std::string(83, '=') + "\n\n";

// Of the logger that runs. Any thread may ask for it.
std::unique_ptr<FileWriter> Writer;
std::mutex WriterLock;

// Puts another in its place; the old one ends outside the lock, since that may take its time.
void Replace(std::unique_ptr<FileWriter> writer) {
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
    Replace(std::make_unique<FileWriter>(DIRECTORY()));
    _sink = Log::AddSink([recorded = logType](LogKind kind, std::string_view text) {
        const CustomLogType type = TypeOfEntry(kind);
        if ((recorded | type) == recorded) AddLogToFile(type, std::string(text));
    });
}

void ThreadedLogger::OnApplicationFocus(bool inFocus) { AddLogToFile("U", Format("[APPLICATION][FOCUS] In focus: {0}", inFocus)); }

void ThreadedLogger::OnDestroy() {
    if (_sink) {
        Log::RemoveSink(_sink);
        Replace(nullptr);
    }
    CBehaviour::OnDestroy();
}

void ThreadedLogger::AddLogToFile(std::string type, std::string header, std::string stacktrace) {
    LogMessage message{.Type = std::move(type), .Message = std::move(header), .StackTrace = std::move(stacktrace)};
    const std::scoped_lock lock(WriterLock);
    if (Writer) Writer->Write(std::move(message));
}

void ThreadedLogger::AddLogToFile(CustomLogType type, std::string header, std::string stacktrace) {
    AddLogToFile(NameOf(type), std::move(header), std::move(stacktrace));
}

void ThreadedLogger::AddLogToFile(CustomLogType type, const std::exception_ptr& e) {
    using namespace QUELVOAPI::Data;
    const std::string messages = "\n" + Text::Trim(ExceptionExtensions::GetAllMessages(e));
    AddLogToFile(type, Text::Replace(messages, "\n", "\n\t").substr(1), ExceptionExtensions::GetFullStackTrace(e));
}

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
    for (const std::filesystem::path& file : Files::List(DIRECTORY())) bytes += file.string() + "\n" + Files::Read(file) + EndOfFile;
    return bytes;
}

void ThreadedLogger::ClearLogs() {
    for (const std::filesystem::path& file : Files::List(DIRECTORY())) {
        if (file != FilePath()) Files::Delete(file);
    }
}

}
