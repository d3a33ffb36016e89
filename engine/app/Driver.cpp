#include "engine/app/Driver.h"

#include "engine/app/Keyboard.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/values/Exception.h"
#include "engine/values/Number.h"
#include "engine/values/Text.h"

#include <iostream>
#include <sstream>

namespace Engine {

namespace {

// How long things may take to come, and to come to rest under the finger.
constexpr double WaitLimit = 30;
constexpr double TapPatience = 2;
// What moves by less in a frame may breathe, but doesn't go anywhere.
constexpr float AtRest = 1;
// Waits for the next frame in which time moves: this is shorter than any frame, but not 0.
constexpr double Moment = 1e-6;
constexpr int DragSteps = 12;

std::string_view Trim(std::string_view text) {
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.front()))) text.remove_prefix(1);
    while (!text.empty() && std::isspace(static_cast<unsigned char>(text.back()))) text.remove_suffix(1);
    return text;
}

// Takes the next word, or the next text in quotes together with them.
std::string_view TakeWord(std::string_view& rest) {
    rest = Trim(rest);
    std::size_t end = rest.starts_with('"') ? rest.find('"', 1) : rest.find_first_of(" \t");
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

// A command has one line, so texts of several are read as one.
// Blanks at which no line may break can't be typed.
std::string OneLine(const std::string& text) { return Text::Replace(Text::Replace(text, "\n", " "), "\u00A0", " "); }

// What still fades in, or away, counts for nobody who looks.
bool IsShown(const GameObject& object) {
    const auto* group = object.GetComponent<CanvasGroup>();
    return object.IsActive() && (!group || !group->IsEnabled() || group->Alpha() >= 1);
}

// The part of it that lies on the screen.
Rect SeenPart(const GameObject& object) { return object.Transform.RootRect().Cut({0, 0, World::Size().X, World::Size().Y}); }

bool IsOnScreen(const GameObject& object) {
    const Rect seen = SeenPart(object);
    return seen.Width > 0 && seen.Height > 0;
}

// Whether something lies over it that stays across scenes, such as the change of scenes itself.
bool IsCovered(const GameObject& object) {
    const GameObject* hit = PointerInput::Pick(SeenPart(object).Center());
    return hit && hit->IsWithin(*World::KeptRoot()) && !object.IsWithin(*World::KeptRoot());
}

// The places where a finger would press it: the middle first, then where it may look out from under something.
std::optional<Vec2> PlaceToPress(const GameObject& object) {
    const Rect seen = SeenPart(object);
    for (const Vec2 part : {Vec2{0.5f, 0.5f}, {0.25f, 0.5f}, {0.75f, 0.5f}, {0.5f, 0.25f}, {0.5f, 0.75f}}) {
        const Vec2 place = seen.Position() + seen.Size() * part;
        const GameObject* hit = PointerInput::Pick(place);
        // A text on a key is pressed by pressing the key.
        if (hit && (hit->IsWithin(object) || object.IsWithin(*hit))) return place;
    }
    return std::nullopt;
}

}

// An object with its texts and all that can be seen of what hangs on it, a line each; nothing when none of it can be seen.
std::string Driver::Describe(const GameObject& object, int depth) {
    if (!IsShown(object)) return {};
    std::string below;
    for (const GameObject* child : object.Children()) below += Describe(*child, depth + 1);
    if (below.empty() && !IsOnScreen(object)) return {};
    std::string line = std::string(static_cast<std::size_t>(depth) * 2, ' ') + object.Name;
    for (const Component* component : object.Components()) {
        if (const std::string text = component->IsActive() ? component->ShownText() : ""; !text.empty())
            line += " \"" + OneLine(text) + '"';
    }
    return line + "\n" + below;
}

GameObject* Driver::Find(std::string_view name) {
    const bool byText = name.starts_with('"');
    const std::string_view wanted = Unquote(name);
    if (wanted.empty()) return nullptr;
    GameObject* best = nullptr;
    const auto search = [&](auto& self, GameObject& object) -> void {
        if (!IsShown(object)) return;
        bool matches = !byText && object.PlainName() == wanted;
        for (const Component* component : object.Components()) {
            if (byText && component->IsActive() && OneLine(component->ShownText()) == wanted) matches = true;
        }
        if (matches && IsOnScreen(object) && !IsCovered(object) && (!best || !PlaceToPress(*best) || PlaceToPress(object))) best = &object;
        for (GameObject* child : object.Children()) self(self, *child);
    };
    search(search, *World::SceneRoot());
    search(search, *World::KeptRoot());
    return best;
}

void Driver::Run(std::istream& commands, std::ostream& answers) {
    int number = 0;
    for (std::string line; AwaitCommand() && std::getline(commands, line);) {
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

bool Driver::AwaitCommand() {
    while (!_ended && HasCommand && !HasCommand()) Wait(0);
    return !_ended;
}

void Driver::Do(const std::string& command, std::ostream& answers) {
    std::string_view rest = command;
    const std::string_view verb = TakeWord(rest);
    if (verb == "tap") {
        Tap(rest);
    } else if (verb == "rightclick") {
        RightClick(rest);
    } else if (verb == "type") {
        Type(std::string(Unquote(rest)));
    } else if (verb == "key") {
        Keyboard::Press(std::string(rest), false, false);
        Keyboard::Release(std::string(rest));
        Wait(0);
    } else if (verb == "drag") {
        const std::string_view from = TakeWord(rest);
        Drag(from, rest);
    } else if (std::string_view name = rest; verb == "wait" && TakeWord(name) == "for") {
        if (!WaitFor(name, WaitLimit)) throw Exception("it did not come");
    } else if (verb == "wait") {
        const auto seconds = Number::Parse<double>(rest);
        if (!seconds || *seconds < 0) throw Exception("how many seconds?");
        Wait(*seconds);
    } else if (verb == "stored") {
        const auto value = Stored ? Stored(std::string(Unquote(rest))) : std::nullopt;
        if (!value) throw Exception("nothing is stored under it");
        answers << *value << std::endl;
    } else if (verb == "tree") {
        answers << World::SceneName() << "\n";
        for (const GameObject* root : {World::SceneRoot(), World::KeptRoot()}) {
            for (const GameObject* child : root->Children()) answers << Describe(*child, 1);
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
    if (!Keyboard::OnText().HasHandlers()) throw Exception("there is nothing to write in");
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

Vec2 Driver::Reach(std::string_view name) {
    const double until = Clock::RealNow() + TapPatience;
    const Ref<GameObject> target = WaitFor(name, TapPatience);
    if (!target) throw Exception("it can't be seen");
    // What still moves would slip away from under the finger, and keys that have just appeared may not answer yet. While time stands
    // still, all looks as if it were at rest.
    std::optional<Vec2> place = PlaceToPress(*target), before;
    while (target && Clock::RealNow() < until &&
           (!place || !before || (*place - *before).Length() > AtRest || !CanvasGroup::LetsWork(*target))) {
        before = place;
        Wait(Moment);
        if (target) place = PlaceToPress(*target);
    }
    if (!place) throw Exception("something lies over it, or it takes no press");
    return *place;
}

void Driver::Tap(std::string_view name) {
    PointerInput& pointer = _app.Pointer();
    pointer.Move(Reach(name));
    // Whoever presses by name has read it first.
    do Wait(0);
    while (!_ended && pointer.IsHasty(pointer.Position()));
    pointer.Press();
    Wait(0.05);
    pointer.Release();
    Wait(0);
}

void Driver::RightClick(std::string_view name) {
    _app.Pointer().Move(Reach(name));
    _app.Pointer().PressSecondary();
    Wait(0);
}

void Driver::Drag(std::string_view from, std::string_view to) {
    const Vec2 begin = Reach(from);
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
