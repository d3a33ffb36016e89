/*
 * Loads files and layouts by key, once for all who ask, and counts the users of each. A request
 * goes through Load, which first waits for a running load of the same key, then looks among the
 * loaded assets, and only then reads and decodes. Loads in progress and finished ones are kept in
 * two maps, and a key moves from the first to the second when its load succeeds. Each successful
 * load adds one to the count and each release takes one away; at zero the entry is dropped.
 */
#include "foundation/ui/AssetProvider.h"

#include "backend/core/Device.h"
#include "engine/scene/Layout.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

namespace {

void Report(CustomLogType type, const std::string& text) { ThreadedLogger::AddLogToFile(type, "[AssetProvider] " + text); }

int MillisecondsSince(double start) { return static_cast<int>((Clock::RealNow() - start) * 1000); }

}

void AssetProvider::Execute() { Report(CustomLogType::Log, "Initialized"); }

// The path is worked out before the background work starts, so that the work holds its own copy
// and touches nothing of the provider.
Task<std::string> AssetProvider::ReadFile(std::string key) {
    co_return co_await Background([file = Files::Below(QUELVOAPI::Device::Resources, key)](std::stop_token) { return Files::Read(file); });
}

// A layout has no content to read here: its name stands in for it, and the exception for an
// unknown name becomes a logged failure in Load.
Task<std::string> AssetProvider::FindLayout(std::string key) {
    if (!Layout::Exists(key)) throw Exception("There is no layout " + key);
    co_return key;
}

Task<AssetProvider::Asset> AssetProvider::Load(std::string key, const std::type_info* type, Task<std::string> (*read)(std::string key),
                                               Decode decode) {
    Report(CustomLogType::Log, Format("Starting LoadAssetAsync for key '{0}' at {1:F2}s", key, Clock::RealNow()));
    if (key.empty()) {
        Report(CustomLogType::Error, "Asset key cannot be null or empty");
        throw ArgumentException("Asset key cannot be null or empty");
    }
    // The provider may be destroyed during any wait below, so its maps may be touched after one
    // only if this reference still holds.
    const Ref<AssetProvider> self = this;
    const double start = Clock::RealNow();
    const auto pending = _pendingLoads.find(key);
    const bool isPending = pending != _pendingLoads.end();
    if (isPending) {
        // The task is copied because the load that is waited for erases its map entry, which
        // leaves `pending` dangling.
        const Task<> load = pending->second;
        co_await load;
        if (!self) co_return nullptr;
    }
    if (const auto loaded = _loadedAssets.find(key); loaded != _loadedAssets.end()) {
        LoadedAssetInfo& info = loaded->second;
        // A key keeps the type it was first loaded as. A mismatch gives null and leaves the count
        // alone, so such a caller has nothing to release.
        if (*info.AssetType != *type) {
            Report(CustomLogType::Error,
                   Format("Asset '{0}' loaded as {1}, requested {2}", key, TypeName(*info.AssetType), TypeName(*type)));
            co_return nullptr;
        }
        info.ReferenceCount++;
        Report(CustomLogType::Log, isPending ? Format("Pending load finished for '{0}' in {1}ms", key, MillisecondsSince(start))
                                             : Format("Returning cached asset '{0}' (refCount={1}) in {2}ms", key, info.ReferenceCount,
                                                      MillisecondsSince(start)));
        co_return info.Asset;
    }
    // The load that was waited for left no asset, so this request ends with null as well instead
    // of reading again.
    if (isPending) co_return nullptr;

    const TaskSource<> done;
    // Entered before the first wait of the read, so that a request that comes meanwhile finds it
    // and does not read a second time.
    _pendingLoads.emplace(key, done.Task());
    Asset asset;
    std::string problem = "Operation failed or returned null";
    // The error is kept as text and not passed on, because the steps below must still run:
    // otherwise the key would stay pending and those who wait for it would never go on.
    try {
        asset = decode(co_await read(key));
    } catch (const std::exception& error) { problem = error.what(); }
    if (self)
        _pendingLoads.erase(key);
    else
        asset = nullptr;
    if (asset) {
        // The count starts at 1, for this caller. A second request makes it 2, and then two
        // releases are needed to drop the entry.
        _loadedAssets.emplace(key, LoadedAssetInfo{asset, type});
        Report(CustomLogType::Log, Format("Successfully loaded '{0}' as {1} in {2}ms", key, TypeName(*type), MillisecondsSince(start)));
    } else {
        Report(CustomLogType::Error, Format("Failed to load '{0}' in {1}ms: {2}", key, MillisecondsSince(start), problem));
    }
    // Those who wait for it go on now, and find it.
    done.SetResult();
    co_return asset;
}

Task<Ref<GameObject>> AssetProvider::InstantiatePrefabAsync(std::string key, Ref<GameObject> parent, bool trackHandle) {
    const Ref<AssetProvider> self = this;
    const Decode keep = [](std::string name) -> Asset { return std::make_shared<std::string>(std::move(name)); };
    // The layout's name is kept as an asset of type GameObject, just to have something to count.
    // An empty key still throws from here, as this stands outside the try block.
    if (!co_await Load(key, &typeid(GameObject), FindLayout, keep) || !self) co_return nullptr;
    try {
        GameObject* object = Layout::Create(key, parent ? parent.Get() : World::SceneRoot());
        if (trackHandle) object->AddComponent<AddressableReleaseTracker>();
        co_return object;
    } catch (const std::exception& error) {
        Report(CustomLogType::Error, "Error in InstantiatePrefabAsync for '" + key + "': " + error.what());
    }
    // No object came of it, so the count that Load took is given back.
    ReleaseAsset(key);
    co_return nullptr;
}

// A key that is not loaded changes no count, but the window service is still notified. Dropping
// the entry does not pull the data from under anyone who still holds the shared pointer.
void AssetProvider::ReleaseAsset(const std::string& key) {
    if (key.empty()) return Report(CustomLogType::Warning, "Attempted to release asset with null or empty key");
    if (const auto loaded = _loadedAssets.find(key); loaded != _loadedAssets.end()) {
        const int count = --loaded->second.ReferenceCount;
        Report(CustomLogType::Log, Format("ReleaseAsset called for '{0}', new refCount={1}", key, count));
        if (count < 1) {
            _loadedAssets.erase(loaded);
            Report(CustomLogType::Log, "Asset '" + key + "' released");
        }
    }
    PrefabsService::NotifyChildCountChange();
}

void AssetProvider::ForceReleaseAsset(const std::string& key) {
    if (_loadedAssets.erase(key) > 0) Report(CustomLogType::Log, "Asset '" + key + "' force released");
    PrefabsService::NotifyChildCountChange();
}

// Loads in progress are not stopped: one that finishes later still enters its asset, as long as
// the provider exists.
void AssetProvider::ReleaseAllAssets() {
    Report(CustomLogType::Log, "Releasing all assets...");
    _loadedAssets.clear();
    PrefabsService::NotifyChildCountChange();
    Report(CustomLogType::Log, "All assets have been released");
}

void AssetProvider::LogLoadedAssets() const {
    Report(CustomLogType::Log, Format("=== Currently loaded assets: {0} ===", GetLoadedAssetCount()));
    for (const auto& [key, info] : _loadedAssets)
        Report(CustomLogType::Log, Format("Key: {0}, Type: {1}, RefCount: {2}", key, TypeName(*info.AssetType), info.ReferenceCount));
}

void AssetProvider::OnDestroy() {
    ReleaseAllAssets();
    SingletonService::OnDestroy();
}

}
