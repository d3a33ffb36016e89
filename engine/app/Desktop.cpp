#include "engine/app/Desktop.h"

#include "engine/app/App.h"
#include "engine/values/Log.h"
#include "engine/values/Text.h"

#include <SDL.h>
#include <fcntl.h>
#include <fstream>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

namespace Engine {

namespace {

// What follows the key in the first line that begins with it, without quotes.
std::string Look(const char* file, std::string_view key) {
    std::ifstream lines(file);
    for (std::string line; std::getline(lines, line);) {
        if (line.starts_with(key)) return Text::Trim(Text::Replace(line.substr(line.find_first_of(":=", key.size()) + 1), "\"", ""));
    }
    return "";
}

// Starts a program of the desktop's, in a session of its own, so that it outlives the game and nobody has to wait for its end. What it
// complains about is nobody's business. Says whether there was anything to start it with.
bool Launch(std::vector<std::string> words) {
    words.insert(words.begin(), {"setsid", "--fork"});
    std::vector<char*> arguments;
    for (std::string& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_addopen(&files, STDERR_FILENO, "/dev/null", O_WRONLY, 0);
    pid_t starter = 0;
    const bool isStarted = posix_spawnp(&starter, arguments[0], &files, nullptr, arguments.data(), environ) == 0;
    posix_spawn_file_actions_destroy(&files);
    if (isStarted) waitpid(starter, nullptr, 0);
    return isStarted;
}

}

void Desktop::Open(std::string what) {
    Log::Info("Opens " + what);
    if (!App::Instance->IsHeadless() && !Launch({"xdg-open", std::move(what)})) Log::Error("Nothing can be opened on this desktop");
}

void Desktop::Notify(std::string title, std::string text) {
    Log::Info("Notifies: " + text);
    if (!App::Instance->IsHeadless()) Launch({"notify-send", "--", std::move(title), std::move(text)});
}

Desktop::Machine Desktop::Describe() {
    constexpr const char* processors = "/proc/cpuinfo";
    return {.Model = Look("/sys/devices/virtual/dmi/id/product_name", ""),
            .OperatingSystem = Look("/etc/os-release", "PRETTY_NAME"),
            .Processor = Look(processors, "model name"),
            .ProcessorCount = SDL_GetCPUCount(),
            .MegaHertz = std::atoi(Look(processors, "cpu MHz").c_str()),
            .MegaBytes = SDL_GetSystemRAM()};
}

}
