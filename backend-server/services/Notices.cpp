/*
 * Answers with the current time, and for a posted version with the plain text "true" unless it is
 * among the closed ones. The settings are kept by reference and must outlive the handlers.
 */
#include "backend-server/services/Notices.h"

#include "backend-server/Settings.h"
#include "backend-server/data/Json.h"

namespace Server {

Notices::Notices(Router& router, const Settings& settings) {
    router.Add("GET", "/api/timestamp", Access::Signed,
               [&settings](const Call&) -> Answer { return {JsonWriter().Number("ticks", settings.Now()).Done()}; });
    router.Add("POST", "/api/version/*", Access::Signed, [&settings](const Call& call) -> Answer {
        const bool isClosed = std::ranges::count(settings.ClosedVersions, JsonReader(call.Body).Text("/version")) > 0;
        return {isClosed ? "false" : "true", "text/plain"};
    });
}

}
