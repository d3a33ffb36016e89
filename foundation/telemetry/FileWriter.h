#pragma once

#include "engine/time/Clock.h"
#include "foundation/Names.h"

namespace Wirecat {

// One entry of a log, which bears the time at which it was made.
struct LogMessage {
    std::string Type;
    std::string Message;
    std::string StackTrace = {};
    DateTime Time = Clock::UtcNow();
};

// Writes a log into a file of its own, which is named after the time; of the folder's files the newest few are kept. Any
// thread may write: it only queues the entry, and a thread of the writer's own does the rest. While the disk takes nothing, the
// entries wait, up to a limit; those above it are lost, and the log says how many. What nobody else may know is left out.
class FileWriter {
public:
    explicit FileWriter(const std::filesystem::path& folder);
    // Stores what is queued, if the disk takes it.
    ~FileWriter();
    FileWriter(const FileWriter&) = delete;

    const std::filesystem::path& FilePath() const { return _filePath; }
    void Write(LogMessage message);

private:
    void StoreMessages();
    void Store(const std::string& text);
    bool Append(std::string_view text) const;
    void DeleteOldFiles() const;

    const std::filesystem::path _filePath;

    std::mutex _lock;
    std::condition_variable _wake;
    std::deque<LogMessage> _messages;
    // The bytes of all entries that are not in the file yet.
    std::size_t _bytes = 0;
    std::size_t _lost = 0;
    bool _disposing = false;

    std::thread _workingThread;
};

}
