/*
 * Writes values as JSON into one growing text, as their Type describes them. Write picks the way
 * by kind, and the methods for objects, holders and pointers come back to it for what is inside.
 * Commas and line breaks are not planned ahead: Separate looks at the last character each time,
 * which is why a failed part can simply be cut off. WriteRoot, WriteMembers and WriteHolder set a
 * mark before each part, and when it throws, Undo goes back to that mark and reports the error.
 */
#include "engine/data/JsonWriter.h"

#include "engine/data/JsonLimits.h"
#include "engine/data/TextForm.h"
#include "engine/data/Types.h"
#include "engine/values/Number.h"

#include <utf8proc.h>

namespace Engine {

namespace {

constexpr std::string_view Indentation = "  ";
// Stands for bytes that are no UTF-8: a document with them could be refused as a whole.
constexpr std::string_view UnknownCharacter = "\xEF\xBF\xBD";

// The bytes of characters beyond ASCII are negative as signed char, so they fail the first
// comparison along with control characters and get checked in WriteQuoted.
bool IsPlain(char letter) { return static_cast<signed char>(letter) >= ' ' && letter != '"' && letter != '\\'; }

}

void JsonWriter::Separate() {
    if (_text.empty()) return;
    // Whatever ends a value is followed by a comma; a colon or a blank only ever ends a key.
    const char last = _text.back();
    // A text that ends in a colon or blank can't be mistaken for a key, since its last character
    // here is the closing quote.
    if (last == ':' || last == ' ') return;
    if (last != '{' && last != '[') _text += ',';
    if (_isIndented) BreakLine();
}

void JsonWriter::BreakLine() {
    _text += '\n';
    for (int level = 0; level < _depth; ++level) _text += Indentation;
}

void JsonWriter::Begin(char bracket) {
    // Checked before anything changes. 128 levels may be open at once, as many as the parser
    // takes.
    if (_depth == JsonLimits::MaxDepth) throw JsonException("Nested too deeply.");
    Separate();
    _text += bracket;
    ++_depth;
}

void JsonWriter::End(char bracket) {
    // Goes down first, so that the bracket stands below the line that opened it. An empty object
    // or list stays on one line as {} or [].
    --_depth;
    if (_isIndented && _text.back() != '{' && _text.back() != '[') BreakLine();
    _text += bracket;
}

void JsonWriter::Key(std::string_view key) {
    Separate();
    WriteQuoted(key);
    _text += ':';
    if (_isIndented) _text += ' ';
}

void JsonWriter::Write(std::string_view text) {
    Separate();
    WriteQuoted(text);
}

void JsonWriter::WriteQuoted(std::string_view text) {
    _text += '"';
    while (!text.empty()) {
        // Plain characters are copied in whole runs; only the one that ends a run is looked at
        // below.
        const auto special = std::ranges::find_if_not(text, IsPlain);
        _text.append(text.begin(), special);
        text.remove_prefix(static_cast<std::size_t>(special - text.begin()));
        if (text.empty()) break;

        const auto letter = static_cast<unsigned char>(text.front());
        std::size_t length = 1;
        if (letter >= 0x80) {
            utf8proc_int32_t character = 0;
            const auto found = utf8proc_iterate(reinterpret_cast<const utf8proc_uint8_t*>(text.data()),
                                                static_cast<utf8proc_ssize_t>(text.size()), &character);
            // The count is that of the character's bytes. For a broken one it is no more than
            // zero, so the length stays 1: a single byte is replaced, and the next round tries
            // again right behind it.
            if (found > 0) length = static_cast<std::size_t>(found);
            _text += found > 0 ? text.substr(0, length) : UnknownCharacter;
        } else if (letter >= ' ') {
            // Only a quote or a backslash gets here, as all else from the blank up to 0x7F is
            // plain.
            _text += '\\';
            _text += text.front();
        } else if (letter == '\n') {
            _text += "\\n";
        } else if (letter == '\t') {
            _text += "\\t";
        } else if (letter == '\r') {
            _text += "\\r";
        } else {
            _text += "\\u00";
            _text += letter < 16 ? '0' : '1';
            _text += "0123456789abcdef"[letter % 16];
        }
        text.remove_prefix(length);
    }
    _text += '"';
}

// The caller vouches that this is JSON; nothing is quoted or escaped.
void JsonWriter::WritePlain(std::string_view json) {
    Separate();
    _text += json;
}

void JsonWriter::WriteInt(std::int64_t value, bool isSigned) {
    // The longest numbers of 64 bits have 20 characters, so there is always room.
    std::array<char, 24> text;
    char* end = isSigned ? std::to_chars(text.begin(), text.end(), value).ptr
                         : std::to_chars(text.begin(), text.end(), static_cast<std::uint64_t>(value)).ptr;
    WritePlain({text.data(), end});
}

template <class Real> void JsonWriter::WriteReal(Real value) {
    const std::string text = Number::ToTextWithPoint(value);
    // JSON has no other place for what is no number.
    std::isfinite(value) ? WritePlain(text) : Write(text);
}

void JsonWriter::Write(const void* value, const Type& type) {
    if (type.WriteJson) return type.WriteJson(value, *this);
    switch (type.Kind) {
    case TypeKind::Object:
        return WriteObject(value, type);
    case TypeKind::List:
    case TypeKind::Map:
        return WriteHolder(value, type);
    case TypeKind::Optional:
    case TypeKind::Pointer:
        return WritePointer(value, type);
    case TypeKind::Text:
        return Write(*static_cast<const std::string*>(value));
    case TypeKind::Bool:
        return WritePlain(*static_cast<const bool*>(value) ? "true" : "false");
    case TypeKind::Float:
        return WriteReal(*static_cast<const float*>(value));
    case TypeKind::Double:
        return WriteReal(*static_cast<const double*>(value));
    case TypeKind::Int:
    case TypeKind::Enum:
        return WriteInt(type.IntAt(value), type.IsSigned);
    case TypeKind::Custom:
        // Leaves it to the nearest mark to drop the member or element that has this type.
        if (!type.ToText) throw JsonException(type.Name() + " has no JSON form.");
        return Write(type.ToText(value));
    }
}

// On failure the text is as long as it was before, and the error has been reported.
bool JsonWriter::WriteRoot(const void* value, const Type& type) {
    const Mark start = Here();
    try {
        Write(value, type);
        return true;
    } catch (const std::exception&) {
        Undo(start, [] { return std::string(); });
        return false;
    }
}

void JsonWriter::WriteObject(const void* object, const Type& type) {
    const Types::Subclass* subclass = Types::SubclassOf(type, object);
    BeginObject();
    // The tag comes first; ReadPointer needs it to find the subclass again.
    if (subclass && !subclass->Tag.empty()) Write(Types::FamilyOf(type)->TagKey, subclass->Tag);
    if (subclass)
        WriteMembers(subclass->FromBase(object), *subclass->Type);
    else
        WriteMembers(object, type);
    EndObject();
}

void JsonWriter::WriteMembers(const void* object, const Type& type) {
    for (const Member& member : type.Members()) {
        // The mark lies before the comma and the key, so a member that fails takes both with it
        // and the next one separates itself afresh.
        const Mark start = Here();
        try {
            member.Read(object, [&](const void* value) {
                Separate();
                _text += member.Written;
                if (_isIndented) _text += ' ';
                const std::size_t written = _text.size();
                Write(value, *member.Type);
                // Cuts back to the mark, not just to the key, so that the comma and line break go
                // too. A text that says null is written with its quotes and doesn't match.
                if (member.IsLeftOutWhenNull && std::string_view(_text).substr(written) == "null") _text.resize(start.Length);
            });
        } catch (const std::exception&) {
            Undo(start, [&] { return type.Name() + "." + member.Key; });
        }
    }
}

void JsonWriter::WriteHolder(const void* holder, const Type& type) {
    const bool isMap = type.Kind == TypeKind::Map;
    Begin(isMap ? '{' : '[');
    type.Each(holder, [&](const void* key, const void* element) {
        // An element that fails is left out, so those behind it move up by one in the list.
        const Mark start = Here();
        try {
            if (isMap) Key(type.Key->Kind == TypeKind::Text ? *static_cast<const std::string*>(key) : TextOf(key, *type.Key));
            Write(element, *type.Element);
        } catch (const std::exception&) {
            Undo(start, [&] { return type.Element->Name(); });
        }
    });
    End(isMap ? '}' : ']');
}

void JsonWriter::WritePointer(const void* pointer, const Type& type) {
    bool isNull = true;
    type.Each(pointer, [&](const void*, const void* content) {
        isNull = false;
        // The open contents are those being written at this moment, so the same object may well
        // appear twice side by side. If a holds b and b holds a, the second visit to a throws, and
        // the member that led back to it is left out.
        if (std::ranges::find(_open, content) != _open.end()) throw JsonLoopException(type.Element->Name() + " holds itself.");
        _open.push_back(content);
        Write(content, *type.Element);
        // Not reached when the content throws; Undo then shortens the list to its mark.
        _open.pop_back();
    });
    if (isNull) WriteNull();
}

// Called from a catch block, as Report rethrows the current exception. The depth has to go back as
// well, because an exception skips the End of each bracket it leaves. Text and state are restored
// first, since Report itself may throw.
void JsonWriter::Undo(const Mark& mark, const std::function<std::string()>& findPlace) {
    _text.resize(mark.Length);
    _depth = mark.Depth;
    _open.resize(mark.Open);
    _errors.Report(findPlace);
}

}
