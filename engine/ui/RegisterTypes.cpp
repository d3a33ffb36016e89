/*
 * Hands component types, shorthand words and animated properties to the tables of Layout and Clip.
 * RegisterUiTypes first registers the component types with Layout, then ties single words to some
 * of them by name, and last gives Clip a function for each property that writes a value into an
 * object. Those functions share Moved, which finds the component or adds it. Nothing here returns
 * a result or keeps state of its own.
 */
#include "engine/ui/RegisterTypes.h"

#include "engine/motion/Clip.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Composition.h"
#include "engine/ui/Cover.h"
#include "engine/ui/HoldButton.h"
#include "engine/ui/Label.h"
#include "engine/ui/LongShortTapButton.h"
#include "engine/ui/LongTapHandler.h"
#include "engine/ui/ScrollBar.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextField.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/VirtualGrid.h"
#include "engine/world/Camera.h"
#include "engine/world/CameraDrag.h"
#include "engine/world/Collider.h"
#include "engine/world/DimHole.h"
#include "engine/world/Pin.h"
#include "engine/world/Sprite.h"
#include "engine/world/SpriteScene.h"

namespace Engine {

namespace {

// The component of an object that a clip moves. Clips may be played on any object, so what is missing is added.
template <class T> T& Moved(GameObject& object) {
    T* component = object.GetComponent<T>();
    // What was added stays on the object, so properties of the same component meet in one
    // instance: "alpha" may add a CanvasGroup, and "interactable" then finds that one.
    return component ? *component : *object.AddComponent<T>();
}

}

void RegisterUiTypes() {
    Layout::Register<Image>();
    Layout::Register<Gradient>();
    Layout::Register<Label>();
    Layout::Register<Button>();
    Layout::Register<CanvasGroup>();
    Layout::Register<RectMask>();
    Layout::Register<Composition>();
    Layout::Register<Cover>();
    Layout::Register<LayoutItem>();
    Layout::Register<Row>();
    Layout::Register<Column>();
    Layout::Register<Grid>();
    Layout::Register<VirtualGrid>();
    Layout::Register<ScrollView>();
    Layout::Register<ScrollBar>();
    Layout::Register<LongShortTapButton>();
    Layout::Register<LongTapHandler>();
    Layout::Register<HoldButton>();
    Layout::Register<Toggle>();
    Layout::Register<ToggleGroup>();
    Layout::Register<Slider>();
    Layout::Register<TextField>();
    Layout::Register<Camera>();
    Layout::Register<CameraDrag>();
    Layout::Register<Sprite>();
    Layout::Register<SpriteScene>();
    Layout::Register<Collider>();
    Layout::Register<DimHole>();
    Layout::Register<Pin>();
    // The component is named by text here, so the compiler doesn't notice when the class is
    // renamed or the name misspelt.
    Layout::RegisterShorthand("pinnedTo", "Pin");
    for (const char* wish : {"flex", "ignoreLayout", "minWidth", "minHeight"}) Layout::RegisterShorthand(wish, "LayoutItem");
    Layout::RegisterShorthand("alpha", "CanvasGroup");

    // The second parameter's type is the kind of value that a property takes: a number, a truth
    // value or a text. Alpha, fill and the picture go through setters, the two switches are plain
    // fields.
    Clip::RegisterProperty("alpha", [](GameObject& object, float value) { Moved<CanvasGroup>(object).SetAlpha(value); });
    Clip::RegisterProperty("interactable", [](GameObject& object, bool value) { Moved<CanvasGroup>(object).Interactable = value; });
    Clip::RegisterProperty("blocksPointer", [](GameObject& object, bool value) { Moved<CanvasGroup>(object).BlocksPointer = value; });
    Clip::RegisterProperty("fill", [](GameObject& object, float value) { Moved<Image>(object).SetFill(value); });
    // A Sprite comes first: on an object with both components only its picture changes. An Image
    // is added only where neither is there.
    Clip::RegisterProperty("sprite", [](GameObject& object, const std::string& value) {
        if (auto* sprite = object.GetComponent<Sprite>())
            sprite->SetName(value);
        else
            Moved<Image>(object).SetSprite(value);
    });
}

}
