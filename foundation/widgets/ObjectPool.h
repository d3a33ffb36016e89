#pragma once

#include "engine/values/Log.h"
#include "foundation/Names.h"

namespace Wirecat {

// Keeps things that are given back for those who need one next.
template <class T> class ObjectPool {
public:
    using Element = std::shared_ptr<T>;
    using Action = std::function<void(T&)>;

    // The actions are called each time that one is taken, and given back.
    explicit ObjectPool(Action actionOnGet = {}, Action actionOnRelease = {})
        : _actionOnGet(std::move(actionOnGet)), _actionOnRelease(std::move(actionOnRelease)) {}

    // All that were ever made, those in use, and those that wait.
    int CountAll() const { return _countAll; }
    int CountActive() const { return _countAll - CountInactive(); }
    int CountInactive() const { return static_cast<int>(_stack.size()); }

    Element Get() {
        Element element;
        if (_stack.empty()) {
            element = std::make_shared<T>();
            _countAll++;
        } else {
            element = std::move(_stack.back());
            _stack.pop_back();
        }
        if (_actionOnGet) _actionOnGet(*element);
        return element;
    }

    void Release(const Element& element) {
        if (!_stack.empty() && _stack.back() == element) {
            Log::Error("Internal error. Trying to destroy object that is already released to pool.");
            return;
        }
        if (_actionOnRelease) _actionOnRelease(*element);
        _stack.push_back(element);
    }

private:
    Action _actionOnGet, _actionOnRelease;
    std::vector<Element> _stack;
    int _countAll = 0;
};

}
