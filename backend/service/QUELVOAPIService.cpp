#include "backend/service/QUELVOAPIService.h"

#include "backend/QUELVO_API.h"
#include "backend/core/ApiDebugger.h"

namespace QUELVOAPI::Service {

void QUELVOAPIService::Execute() {
    ApiDebugger::LogEnabled = LogEnabled;
    QUELVO_API::SetEnvironment(_autoDetectEnvironment ? Models::Environment::Development : environment);
    // A missing configuration shows itself here, not at the first request.
    QUELVO_API::Configuration();
}

}
