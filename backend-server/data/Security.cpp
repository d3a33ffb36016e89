#include "backend-server/data/Security.h"

#include "engine/values/Exception.h"

#include <openssl/crypto.h>
#include <openssl/evp.h>
#include <openssl/rand.h>

namespace Server {

namespace {

constexpr std::size_t SaltDigits = 64;
constexpr std::uint64_t ScryptCost = 1 << 14;
constexpr std::uint64_t ScryptBlockSize = 8;
constexpr std::uint64_t ScryptRounds = 5;
constexpr std::uint64_t ScryptMemory = 64 << 20;

std::string Hex(std::span<const unsigned char> bytes) {
    constexpr std::string_view digits = "0123456789abcdef";
    std::string text;
    for (const unsigned char byte : bytes) {
        text += digits[byte >> 4];
        text += digits[byte & 15];
    }
    return text;
}

void FillRandomly(std::span<unsigned char> bytes) {
    if (RAND_bytes(bytes.data(), static_cast<int>(bytes.size())) != 1) throw Engine::Exception("The system gives no random numbers");
}

std::string Scrypt(std::string_view password, std::string_view salt) {
    std::array<unsigned char, 32> key;
    const int done = EVP_PBE_scrypt(password.data(), password.size(), reinterpret_cast<const unsigned char*>(salt.data()), salt.size(),
                                    ScryptCost, ScryptBlockSize, ScryptRounds, ScryptMemory, key.data(), key.size());
    if (done != 1) throw Engine::Exception("A password could not be hashed");
    return Hex(key);
}

}

std::string Sha256(std::initializer_list<std::string_view> texts) {
    const std::unique_ptr<EVP_MD_CTX, decltype(&EVP_MD_CTX_free)> context(EVP_MD_CTX_new(), EVP_MD_CTX_free);
    std::array<unsigned char, 32> digest;
    EVP_DigestInit_ex(context.get(), EVP_sha256(), nullptr);
    for (const std::string_view text : texts) EVP_DigestUpdate(context.get(), text.data(), text.size());
    EVP_DigestFinal_ex(context.get(), digest.data(), nullptr);
    return Hex(digest);
}

std::string RandomToken() {
    std::array<unsigned char, 32> bytes;
    FillRandomly(bytes);
    return Hex(bytes);
}

std::string RandomCode() {
    constexpr std::uint32_t codes = 1'000'000;
    std::array<unsigned char, 8> bytes;
    FillRandomly(bytes);
    std::uint64_t number = 0;
    for (const unsigned char byte : bytes) number = number << 8 | byte;
    return std::to_string(codes + number % codes).substr(1);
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
