#include "backend-server/data/Security.h"

#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Hash.h"
#include "engine/values/Random.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>

namespace Server {

namespace {

constexpr std::size_t SaltDigits = 64;
constexpr std::uint64_t ScryptCost = 1 << 14;
constexpr std::uint64_t ScryptBlockSize = 8;
constexpr std::uint64_t ScryptRounds = 5;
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

std::string RandomCode() {
    constexpr int codes = 1'000'000;
    return std::to_string(codes + Engine::Random::SecureInt(0, codes)).substr(1);
}

std::string HashPassword(std::string_view password) {
    const std::string salt = RandomToken();
    return salt + Scrypt(password, salt);
}

bool IsPassword(std::string_view password, std::string_view hash) {
    if (hash.size() <= SaltDigits) return false;
    return SameText(Scrypt(password, hash.substr(0, SaltDigits)), hash.substr(SaltDigits));
}

bool SameText(std::string_view a, std::string_view b) { return a.size() == b.size() && CRYPTO_memcmp(a.data(), b.data(), a.size()) == 0; }

}
