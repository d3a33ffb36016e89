/*
 * Splits addresses with libcurl's own parser and percent-encodes text for use in them. Parse fails
 * as a whole or gives a Url in which a missing part is empty.
 */
#include "engine/http/Url.h"

#include <curl/curl.h>

namespace Engine {

namespace {

// The flag fills in the scheme's port, such as 443 for https. The text belongs to libcurl and is
// freed after copying.
std::string Part(CURLU* address, CURLUPart part) {
    char* text = nullptr;
    if (curl_url_get(address, part, &text, CURLU_DEFAULT_PORT) != CURLUE_OK) return "";
    const std::string copy = text;
    curl_free(text);
    return copy;
}

std::string Lower(std::string text) {
    for (char& letter : text) {
        if (letter >= 'A' && letter <= 'Z') letter += 'a' - 'A';
    }
    return text;
}

}

std::optional<Url> Url::Parse(const std::string& text) {
    const std::unique_ptr<CURLU, decltype(&curl_url_cleanup)> address(curl_url(), &curl_url_cleanup);
    // Without flags no scheme is guessed: "example.com/a" gives nothing.
    if (curl_url_set(address.get(), CURLUPART_URL, text.c_str(), 0) != CURLUE_OK) return std::nullopt;
    return Url{.Scheme = Lower(Part(address.get(), CURLUPART_SCHEME)),
               .Host = Lower(Part(address.get(), CURLUPART_HOST)),
               .Port = std::atoi(Part(address.get(), CURLUPART_PORT).c_str()),
               .Path = Part(address.get(), CURLUPART_PATH),
               .Query = Part(address.get(), CURLUPART_QUERY)};
}

std::string Url::Encode(std::string_view text) {
    constexpr char digits[] = "0123456789ABCDEF";
    constexpr std::string_view plain = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~";
    std::string encoded;
    for (const char letter : text) {
        if (plain.find(letter) != plain.npos) {
            encoded += letter;
        } else {
            // A char may be negative, which would spoil the index. A space, 0x20, becomes "%20";
            // each byte of a UTF-8 letter is encoded by itself.
            const auto byte = static_cast<unsigned char>(letter);
            encoded += {'%', digits[byte >> 4], digits[byte & 15]};
        }
    }
    return encoded;
}

}
