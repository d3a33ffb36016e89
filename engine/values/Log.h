#pragma once

namespace Engine {

enum class LogKind { Info, Warning, Error, Exception };

// The engine's log. Any thread may write to it; each entry goes to the terminal (information only where
// it was asked for) and to every sink.
namespace Log {

void Write(LogKind kind, std::string_view text);
void Info(std::string_view text);
void Warning(std::string_view text);
void Error(std::string_view text);
// An error that nobody caught: what was going on, and the messages and traces of its whole chain.
void Exception(std::string_view during, const std::exception_ptr& error);
// Writes an entry only the first time that its text comes: for what would else be said in every frame.
void Once(LogKind kind, std::string_view text);

// A sink is called on the thread that writes, one call at a time. Returns a number with which to remove it.
int AddSink(std::function<void(LogKind, std::string_view)> sink);
void RemoveSink(int sink);

void SetVerbose(bool verbose);

}

}
