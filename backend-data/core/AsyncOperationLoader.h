#pragma once

#include "backend-data/Names.h"
#include "engine/objects/Event.h"
#include "engine/values/Exception.h"

namespace QUELVOAPI::Data {

// Runs named steps as a graph of dependencies. A step that waits for nothing starts with the graph; another one as soon as
// all that it waits for have ended and none that matters has failed; else it fails too, without having run. The graph only
// reacts to what its steps report: it never waits, polls or catches, so a step's action reports its own errors and always
// ends with SetSuccess or SetFailed, at once or later.
class AsyncOperationLoader : public Listener {
public:
    class AsyncOperation;
    using Operation = std::shared_ptr<AsyncOperation>;

    static Operation Make(std::function<void(AsyncOperation&)> action, std::string name);

    AsyncOperationLoader& Add(const Operation& operation);
    // The mean progress of all steps, after each change of any.
    AsyncOperationLoader& OnProgress(std::function<void(float)> callback);
    // Once, when every step has ended, well or not.
    AsyncOperationLoader& OnComplete(std::function<void(AsyncOperationLoader&)> callback);
    void Execute();

    bool IsCompleted() const;
    // Every step has ended, and those that may not fail have succeeded.
    bool IsSuccess() const;
    bool IsFailed() const { return !IsSuccess(); }
    const std::vector<Operation>& Operations() const { return _operations; }

private:
    void Operation_onOperationChange();

    std::vector<Operation> _operations;
    bool _isCompleted = false;
    std::function<void(AsyncOperationLoader&)> _onComplete;
    std::function<void(float)> _onProgress;
};

// One step of the graph.
class AsyncOperationLoader::AsyncOperation : public Listener {
public:
    AsyncOperation(std::function<void(AsyncOperation&)> action, std::string name) : _name(std::move(name)), _action(std::move(action)) {}

    const std::string& Name() const { return _name; }
    float Progress() const { return _progress; }
    bool IsStarted() const { return _isStarted; }
    bool IsCompleted() const { return _isCompleted; }
    bool IsSuccess() const { return _isSuccess; }
    bool IsFailed() const { return _isFailed; }
    std::exception_ptr Exception() const { return _exception; }
    // Its failure neither stops those that wait for it nor fails the graph.
    bool CanBeFailed = false;
    Event<AsyncOperation&> onOperationChange;

    // Returns this step, so that calls chain.
    AsyncOperation& AddWaitFor(const Operation& other);
    void Execute();

    void SetStarted();
    void SetProgress(float progress);
    void SetSuccess();
    void SetFailed(std::exception_ptr exception = nullptr);

private:
    friend class AsyncOperationLoader;

    void WaitForOperation_onOperationChange();

    std::string _name;
    float _progress = 0;
    bool _isStarted = false;
    bool _isCompleted = false;
    bool _isSuccess = false;
    bool _isFailed = false;
    // Whether the graph was executed.
    bool _isLaunched = false;
    std::exception_ptr _exception;
    std::vector<Operation> _waitFor;
    std::function<void(AsyncOperation&)> _action;
};

// Why a step failed without having run.
class AsyncOperationsFailed : public Exception {
public:
    explicit AsyncOperationsFailed(const std::vector<AsyncOperationLoader::Operation>& failed);
};

}
