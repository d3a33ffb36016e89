/*
 * Makes the handlers that To and From give to ToJson and FromJson, and puts objects together
 * member by member. A handler logs and returns instead of throwing, so that the work can go on
 * behind a bad member. Documents reach the log through Redact, which goes over the letters without
 * parsing, so that broken or cut JSON can be shown as well.
 */
#include "backend/json/JSON.h"

#include "backend/core/ApiDebugger.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::JSON {

namespace {

constexpr const char* WritingError = "[JSON SERIALIZING ERROR]";
constexpr const char* ReadingError = "[JSON DESERIALIZING ERROR]";
constexpr std::string_view Redacted = "***";
constexpr std::size_t LongestShown = 10'000;

std::string Describe(const JsonException& error) { return error.Path.empty() ? error.Message() : error.Path + ": " + error.Message(); }

// A part of the name is enough, in capitals or not: "accessToken" and "newPassword" both count.
bool IsSecret(std::string_view key) {
    const std::string name = Text::Lower(key);
    return std::ranges::any_of(std::array{"token", "password", "verificationcode", "deviceid"},
                               [&](const char* part) { return name.find(part) != std::string::npos; });
}

// Where the text in quotes that begins here ends, behind its closing quote.
std::size_t SkipText(std::string_view json, std::size_t start) {
    std::size_t end = start + 1;
    while (end < json.size() && json[end] != '"') end += json[end] == '\\' ? 2 : 1;
    // An unclosed text, or one that ends in a backslash, leaves end at the size or beyond it, so
    // the result is held to the size.
    return std::min(end + 1, json.size());
}

}

JsonErrorHandler LogWriting() {
    return [](const JsonException& error) { ApiDebugger::LogError(WritingError + Describe(error)); };
}

JsonErrorHandler LogWriting(ErrorAction onError) {
    return [onError = std::move(onError)](const JsonException& error) {
        if (dynamic_cast<const JsonLoopException*>(&error)) return;
        onError(error.Message());
        ApiDebugger::LogError(WritingError + Describe(error));
    };
}

JsonErrorHandler LogReading(std::string_view json) {
    // One document can have a hundred errors. It is shown with the first of them.
    return [json, isShown = false](const JsonException& error) mutable {
        // The view must still be valid at the first error. The cut may fall inside a secret, which
        // Redact then hides up to the end.
        const std::string document = std::exchange(isShown, true) ? "" : "; JSON: " + Redact(json.substr(0, LongestShown));
        ApiDebugger::LogError(ReadingError + Describe(error) + document);
    };
}

JsonErrorHandler LogReading(ErrorAction onError) {
    return [onError = std::move(onError)](const JsonException& error) {
        onError(error.Message());
        ApiDebugger::LogError(ReadingError + Describe(error));
    };
}

std::string Redact(std::string_view json) {
    std::string result;
    for (std::size_t place = 0; place < json.size();) {
        if (json[place] != '"') {
            result += json[place++];
            continue;
        }
        const std::size_t end = SkipText(json, place);
        const std::string_view text = json.substr(place, end - place);
        result += text;
        place = end;

        // A key is followed by a colon and its value.
        const std::size_t colon = json.find_first_not_of(" \t\r\n", end);
        if (colon == json.npos || json[colon] != ':' || !IsSecret(text)) continue;
        const std::size_t value = std::min(json.find_first_not_of(" \t\r\n", colon + 1), json.size());
        result += json.substr(end, value - end);
        // {"token": "abc", "n": 1} becomes {"token": ***, "n": 1}. A number ends at the next comma
        // or closing bracket.
        result += Redacted;
        place = value < json.size() && json[value] == '"' ? SkipText(json, value) : std::min(json.find_first_of(",}]", value), json.size());
    }
    return result;
}

Object& Object::AddJson(std::string_view key, std::string_view json) {
    // The text begins with "{", so more than one letter means that a member is there already.
    if (_text.size() > 1) _text += ',';
    _text += To(std::string(key)) + ":";
    // The value goes in unchecked: an empty one would leave a key with nothing behind its colon.
    _text += json;
    return *this;
}

}
