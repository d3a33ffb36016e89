#pragma once

#include "engine/sound/SoundClip.h"

namespace Engine {

// The recordings of a folder, by name. Each is opened when it is first asked for, and stays.
class SoundClips {
public:
    explicit SoundClips(std::filesystem::path folder) : _folder(std::move(folder)) {}

    // Empty when there is none that can be played; the log names it once.
    std::shared_ptr<const SoundClip> Find(const std::string& name);

private:
    std::filesystem::path _folder;
    std::map<std::string, std::shared_ptr<const SoundClip>> _clips;
};

}
