#pragma once

#include <filesystem>

// The project's folder, for tests that look at what was written rather than at what the build made of it.
inline const std::filesystem::path Source = std::filesystem::canonical("/proc/self/exe").parent_path() / "source";
// What the build has gathered for the game.
inline const std::filesystem::path BuiltAssets = std::filesystem::canonical("/proc/self/exe").parent_path() / "assets";
