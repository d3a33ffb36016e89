#pragma once

#include "engine/data/JsonException.h"
#include "engine/data/JsonTree.h"

namespace Engine {

// Fills objects from a parsed text.
class JsonReader {
public:
    JsonReader(const JsonTree& tree, JsonErrors& errors) : _tree(tree), _errors(errors) {}

    // Says whether there was something to read and it could be read.
    bool ReadRoot(void* value, const Type& type);
    // Throws when this value itself is unreadable; reports what is wrong further inside.
    void Read(void* value, const Type& type, const JsonNode* json, bool merge = false);
    void ReadMembers(void* object, const Type& type, const JsonNode* json);

private:
    void ReadHolder(void* holder, const Type& type, const JsonNode* json, bool merge);
    void ReadPointer(void* pointer, const Type& type, const JsonNode* json);
    // Whoever caught an error calls this.
    void Report(const JsonNode* json);

    const JsonTree& _tree;
    JsonErrors& _errors;
};

}
