#pragma once

#include "engine/data/Json.h"

namespace Engine {

// A JSON value of any kind that can be kept and changed: free-form data in a record, or an old document on its way to a
// newer form. It can be a member like any other type.
class JsonValue {
public:
    using Item = std::pair<std::string, JsonValue>;

    JsonValue() = default;
    // Anything that has a JSON form will do.
    template <class T> static JsonValue Of(const T& value) {
        JsonWriter writer(JsonLayout::Compact, ThrowJsonError);
        writer.Write(value);
        return Parse(writer.Take());
    }
    template <class T>
    requires(!std::same_as<T, JsonValue>) JsonValue& operator=(const T& value) { return *this = Of(value); }

    JsonKind Kind() const { return _kind; }
    // The characters of a text, or a number or bool as it is written.
    const std::string& Text() const { return _text; }
    // Throws a JsonException when there is something in it that doesn't fit.
    template <class T> T As() const {
        T value{};
        FromJson(ToJson(*this), value, ThrowJsonError);
        return value;
    }

    // A member of an object; null when there is none.
    JsonValue* Find(std::string_view key);
    // The same, added where there is none. What is no object becomes one.
    JsonValue& operator[](std::string_view key);
    void Remove(std::string_view key);
    // Adds an element to a list. What is no list becomes one.
    JsonValue& Add(JsonValue element);
    // A list's elements, without keys, or an object's members in their order.
    std::vector<Item>& Items() { return _items; }
    const std::vector<Item>& Items() const { return _items; }

    bool operator==(const JsonValue& other) const;
    void WriteJson(JsonWriter& writer) const;
    void ReadJson(const JsonView& json);

private:
    static JsonValue Parse(std::string_view json);
    void Become(JsonKind kind);

    JsonKind _kind = JsonKind::Null;
    std::string _text;
    std::vector<Item> _items;
};

}
