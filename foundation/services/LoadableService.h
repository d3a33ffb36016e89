#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// One loading of a service. Whoever wants it says what is to happen and executes it; the service reports to it, at once or later.
class ServiceLoader : public std::enable_shared_from_this<ServiceLoader> {
public:
    using Work = std::function<void(const std::shared_ptr<ServiceLoader>&)>;
    explicit ServiceLoader(Work work) : _onExecute(std::move(work)) {}

    // Each takes the place of the one before it.
    ServiceLoader& OnStart(std::function<void()> callback) { return Set(_onStart, std::move(callback)); }
    // From 0 to 1.
    ServiceLoader& OnProgress(std::function<void(float)> callback) { return Set(_onProgress, std::move(callback)); }
    ServiceLoader& OnSuccess(std::function<void()> callback) { return Set(_onSuccess, std::move(callback)); }
    ServiceLoader& OnFail(std::function<void(const std::string&)> callback) { return Set(_onFail, std::move(callback)); }

    // What is done instead of the service's own loading.
    ServiceLoader& OnExecute(Work callback) { return Set(_onExecute, std::move(callback)); }

    void Execute() { _onExecute(shared_from_this()); }

    void Start() const { _onStart(); }
    void Progress(float progress) const { _onProgress(progress); }
    void Success() const { _onSuccess(); }
    void Fail(const std::string& message) const { _onFail(message); }

private:
    template <class Callback> ServiceLoader& Set(Callback& slot, Callback callback) {
        slot = std::move(callback);
        return *this;
    }

    Work _onExecute;
    std::function<void()> _onStart = [] {};
    std::function<void(float)> _onProgress = [](float) {};
    std::function<void()> _onSuccess = [] {};
    std::function<void(const std::string&)> _onFail = [](const std::string&) {};
};

// A service that has something to load before others can use it:
//
//     service->Load()->OnSuccess([] { … }).OnFail([](const std::string& message) { … }).Execute();
template <class T> class LoadableService : public QUELVOAPI::Service::SingletonService<T, CBehaviour> {
public:
    // Nothing is loaded before the loader is executed, nor when the service is gone by then.
    std::shared_ptr<ServiceLoader> Load() {
        return std::make_shared<ServiceLoader>([self = Ref<LoadableService>(this)](const std::shared_ptr<ServiceLoader>& loader) {
            if (self) self->OnServiceLoad(loader);
        });
    }

protected:
    // Loads, and reports how it ended. What it throws goes to whoever executes the loader.
    virtual void OnServiceLoad(const std::shared_ptr<ServiceLoader>& loader) = 0;
};

}
