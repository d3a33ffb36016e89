/*
 * Writes messages to the error stream and hands them to the sinks that were added. Info, Warning,
 * Error, Exception and Once all end in Write. One lock guards the sinks and the texts already
 * said, and it is held while sinks run, so messages from several threads come one after another.
 */
#include "engine/values/Log.h"

#include "engine/values/Exception.h"

#include <cstdio>

namespace Engine::Log {

namespace {

struct State {
    // Recursive: a sink may write to the log itself.
    std::recursive_mutex Lock;
    std::map<int, std::function<void(LogKind, std::string_view)>> Sinks;
    std::set<std::string, std::less<>> Said;
    int NextSink = 1;
    std::atomic<bool> Verbose = false;
};

// Never destroyed: threads may still write while the process ends.
State& Shared() {
    static State* state = new State;
    return *state;
}

}

void Write(LogKind kind, std::string_view text) {
    State& state = Shared();
    const std::scoped_lock lock(state.Lock);
    // Verbose matters to the error stream alone; sinks get every Info as well.
    if (kind != LogKind::Info || state.Verbose) {
        constexpr const char* names[] = {"", "warning: ", "error: ", "error: "};
        std::fprintf(stderr, "%s%.*s\n", names[static_cast<int>(kind)], static_cast<int>(text.size()), text.data());
    }
    // A copy, since a sink may add or remove sinks while the loop runs.
    const auto sinks = state.Sinks;
    for (const auto& [number, sink] : sinks) sink(kind, text);
}

void Info(std::string_view text) { Write(LogKind::Info, text); }
void Warning(std::string_view text) { Write(LogKind::Warning, text); }
void Error(std::string_view text) { Write(LogKind::Error, text); }

void Exception(std::string_view during, const std::exception_ptr& error) {
    std::string text(during);
    // Goes from the outermost error inwards. Only an Engine::Exception knows an inner one, so any
    // other type ends the chain.
    for (std::exception_ptr next = error; next;) {
        text += "\n\t" + MessageOf(next);
        std::exception_ptr inner;
        try {
            std::rethrow_exception(next);
        } catch (const Engine::Exception& known) {
            text += "\n\t\t" + known.StackTrace();
            inner = known.Inner();
        } catch (...) {}
        next = inner;
    }
    Write(LogKind::Exception, text);
}

void Once(LogKind kind, std::string_view text) {
    {
        State& state = Shared();
        const std::scoped_lock lock(state.Lock);
        // The text alone is the key: said once as a warning, it is not said again as an error.
        if (!state.Said.emplace(text).second) return;
    }
    Write(kind, text);
}

int AddSink(std::function<void(LogKind, std::string_view)> sink) {
    State& state = Shared();
    const std::scoped_lock lock(state.Lock);
    state.Sinks.emplace(state.NextSink, std::move(sink));
    return state.NextSink++;
}

// Waits for a Write on another thread to finish. A sink removed from within a Write on the same
// thread may still be called by it, from its copy.
void RemoveSink(int sink) {
    State& state = Shared();
    const std::scoped_lock lock(state.Lock);
    state.Sinks.erase(sink);
}

void SetVerbose(bool verbose) { Shared().Verbose = verbose; }

}
