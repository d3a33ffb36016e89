/*
 * Turns XML into clips and keeps them by name, beside a table of the setters that tracks reach by
 * property name. LoadAll and Load parse a document and pass it to Keep, which has Read build each
 * clip and files it under its names. A fault in a clip is thrown and caught in Keep, so it costs
 * that clip alone. Finished clips are const and shared: when a name is loaded again, whoever holds
 * the old clip keeps it.
 */
#include "engine/motion/Clip.h"

#include "engine/values/Exception.h"
#include "engine/values/Log.h"
#include "engine/values/Number.h"

#include <pugixml.hpp>

#include <sstream>

namespace Engine {

namespace {

std::map<std::string, std::shared_ptr<const Clip>, std::less<>> Clips;

// Remembers where an object belongs while a clip keeps it beside that place. Whoever puts it elsewhere meanwhile, such as
// a layout, gives it a new place to belong to.
class Offset : public Component {
public:
    void Set(Vec2 offset) {
        Transform& transform = Object()->Transform;
        // Any place but the last one set here means that somebody moved the object. With home at
        // (10, 0), an offset of (0, 40) leads to (10, 40) and then (0, 20) to (10, 20); had a
        // layout put it at (50, 0) in between, to (50, 20).
        if (!_place || transform.Position() != *_place) _home = transform.Position();
        _place = _home + offset;
        transform.SetPosition(*_place);
    }

private:
    Vec2 _home;
    std::optional<Vec2> _place;
};

void SetOffset(GameObject& object, Vec2 value) {
    auto* offset = object.GetComponent<Offset>();
    (offset ? offset : object.AddComponent<Offset>())->Set(value);
}

// Made at the first call, so that properties can be registered even before main begins. The type
// of a setter's value decides whether Animation blends between keys.
std::map<std::string, Clip::Setter, std::less<>>& Properties() {
    static std::map<std::string, Clip::Setter, std::less<>> properties{
        {"offset", std::function(SetOffset)},
        {"scale", std::function([](GameObject& object, Vec2 value) { object.Transform.SetScale(value); })},
        {"rotation", std::function([](GameObject& object, float value) { object.Transform.SetRotation(value); })},
        {"size", std::function([](GameObject& object, Vec2 value) { object.Transform.SetSize(value); })},
        {"active", std::function([](GameObject& object, bool value) { object.SetActive(value); })},
    };
    return properties;
}

// "0 40" gives (0, 40), "0.9" gives (0.9, 0.9) and "true" gives nothing. That is no fault yet:
// whether the property takes numbers is checked when a track is bound.
std::optional<Vec2> ReadNumber(std::string_view text) {
    const std::size_t blank = text.find(' ');
    const auto x = Number::Parse<float>(text.substr(0, blank));
    const auto y = blank == std::string_view::npos ? x : Number::Parse<float>(text.substr(blank + 1));
    return x && y ? std::optional(Vec2{*x, *y}) : std::nullopt;
}

float ReadTime(const pugi::xml_node& node) {
    const std::string text = node.attribute("at").as_string();
    const auto time = Number::Parse<float>(text);
    if (!time || *time < 0) throw ArgumentException("\"" + text + "\" is no time");
    return *time;
}

Easing ReadEasing(const pugi::xml_node& node) {
    const pugi::xml_attribute name = node.attribute("ease");
    // Without the attribute it is out-quad, the default of Easing.
    const auto easing = name ? Easing::Parse(name.value()) : Easing();
    if (!easing) throw ArgumentException("There is no easing \"" + std::string(name.value()) + "\"");
    return *easing;
}

Clip::Repeats ReadRepeat(const pugi::xml_node& node) {
    const std::string text = node.attribute("repeat").as_string("no");
    if (text == "no") return Clip::Repeats::No;
    if (text == "loop") return Clip::Repeats::Loop;
    if (text == "back-and-forth") return Clip::Repeats::BackAndForth;
    throw ArgumentException("There is no repeat \"" + text + "\"");
}

Clip Read(const pugi::xml_node& node) {
    Clip clip;
    clip.Repeat = ReadRepeat(node);
    for (const pugi::xml_node& part : node.children("Track")) {
        Clip::Track track{part.attribute("property").as_string(), part.attribute("target").as_string(), {}};
        for (const pugi::xml_node& key : part.children("Key")) {
            const std::string value = key.attribute("value").as_string();
            track.Keys.push_back({ReadTime(key), value, ReadNumber(value), ReadEasing(key)});
        }
        // Animation::ShowAt relies on at least one key.
        if (track.Keys.empty()) throw ArgumentException("A track has no keys");
        // The search in ShowAt needs this order. Keys of the same moment stay as written, so two
        // at 0.5 with the values 1 and 3 make a jump from 1 to 3.
        std::ranges::stable_sort(track.Keys, {}, &Clip::Key::At);
        clip.Length = std::max(clip.Length, track.Keys.back().At);
        clip.Tracks.push_back(std::move(track));
    }
    for (const pugi::xml_node& event : node.children("Event")) {
        clip.Events.push_back({ReadTime(event), event.attribute("name").as_string()});
        // An event after the last key makes the clip longer.
        clip.Length = std::max(clip.Length, clip.Events.back().At);
    }
    std::ranges::stable_sort(clip.Events, {}, &Clip::Moment::At);
    return clip;
}

void Keep(const pugi::xml_document& document, const pugi::xml_parse_result& result, const std::string& source) {
    if (!result) {
        return Log::Error("The clips in " + source + " can't be read: " + result.description() + " at character " +
                          std::to_string(result.offset));
    }
    // Without a root named Clips there is nothing to go through, and nothing is logged.
    for (const pugi::xml_node& node : document.child("Clips").children("Clip")) {
        const std::string names = node.attribute("name").as_string();
        try {
            const auto clip = std::make_shared<const Clip>(Read(node));
            std::istringstream each(names);
            for (std::string name; each >> name;) Clips[name] = clip;
        } catch (const Exception& error) { Log::Error("The clip \"" + names + "\" in " + source + " is left out: " + error.Message()); }
    }
}

}

void Clip::LoadAll(const std::filesystem::path& folder) {
    std::error_code error;
    // A folder that can't be opened sets the error and leaves the loop empty. The order of the
    // files isn't fixed, so a name used in two of them may end up with either clip.
    for (const auto& file : std::filesystem::directory_iterator(folder, error)) {
        if (file.path().extension() != ".xml") continue;
        pugi::xml_document document;
        const pugi::xml_parse_result result = document.load_file(file.path().c_str());
        Keep(document, result, file.path().string());
    }
    if (error) Log::Error("There are no clips in " + folder.string() + ": " + error.message());
}

void Clip::Load(std::string_view text) {
    pugi::xml_document document;
    const pugi::xml_parse_result result = document.load_buffer(text.data(), text.size());
    Keep(document, result, "a text");
}

std::shared_ptr<const Clip> Clip::Find(std::string_view name) {
    const auto found = Clips.find(name);
    return found != Clips.end() ? found->second : nullptr;
}

const Clip::Setter* Clip::FindProperty(std::string_view name) {
    const auto found = Properties().find(name);
    // The pointer stays valid, as nothing is removed from the map and its elements don't move.
    // Animation keeps it in its bindings.
    return found != Properties().end() ? &found->second : nullptr;
}

// A property of the same name is replaced in place, so bindings made earlier use the new setter
// from then on.
void Clip::Register(std::string name, Setter set) { Properties().insert_or_assign(std::move(name), std::move(set)); }

}
