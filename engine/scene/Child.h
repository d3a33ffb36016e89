#pragma once

#include "engine/objects/GameObject.h"
#include "engine/values/TypeName.h"

namespace Engine {

// What a screen needs of its layout, by the name that it has there: Child<Label>(*line, "Amount").SetText("5"). Layouts are files that
// anybody may change, so what is missing throws an exception with the names of the layout and of the object.
GameObject& Child(GameObject& above, std::string_view name);

[[noreturn]] void ThrowMissingChild(const GameObject& above, std::string_view name, const std::string& kind);

template <class T> T& Child(GameObject& above, std::string_view name) {
    if (T* component = Child(above, name).GetComponent<T>()) return *component;
    ThrowMissingChild(above, name, TypeName<T>());
}

}
