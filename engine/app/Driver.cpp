#include "engine/app/Driver.h"

#include "engine/app/Keyboard.h"
#include "engine/values/Exception.h"
#include "engine/values/Text.h"

#include <iostream>
#include <sstream>

namespace Engine {

namespace {

// How long things may take to come, and to come to rest under the finger.
constexpr double WaitLimit = 30;
constexpr double TapPatience = 2;
constexpr int DragSteps = 12;

std::string_view Trim(std::string_view text) {
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.front()))) text.remove_prefix(1);
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.back()))) text.remove_suffix(1);
    return text;
}

// Takes the next word, or the next text in quotes together with them.
std::string_view TakeWord(std::string_view& rest) {
    rest = Trim(rest);
    std::size_t end = rest.starts_with('"') ? rest.find('"', 1) : rest.find(' ');
    if (end == std::string_view::npos)
        end = rest.size();
    else if (rest.starts_with('"'))
        end++;
    const std::string_view word = rest.substr(0, end);
    rest = Trim(rest.substr(end));
    return word;
}

std::string_view Unquote(std::string_view text) {
    if (text.size() >= 2 && text.front() == '"' && text.back() == '"') return text.substr(1, text.size() - 2);
    return text;
}

std::string_view PlainName(std::string_view name) {
    constexpr std::string_view copy = "(Clone)";
    return name.ends_with(copy) ? name.substr(0, name.size() - copy.size()) : name;
}

bool IsOnScreen(const GameObject& object) {
    const Rect screen{0, 0, World::Size().X, World::Size().Y};
    return object.Transform.RootRect().Overlaps(screen);
}

bool HangsOn(const GameObject* object, const GameObject* above) {
    while (object && object != above) object = object->Parent();
    return object != nullptr;
}

// The places where a finger would press it: the middle first, then where it may look out from under something.
std::optional<Vec2> PlaceToPress(const GameObject& object) {
    const Rect all = object.Transform.RootRect();
    const Rect seen = all.Cut({0, 0, World::Size().X, World::Size().Y});
    for (const Vec2 part : {Vec2{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.25f}, {0.5f, 0.75f}}) {
        const Vec2 place = seen.Position() + seen.Size() * part;
        const GameObject* hit = PointerInput::Pick(place);
        // A text on a key is pressed by pressing the key.
        if (hit && (HangsOn(hit, &object) || HangsOn(&object, hit))) return place;
    }
    return std::nullopt;
}

}

GameObject* Driver::Find(std::string_view name) {
    const bool byText = name.starts_with('"');
    const std::string_view wanted = Unquote(name);
    GameObject* best = nullptr;
    const auto search = [&](auto& self, GameObject& object) -> void {
        if (!object.IsActive()) return;
        bool matches = !byText && PlainName(object.Name) == wanted;
        for (const Component* component : object.Components()) {
            if (byText && component->IsActive() && component->ShownText() == wanted) matches = true;
        }
        if (matches && IsOnScreen(object) && (!best || !PlaceToPress(*best) || PlaceToPress(object))) best = &object;
        for (GameObject* child : object.Children()) self(self, *child);
    };
    search(search, *World::SceneRoot());
    search(search, *World::KeptRoot());
    return best;
}

void Driver::Run(std::istream& commands, std::ostream& answers) {
    int number = 0;
    for (std::string line; !_ended && std::getline(commands, line);) {
        number++;
        const std::string command(Trim(line));
        if (command.empty() || command.starts_with('#')) continue;
        try {
            Do(command, answers);
        } catch (const std::exception& error) {
            throw Exception("Line " + std::to_string(number) + ", `" + command + "`: " + error.what());
        }
    }
}

void Driver::Do(const std::string& command, std::ostream& answers) {
    std::string_view rest = command;
    const std::string_view verb = TakeWord(rest);
    if (verb == "tap") {
        Tap(rest);
    } else if (verb == "type") {
        Type(std::string(Unquote(rest)));
    } else if (verb == "key") {
        Keyboard::Press(std::string(rest), false, false);
        Keyboard::Release(std::string(rest));
        Wait(0);
    } else if (verb == "drag") {
        const std::string_view from = TakeWord(rest);
        Drag(from, rest);
    } else if (verb == "wait" && rest.starts_with("for ")) {
        if (!WaitFor(Trim(rest.substr(4)), WaitLimit)) throw Exception("it did not come");
    } else if (verb == "wait") {
        double seconds = 0;
        if (!(std::istringstream(std::string(rest)) >> seconds) || seconds < 0) throw Exception("how many seconds?");
        Wait(seconds);
    } else if (verb == "stored") {
        const auto value = Stored ? Stored(std::string(Unquote(rest))) : std::nullopt;
        if (!value) throw Exception("nothing is stored under it");
        answers << *value << std::endl;
    } else if (verb == "tree") {
        answers << World::SceneName() << "\n";
        const auto print = [&](auto& self, const GameObject& object, int depth) -> void {
            if (!object.IsActive()) return;
            answers << std::string(static_cast<std::size_t>(depth) * 2, ' ') << object.Name;
            for (const Component* component : object.Components()) {
                if (const std::string text = component->IsActive() ? component->ShownText() : ""; !text.empty())
                    answers << " \"" << text << '"';
            }
            answers << "\n";
            for (const GameObject* child : object.Children()) self(self, *child, depth + 1);
        };
        for (const GameObject* root : {World::SceneRoot(), World::KeptRoot()}) {
            for (const GameObject* child : root->Children()) print(print, *child, 1);
        }
        answers << std::flush;
    } else if (verb == "picture") {
        _app.Screen().SavePicture(std::string(Unquote(rest)));
    } else if (verb == "quit") {
        _app.Quit();
        _ended = true;
    } else {
        throw Exception("there is no such command");
    }
}

void Driver::Wait(double seconds) {
    const double until = Clock::RealNow() + seconds;
    do {
        if (!_app.RunFrame()) _ended = true;
    } while (!_ended && Clock::RealNow() < until);
}

void Driver::Type(std::string text) {
    for (const auto& [name, word] : Words) {
        const std::string place = "{" + name + "}";
        if (text.find(place) != std::string::npos) text = Text::Replace(text, place, word());
    }
    Keyboard::Type(text);
    Wait(0);
}

GameObject* Driver::WaitFor(std::string_view name, double seconds) {
    const double until = Clock::RealNow() + seconds;
    for (;;) {
        if (GameObject* found = Find(name)) return found;
        if (_ended || Clock::RealNow() >= until) return nullptr;
        Wait(0);
    }
}

void Driver::Tap(std::string_view name) {
    const double until = Clock::RealNow() + TapPatience;
    const Ref<GameObject> target = WaitFor(name, TapPatience);
    if (!target) throw Exception("it can't be seen");
    std::optional<Vec2> place = PlaceToPress(*target);
    while (!place && target && Clock::RealNow() < until) {
        Wait(0);
        if (target) place = PlaceToPress(*target);
    }
    if (!place) throw Exception("something lies over it, or it takes no press");
    _app.Pointer().Move(*place);
    Wait(0);
    _app.Pointer().Press();
    Wait(0.05);
    _app.Pointer().Release();
    Wait(0);
}

void Driver::Drag(std::string_view from, std::string_view to) {
    const GameObject* start = WaitFor(from, TapPatience);
    if (!start) throw Exception("what is to be dragged can't be seen");
    const Vec2 begin = PlaceToPress(*start).value_or(start->Transform.RootRect().Center());
    Vec2 end;
    char comma = 0;
    std::istringstream numbers{std::string(to)};
    Vec2 by;
    if (numbers >> by.X >> comma >> by.Y && comma == ',') {
        end = begin + by;
    } else {
        const GameObject* target = WaitFor(to, TapPatience);
        if (!target) throw Exception("where it is to be dragged can't be seen");
        end = target->Transform.RootRect().Center();
    }
    PointerInput& pointer = _app.Pointer();
    pointer.Move(begin);
    pointer.Press();
    Wait(0);
    for (int step = 1; step <= DragSteps; step++) {
        pointer.Move(begin + (end - begin) * (static_cast<float>(step) / DragSteps));
        Wait(0);
    }
    pointer.Release();
    Wait(0);
}

}
