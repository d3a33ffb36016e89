#pragma once

#include "backend/core/Request.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Loads what came with the program when somebody first needs it, and keeps it until all who asked have let go of it. Whoever
// asks for something that is being loaded gets the same. The session log tells how long it took.
class AssetProvider : public QUELVOAPI::Service::SingletonService<AssetProvider, CBehaviour> {
public:
    void Execute() override;

    // A text, Bytes, or anything that can be read from JSON, by the file's name below the program's data. Null when there is
    // none, or when it was loaded as something else. An empty key throws an ArgumentException to whoever waits.
    template <class T> Task<std::shared_ptr<const T>> LoadAssetAsync(std::string key) {
        const Decode decode = [](std::string bytes) -> Asset {
            const auto asset = std::make_shared<T>();
            return QUELVOAPI::Core::Request<T>::Read(std::move(bytes), *asset) ? asset : nullptr;
        };
        co_return std::static_pointer_cast<const T>(co_await Load(key, &typeid(T), ReadFile, decode));
    }
    // Makes an object of a layout, named as "global/ConfirmPanel", which counts as loaded from then on. One that is tracked tells the
    // window service when it is gone.
    Task<Ref<GameObject>> InstantiatePrefabAsync(std::string key, Ref<GameObject> parent, bool trackHandle = true);

    // Each who has loaded something calls this once.
    void ReleaseAsset(const std::string& key);
    // Whoever still uses it.
    void ForceReleaseAsset(const std::string& key);
    void ReleaseAllAssets();

    int GetLoadedAssetCount() const { return static_cast<int>(_loadedAssets.size()); }
    void LogLoadedAssets() const;

protected:
    void OnDestroy() override;

private:
    using Asset = std::shared_ptr<const void>;
    using Decode = std::function<Asset(std::string bytes)>;
    struct LoadedAssetInfo {
        AssetProvider::Asset Asset;
        const std::type_info* AssetType;
        int ReferenceCount = 1;
    };

    Task<Asset> Load(std::string key, const std::type_info* type, Task<std::string> (*read)(std::string key), Decode decode);
    static Task<std::string> ReadFile(std::string key);
    static Task<std::string> FindLayout(std::string key);

    std::map<std::string, LoadedAssetInfo> _loadedAssets;
    std::map<std::string, Task<>> _pendingLoads;
};

}
