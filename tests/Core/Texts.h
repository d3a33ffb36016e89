#pragma once

#include "Source.h"
#include "engine/collections/OrderedMap.h"
#include "engine/data/Json.h"
#include "engine/storage/Files.h"

#include <gtest/gtest.h>

// All texts that are shipped, by their language and key.
inline const auto& ShippedTexts() {
    using Texts = Engine::OrderedMap<std::string, std::string>;
    static const std::map<std::string, Texts> languages = [] {
        std::map<std::string, Texts> read{{"en", {}}, {"de", {}}};
        for (auto& [language, texts] : read) {
            Engine::FromJson(Engine::Files::Read(BuiltAssets / "texts/Localizations" / (language + ".json")), texts,
                             Engine::ThrowJsonError);
        }
        return read;
    }();
    return languages;
}

// Each language has a text for the key, with that in it.
inline void ExpectText(const std::string& key, const std::string& content = "") {
    for (const auto& [language, texts] : ShippedTexts()) {
        const std::string* text = texts.Find(key);
        EXPECT_TRUE(text && text->find(content) != text->npos) << key << " in " << language << (text ? ": " + *text : "");
    }
}
