/*
 * Sends both forms of a report to the error log, an ErrorBase with its full text.
 */
#include "backend-data/core/IErrorNotify.h"

#include "engine/values/Log.h"

namespace QUELVOAPI::Data {

void DebugErrorNotify::Notify(const std::string& reason) { Log::Error(reason); }
void DebugErrorNotify::Notify(const ErrorBase& error) { Log::Error(error.ToString()); }

}
