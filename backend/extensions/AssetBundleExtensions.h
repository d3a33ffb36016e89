#pragma once

#include "backend/core/Request.h"
#include "engine/values/Exception.h"

namespace QUELVOAPI::Extensions {

// Takes assets out of a bundle, as a text, as Bytes, or as anything that can be read from JSON. What is missing or can't be
// read throws an Exception whose message is the key for it.
class AssetBundleExtensions {
public:
    template <class T> static T Unpack(const AssetBundle& bundle, std::string_view name) {
        const auto asset = bundle.All().find(name);
        if (asset == bundle.All().end()) throw Exception("load_asset_from_ab_create_process");
        return Read<T>(asset->second, "load_asset_from_ab_complete_process");
    }
    // They come in the order of their names.
    template <class T> static std::vector<T> UnpackAll(const AssetBundle& bundle) {
        std::vector<T> assets;
        for (const auto& [name, bytes] : bundle.All()) assets.push_back(Read<T>(bytes, "load_assets_from_ab_complete_process"));
        return assets;
    }

private:
    template <class T> static T Read(std::string_view bytes, const char* problem) {
        T asset{};
        if (!Core::Request<T>::Read(std::string(bytes), asset)) throw Exception(problem);
        return asset;
    }
};

}
