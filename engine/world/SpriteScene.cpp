/*
 * Turns the places of a composed scene into child objects with sprites, once, when it is created.
 * Children that are already there are used first, by name.
 */
#include "engine/world/SpriteScene.h"

#include "engine/draw/Canvas.h"
#include "engine/world/Sprite.h"

namespace Engine {

void SpriteScene::OnCreate() {
    std::vector<GameObject*> known(Object()->Children().begin(), Object()->Children().end());
    int order = 0;
    for (const ScenePlace& place : Canvas::Instance->Scene(Scene)) {
        const auto found = std::ranges::find(known, place.Picture, &GameObject::Name);
        GameObject* object = found == known.end() ? GameObject::Create(place.Picture, Object()) : *found;
        // Each child is taken once, so a second picture of the same name gets a new object.
        if (found != known.end()) known.erase(found);
        auto* sprite = object->GetComponent<Sprite>();
        if (!sprite) sprite = object->AddComponent<Sprite>();
        sprite->SetName(place.Picture);
        // The first gets 100, the next 200.
        sprite->SetOrder(order += Step);
        object->Transform.SetPosition(place.Position);
    }
}

}
