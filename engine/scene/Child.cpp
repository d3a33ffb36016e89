/*
 * Looks up an object by name below another, and throws when there is none.
 */
#include "engine/scene/Child.h"

#include "engine/values/Exception.h"
#include "engine/values/Format.h"

namespace Engine {

GameObject& Child(GameObject& above, std::string_view name) {
    if (GameObject* found = above.Find(name)) return *found;
    ThrowMissingChild(above, name, "object");
}

void ThrowMissingChild(const GameObject& above, std::string_view name, const std::string& kind) {
    // The nearest object upwards whose name ends with the copy suffix stands for the layout, else
    // the topmost one.
    const GameObject* layout = &above;
    while (layout->Parent() && !layout->Name.ends_with(GameObject::CopySuffix)) layout = layout->Parent();
    throw Exception(Format("The layout {0} has no {1} named {2} in {3}", layout->PlainName(), kind, name, above.PlainName()));
}

}
