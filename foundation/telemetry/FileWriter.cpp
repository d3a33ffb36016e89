/*
 * Queues log messages and lets a thread of its own write them to one file per writer. Write only
 * adds to the queue; StoreMessages takes the whole queue at once, makes one text of it and has
 * Store repeat Append until it succeeds or the writer is being destroyed. The lock guards the
 * queue, its byte count, the count of lost messages and the flag for the end.
 */
#include "foundation/telemetry/FileWriter.h"

#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Log.h"
#include "engine/values/Text.h"
#include "foundation/telemetry/Redaction.h"

#include <fstream>

namespace Wirecat {

namespace {

using namespace std::chrono_literals;

constexpr std::string_view LogTimeFormat = "[{0:dd/MM/yyyy HH:mm:ss:ffff}][{1}] {2}\n\n";
constexpr std::string_view LogTimeFormatST = "[{0:dd/MM/yyyy HH:mm:ss:ffff}][{1}] {2}\nStackTrace: {3}\n\n";
constexpr std::size_t MAX_MESSAGE_LENGTH = 3500;
constexpr std::size_t FilesKept = 5;
// How much may wait for the disk.
constexpr std::size_t MaxBytes = 64 << 20;
// How long it waits between attempts to write, while they fail.
constexpr std::chrono::milliseconds FirstPause = 5ms, LongestPause = 5s;

// Write adds this and StoreMessages takes it off again, so it must give the same for a message
// both times.
std::size_t SizeOf(const LogMessage& message) { return sizeof(LogMessage) + message.Message.size() + message.StackTrace.size(); }

std::string ToText(const LogMessage& message) {
    // Redacted before it is cut, since a cut could split what Redact looks for.
    const std::string text = Redact(message.Message);
    // A text never has more UTF-16 units than bytes, so only one of more than 3500 bytes needs
    // counting. 4000 bytes of two-byte letters are 2000 units and are written whole.
    const std::size_t length = text.size() > MAX_MESSAGE_LENGTH ? Text::Utf16Length(text) : text.size();
    if (length > MAX_MESSAGE_LENGTH) {
        const std::string preview = Text::CutUtf16(text, MAX_MESSAGE_LENGTH);
        return Format(LogTimeFormat, message.Time, message.Type, Format("Message is too long {0}.Preview: {1}", length, preview));
    }
    if (message.StackTrace.empty()) return Format(LogTimeFormat, message.Time, message.Type, text);
    return Format(LogTimeFormatST, message.Time, message.Type, text, Redact(message.StackTrace));
}

}

// The thread starts right here and uses the other members, so it must be declared after them.
FileWriter::FileWriter(const std::filesystem::path& folder)
    : _filePath(folder / (std::to_string(Clock::UtcNow().Ticks()) + ".log")), _workingThread([this] { StoreMessages(); }) {}

FileWriter::~FileWriter() {
    {
        // Set under the lock, or the thread could miss the wake-up between its check and its
        // sleep. The lock must be free again before the join, as the thread needs it to finish.
        const std::scoped_lock lock(_lock);
        _disposing = true;
    }
    _wake.notify_one();
    _workingThread.join();
}

void FileWriter::Write(LogMessage message) {
    const std::size_t size = SizeOf(message);
    {
        const std::scoped_lock lock(_lock);
        if (_bytes + size > MaxBytes) {
            _lost++;
            return;
        }
        _bytes += size;
        _messages.push_back(std::move(message));
        // Only the first message in an empty queue has to wake the thread; a busy one checks the
        // queue again before it sleeps.
        if (_messages.size() > 1) return;
    }
    _wake.notify_one();
}

void FileWriter::StoreMessages() {
    // An empty text makes the file before any message comes.
    Store({});
    DeleteOldFiles();
    std::unique_lock lock(_lock);
    for (;;) {
        _wake.wait(lock, [this] { return _disposing || !_messages.empty(); });
        // The wait ends with an empty queue only when the writer is being destroyed, so what was
        // queued before is still taken up.
        if (_messages.empty()) return;
        std::deque<LogMessage> messages = std::exchange(_messages, {});
        const std::size_t lost = std::exchange(_lost, 0);
        // Formatting and disk work happen without the lock, so Write doesn't wait for them.
        lock.unlock();

        std::size_t bytes = 0;
        std::string text;
        for (const LogMessage& message : messages) {
            bytes += SizeOf(message);
            text += ToText(message);
        }
        if (lost > 0)
            text += ToText({.Type = "Warning", .Message = Format("{0} entries are missing here: the disk was full or slow", lost)});
        Store(text);

        lock.lock();
        // Taken off only now, so that a batch on its way to the disk still counts towards the
        // limit.
        _bytes -= bytes;
    }
}

void FileWriter::Store(const std::string& text) {
    bool isLast = false;
    // The pauses go 5, 10, 20 ms and so on up to 5 s. The end of the writer cuts a pause short and
    // leaves one last attempt, after which the text is given up.
    for (auto pause = FirstPause; !Append(text) && !isLast; pause = std::min(2 * pause, LongestPause)) {
        std::unique_lock lock(_lock);
        isLast = _wake.wait_for(lock, pause, [this] { return _disposing; });
    }
}

bool FileWriter::Append(std::string_view text) const {
    try {
        // Made so that only the player can read it.
        if (!std::filesystem::exists(_filePath)) Files::Write(_filePath, {});
        // The length to go back to if only a part gets written.
        const std::uintmax_t size = std::filesystem::file_size(_filePath);
        std::ofstream file(_filePath, std::ios::app | std::ios::binary);
        file.write(text.data(), std::ssize(text));
        // Closed before the check, because an error may show only when the buffer is flushed.
        file.close();
        if (file) return true;
        // The part that still fitted would come twice.
        std::filesystem::resize_file(_filePath, size);
    } catch (const std::exception&) {} // Whoever calls tries again.
    return false;
}

// With seven other files the first three go; the four left and the current one make five.
void FileWriter::DeleteOldFiles() const {
    try {
        std::vector<std::filesystem::path> others = Files::List(_filePath.parent_path());
        std::erase(others, _filePath);
        // Their names are times, so the oldest comes first.
        for (std::size_t i = 0; i + FilesKept <= others.size(); i++) Files::Delete(others[i]);
    } catch (const std::exception& error) { Log::Warning(error.what()); }
}

}
