/*
 * Finds a recording's files by its name, opens them once and remembers the outcome, failures
 * included.
 */
#include "engine/sound/SoundClips.h"

#include "engine/values/Exception.h"
#include "engine/values/Log.h"

namespace Engine {

std::shared_ptr<const SoundClip> SoundClips::Find(const std::string& name) {
    // The entry is made before loading. If that fails it stays empty, so later calls return null
    // without trying again.
    const auto [place, isNew] = _clips.try_emplace(name);
    if (!isNew) return place->second;

    const std::filesystem::path music = _folder / (name + ".ogg");
    std::vector<std::filesystem::path> takes{std::filesystem::exists(music) ? music : _folder / (name + ".wav")};
    // One take found makes this "Select.2.wav"; the first number that is absent ends the search.
    const auto next = [&] { return _folder / (name + "." + std::to_string(takes.size() + 1) + ".wav"); };
    while (std::filesystem::exists(next())) takes.push_back(next());
    try {
        place->second = std::make_shared<SoundClip>(name, takes);
    } catch (const Exception& error) { Log::Warning(error.Message()); }
    return place->second;
}

}
