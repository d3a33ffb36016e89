#pragma once

#include "backend/models/RequestError.h"
#include "engine/values/Exception.h"
#include "foundation/Names.h"

namespace Wirecat {

// Why the player could not be signed in, as the account window wants to know it.
class QuelvoIDException : public Exception {
public:
    QuelvoIDException(const std::string& message, std::string translationKey, int statusCode)
        : Exception(message), TranslationKey(std::move(translationKey)), StatusCode(statusCode) {}

    const std::string TranslationKey;
    const int StatusCode;
};

class UserNotFoundException : public QuelvoIDException {
public:
    using QuelvoIDException::QuelvoIDException;
};

class PasswordNotSetException : public QuelvoIDException {
public:
    using QuelvoIDException::QuelvoIDException;
};

// The player has to sign in again with this address.
class RefreshTokenException : public QuelvoIDException {
public:
    RefreshTokenException(const std::string& message, std::string translationKey, int statusCode, std::string email)
        : QuelvoIDException(message, std::move(translationKey), statusCode), Email(std::move(email)) {}

    const std::string Email;
};

// The exception for a refused sign-in.
std::exception_ptr MakeAccountException(const QUELVOAPI::Models::RequestError& error, const std::string& activeEmail);

}
