/*
 * Makes SHA-256 and MD5 digests with OpenSSL; both functions share one helper, which throws when
 * no digest can be made.
 */
#include "engine/values/Hash.h"

#include "engine/values/Exception.h"

#include <openssl/evp.h>

namespace Engine::Hash {

namespace {

std::string Digest(std::string_view bytes, const EVP_MD* kind) {
    // Room for the longest digest of the library, cut to the real size afterwards.
    std::string digest(EVP_MAX_MD_SIZE, '\0');
    unsigned size = 0;
    if (!kind || !EVP_Digest(bytes.data(), bytes.size(), reinterpret_cast<unsigned char*>(digest.data()), &size, kind, nullptr)) {
        throw Exception("The digest could not be made.");
    }
    digest.resize(size);
    return digest;
}

}

// The kinds are looked up once: looking takes longer than most digests.
std::string Sha256(std::string_view bytes) {
    static const EVP_MD* const kind = EVP_MD_fetch(nullptr, "SHA256", nullptr);
    return Digest(bytes, kind);
}

// If the library offers no MD5, the null pointer is kept and each call throws.
std::string Md5(std::string_view bytes) {
    static const EVP_MD* const kind = EVP_MD_fetch(nullptr, "MD5", nullptr);
    return Digest(bytes, kind);
}

}
