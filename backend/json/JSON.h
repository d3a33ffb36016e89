#pragma once

#include "backend-data/Names.h"
#include "engine/data/Json.h"

// All JSON that the client writes and reads. One bad member doesn't spoil a document: it is logged and left out.
namespace QUELVOAPI::JSON {

using ErrorAction = std::function<void(const std::string& message)>;

// What the functions below do with an error.
JsonErrorHandler LogWriting();
JsonErrorHandler LogWriting(ErrorAction onError);
JsonErrorHandler LogReading(std::string_view json);
JsonErrorHandler LogReading(ErrorAction onError);

template <class T> std::string To(const T& value, JsonLayout layout = JsonLayout::Compact) { return ToJson(value, layout, LogWriting()); }
// Each error is told as well; an object that holds itself is no error but left out there.
template <class T> std::string To(const T& value, ErrorAction onError) {
    return ToJson(value, JsonLayout::Compact, LogWriting(std::move(onError)));
}

// What can't be read keeps the value that it has in a new T.
template <class T> T From(std::string_view json) {
    T value{};
    FromJson(json, value, LogReading(json));
    return value;
}
template <class T> T From(std::string_view json, ErrorAction onError) {
    T value{};
    FromJson(json, value, LogReading(std::move(onError)));
    return value;
}
// Throws at the first error.
template <class T> T FromNotHandled(std::string_view json) {
    T value{};
    FromJson(json, value, ThrowJsonError);
    return value;
}

// The text without its secrets: tokens, passwords, codes and the ID of the device. It need not be whole JSON.
std::string Redact(std::string_view json);

// An object that no type stands for, member by member: Object().Add("email", email).Add("password", password).
class Object {
public:
    template <class T> Object& Add(std::string_view key, const T& value) { return AddJson(key, To(value)); }
    // A value that is written already.
    Object& AddJson(std::string_view key, std::string_view json);

    std::string Text() const { return _text + "}"; }

private:
    std::string _text = "{";
};

inline std::string To(const Object& object) { return object.Text(); }

}
