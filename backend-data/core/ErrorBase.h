#pragma once

#include "backend-data/Names.h"
#include "engine/values/Format.h"

namespace QUELVOAPI::Data {

// A failure that was to be expected, handed on as a value: a snake_case key by which it is translated, a text for
// developers, and the values for the translation. Never changed: the operations below return a new one. Derive from it to
// name a feature's errors.
class ErrorBase {
public:
    explicit ErrorBase(std::string id, std::string devMessage = {}, std::vector<FormatValue> args = {})
        : _id(std::move(id)), _devMessage(std::move(devMessage)), _args(std::move(args)) {}
    virtual ~ErrorBase() = default;

    virtual const std::string& Id() const { return _id; }
    virtual const std::string& DevMessage() const { return _devMessage; }
    virtual const std::vector<FormatValue>& Args() const { return _args; }

    ErrorBase SetDevMessage(std::string devMessage) const { return ErrorBase(Id(), std::move(devMessage), Args()); }
    ErrorBase AddArg(FormatValue arg) const { return AddArgs({std::move(arg)}); }
    ErrorBase AddArgs(const std::vector<FormatValue>& args) const;

    // "[not_enough_money] The wallet is empty | Args: 3, SOFT"
    virtual std::string ToString() const;

private:
    std::string _id;
    std::string _devMessage;
    std::vector<FormatValue> _args;
};

}
