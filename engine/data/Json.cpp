/*
 * Turns values into JSON text and back: JsonWriter does the writing, and for reading a JsonTree is
 * parsed first and JsonReader fills the value from it. Only reading tells the caller whether it
 * worked.
 */
#include "engine/data/Json.h"

#include "engine/data/JsonReader.h"

namespace Engine {

std::string ToJson(const void* value, const Type& type, JsonLayout layout, const JsonErrorHandler& onError) {
    JsonWriter writer(layout, onError);
    writer.WriteRoot(value, type);
    return writer.Take();
}

bool FromJson(std::string_view text, void* value, const Type& type, const JsonErrorHandler& onError) {
    JsonErrors errors(onError);
    std::optional<JsonTree> tree;
    try {
        tree.emplace(text);
    } catch (const std::exception&) {
        // Report rethrows the exception in flight, so it has to be called inside the catch.
        errors.Report([] { return std::string(); });
        return false;
    }
    return JsonReader(*tree, errors).ReadRoot(value, type);
}

std::string MemberJson(const void* object, const Member& member, std::string memory) {
    JsonWriter writer(JsonLayout::Compact, LogJsonError, std::move(memory));
    member.Read(object, [&](const void* value) { writer.WriteRoot(value, *member.Type); });
    return writer.Take();
}

}
