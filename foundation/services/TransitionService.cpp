/*
 * Hands transition requests on to the overlay that the service instance picked up when it was
 * created, and throws when there is no instance.
 */
#include "foundation/services/TransitionService.h"

#include "engine/objects/World.h"

namespace Wirecat {

Task<> TransitionService::StartTransition(TransitionNames key, std::function<void()> atCut) {
    return LoadSceneWithTransition("", key, std::move(atCut));
}

Task<> TransitionService::LoadSceneWithTransition(const std::string& sceneName, TransitionNames key, std::function<void()> atCut) {
    TransitionService* service = GetInstance();
    if (!service) throw Exception("There is no transition service");
    // Any key but DiagonalRectangleGrid makes the keys come all at once.
    return service->_transitionManager->Play({.IsDiagonal = key == TransitionNames::DiagonalRectangleGrid}, sceneName, std::move(atCut));
}

}
