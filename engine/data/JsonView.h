#pragma once

#include "engine/data/Type.h"

namespace Engine {

class JsonReader;
struct JsonNode;

enum class JsonKind : std::uint8_t { Null, Bool, Number, Text, List, Object };

// A value in a document that is being read, for types that read themselves. It is gone when their ReadJson returns. Whoever
// gets something else than they ask for need not check: the error that is thrown makes this one value count as unreadable.
class JsonView {
public:
    JsonView() = default;

    // Whether there is such a value at all, be it null.
    explicit operator bool() const { return _node; }
    // What isn't there counts as null.
    JsonKind Kind() const;
    bool IsNull() const { return Kind() == JsonKind::Null; }

    // The characters of a text, or a number as it is written.
    std::string_view Text() const;
    // Fills a value in place; errors further inside are reported and passed over. What isn't there leaves the value alone.
    template <class T> void Read(T& value) const { Read(&value, TypeOf<T>()); }
    template <class T> T As() const {
        T value{};
        Read(value);
        return value;
    }
    // For a type that has both a ReadJson and listed members: reads these.
    template <class T> void ReadMembers(T& value) const { ReadMembers(&value, TypeOf<T>()); }

    // An object's member: exactly that name, else whatever its case.
    JsonView Find(std::string_view key) const;
    // How many elements a list has, or members an object. They can be walked: `for (const JsonView item : json)`.
    std::size_t Count() const;
    // The name of a member that was come to by walking.
    std::string_view Key() const;

    class Iterator;
    Iterator begin() const;
    Iterator end() const;

private:
    friend class JsonReader;
    JsonView(const JsonNode* node, JsonReader* reader, const JsonNode* key = nullptr) : _node(node), _key(key), _reader(reader) {}

    void Read(void* value, const Type& type) const;
    void ReadMembers(void* value, const Type& type) const;

    const JsonNode* _node = nullptr;
    const JsonNode* _key = nullptr;
    JsonReader* _reader = nullptr;
};

class JsonView::Iterator {
public:
    JsonView operator*() const;
    Iterator& operator++();
    bool operator==(const Iterator& other) const { return _place == other._place; }

private:
    friend class JsonView;
    Iterator(const JsonNode* place, bool hasKeys, JsonReader* reader) : _place(place), _hasKeys(hasKeys), _reader(reader) {}

    const JsonNode* _place;
    bool _hasKeys;
    JsonReader* _reader;
};

}
