#pragma once

#include "engine/objects/GameObject.h"

namespace Engine {

struct Type;

// Builds objects from readable files: windows, scenes and repeated parts, each an XML file below the folder of layouts.
//
//     <Window name="Settings" component="SettingsController" _closeBtn="Close" _music="Music"> … </Window>
//
// A tag is a component (Image, Label, Row …), a file in the folder `parts`, or just an object (Object, Window). Attributes:
// - name, active, and component: more components, parted by blanks;
// - the place on the parent's rectangle: left, top, right, bottom, width, height; x and y from its middle. What is named on
//   neither side lies in the middle, and without a size it fills the parent. `at="X Y"` puts a picture with its pivot there.
//   Also pivot, scale, rotation;
// - all others are members of the components, by the keys that these list. A Ref takes the name of an object in the same
//   file.
// A part begins with <Part> that gives its parameters and their usual values: `{text}` stands for one in the part's
// attributes; an element with `if="{icon}"` is left out where that is empty; what the user puts into the part comes in place
// of <Content/>.
class Layout {
public:
    static void SetFolder(std::filesystem::path folder);
    // Named without ".xml", by their last folder only, whichever feature's folder that stands in: "global/ConfirmPanel" for
    // "widgets/global/ConfirmPanel.xml".
    static bool Exists(std::string_view name);
    // All files there are, for those who want to look at each.
    static std::vector<std::string> All();

    // Builds it under the parent, named after the file with "(Clone)" added. An error in the file throws, with its place.
    static GameObject* Create(std::string_view name, GameObject* parent, bool isCopy = true);

    // Makes a kind of component known under its name.
    template <class T> static void Register();
    static bool Knows(std::string_view component);
    // Lets an attribute that no component of an object lists bring this component with it.
    static void RegisterShorthand(std::string attribute, std::string component);

private:
    friend class LayoutReader;
    struct Kind {
        const Engine::Type* Type = nullptr;
        Component* (*Add)(GameObject& object) = nullptr;
        // From the component to the object that its member table speaks of.
        void* (*Self)(Component* component) = nullptr;
    };
    static void Register(std::string name, Kind kind);
};

}

#include "engine/data/Type.h"
#include "engine/values/TypeName.h"

namespace Engine {

// A member that refers to something in the same layout: an object, or a component on it.
struct RefType : CustomType {
    // False when the object has nothing of the kind.
    virtual bool Set(void* ref, GameObject* object) const = 0;
};

template <class T> struct TypeTraits<Ref<T>> {
    static const CustomType& Custom() {
        struct Kind final : RefType {
            bool Set(void* ref, GameObject* object) const override {
                if constexpr (std::same_as<T, GameObject>)
                    *static_cast<Ref<T>*>(ref) = object;
                else
                    *static_cast<Ref<T>*>(ref) = object->GetComponent<T>();
                return static_cast<bool>(*static_cast<Ref<T>*>(ref));
            }
        };
        static const Kind kind;
        return kind;
    }
};

template <class T> void Layout::Register() {
    Register(TypeName<T>(), {&TypeOf<T>(), [](GameObject& object) -> Component* { return object.AddComponent<T>(); },
                             [](Component* component) -> void* { return static_cast<T*>(component); }});
}

}
