#include "engine/app/Keyboard.h"

#include "engine/values/Log.h"

namespace Engine {

namespace {

std::set<std::string, std::less<>> Down;

template <class Argument> void Tell(const Event<const Argument&>& event, const Argument& argument) {
    try {
        event(argument);
    } catch (...) { Log::Exception("A key was answered with an error", std::current_exception()); }
}

}

Event<const Key&>& Keyboard::OnKey() {
    static Event<const Key&> event;
    return event;
}

Event<const std::string&>& Keyboard::OnText() {
    static Event<const std::string&> event;
    return event;
}

bool Keyboard::IsDown(std::string_view name) { return Down.contains(name); }

void Keyboard::Press(const std::string& name, bool control, bool shift) {
    Down.insert(name);
    Tell(OnKey(), Key{name, control, shift});
}

void Keyboard::Release(const std::string& name) { Down.erase(name); }
void Keyboard::Type(const std::string& text) { Tell(OnText(), text); }

}
