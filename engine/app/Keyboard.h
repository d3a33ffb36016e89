#pragma once

#include "engine/objects/Event.h"

namespace Engine {

// A key that was pressed, by its name: "A", "Escape", "Left", "Return".
struct Key {
    std::string Name;
    bool Control = false;
    bool Shift = false;
    // It is held, and the system says so again and again.
    bool IsRepeated = false;
};

// The keys, for whoever listens. Text comes apart from the keys, as the player's layout and input method make it.
class Keyboard {
public:
    // Raised again while a key is held.
    static Event<const Key&>& OnKey();
    static Event<const std::string&>& OnText();
    static bool IsDown(std::string_view name);

    // Lets one owner hear each key before all others; those for which it answers true nobody else hears. For what the player
    // writes in, so that Escape doesn't also close the window around it. It ends with the owner.
    static void Claim(const Listener* owner, std::function<bool(const Key&)> take);
    static void Unclaim(const Listener* owner);

    static void Press(const std::string& name, bool control, bool shift);
    static void Release(const std::string& name);
    static void Type(const std::string& text);

    // The system's; without a window one of our own.
    static std::string Clipboard();
    static void SetClipboard(const std::string& text);
};

}
