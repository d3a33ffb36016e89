#pragma once

#include "backend/models/RequestError.h"

namespace QUELVOAPI::Core {

// How a request ended: with its answer, or with an error.
template <class T> struct ResponseResult {
    T Data{};
    Models::RequestError Error = {};
    bool IsSuccess = false;

    static ResponseResult Success(T data) { return {std::move(data), {}, true}; }
    static ResponseResult Failure(Models::RequestError error) { return {{}, std::move(error), false}; }
};

}
