#pragma once

// Digests, passwords and everything that must not be guessed.

namespace Server {

// The digest of the texts one after another, as 64 lower-case hexadecimal digits.
std::string Sha256(std::initializer_list<std::string_view> texts);

// 64 random hexadecimal digits.
std::string RandomToken();
// 32 of them: the ID of something new.
std::string RandomId();
// Six random decimal digits.
std::string RandomCode();

// A digest that only the holder of the key can compute: short secrets can't be found from it by trying them all.
std::string KeyedHash(std::string_view key, std::string_view text);

// What is stored of a password begins with its salt. Slow on purpose: it takes about a tenth of a second.
std::string HashPassword(std::string_view password, std::string_view salt);
std::string_view SaltOf(std::string_view passwordHash);

// Makes the file when it is missing. Nobody but its owner can read it from then on. What is no ordinary file stays as it is.
void KeepPrivate(const std::filesystem::path& file);

// Compares in a time that doesn't tell how much of a secret was right.
bool SameText(std::string_view a, std::string_view b);

}
