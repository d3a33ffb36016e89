/*
 * Walks the nodes of a parsed text and fills values as their Type describes them. ReadRoot starts,
 * Read picks the way by kind, and the methods for members, holders and pointers come back to Read
 * for what is inside. A value that can't be read throws; the nearest loop over members or elements
 * reports it and goes on with the next, and ReadRoot catches what concerns the root itself. A type
 * with its own ReadJson gets a JsonView, which leads back into the same reader.
 */
#include "engine/data/JsonReader.h"

#include "engine/data/TextForm.h"
#include "engine/data/Types.h"
#include "engine/values/Number.h"

namespace Engine {

namespace {

// Indexed by JsonKind, so the order must be that of the enum.
constexpr std::string_view KindNames[] = {"null", "a bool", "a number", "a text", "a list", "an object"};

[[noreturn]] void Refuse(std::string_view wanted, const JsonNode* json) {
    throw JsonException("Expected " + std::string(wanted) + ", found " + std::string(KindNames[static_cast<int>(json->Kind)]) + ".");
}

// Numbers, truth and names may also stand as text, and the other way round.
void ReadScalar(void* value, const Type& type, const JsonNode* json) {
    switch (json->Kind) {
    case JsonKind::Bool:
        return SetFromText(value, type, json->IsTrue ? "true" : "false");
    case JsonKind::Number:
    case JsonKind::Text:
        return SetFromText(value, type, json->Text());
    default:
        Refuse("a single value", json);
    }
}

}

// False comes back for an empty text, which is not reported, and for a root that was refused,
// which is. Errors further inside are reported on the spot and still give true.
bool JsonReader::ReadRoot(void* value, const Type& type) {
    const JsonNode* root = _tree.Root();
    if (!root) return false;
    try {
        Read(value, type, root);
        return true;
    } catch (const std::exception&) {
        Report(root);
        return false;
    }
}

void JsonReader::Report(const JsonNode* json) {
    _errors.Report([&] { return _tree.PathOf(json); });
}

void JsonReader::Read(void* value, const Type& type, const JsonNode* json, bool merge) {
    // Comes before the kinds, so a type's own ReadJson replaces all of them. It may call
    // JsonView::ReadMembers, which goes straight to the member loop and so doesn't end up here
    // again.
    if (type.ReadJson) return type.ReadJson(value, JsonView(json, this));
    switch (type.Kind) {
    case TypeKind::Object:
        // An object always exists, so null can only mean that there is nothing to tell of it.
        if (json->Kind == JsonKind::Null) return;
        if (json->Kind == JsonKind::Text && type.Parse) return SetFromText(value, type, json->Text());
        return ReadMembers(value, type, json);
    case TypeKind::List:
    case TypeKind::Map:
        return ReadHolder(value, type, json, merge);
    case TypeKind::Optional:
    case TypeKind::Pointer:
        return ReadPointer(value, type, json);
    case TypeKind::Text:
        // Null empties a text, while a number or bool refuses it in ReadScalar: "Expected a single
        // value, found null."
        if (json->Kind == JsonKind::Null) return static_cast<std::string*>(value)->clear();
        [[fallthrough]];
    default:
        return ReadScalar(value, type, json);
    }
}

void JsonReader::ReadMembers(void* object, const Type& type, const JsonNode* json) {
    if (json->Kind != JsonKind::Object) Refuse("an object", json);
    const std::span<const Member> members = type.Members();
    const JsonNode* const end = json->Next();
    // Most texts hold the members in the order of the table.
    std::size_t next = 0;
    for (const JsonNode *key = json + 1, *content = nullptr; key != end; key = content->Next()) {
        content = key + 1;
        // With members a, b, c and a text that has only a and c, next is 1 after a; c is not b, so
        // it is looked up, and next becomes 3. A key that is no member leaves next alone.
        const Member* member = next < members.size() && members[next].Key == key->Text() ? &members[next] : type.FindKey(key->Text());
        if (!member) continue;
        next = static_cast<std::size_t>(member - members.data()) + 1;
        // Stands after the step forward, so that a read-only member in the text doesn't cost the
        // following one a lookup.
        if (member->IsReadOnly) continue;
        try {
            member->Change(object, [&](void* value) { Read(value, *member->Type, content, member->IsMerged); });
        } catch (const std::exception&) { Report(content); }
    }
}

void JsonReader::ReadHolder(void* holder, const Type& type, const JsonNode* json, bool merge) {
    const bool isMap = type.Kind == TypeKind::Map;
    // Null empties the holder even when merging was asked for.
    if (json->Kind == JsonKind::Null) return type.Clear(holder);
    if (json->Kind != (isMap ? JsonKind::Object : JsonKind::List)) Refuse(isMap ? "an object" : "a list", json);
    if (!merge) type.Clear(holder);
    const JsonNode* const end = json->Next();
    std::size_t index = 0;
    // Counts the elements of the text, so one that can't be read still uses up its index.
    for (const JsonNode* item = json + 1; item != end; ++index) {
        const JsonNode* content = isMap ? item + 1 : item;
        try {
            type.Add(holder, index, [&](void* key, void* element) {
                // An unreadable key throws before its element is read, and the entry is then
                // reported at its value.
                if (isMap) SetFromText(key, *type.Key, item->Text());
                Read(element, *type.Element, content);
            });
        } catch (const std::exception&) { Report(content); }
        item = content->Next();
    }
}

void JsonReader::ReadPointer(void* pointer, const Type& type, const JsonNode* json) {
    if (json->Kind == JsonKind::Null) return type.Clear(pointer);
    const Type& content = *type.Element;
    if (const Types::Family* family = Types::FamilyOf(content)) {
        if (json->Kind != JsonKind::Object) Refuse("an object", json);
        const JsonView tag = JsonView(json, this).Find(family->TagKey);
        if (tag.Kind() != JsonKind::Text || tag.Text().find_first_not_of(' ') == std::string_view::npos)
            throw JsonException("Missing " + family->TagKey + " field.");
        const Types::Subclass* subclass = family->Find(tag.Text());
        if (!subclass) throw JsonException("Unknown type: " + std::string(tag.Text()));
        // The subclass reads the same node, tag included. In ReadMembers a tag that is no listed
        // member is passed over like any unknown key.
        return subclass->Add(pointer, [&](void* object) { Read(object, *subclass->Type, json); });
    }
    // What is there already is filled in place, like a member that always exists.
    bool isThere = false;
    // Only objects are filled where they are; a pointer to a number or a list gets its content
    // through Add.
    if (content.Kind == TypeKind::Object) {
        type.Each(pointer, [&](const void*, const void* object) {
            isThere = true;
            Read(const_cast<void*>(object), content, json);
        });
    }
    if (!isThere) type.Add(pointer, 0, [&](void*, void* object) { Read(object, content, json); });
}

}
