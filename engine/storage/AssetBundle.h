#pragma once

namespace Engine {

// Files under their names, all in one: a tar archive held in memory, as `tar --format=ustar -c` makes it.
class AssetBundle {
public:
    using Assets = std::map<std::string, std::string_view, std::less<>>;

    // Throws when the bytes are no such archive, or not all of it.
    explicit AssetBundle(std::string bytes);
    AssetBundle(const AssetBundle&) = delete;

    // The keys are their paths in the archive.
    const Assets& All() const { return _assets; }

private:
    const std::string _bytes;
    Assets _assets;
};

}
