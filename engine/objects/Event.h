#pragma once

#include "engine/objects/Life.h"

namespace Engine {

// Tells whoever asked that something happened. Handlers run at once, in the order of adding, over a snapshot: one may
// remove itself, add others, raise the event again or destroy the sender. A handler ends with its owner. An error in a
// handler passes to whoever raised the event, and the later handlers are not called.
//
//     wallet.OnChange.Add(this, &Hud::Refresh);
//     wallet.OnChange.Add(this, [this](float amount) { … });
//
// A handler may take the event's arguments or none. Copies of an event have no handlers, and assignment keeps those of
// the target, so that records with events can be copied like any other.
template <class... Args> class Event {
public:
    using Function = std::function<void(Args...)>;

    Event() = default;
    Event(const Event&) {}
    Event& operator=(const Event&) { return *this; }

    // Adds a method of the owner. The same one may be added several times and is then called as often.
    template <class Owner, class Class, class Result, class... Taken>
    requires std::derived_from<Owner, Class>
    int Add(Owner* owner, Result (Class::*method)(Taken...)) {
        Function call = [target = static_cast<Class*>(owner), method](Args... args) {
            if constexpr (sizeof...(Taken) == 0 && sizeof...(Args) != 0)
                (target->*method)();
            else
                (target->*method)(args...);
        };
        return Put({std::move(call), owner->GetLife(), true, owner, KeyOf(method)});
    }

    // Adds a function that ends with the owner. Returns a number with which to remove it.
    template <class Call>
    requires std::invocable<Call&, Args...> || std::invocable<Call&>
    int Add(const Listener* owner, Call call) { return Put({Wrap(std::move(call)), owner->GetLife(), true, owner, {}}); }

    // Adds a function that lives as long as the event.
    template <class Call>
    requires std::invocable<Call&, Args...> || std::invocable<Call&>
    int Add(Call call) { return Put({Wrap(std::move(call)), {}, false, nullptr, {}}); }

    // Takes off one handler: the method added last. Nothing happens when there is none.
    template <class Owner, class Class, class Result, class... Taken> void Remove(Owner* owner, Result (Class::*method)(Taken...)) {
        RemoveLast([&](const Handler& handler) { return handler.Target == owner && handler.Method == KeyOf(method); });
    }

    void Remove(int number) {
        RemoveLast([&](const Handler& handler) { return handler.Number == number; });
    }

    // Takes off all handlers of an owner.
    void RemoveAll(const Listener* owner) {
        if (_handlers) std::erase_if(Own(), [&](const Handler& handler) { return handler.Owner == owner->GetLife(); });
    }

    void Clear() { _handlers.reset(); }

    bool HasHandlers() const { return CountHandlers() > 0; }
    std::ptrdiff_t CountHandlers() const {
        return _handlers ? std::ranges::count_if(*_handlers, [](const Handler& handler) { return handler.IsAlive(); }) : 0;
    }

    void operator()(Args... args) const {
        if (!_handlers) return;
        const std::shared_ptr<const std::vector<Handler>> snapshot = _handlers;
        for (const Handler& handler : *snapshot) {
            if (handler.IsAlive()) handler.Call(args...);
        }
    }

private:
    using Key = std::array<std::byte, 2 * sizeof(void*)>;

    struct Handler {
        Function Call;
        Life Owner;
        bool HasOwner = false;
        const void* Target = nullptr;
        Key Method{};
        int Number = 0;

        bool IsAlive() const { return !HasOwner || Owner.IsAlive(); }
    };

    template <class Method> static Key KeyOf(Method method) {
        static_assert(sizeof(method) <= sizeof(Key));
        Key key{};
        std::memcpy(key.data(), &method, sizeof(method));
        return key;
    }

    template <class Call> static Function Wrap(Call call) {
        if constexpr (std::invocable<Call&, Args...>)
            return call;
        else
            return [call = std::move(call)](Args...) mutable { call(); };
    }

    // The list to change: a copy while a snapshot of it is being called.
    std::vector<Handler>& Own() {
        if (!_handlers)
            _handlers = std::make_shared<std::vector<Handler>>();
        else if (_handlers.use_count() > 1)
            _handlers = std::make_shared<std::vector<Handler>>(*_handlers);
        return *_handlers;
    }

    int Put(Handler handler) {
        std::vector<Handler>& handlers = Own();
        if (handlers.size() == handlers.capacity()) std::erase_if(handlers, [](const Handler& old) { return !old.IsAlive(); });
        handler.Number = ++_lastNumber;
        handlers.push_back(std::move(handler));
        return _lastNumber;
    }

    template <class Test> void RemoveLast(Test test) {
        if (!_handlers) return;
        const auto found = std::ranges::find_if(_handlers->rbegin(), _handlers->rend(), test);
        if (found == _handlers->rend()) return;
        const auto index = _handlers->rend() - found - 1;
        std::vector<Handler>& handlers = Own();
        handlers.erase(handlers.begin() + index);
    }

    std::shared_ptr<std::vector<Handler>> _handlers;
    int _lastNumber = 0;
};

}
