/*
 * Builds a part from the layers of its scene and keeps the places where other parts can sit.
 * Create makes the object and Build fills it once; the remaining methods then work on the sprites
 * and places that Build has stored. Rims, cables and lights are sprites of their own, so they can
 * be shown or faded without touching the part's pictures.
 */
#include "screens/building/visuals/ItemVisualPlacementHandler.h"

#include "engine/data/EnumNames.h"
#include "engine/draw/Canvas.h"
#include "engine/values/Number.h"
#include "screens/building/visuals/SetOrderInLayer.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/city/Breath.h"

namespace Wirecat {

namespace {

// Between the layers of a case there is room for a board with all that sits on it.
constexpr int CaseStep = 100;
constexpr int Step = 1;
constexpr float LightSeconds = 0.35f;
constexpr float LightDims = 0.15f;
constexpr float BlinkSeconds = 0.14f;
constexpr int BlinkCount = 3;

Sprite* AddSprite(const std::string& name, GameObject* parent) {
    auto* sprite = GameObject::Create(name, parent)->AddComponent<Sprite>();
    sprite->SetName(name);
    return sprite;
}

}

// The picture is looked for before any object is made, so a null result leaves nothing behind
// under the parent.
ItemVisualPlacementHandler* ItemVisualPlacementHandler::Create(const std::string& id, GameObject* parent) {
    const std::string name = AssetsService::GetSeatedPart(id);
    if (!Canvas::Instance->Has(name)) return nullptr;
    auto* visual = GameObject::Create(id, parent)->AddComponent<ItemVisualPlacementHandler>();
    visual->Build(name, Core::Databases::ItemsIDPrefix::GetCategoryById(id));
    return visual;
}

void ItemVisualPlacementHandler::Build(const std::string& name, ItemCategory category) {
    // A sprite without a picture: it makes a group, whose colour all pictures below it take on.
    Object()->AddComponent<Sprite>();
    Object()->AddComponent<SetOrderInLayer>()->Follow(std::make_unique<FromParentSOIL>(0));
    _outline = AddSprite("outline://" + name, Object());
    SetOutlined(false);
    int order = 0;
    for (const ScenePlace& layer : Canvas::Instance->Scene(name)) {
        GameObject* object = GameObject::Create(layer.Picture, Object());
        object->Transform.SetPosition(layer.Position);
        object->AddComponent<SetOrderInLayer>()->Follow(std::make_unique<FromParentSOIL>(order));
        // Places take a number just as pictures do, which puts a seated part between the layers
        // around it. The layers of a case get 0, 100, 200, those of other parts 0, 1, 2.
        order += category == ItemCategory::Case ? CaseStep : Step;
        // A place is called "RAM-0".
        const std::size_t dash = layer.Picture.find('-');
        const auto kind = ParseEnum<ItemCategory>(std::string_view(layer.Picture).substr(0, dash));
        if (kind) {
            // "RAM-1" becomes kind RAM, slot 1. Without a dash, dash + 1 wraps to 0, so the whole
            // name is parsed as a number, and a name that isn't one gets slot 0.
            _childPositions[*kind][Number::Parse<int>(layer.Picture.substr(dash + 1)).value_or(0)] = object;
            continue;
        }
        Sprite* picture = AddSprite(layer.Picture, object);
        // One layer must bear the part's own name. _picture and _connections are set only here,
        // and both the code below and Picture() use them without a check.
        if (layer.Picture != name) continue;
        _picture = picture;
        // It has no picture of its own; cable and light hang below it, so its alpha alone fades
        // both.
        _connections = GameObject::Create("Connections", object)->AddComponent<Sprite>();
    }
    for (const char* sheet : {"-cable", "-light"}) {
        if (Canvas::Instance->Has(name + sheet)) AddSprite(name + sheet, _connections->Object());
    }
    // The light is found only if its sheet existed above. It pulses by itself, while the fade
    // works on the group over it.
    if (const GameObject* light = _connections->Object()->Find(name + "-light"))
        light->GetComponent<Sprite>()->Object()->AddComponent<Breath>()->Dims = LightDims;
}

void ItemVisualPlacementHandler::Blink(Color color) const {
    GameObject* rim = GameObject::Create("Blink", Object());
    rim->SetIndex(0);
    auto* sprite = rim->AddComponent<Sprite>();
    sprite->SetName(_outline->Name());
    sprite->SetTint(color.WithAlpha(0));
    // Three blinks are six single runs of 0.14 seconds, 0.84 in all. The even number brings the
    // alpha back to 0 before the rim is destroyed.
    Tween::To(sprite, &Sprite::Alpha, &Sprite::SetAlpha, 1, BlinkSeconds).BackAndForth(BlinkCount * 2).OnComplete([rim = Ref(rim)] {
        rim->Destroy();
    });
}

bool ItemVisualPlacementHandler::ContainsForCategory(ItemCategory category) const {
    // A test of bits, so a category that combines several kinds matches if there is a place for at
    // least one of them.
    return std::ranges::any_of(_childPositions, [&](const auto& places) { return places.first & category; });
}

// Here the category is looked up as a whole key, not bit by bit, so it should be a single kind.
GameObject* ItemVisualPlacementHandler::Place(ItemCategory category, int slot) const {
    const auto places = _childPositions.find(category);
    if (places == _childPositions.end()) return nullptr;
    const auto place = places->second.find(slot);
    return place == places->second.end() ? nullptr : place->second.Get();
}

void ItemVisualPlacementHandler::SetConnected(bool isConnected, bool fades) {
    // A fade still running would go on raising the alpha after it has been set below.
    _connecting.Kill();
    _connections->SetAlpha(isConnected && !fades ? 1 : 0);
    if (isConnected && fades) _connecting = Tween::To(_connections.Get(), &Sprite::Alpha, &Sprite::SetAlpha, 1, LightSeconds);
}

}
