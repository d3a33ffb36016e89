/*
 * Builds extended copies of an error and its text for logs, reading through the virtual getters so
 * that a derived class's overrides count.
 */
#include "backend-data/core/ErrorBase.h"

namespace QUELVOAPI::Data {

ErrorBase ErrorBase::AddArgs(const std::vector<FormatValue>& args) const {
    std::vector<FormatValue> all = Args();
    all.insert(all.end(), args.begin(), args.end());
    return ErrorBase(Id(), DevMessage(), std::move(all));
}

std::string ErrorBase::ToString() const {
    std::string text = "[" + Id() + "] " + DevMessage();
    // Only the first value gets the heading; the others follow a comma.
    const char* separator = " | Args: ";
    for (const FormatValue& arg : Args()) {
        text += separator + arg.ToText();
        separator = ", ";
    }
    return text;
}

}
