#pragma once

#include "engine/motion/Easing.h"
#include "engine/objects/GameObject.h"

namespace Engine {

// A motion that was written down: properties of an object and of those below it, keyed over time, and events, by which it
// calls code at certain moments. An Animation plays it. Clips are text, and one may have several names:
//
//     <Clip name="ShowHint ShowTip">
//         <Track property="scale" target="Icon">
//             <Key at="0" value="0.9"/>
//             <Key at="0.18" value="1" ease="out-back"/>
//         </Track>
//         <Event at="0.18" name="OnHintShowed"/>
//     </Clip>
//
// Times are seconds. A key's easing is that of the way to it. Numbers and places ("0 40") change from key to key; texts,
// and what is "true" or "false", hold until the next one. Every object has the properties "offset" from where it belongs,
// "scale", "rotation", "size" and "active". A clip may repeat="loop" or repeat="back-and-forth".
struct Clip {
    enum class Repeats { No, Loop, BackAndForth };
    using Setter = std::variant<std::function<void(GameObject&, float)>, std::function<void(GameObject&, Vec2)>,
                                std::function<void(GameObject&, bool)>, std::function<void(GameObject&, const std::string&)>>;

    struct Key {
        float At = 0;
        std::string Text;
        // What the text says, when it is one number (which counts for both directions) or two.
        std::optional<Vec2> Number;
        Easing Ease;
    };
    struct Track {
        std::string Property;
        // The object itself when it is empty.
        std::string Target;
        std::vector<Key> Keys;
    };
    struct Moment {
        float At = 0;
        std::string Name;
    };

    float Length = 0;
    Repeats Repeat = Repeats::No;
    std::vector<Track> Tracks;
    // Not raised by a clip that goes back and forth.
    std::vector<Moment> Events;

    // Reads the clips of all files in a folder, or of a text. From then on everybody can play them by their names. One that
    // makes no sense is logged and left out.
    static void LoadAll(const std::filesystem::path& folder);
    static void Load(std::string_view text);
    // Null when there is none.
    static std::shared_ptr<const Clip> Find(std::string_view name);

    // Lets clips set one more property. The setter takes the object and a float, a Vec2, a bool or a text.
    template <class Call> static void RegisterProperty(std::string name, Call set) {
        Register(std::move(name), std::function(std::move(set)));
    }
    // Null when there is none.
    static const Setter* FindProperty(std::string_view name);

private:
    static void Register(std::string name, Setter set);
};

}
