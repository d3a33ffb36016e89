#pragma once

namespace Engine {

// The computer on which the game runs, beyond the game's own window.
namespace Desktop {

// Opens a file or a web address with the program that the player has for it. No shell reads what is opened.
void Open(std::string what);
// Shows a note in the way in which the desktop shows its own. One that has no such thing shows nothing.
void Notify(std::string title, std::string text);

// What helps to find out why something goes wrong on a machine, and doesn't tell whose it is. What can't be found out is empty.
struct Machine {
    std::string Model;
    std::string OperatingSystem;
    std::string Processor;
    int ProcessorCount = 0;
    int MegaHertz = 0;
    int MegaBytes = 0;
};
Machine Describe();

}

}
