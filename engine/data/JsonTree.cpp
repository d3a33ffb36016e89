/*
 * Parses a text into one flat row of nodes, which the reader then walks without any further
 * allocation of its own for the structure. The constructor feeds the whole text to the parser in
 * one go, and Builder turns each event into a node at the end of the row. Objects and lists get
 * their span only when they close, since nobody knows it sooner. Texts and numbers point into the
 * source, except texts with escapes, which point into a string that the tree keeps.
 */
#include "engine/data/JsonTree.h"

#include "engine/data/JsonException.h"
#include "engine/data/JsonLimits.h"

#include <boost/json/basic_parser_impl.hpp>

namespace Engine {

namespace json = boost::json;

// What the parser tells, piece by piece.
struct JsonTree::Builder {
    // The parser asks its handler for these limits. As unsigned numbers they are the largest there
    // are, so only the length of the whole text sets a bound.
    static constexpr std::size_t max_object_size = -1, max_array_size = -1, max_key_size = -1, max_string_size = -1;

    std::string_view Source;
    std::vector<JsonNode>& Nodes;
    std::string& Unescaped;
    // Objects and lists not yet closed, innermost last. They are kept as indices because the nodes
    // may move when the row grows.
    std::vector<std::size_t> Open = {};
    // Where in the unescaped texts the present one begins.
    std::optional<std::size_t> Begun = {};

    bool on_document_begin(json::error_code&) { return true; }
    bool on_document_end(json::error_code&) { return true; }
    bool on_object_begin(json::error_code&) { return OpenNode(JsonKind::Object); }
    bool on_object_end(std::size_t count, json::error_code&) { return CloseNode(count); }
    bool on_array_begin(json::error_code&) { return OpenNode(JsonKind::List); }
    bool on_array_end(std::size_t count, json::error_code&) { return CloseNode(count); }
    bool on_key_part(json::string_view part, std::size_t, json::error_code&) { return AddPart(part); }
    bool on_key(json::string_view part, std::size_t, json::error_code&) { return AddText(part); }
    bool on_string_part(json::string_view part, std::size_t, json::error_code&) { return AddPart(part); }
    bool on_string(json::string_view part, std::size_t, json::error_code&) { return AddText(part); }
    // Can be passed over: the text is parsed in one call, so the final event has all characters of
    // the number.
    bool on_number_part(json::string_view, json::error_code&) { return true; }
    bool on_int64(std::int64_t, json::string_view text, json::error_code&) { return AddSlice(JsonKind::Number, text.data(), text.size()); }
    bool on_uint64(std::uint64_t, json::string_view text, json::error_code&) {
        return AddSlice(JsonKind::Number, text.data(), text.size());
    }
    bool on_double(double, json::string_view text, json::error_code&) { return AddSlice(JsonKind::Number, text.data(), text.size()); }
    bool on_bool(bool value, json::error_code&) {
        Nodes.push_back({.IsTrue = value, .Count = 0, .Kind = JsonKind::Bool});
        return true;
    }
    bool on_null(json::error_code&) { return AddSlice(JsonKind::Null, nullptr, 0); }
    bool on_comment_part(json::string_view, json::error_code&) { return true; }
    bool on_comment(json::string_view, json::error_code&) { return true; }

    bool OpenNode(JsonKind kind) {
        Open.push_back(Nodes.size());
        return AddSlice(kind, nullptr, 0);
    }

    // For {"a":[1,2]} the nodes are object, key, list, 1 and 2. The list at index 2 closes with
    // span 5 - 2 = 3 and count 2, the object with span 5 and count 1. Keys are nodes too, so a
    // span is not a count of values.
    bool CloseNode(std::size_t count) {
        JsonNode& node = Nodes[Open.back()];
        node.Span = Nodes.size() - Open.back();
        node.Count = static_cast<std::uint32_t>(count);
        Open.pop_back();
        return true;
    }

    bool AddSlice(JsonKind kind, const char* start, std::size_t count) {
        Nodes.push_back({.Start = start, .Count = static_cast<std::uint32_t>(count), .Kind = kind});
        return true;
    }

    bool AddPart(std::string_view part) {
        // Unescaping never makes a text longer, so room for the whole source is enough for all of
        // them together. Growing later would move the characters that earlier nodes point to.
        if (Unescaped.capacity() < Source.size()) Unescaped.reserve(Source.size());
        if (!Begun) Begun = Unescaped.size();
        Unescaped += part;
        return true;
    }

    bool AddText(std::string_view part) {
        // A text without escapes is told in one piece and stands in the source as it is.
        const bool isInSource =
            std::less_equal()(Source.data(), part.data()) && std::less_equal()(part.data(), Source.data() + Source.size());
        // The last piece after an escape may also lie in the source, so the position alone doesn't
        // decide: Begun tells that earlier pieces were already copied. std::less_equal is used
        // because a plain comparison of pointers into different memory has no reliable result.
        if (!Begun && isInSource) return AddSlice(JsonKind::Text, part.data(), part.size());
        AddPart(part);
        AddSlice(JsonKind::Text, Unescaped.data() + *Begun, Unescaped.size() - *Begun);
        Begun.reset();
        return true;
    }
};

JsonTree::JsonTree(std::string_view text) {
    // Files may begin with the mark of UTF-8.
    if (text.starts_with("\xEF\xBB\xBF")) text.remove_prefix(3);
    // Leaves the row without nodes, so Root gives null. This has to follow the cut above, or a
    // file with nothing but the mark would count as content.
    if (text.find_first_not_of(" \t\r\n") == std::string_view::npos) return;
    if (text.size() > JsonLimits::MaxLength) throw JsonException("The text is too long.");
    // About as many as profiles have.
    _nodes.reserve(text.size() / 10);

    json::parse_options options;
    options.max_depth = JsonLimits::MaxDepth;
    // One broken character in a name must not cost the whole document.
    options.allow_invalid_utf8 = true;
    json::basic_parser<Builder> parser(options, Builder{text, _nodes, _unescaped});
    json::error_code error;
    // False says that no more text will come, so an unfinished document is an error. The parser
    // stops after the first value; with "{} {}" there is text left over, which the next line
    // refuses.
    const std::size_t read = parser.write_some(false, text.data(), text.size(), error);
    if (!error && read < text.size()) error = json::error::extra_data;
    if (error) throw JsonException("No JSON: " + error.message() + " at character " + std::to_string(read) + ".");
}

// The node must be a value of this tree, not a key, or the walk down never meets it. The root has
// an empty path.
std::string JsonTree::PathOf(const JsonNode* node) const {
    std::string path;
    const JsonNode* at = Root();
    while (at != node) {
        const bool hasKeys = at->Kind == JsonKind::Object;
        const JsonNode* child = at + 1;
        for (std::size_t index = 0;; ++index) {
            const JsonNode* value = hasKeys ? child + 1 : child;
            // Nodes stand in the order of the text, so the first child that ends behind the node
            // is the node or holds it. For "orders[2].price" the walk takes the member orders,
            // skips two elements, and takes the member price.
            if (node < value->Next()) {
                path += hasKeys ? (path.empty() ? "" : ".") + std::string(child->Text()) : "[" + std::to_string(index) + "]";
                at = value;
                break;
            }
            child = value->Next();
        }
    }
    return path;
}

}
