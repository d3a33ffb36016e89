/*
 * Makes the digests, random texts and password hashes, and keeps files private. Digests and random
 * bytes come out as hexadecimal text, two digits for each byte. A password is checked by taking
 * the salt from the stored hash with SaltOf, calling HashPassword again and comparing both with
 * SameText.
 */
#include "backend-server/data/Security.h"

#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Hash.h"
#include "engine/values/Random.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

namespace Server {

namespace {

// HashPassword doesn't check the length of its salt: one of another length would make SaltOf cut
// in the wrong place.
constexpr std::size_t SaltDigits = 64;
constexpr std::uint64_t ScryptCost = 1 << 14;
constexpr std::uint64_t ScryptBlockSize = 8;
constexpr std::uint64_t ScryptRounds = 5;
// Scrypt needs about 128 * cost * block size bytes, here 128 * 16384 * 8 = 16 MiB. If that grows
// beyond this limit, hashing fails and throws.
constexpr std::uint64_t ScryptMemory = 64 << 20;

std::string Scrypt(std::string_view password, std::string_view salt) {
    std::string key(32, '\0');
    const int done =
        EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()), salt.size(), ScryptCost,
                       ScryptBlockSize, ScryptRounds, ScryptMemory, reinterpret_cast<unsigned char*>(key.data()), key.size());
    if (done != 1) throw Engine::Exception("A password could not be hashed");
    return Engine::ToHex(key);
}

}

std::string Sha256(std::initializer_list<std::string_view> texts) {
    std::string joined;
    for (const std::string_view text : texts) joined += text;
    return Engine::ToHex(Engine::Hash::Sha256(joined));
}

std::string RandomToken() { return Engine::ToHex(Engine::Random::SecureBytes(32)); }
std::string RandomId() { return Engine::ToHex(Engine::Random::SecureBytes(16)); }

std::string RandomCode() {
    constexpr int codes = 1'000'000;
    // The added million keeps leading zeros: 42 becomes 1000042, and without its first digit
    // "000042".
    return std::to_string(codes + Engine::Random::SecureInt(0, codes)).substr(1);
}

std::string KeyedHash(std::string_view key, std::string_view text) {
    std::array<unsigned char, EVP_MAX_MD_SIZE> digest;
    unsigned int size = 0;
    const auto* bytes = reinterpret_cast<const unsigned char*>(text.data());
    if (!HMAC(EVP_sha256(), key.data(), static_cast<int>(key.size()), bytes, text.size(), digest.data(), &size)) {
        throw Engine::Exception("A secret could not be hashed");
    }
    // The array has room for the largest digest, so only the bytes that HMAC reports are taken.
    return Engine::ToHex(std::string(digest.begin(), digest.begin() + size));
}

std::string HashPassword(std::string_view password, std::string_view salt) { return std::string(salt) + Scrypt(password, salt); }
std::string_view SaltOf(std::string_view passwordHash) { return passwordHash.substr(0, SaltDigits); }

void KeepPrivate(const std::filesystem::path& file) {
    std::error_code error;
    // A device such as /dev/null is there for everybody.
    if (std::filesystem::exists(file, error) && !std::filesystem::is_regular_file(file, error)) return;
    constexpr mode_t ownerOnly = S_IRUSR | S_IWUSR;
    // The mode counts only for a file that is made here, which is thus private from its first
    // moment. Nothing is truncated, so an existing file keeps its content.
    const int descriptor = open(file.c_str(), O_RDONLY | O_CREAT | O_CLOEXEC, ownerOnly);
    if (descriptor >= 0) close(descriptor);
    // It may be there since a time when others could read it.
    chmod(file.c_str(), ownerOnly);
}

// CRYPTO_memcmp reads equally many bytes from both, so the sizes must match first.
bool SameText(std::string_view a, std::string_view b) { return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0; }

}
