/*
 * Builds the requests for a token and for adding an association. Authenticate goes out without
 * authorisation, as it is what obtains the token, and its answer fills the static TOKEN and ID
 * that the whole program shares.
 */
#include "backend/modules/AuthenticationModule.h"

namespace QUELVOAPI::Modules {

Core::Request<AuthenticationModule::AuthenticateResponse> AuthenticationModule::Authenticate(const Models::Options& options) {
    const Core::Request<AuthenticateResponse> request(
        {.Method = Core::Method::POST, .Path = "/api/auth/token", .Body = options, .NeedAuth = false});
    return request.OnResponse([](const AuthenticateResponse& answer) {
        TOKEN = answer.Token;
        ID = answer.ID;
    });
}

Core::Request<std::string> AuthenticationModule::AddAssociation(const std::string& association) {
    return Core::Request<std::string>(
        {.Method = Core::Method::POST, .Path = "/api/auth/associations/add", .Body = JSON::Object().Add("association", association)});
}

}
