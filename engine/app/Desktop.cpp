#include "engine/app/Desktop.h"

#include "engine/app/App.h"
#include "engine/values/Log.h"
#include "engine/values/Text.h"

#include <SDL.h>
#include <fstream>
#include <spawn.h>
#include <sys/wait.h>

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

}

void Desktop::Open(std::string what) {
    Log::Info("Opens " + what);
    if (App::Current().IsHeadless()) return;
    // In a session of its own, so that it outlives the game and nobody has to wait for its end.
    std::string words[] = {"setsid", "--fork", "xdg-open", std::move(what)};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
    pid_t starter = 0;
    if (posix_spawnp(&starter, arguments[0], nullptr, nullptr, arguments, environ) == 0)
        waitpid(starter, nullptr, 0);
    else
        Log::Error("Nothing can be opened on this desktop");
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
