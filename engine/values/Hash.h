#pragma once

// Digests of texts and other bytes, as bytes: `ToHex` of Encoding.h writes them out.
namespace Engine::Hash {

std::string Sha256(std::string_view bytes);
// Only to name things, such as the files of a cache; it protects nothing.
std::string Md5(std::string_view bytes);

}
