#pragma once

#include "engine/data/JsonException.h"
#include "engine/data/Type.h"

namespace Engine {

enum class JsonLayout { Compact, Indented };

// Writes a JSON text piece by piece, for types that write themselves; commas and line ends come by themselves. Values
// that can't be written are reported and left out.
class JsonWriter {
public:
    // The text takes its place in the memory of an old one.
    JsonWriter(JsonLayout layout, JsonErrorHandler onError, std::string memory = {})
        : _text(std::move(memory)), _isIndented(layout == JsonLayout::Indented), _errors(std::move(onError)) {
        _text.clear();
    }

    void BeginObject() { Begin('{'); }
    void EndObject() { End('}'); }
    void BeginList() { Begin('['); }
    void EndList() { End(']'); }
    void Key(std::string_view key);

    void WriteNull() { WritePlain("null"); }
    // Puts in what is JSON already.
    void WritePlain(std::string_view json);
    void Write(std::string_view text);
    template <class T>
    requires(!std::convertible_to<const T&, std::string_view>) void Write(const T& value) { Write(&value, TypeOf<T>()); }
    // A member of the object that was begun.
    template <class T> void Write(std::string_view key, const T& value) {
        Key(key);
        Write(value);
    }
    // All listed members of a value, into the object that was begun.
    template <class T> void WriteMembers(const T& value) { WriteMembers(&value, TypeOf<T>()); }

    void Write(const void* value, const Type& type);
    // Says whether it could be written.
    bool WriteRoot(const void* value, const Type& type);
    std::string Take() { return std::move(_text); }

private:
    // How far the text has come.
    struct Mark {
        std::size_t Length;
        int Depth;
        std::size_t Open;
    };
    Mark Here() const { return {_text.size(), _depth, _open.size()}; }
    // Whoever caught an error calls this: it takes back what was written since the mark, and reports it.
    void Undo(const Mark& mark, const std::function<std::string()>& findPlace);

    void Begin(char bracket);
    void End(char bracket);
    // The comma and line end that have to come before the next value or key.
    void Separate();
    void BreakLine();
    void WriteQuoted(std::string_view text);
    void WriteInt(std::int64_t value, bool isSigned);
    template <class Real> void WriteReal(Real value);
    void WriteMembers(const void* object, const Type& type);
    void WriteObject(const void* object, const Type& type);
    void WriteHolder(const void* holder, const Type& type);
    void WritePointer(const void* pointer, const Type& type);

    std::string _text;
    bool _isIndented;
    int _depth = 0;
    // The objects that are being written, by their pointers.
    std::vector<const void*> _open;
    JsonErrors _errors;
};

}
