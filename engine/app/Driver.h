#pragma once

#include "engine/app/App.h"

namespace Engine {

// Plays the game from outside, by commands of one line each:
//
//     tap NAME            presses what bears that name, or shows that text (in quotes)
//     rightclick NAME     the same with the mouse's other button, which means what a long press does
//     type "text"         types it where the cursor is. The game fills in what stands in braces: type "{code}"
//     key NAME            presses a key: Escape, Return, Backspace
//     drag FROM TO        drags one thing to another, or by so many units: drag Map 300,-40
//     wait SECONDS
//     wait for NAME       until it can be seen
//     stored KEY          prints what the key-value store holds under it
//     tree                prints the scene's name and all that can be seen, with its texts
//     picture FILE.png    writes what is seen
//     quit
//
// Empty lines and those that begin with # say nothing.
class Driver {
public:
    explicit Driver(App& app) : _app(app) {}

    // Reads what the store holds, for `stored`.
    std::function<std::optional<std::string>(const std::string& key)> Stored;
    // What is typed for a name in braces.
    std::map<std::string, std::function<std::string()>> Words;

    // Whether the next command is there to be read. The game goes on until it is; without this it stands still meanwhile.
    std::function<bool()> HasCommand;

    // Carries out all commands; throws, naming the line, at the first that can't be carried out. Ends early when the game
    // ends.
    void Run(std::istream& commands, std::ostream& answers);
    void Do(const std::string& command, std::ostream& answers);

    // What bears the name or shows the text and can be seen, topmost first among equals; null when there is none.
    static GameObject* Find(std::string_view name);

private:
    static std::string Describe(const GameObject& object, int depth);
    bool AwaitCommand();
    void Wait(double seconds);
    void Type(std::string text);
    GameObject* WaitFor(std::string_view name, double seconds);
    // Where a finger gets hold of it, once it can.
    Vec2 Reach(std::string_view name);
    void Tap(std::string_view name);
    void RightClick(std::string_view name);
    void Drag(std::string_view from, std::string_view to);

    App& _app;
    bool _ended = false;
};

}
