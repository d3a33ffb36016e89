/*
 * Turns the command line into game settings, then either runs the program's own loop or lets a
 * driver play the game by commands. The arguments are read in full before a Game is made, so a
 * wrong option ends the process without one. Errors travel as exceptions up to main, which prints
 * them and returns 1, with the usage added if the arguments were at fault.
 */
#include "engine/storage/Files.h"
#include "engine/values/Exception.h"
#include "engine/values/Log.h"
#include "engine/values/Number.h"
#include "startup/Game.h"

#include <fstream>
#include <iostream>
#include <poll.h>
#include <unistd.h>

namespace {

constexpr const char* Usage = R"(Usage: play [options]
  --drive FILE           plays by the commands in the file, or as they are typed (-)
  --headless             without a window, and without waiting
  --size WIDTHxHEIGHT    the window's size
  --backend ADDRESS      a backend elsewhere, such as http://192.168.1.5:8080
  --key FILE             the file with the key that this backend knows
  --log                  says more on the terminal
)";

struct Options {
    Wirecat::Game::Settings Game;
    std::string Drive;
    bool IsHelp = false;
};

// Removes slashes at the end, since paths are appended to the address.
std::string ReadAddress(std::string address) {
    while (address.ends_with('/')) address.pop_back();
    if (!address.starts_with("http://") && !address.starts_with("https://"))
        throw Engine::ArgumentException("--backend needs an address such as http://192.168.1.5:8080, not " + address);
    return address;
}

Options Read(const std::vector<std::string>& arguments) {
    Options options;
    for (std::size_t i = 0; i < arguments.size(); i++) {
        const std::string& name = arguments[i];
        // Moves i on to the option's value, so that the loop doesn't take it for an option of its
        // own. The name still refers to the option, for the message.
        const auto value = [&]() -> const std::string& {
            if (++i == arguments.size()) throw Engine::ArgumentException(name + " needs a value");
            return arguments[i];
        };
        if (name == "--drive")
            options.Drive = value();
        else if (name == "--headless")
            options.Game.Headless = true;
        else if (name == "--backend")
            options.Game.Backend = ReadAddress(value());
        else if (name == "--key")
            options.Game.BackendKey = Engine::Files::FirstLine(value());
        else if (name == "--log")
            Engine::Log::SetVerbose(true);
        else if (name == "--help")
            options.IsHelp = true;
        else if (name == "--size") {
            const std::string size = value();
            // In "800x600" the cross is at 3, which gives 800 and 600. Without a cross the whole
            // text is read as the width, and the height stays empty, so the check below refuses
            // it.
            const std::size_t cross = size.find('x');
            const auto width = Engine::Number::Parse<int>(size.substr(0, cross));
            const auto height = cross == std::string::npos ? std::nullopt : Engine::Number::Parse<int>(size.substr(cross + 1));
            if (!width || !height || *width < 1 || *height < 1) throw Engine::ArgumentException("--size needs WIDTHxHEIGHT, not " + size);
            options.Game.Width = *width;
            options.Game.Height = *height;
        } else
            throw Engine::ArgumentException("There is no option " + name);
    }
    // True if just one of the two is set. This waits until the loop is over, since they may come
    // in either order.
    if (options.Game.Backend.empty() != options.Game.BackendKey.empty())
        throw Engine::ArgumentException("--backend and --key need each other");
    return options;
}

void Drive(Wirecat::Game& game, const std::string& file) {
    Engine::Driver driver = game.MakeDriver();
    if (file == "-") {
        // What has been read ahead would be hidden from poll.
        std::setvbuf(stdin, nullptr, _IONBF, 0);
        const auto isTyped = [] {
            pollfd input{.fd = STDIN_FILENO, .events = POLLIN, .revents = 0};
            // The timeout of 0 makes poll return at once. Input that has ended, or an error, isn't
            // 0 either, so the driver goes on to read and meets the end.
            return poll(&input, 1, 0) != 0;
        };
        if (!game.Program().IsHeadless()) driver.HasCommand = isTyped;
        driver.Run(std::cin, std::cout);
        return;
    }
    std::ifstream commands(file);
    // A folder can be opened like a file.
    if (commands.peek(); commands.bad() || !commands.is_open()) throw Engine::Exception("Can't read " + file);
    // An empty file is allowed, but peek has then set the end-of-file flag, which is taken back
    // here.
    commands.clear();
    driver.Run(commands, std::cout);
}

}

int main(int count, char** words) {
    try {
        const Options options = Read({words + 1, words + count});
        if (options.IsHelp) {
            std::cout << Usage;
            return 0;
        }
        Wirecat::Game game(options.Game);
        if (options.Drive.empty())
            game.Program().Run();
        else
            Drive(game, options.Drive);
        return 0;
    } catch (const Engine::ArgumentException& error) { std::cerr << error.what() << "\n" << Usage; } catch (const std::exception& error) {
        std::cerr << error.what() << "\n";
    }
    return 1;
}
