#pragma once

#include "backend-data/Names.h"
#include "engine/storage/AssetBundle.h"

namespace QUELVOAPI::Core {

class RequestCore;

// Bundles that came from the storage, by name: the last part of their path. One that comes again takes the place of the older
// one, which lives on as long as somebody holds it.
class AssetBundles {
public:
    using Bundle = std::shared_ptr<const AssetBundle>;
    static inline std::map<std::string, Bundle> Registry;

    // Makes a bundle of what a request brought; nothing when it is none.
    static Bundle Load(const RequestCore& request, std::string bytes);
};

}
