#pragma once

#include "backend/json/JSON.h"
#include "engine/collections/OrderedMap.h"

namespace QUELVOAPI::Data {

// Settings that come from the backend: texts by their keys, each of which may stand for any value.
class ConfigurationMock : public OrderedMap<std::string, std::string> {
public:
    // Throws when there is no such key, or when its text is no T.
    template <class T> T Get(std::string_view key) const {
        const std::string* text = Find(key);
        if (!text) throw ArgumentException("There is no setting \"" + std::string(key) + "\"");
        if constexpr (std::same_as<T, std::string>)
            return *text;
        else
            return JSON::FromNotHandled<T>(*text);
    }
};

}
