#pragma once

#include "engine/data/JsonView.h"

namespace Engine {

// A value of a parsed text. All values of a document lie one behind the other in the order of the text: an object or a
// list is followed by all that is in it, and a member stands behind its key.
struct JsonNode {
    union {
        // Where the text or number begins.
        const char* Start;
        // How many nodes an object or list has up to the next value beside it.
        std::size_t Span;
        bool IsTrue;
    };
    // How many characters there are, or values in it.
    std::uint32_t Count;
    JsonKind Kind;

    std::string_view Text() const { return {Start, Count}; }
    bool HasContent() const { return Kind == JsonKind::List || Kind == JsonKind::Object; }
    const JsonNode* Next() const { return this + (HasContent() ? Span : 1); }
};

// A parsed text, which has to stay as long as the tree does.
class JsonTree {
public:
    // Throws a JsonException when the text is no JSON, nested too deeply or too large to be meant.
    explicit JsonTree(std::string_view text);

    // Null when the text is empty.
    const JsonNode* Root() const { return _nodes.empty() ? nullptr : _nodes.data(); }
    // "orders[2].price"
    std::string PathOf(const JsonNode* node) const;

private:
    struct Builder;

    std::vector<JsonNode> _nodes;
    // Texts that were written with escapes. It never grows beyond what it was given at first, so they stay where they are.
    std::string _unescaped;
};

}
