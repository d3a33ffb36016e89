#include "Core/Catalogue/CatalogueFile.h"

#include "engine/data/JsonValue.h"
#include "engine/storage/Files.h"

namespace Wirecat::Core::Databases::CatalogueFile {

namespace {

// Adds the file, the entry's ID and the member to the error.
JsonException Name(const JsonException& error, const std::filesystem::path& file, JsonValue& entry) {
    const JsonValue* id = entry.Find("ID");
    if (!id) id = entry.Find("OrderId");
    const std::size_t member = error.Path.find("].");
    JsonException named(error.Message());
    named.Path = file.filename().string() + ", " + (id ? id->Text() : "an entry without ID");
    if (member != std::string::npos) named.Path += ", " + error.Path.substr(member + 2);
    return named;
}

}

void Read(const std::filesystem::path& file, void* catalogue, const Type& type, const JsonErrorHandler& onError) {
    const std::string text = Files::Read(file);
    try {
        FromJson(text, catalogue, type, ThrowJsonError);
        return;
    } catch (const JsonException&) {
        // There is an error somewhere. Only now is the file read entry by entry, which takes longer but finds the wrong ones.
    }

    JsonValue document;
    FromJson(text, document, ThrowJsonError);
    for (auto& [key, entries] : document.Items()) {
        if (entries.Kind() != JsonKind::List) continue;
        std::erase_if(entries.Items(), [&](JsonValue::Item& entry) {
            JsonValue alone;
            alone[key].Add(entry.second);
            try {
                FromJson(ToJson(alone), catalogue, type, ThrowJsonError);
                return false;
            } catch (const JsonException& error) {
                onError(Name(error, file, entry.second));
                return true;
            }
        });
    }
    FromJson(ToJson(document), catalogue, type, onError);
}

}
