/*
 * Reads and writes JSON on top of Boost.JSON. A reader parses its text once, turns away what is
 * malformed or holds a number that is not finite, and then looks up values by JSON Pointer. The
 * writing side joins pieces of text that are JSON already, so what Json and List return can be
 * handed straight to JsonWriter::Json and JsonList.
 */
#include "backend-server/data/Json.h"

#include "backend-server/http/Call.h"
#include "engine/values/DateTime.h"

#include <boost/json.hpp>

namespace Server {

namespace json = boost::json;

namespace {

// "0e3085" and "1e999" are valid JSON but come out as no number, which could be stored and printed as none.
bool HasOnlyNumbers(const json::value& value) {
    // Only doubles can be infinite or no number; whole numbers are parsed into integer types.
    if (value.is_double()) return std::isfinite(value.get_double());
    if (value.is_array()) return std::ranges::all_of(value.get_array(), HasOnlyNumbers);
    if (value.is_object())
        return std::ranges::all_of(value.get_object(), [](const auto& member) { return HasOnlyNumbers(member.value()); });
    return true;
}

Refusal InvalidNumber() { return {400, "invalid_number", "The request holds a number that can't be right"}; }

}

struct JsonReader::Document {
    json::value Root;

    const json::value* At(std::string_view place) const {
        boost::system::error_code error;
        // "/a/0" is the first element of the member "a", and an empty place is the whole document.
        // A place that doesn't exist gives a null pointer, not an exception.
        return Root.find_pointer({place.data(), place.size()}, error);
    }
};

JsonReader::JsonReader(std::string_view text) {
    boost::system::error_code error;
    json::value root = json::parse({text.data(), text.size()}, error);
    if (error) throw Refusal(400, "no_json", "The request is not readable");
    if (!HasOnlyNumbers(root)) throw InvalidNumber();
    _document = std::make_shared<Document>(Document{std::move(root)});
}

// A missing value, one of another type and an empty text all come out as empty.
std::string JsonReader::Text(std::string_view place) const {
    const json::value* value = _document->At(place);
    return value && value->is_string() ? std::string(value->get_string()) : std::string();
}

// Missing and null both mean that no number was given; another type or a number outside the bounds
// is refused. Both bounds are themselves allowed.
std::optional<double> JsonReader::Number(std::string_view place, double least, double most) const {
    const json::value* value = _document->At(place);
    if (!value || value->is_null()) return std::nullopt;
    if (!value->is_number()) throw InvalidNumber();
    const auto number = value->to_number<double>();
    if (number < least || number > most) throw InvalidNumber();
    return number;
}

// Judged by value and not by spelling: 3.0 and 1e3 pass, 1.5 is refused. The bounds are tested
// before the conversion, which is undefined for a double that doesn't fit.
std::optional<std::int64_t> JsonReader::Whole(std::string_view place, std::int64_t least, std::int64_t most) const {
    const auto number = Number(place, static_cast<double>(least), static_cast<double>(most));
    if (!number) return std::nullopt;
    if (*number != std::trunc(*number)) throw InvalidNumber();
    return static_cast<std::int64_t>(*number);
}

// A missing value can't be told from a null one here.
std::string JsonReader::Json(std::string_view place) const {
    const json::value* value = _document->At(place);
    return value ? json::serialize(*value) : "null";
}

// Each element is JSON text again, so a string keeps its quotes: ["a",1] gives "\"a\"" and "1".
std::vector<std::string> JsonReader::List(std::string_view place) const {
    std::vector<std::string> elements;
    const json::value* value = _document->At(place);
    if (!value || !value->is_array()) return elements;
    for (const json::value& element : value->get_array()) elements.push_back(json::serialize(element));
    return elements;
}

std::vector<std::pair<std::string, std::string>> JsonReader::Members(std::string_view place) const {
    std::vector<std::pair<std::string, std::string>> members;
    const json::value* value = _document->At(place);
    if (!value || !value->is_object()) return members;
    for (const auto& member : value->get_object()) members.emplace_back(std::string(member.key()), json::serialize(member.value()));
    return members;
}

JsonWriter& JsonWriter::Text(std::string_view key, std::string_view value) { return Json(key, JsonText(value)); }
JsonWriter& JsonWriter::Number(std::string_view key, std::int64_t value) { return Json(key, std::to_string(value)); }
JsonWriter& JsonWriter::Real(std::string_view key, double value) { return Json(key, json::serialize(json::value(value))); }
JsonWriter& JsonWriter::Flag(std::string_view key, bool value) { return Json(key, value ? "true" : "false"); }

// Only the key is escaped; the value goes in as it stands and has to be valid JSON. Number("a", 1)
// and then Flag("b", true) leave "a":1,"b":true in _members, without braces.
JsonWriter& JsonWriter::Json(std::string_view key, std::string_view value) {
    if (!_members.empty()) _members += ',';
    _members += JsonText(key);
    _members += ':';
    _members += value;
    return *this;
}

// The elements must be JSON already. No elements give "[]".
std::string JsonList(const std::vector<std::string>& values) {
    std::string list;
    for (const std::string& value : values) {
        if (!list.empty()) list += ',';
        list += value;
    }
    return "[" + list + "]";
}

std::string JsonText(std::string_view text) { return json::serialize(json::string_view(text.data(), text.size())); }

// Escapes a member's name for use as a place: "a/b~c" becomes "/a~1b~0c". Going character by
// character keeps the "~" of a new "~1" from being escaped again.
std::string JsonPlace(std::string_view member) {
    std::string place = "/";
    for (const char c : member) place += c == '~' ? "~0" : c == '/' ? "~1" : std::string(1, c);
    return place;
}

// Takes milliseconds since 1970, as Settings::Now returns them: 1500 begins with
// 1970-01-01T00:00:01.500.
std::string DateText(std::int64_t time) {
    return (Engine::DateTime::UnixEpoch + Engine::TimeSpan(time * Engine::TimeSpan::TicksPerMillisecond))
        .ToText("yyyy-MM-ddTHH:mm:ss.fffK");
}

}
