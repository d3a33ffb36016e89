#pragma once

#include "backend-data/Names.h"
#include "engine/objects/Component.h"

namespace QUELVOAPI::Data {

// Watches a value that tells nobody of its changes: looks at it again and again and calls back with each new one. What changes
// and changes back between two looks goes unseen.
class Listener {
public:
    // In milliseconds.
    static constexpr int INTERVAL = 300;

    // Looks in the game's time, until the owner is switched off or gone. `onStart` also tells of the value that it begins with.
    template <class Expression, class OnChange>
    [[nodiscard]] static Listener Listen(Component* owner, Expression expression, OnChange onChange, bool onStart = false) {
        Listener listener;
        listener._routine = owner->StartRoutine(ListenRoutine(Watch(std::move(expression), std::move(onChange), onStart)));
        return listener;
    }
    // Looks from a thread of its own, on which the expression and the callback run, until it is stopped or nobody holds it any more.
    template <class Expression, class OnChange>
    [[nodiscard]] static Listener Listen(Expression expression, OnChange onChange, bool onStart = false) {
        Listener listener;
        listener._worker = std::jthread(ListenOnThread, Watch(std::move(expression), std::move(onChange), onStart));
        return listener;
    }

    // The callback isn't called any more once this returns, unless it is the one that calls this.
    void Stop();

private:
    // Looks once.
    using Look = std::function<void()>;
    template <class Expression, class OnChange> static Look Watch(Expression expression, OnChange onChange, bool onStart) {
        auto last = expression();
        if (onStart) onChange(last);
        return [expression = std::move(expression), onChange = std::move(onChange), last = std::move(last)]() mutable {
            auto current = expression();
            if (current == last) return;
            last = current;
            onChange(current);
        };
    }
    static Routine ListenRoutine(Look look);
    static void ListenOnThread(const std::stop_token& stop, const Look& look);

    RoutineHandle _routine;
    std::jthread _worker;
};

}
