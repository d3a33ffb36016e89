#include "screens/account/AccountExceptions.h"

namespace Wirecat {

std::exception_ptr MakeAccountException(const QUELVOAPI::Models::RequestError& error, const std::string& activeEmail) {
    constexpr int notFound = 404, passwordNotSet = 428;
    // An answer that doesn't come from the backend, such as a hotel's login page, says nothing about the account.
    const int status = error.IsForeign ? 0 : error.responseCode;
    if (status == notFound) return std::make_exception_ptr(UserNotFoundException(error.Definition, error.Key, notFound));
    if (status == passwordNotSet) { return std::make_exception_ptr(PasswordNotSetException(error.Definition, error.Key, passwordNotSet)); }
    if (error.Key == "refresh_token_invalid") {
        return std::make_exception_ptr(RefreshTokenException(error.Definition, error.Key, status, activeEmail));
    }
    return std::make_exception_ptr(QuelvoIDException(error.Definition, error.Key, status));
}

}
