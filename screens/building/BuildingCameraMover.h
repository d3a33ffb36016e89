#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/world/Camera.h"
#include "foundation/Names.h"

namespace Wirecat {

enum class BuildingCameraState { OpenCategory, Main };

// Moves the camera beside it between two looks at the bench: at all of it, and close to the computer while parts are chosen.
class BuildingCameraMover : public Component {
public:
    // Null when the loaded scene has none.
    static inline Ref<BuildingCameraMover> Instance;

    void MoveCamera(BuildingCameraState state);
    // Looks closely at the computer, from where all of this rectangle of the root is seen beside what covers the screen. At the top that
    // may be more than usual.
    void ShowNear(const Rect& place, float coveredTop = 0);
    Camera* GetCamera() const { return GetComponent<Camera>(); }
    BuildingCameraState GetCurrentState() const { return _currentState; }

    static void Members(auto& type) {
        type.Field("positionA", &BuildingCameraMover::_positionA)
            .Field("positionB", &BuildingCameraMover::_positionB)
            .Field("sizeA", &BuildingCameraMover::_sizeA)
            .Field("sizeB", &BuildingCameraMover::_sizeB)
            .Field("covered", &BuildingCameraMover::_covered)
            .Field("duration", &BuildingCameraMover::_duration);
    }

protected:
    void OnCreate() override { Instance = this; }
    void OnEnable() override { GetCamera()->Look(_positionA, _sizeA); }

private:
    void MoveTo(Vec2 position, float size);

    // Where it shows the whole bench, and where the computer alone.
    Vec2 _positionA, _positionB;
    float _sizeA = 5.4f, _sizeB = 5.4f;
    // How much of each edge lies under the windows while parts are chosen.
    Padding _covered;
    float _duration = 2;
    BuildingCameraState _currentState = BuildingCameraState::Main;
    Tween _moving;
};

}
