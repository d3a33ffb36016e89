#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

// What screens do with all that hangs on an object. The children may change while they are walked through.
namespace Wirecat::TransformExtensions {

// Everything below it, each object followed by what hangs on it.
std::vector<GameObject*> GetAllChilds(const GameObject& object);

void DestroyChildsExcept(GameObject& object, std::size_t childIndex);

void EnableChilds(GameObject& object);
void DisableChilds(GameObject& object);
// The one at this place stays as it is.
void DisableChildsExcept(GameObject& object, std::size_t childIndex);

// The last becomes the first.
void SwapChildrenOrder(GameObject& object);

}
