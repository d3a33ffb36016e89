/*
 * Drives a graph of steps by events alone. Add makes the loader listen to a step, and AddWaitFor
 * makes a step listen to one it depends on. Execute starts the steps that wait for nothing; from
 * then on each Set call raises onOperationChange, which lets waiting steps start or fail and the
 * loader recount progress and completion. Steps, dependencies and callbacks belong in place before
 * Execute, since an action may end while Execute is still running.
 */
#include "backend-data/core/AsyncOperationLoader.h"

#include "backend-data/core/DataDebugger.h"
#include "backend-data/core/ExceptionExtensions.h"
#include "engine/values/Log.h"

namespace QUELVOAPI::Data {

namespace {

std::string NamesOf(const std::vector<AsyncOperationLoader::Operation>& operations) {
    std::string names;
    for (const auto& operation : operations) names += (names.empty() ? "" : ", ") + operation->Name();
    return names;
}

}

AsyncOperationsFailed::AsyncOperationsFailed(const std::vector<AsyncOperationLoader::Operation>& failed)
    : Exception("Failed operations: " + NamesOf(failed)) {}

AsyncOperationLoader::Operation AsyncOperationLoader::Make(std::function<void(AsyncOperation&)> action, std::string name) {
    return std::make_shared<AsyncOperation>(std::move(action), std::move(name));
}

AsyncOperationLoader& AsyncOperationLoader::Add(const Operation& operation) {
    _operations.push_back(operation);
    operation->onOperationChange.Add(this, &AsyncOperationLoader::Operation_onOperationChange);
    return *this;
}

AsyncOperationLoader& AsyncOperationLoader::OnProgress(std::function<void(float)> callback) {
    _onProgress = std::move(callback);
    return *this;
}

AsyncOperationLoader& AsyncOperationLoader::OnComplete(std::function<void(AsyncOperationLoader&)> callback) {
    _onComplete = std::move(callback);
    return *this;
}

void AsyncOperationLoader::Execute() {
    _isCompleted = false;
    // An action may end at once and set off callbacks, so the loops run over a copy that stays
    // valid if steps are added meanwhile.
    const std::vector<Operation> operations = _operations;
    // All flags are cleared before the first action runs: a step that ends at once can launch a
    // later one, whose flag must then stay set.
    for (const Operation& operation : operations) operation->_isLaunched = false;
    for (const Operation& operation : operations) operation->Execute();
}

bool AsyncOperationLoader::IsCompleted() const {
    return std::ranges::all_of(_operations, [](const Operation& operation) { return operation->IsCompleted(); });
}

bool AsyncOperationLoader::IsSuccess() const {
    return std::ranges::all_of(_operations, [](const Operation& operation) {
        return operation->IsCompleted() && (operation->CanBeFailed || operation->IsSuccess());
    });
}

void AsyncOperationLoader::Operation_onOperationChange() {
    if (_onProgress) {
        // With steps at 1, 1, 0.5 and 0 this reports 2.5 / 4 = 0.625. A failed step counts as 0,
        // so the mean can end below 1.
        float sum = 0;
        for (const Operation& operation : _operations) sum += operation->Progress();
        _onProgress(sum / static_cast<float>(_operations.size()));
    }
    if (_isCompleted || !IsCompleted()) return;
    // Set before the callback, so that a report made from within it can't complete the graph
    // twice.
    _isCompleted = true;
    if (_onComplete) _onComplete(*this);
}

AsyncOperationLoader::AsyncOperation& AsyncOperationLoader::AsyncOperation::AddWaitFor(const Operation& other) {
    if (std::ranges::find(_waitFor, other) != _waitFor.end()) {
        DataDebugger::LogError("Trying to add already added operation `" + other->Name() + "` to `" + _name + "`. Aborted");
        return *this;
    }
    _waitFor.push_back(other);
    other->onOperationChange.Add(this, &AsyncOperation::WaitForOperation_onOperationChange);
    return *this;
}

void AsyncOperationLoader::AsyncOperation::Execute() {
    if (_waitFor.empty() && _action) _action(*this);
}

void AsyncOperationLoader::AsyncOperation::WaitForOperation_onOperationChange() {
    if (_isCompleted) return;
    std::vector<Operation> failed;
    for (const Operation& other : _waitFor) {
        // Failures are judged only when all dependencies have ended, so that the error can name
        // each one that matters.
        if (!other->IsCompleted()) return;
        if (!other->CanBeFailed && !other->IsSuccess()) failed.push_back(other);
    }
    // Failing raises this step's own event, so the failure passes on to the steps that wait for
    // it.
    if (!failed.empty()) return SetFailed(std::make_exception_ptr(AsyncOperationsFailed(failed)));
    // A dependency that reports again must not start a running step a second time.
    if (!std::exchange(_isLaunched, true) && _action) _action(*this);
}

void AsyncOperationLoader::AsyncOperation::SetStarted() {
    _progress = 0;
    _isStarted = true;
    onOperationChange(*this);
}

void AsyncOperationLoader::AsyncOperation::SetProgress(float progress) {
    _progress = std::clamp(progress, 0.0f, 1.0f);
    onOperationChange(*this);
}

void AsyncOperationLoader::AsyncOperation::SetSuccess() {
    _progress = 1;
    _isCompleted = _isSuccess = true;
    onOperationChange(*this);
}

void AsyncOperationLoader::AsyncOperation::SetFailed(std::exception_ptr exception) {
    _exception = exception;
    _progress = 0;
    _isCompleted = _isFailed = true;
    // A listener may let go of the last reference to this step, so only local values are read
    // after the event.
    const std::string name = _name;
    onOperationChange(*this);
    Log::Error("[AO] Operation <b>\"" + name +
               "\"</b> has <color=red><b>FAILED</b></color> with exception: " + ExceptionExtensions::GetFullExceptionAsString(exception));
}

}
