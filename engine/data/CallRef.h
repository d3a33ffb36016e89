#pragma once

namespace Engine {

// A function handed down to be called at once, and never kept.
template <class... Args> class CallRef {
public:
    template <class Function>
    requires std::invocable<Function&, Args...> CallRef(const Function& function)
        : _function(&function), _call([](const void* called, Args... args) { (*static_cast<const Function*>(called))(args...); }) {}

    void operator()(Args... args) const { _call(_function, args...); }

private:
    const void* _function;
    void (*_call)(const void*, Args...);
};

}
