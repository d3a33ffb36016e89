/*
 * Signs a request with the SHA-256 of its address, its body and the key, joined in this order. The
 * key has to be set before the first signature.
 */
#include "backend/security/Token.h"

#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Hash.h"

namespace QUELVOAPI::Security {

namespace {

constexpr std::size_t SecretLength = 32;

}

void Token::SetSecret(std::string_view digits) {
    const std::optional<std::string> bytes = FromHex(digits);
    if (!bytes || bytes->size() != SecretLength) throw ArgumentException("The signing key must have 64 hexadecimal digits");
    // Written anew from its bytes, so that capital and small digits give the same key: the digits
    // are what GetToken hashes.
    _secret = ToHex(*bytes);
}

std::string Token::GetToken(std::string_view url, std::string_view content) {
    std::string signedBytes;
    signedBytes.reserve(url.size() + content.size() + _secret.size());
    signedBytes.append(url).append(content).append(_secret);
    return ToHex(Hash::Sha256(signedBytes));
}

}
