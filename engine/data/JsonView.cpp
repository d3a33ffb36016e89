/*
 * Lets types that read themselves look into the nodes of a document. A view without a node behaves
 * like null, so a missing member can be asked for its kind, count or content without a check.
 * Reading goes back to the JsonReader that made the view.
 */
#include "engine/data/JsonView.h"

#include "engine/data/JsonReader.h"
#include "engine/values/Text.h"

namespace Engine {

JsonKind JsonView::Kind() const { return _node ? _node->Kind : JsonKind::Null; }

std::string_view JsonView::Text() const {
    if (Kind() != JsonKind::Text && Kind() != JsonKind::Number) throw JsonException("Expected a text.");
    return _node->Text();
}

void JsonView::Read(void* value, const Type& type) const {
    if (_node) _reader->Read(value, type, _node);
}

void JsonView::ReadMembers(void* value, const Type& type) const {
    if (_node) _reader->ReadMembers(value, type, _node);
}

// For {"ID":1,"id":2}, "id" finds 2 because an exact name ends the search, while "Id" finds 1, the
// first that differs only in case.
JsonView JsonView::Find(std::string_view key) const {
    if (Kind() != JsonKind::Object) return {};
    JsonView likely;
    for (const JsonView member : *this) {
        if (member.Key() == key) return member;
        if (!likely && Text::EqualIgnoringCase(member.Key(), key)) likely = member;
    }
    return likely;
}

std::size_t JsonView::Count() const { return _node && _node->HasContent() ? _node->Count : 0; }

std::string_view JsonView::Key() const { return _key ? _key->Text() : std::string_view(); }

JsonView::Iterator JsonView::begin() const {
    const bool hasContent = _node && _node->HasContent();
    // A single value begins where it ends, so walking it gives nothing.
    return {hasContent ? _node + 1 : _node, Kind() == JsonKind::Object, _reader};
}

JsonView::Iterator JsonView::end() const {
    const bool hasContent = _node && _node->HasContent();
    return {hasContent ? _node->Next() : _node, false, _reader};
}

JsonView JsonView::Iterator::operator*() const { return _hasKeys ? JsonView(_place + 1, _reader, _place) : JsonView(_place, _reader); }

JsonView::Iterator& JsonView::Iterator::operator++() {
    // In an object the place is a key, so the step goes to its value first and then past all that
    // is in it.
    _place = (_hasKeys ? _place + 1 : _place)->Next();
    return *this;
}

}
