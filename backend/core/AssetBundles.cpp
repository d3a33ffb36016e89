/*
 * Makes a bundle from the bytes of an answer and files it in Registry under a name derived from
 * the request's address.
 */
#include "backend/core/AssetBundles.h"

#include "backend/QUELVO_API.h"
#include "backend/core/ApiDebugger.h"
#include "backend/core/RequestCore.h"
#include "engine/values/Text.h"

namespace QUELVOAPI::Core {

namespace {

std::string NameOf(const RequestCore& request) {
    std::string path = request.url.empty() ? request.path : request.url;
    // Without a '?' find gives npos, so min keeps the whole path.
    path.resize(std::min(path.size(), path.find('?')));
    // A provider may join the parts of a path in its own way.
    for (const auto& provider : QUELVO_API::Configuration().StorageConfig.Providers) {
        if (!provider.NodesDelimiter.empty()) path = Text::Replace(path, provider.NodesDelimiter, "/");
    }
    // "a/b/c?x=1" ends as "c". Without a slash, npos + 1 wraps to 0 and the whole path is the
    // name.
    return path.substr(path.rfind('/') + 1);
}

}

AssetBundles::Bundle AssetBundles::Load(const RequestCore& request, std::string bytes) {
    try {
        // Built before Registry is touched, so bytes that throw here leave an older bundle in
        // place.
        const Bundle bundle = std::make_shared<AssetBundle>(std::move(bytes));
        return Registry[NameOf(request)] = bundle;
    } catch (const std::exception& error) {
        ApiDebugger::LogError(request.URL() + ": " + error.what());
        return nullptr;
    }
}

}
