/*
 * When created, gives each place of the scene a child object with an image, in the scene's order.
 * The images don't block the pointer.
 */
#include "engine/ui/Composition.h"

#include "engine/draw/Canvas.h"
#include "engine/ui/Image.h"

namespace Engine {

void Composition::OnCreate() {
    for (const ScenePlace& place : Canvas::Instance->Scene(Scene)) {
        GameObject* object = GameObject::Create(place.Picture, Object());
        auto* image = object->AddComponent<Image>();
        image->SetSprite(place.Picture);
        image->BlocksPointer = false;
        image->UseNativeSize();
        object->Transform.SetPosition(place.Position);
    }
}

}
