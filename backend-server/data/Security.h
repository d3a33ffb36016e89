#pragma once

// Digests, passwords and everything that must not be guessed.

namespace Server {

// The digest of the texts one after another, as 64 lower-case hexadecimal digits.
std::string Sha256(std::initializer_list<std::string_view> texts);

// 64 random hexadecimal digits.
std::string RandomToken();
// Six random decimal digits.
std::string RandomCode();

// Slow on purpose: about a tenth of a second.
std::string HashPassword(std::string_view password);
bool IsPassword(std::string_view password, std::string_view hash);

// Compares in a time that doesn't tell how much of a secret was right.
bool SameText(std::string_view a, std::string_view b);

}
