#pragma once

#include "engine/data/JsonView.h"
#include "engine/data/JsonWriter.h"

// Objects as JSON text and back, by the members that their types list (see Type.h).
namespace Engine {

std::string ToJson(const void* value, const Type& type, JsonLayout layout, const JsonErrorHandler& onError);
bool FromJson(std::string_view text, void* value, const Type& type, const JsonErrorHandler& onError);

// Keys stand in the order of the listed members. What can't be written is left out and reported.
template <class T>
std::string ToJson(const T& value, JsonLayout layout = JsonLayout::Compact, const JsonErrorHandler& onError = LogJsonError) {
    return ToJson(&value, TypeOf<T>(), layout, onError);
}

// Fills a value in place: what the text lacks stays as it is, keys that are no members are passed over, collections are
// replaced. Names match exactly or else whatever their case. What can't be read is left as it is and reported.
// Says whether there was a value to read at all; an empty text has none, and that is no error.
template <class T> bool FromJson(std::string_view text, T& value, const JsonErrorHandler& onError = LogJsonError) {
    return FromJson(text, &value, TypeOf<T>(), onError);
}

// One member's value as it stands in the object's text. Whoever asks often can hand over an old text, whose memory is used again.
std::string MemberJson(const void* object, const Member& member, std::string memory = {});

}
