#pragma once

// Reading documents and writing answers. Places in a document are named as "/user/email".

namespace Server {

// A document, as a client sent it. Throws a Refusal when it is no JSON or holds numbers too large to be read.
class JsonReader {
public:
    explicit JsonReader(std::string_view text);

    // Empty when nothing stands there, or no text.
    std::string Text(std::string_view place) const;
    // Empty when nothing stands there. Throws a Refusal for what is no number from `least` to `most`.
    std::optional<double> Number(std::string_view place, double least = std::numeric_limits<double>::lowest(),
                                 double most = std::numeric_limits<double>::max()) const;
    std::optional<std::int64_t> Whole(std::string_view place, std::int64_t least, std::int64_t most) const;
    // Whatever stands there, as JSON; "null" when nothing does.
    std::string Json(std::string_view place) const;
    // The elements of a list, and the names and values of an object's members, as JSON. None when there is no such thing.
    std::vector<std::string> List(std::string_view place) const;
    std::vector<std::pair<std::string, std::string>> Members(std::string_view place) const;

private:
    struct Document;
    std::shared_ptr<const Document> _document;
};

// Writes one object, a member after another.
class JsonWriter {
public:
    JsonWriter& Text(std::string_view key, std::string_view value);
    JsonWriter& Number(std::string_view key, std::int64_t value);
    JsonWriter& Real(std::string_view key, double value);
    JsonWriter& Flag(std::string_view key, bool value);
    // A value that is JSON already.
    JsonWriter& Json(std::string_view key, std::string_view value);

    std::string Done() const { return "{" + _members + "}"; }

private:
    std::string _members;
};

std::string JsonList(const std::vector<std::string>& values);
std::string JsonText(std::string_view text);
// The place of a member whose name comes from outside and may hold anything.
std::string JsonPlace(std::string_view member);

// An instant in milliseconds since 1970 as "2026-12-22T18:30:00.000Z".
std::string DateText(std::int64_t time);

}
