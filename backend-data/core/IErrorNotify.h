#pragma once

#include "backend-data/core/ErrorBase.h"

namespace QUELVOAPI::Data {

// Where rules report what went wrong, by its key. Whoever runs the rules decides what becomes of it: a toast, a log line.
class IErrorNotify {
public:
    virtual ~IErrorNotify() = default;

    virtual void Notify(const std::string& reason) = 0;
    virtual void Notify(const ErrorBase& error) { Notify(error.Id()); }
};

// Writes what it is told to the error log, for those whose failures only developers care about.
class DebugErrorNotify : public IErrorNotify {
public:
    void Notify(const std::string& reason) override;
    void Notify(const ErrorBase& error) override;
};

}
