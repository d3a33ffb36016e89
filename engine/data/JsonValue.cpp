/*
 * Keeps a JSON value of any kind as a tree that can be changed. Numbers and bools stay the
 * characters they were written as, and lists and objects share one row of items, where list
 * elements have empty keys. WriteJson and ReadJson each go down through the items by way of the
 * writer and the view.
 */
#include "engine/data/JsonValue.h"

namespace Engine {

JsonValue JsonValue::Parse(std::string_view json) {
    JsonValue value;
    FromJson(json, value, ThrowJsonError);
    return value;
}

// A change of kind drops the old content: a text that is asked for a member becomes an object
// without members first.
void JsonValue::Become(JsonKind kind) {
    if (_kind == kind) return;
    *this = JsonValue();
    _kind = kind;
}

JsonValue* JsonValue::Find(std::string_view key) {
    const auto item = std::ranges::find(_items, key, &Item::first);
    // The check of the kind matters for lists, whose elements would all match an empty key.
    return _kind == JsonKind::Object && item != _items.end() ? &item->second : nullptr;
}

JsonValue& JsonValue::operator[](std::string_view key) {
    Become(JsonKind::Object);
    if (JsonValue* value = Find(key)) return *value;
    // The reference holds only until the next item is added, which may move the items.
    return _items.emplace_back(key, JsonValue()).second;
}

void JsonValue::Remove(std::string_view key) {
    if (_kind == JsonKind::Object) std::erase_if(_items, [&](const Item& item) { return item.first == key; });
}

JsonValue& JsonValue::Add(JsonValue element) {
    Become(JsonKind::List);
    return _items.emplace_back(std::string(), std::move(element)).second;
}

// Compares spelling and order: 1 and 1.0 differ, and so do objects with the same members in
// another order.
bool JsonValue::operator==(const JsonValue& other) const { return _kind == other._kind && _text == other._text && _items == other._items; }

void JsonValue::WriteJson(JsonWriter& writer) const {
    switch (_kind) {
    case JsonKind::Null:
        return writer.WriteNull();
    case JsonKind::Bool:
    case JsonKind::Number:
        return writer.WritePlain(_text);
    case JsonKind::Text:
        return writer.Write(_text);
    case JsonKind::List:
        writer.BeginList();
        for (const auto& [key, element] : _items) writer.Write(element);
        return writer.EndList();
    case JsonKind::Object:
        writer.BeginObject();
        for (const auto& [key, member] : _items) writer.Write(key, member);
        return writer.EndObject();
    }
}

void JsonValue::ReadJson(const JsonView& json) {
    // Built aside and moved in at the end, so an exception halfway leaves the old value whole.
    JsonValue read;
    read._kind = json.Kind();
    switch (json.Kind()) {
    case JsonKind::Null:
        break;
    case JsonKind::Bool:
    case JsonKind::Number:
    case JsonKind::Text:
        read._text = json.As<std::string>();
        break;
    case JsonKind::List:
    case JsonKind::Object:
        read._items.reserve(json.Count());
        for (const JsonView item : json) read._items.emplace_back(item.Key(), JsonValue()).second.ReadJson(item);
        break;
    }
    *this = std::move(read);
}

}
