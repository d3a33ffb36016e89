#pragma once

#include "backend/core/Request.h"
#include "engine/collections/OrderedMap.h"

namespace QUELVOAPI::Core {

// Requests that are sent together and waited for together. Each counts once, with how it ended at last. Copies speak of the
// same batch.
template <class T> class RequestBatchManager {
public:
    // By the IDs of the requests, in the order in which they ended.
    using Results = OrderedMap<std::string, ResponseResult<T>>;

    const RequestBatchManager& AddRequest(const Request<T>& request) const {
        _batch->Requests.push_back(request);
        const auto report = [batch = _batch, id = request.ID()](const ResponseResult<T>& result) { batch->Report(id, result); };
        request.OnResponse([report](const T& answer) { report(ResponseResult<T>::Success(answer)); });
        request.OnError([report](const Models::RequestError& error) {
            if (!error.IsRetried) report(ResponseResult<T>::Failure(error));
        });
        return *this;
    }
    const RequestBatchManager& OnExecute(std::function<void()> callback) const {
        _batch->OnExecute.push_back(std::move(callback));
        return *this;
    }
    const RequestBatchManager&
    OnIndividualResponse(std::function<void(const std::string& id, const ResponseResult<T>& result)> callback) const {
        _batch->OnIndividualResponse = std::move(callback);
        return *this;
    }
    const RequestBatchManager& OnAllCompleted(std::function<void(const Results& results)> callback) const {
        _batch->OnAllCompleted = std::move(callback);
        return *this;
    }

    void Execute() const {
        for (const auto& callback : std::vector(_batch->OnExecute)) callback();
        // The requests hold the batch from here on, not the other way round.
        const std::vector<Request<T>> requests = std::move(_batch->Requests);
        _batch->Expected = static_cast<int>(requests.size());
        for (const Request<T>& request : requests) request.Execute();
    }

private:
    struct Batch {
        std::vector<Request<T>> Requests;
        int Expected = 0;
        Results Ended;
        std::vector<std::function<void()>> OnExecute;
        std::function<void(const std::string&, const ResponseResult<T>&)> OnIndividualResponse;
        std::function<void(const Results&)> OnAllCompleted;

        void Report(const std::string& id, const ResponseResult<T>& result) {
            Ended[id] = result;
            if (OnIndividualResponse) OnIndividualResponse(id, result);
            if (Ended.Count() == Expected && OnAllCompleted) OnAllCompleted(Ended);
        }
    };

    std::shared_ptr<Batch> _batch = std::make_shared<Batch>();
};

}
