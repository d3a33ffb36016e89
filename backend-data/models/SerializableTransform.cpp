/*
 * Turns an engine transform into a serializable one and back, either relative to its parent or to
 * the root. Angles are degrees outside and a half-angle quaternion about Z inside.
 */
#include "backend-data/models/SerializableTransform.h"

#include <numbers>

namespace QUELVOAPI::Data::EngineConverters {

namespace {

constexpr float Degree = std::numbers::pi_v<float> / 180;

// How far it is turned on the screen, with all that it hangs on.
float RootRotation(const Transform& transform) {
    // The angle is that of the X axis after the whole chain of parents was applied.
    const Affine& toRoot = transform.ToRoot();
    return std::atan2(toRoot.XY, toRoot.XX) / Degree;
}

SerializableTransform Make(Vec2 position, float degrees) {
    return {{position.X, position.Y, 0}, SerializableQuaternion::FromDegrees(degrees)};
}

}

SerializableQuaternion SerializableQuaternion::FromDegrees(float degrees) {
    // 90 degrees become Z = W = 0.707, and `ToDegrees` doubles the angle again.
    const float half = degrees * Degree / 2;
    return {0, 0, std::sin(half), std::cos(half)};
}

float SerializableQuaternion::ToDegrees() const { return 2 * std::atan2(Z, W) / Degree; }

SerializableTransform SerializableTransform::CustomLocal(const Transform& transform) {
    return Make(transform.Position(), transform.Rotation());
}

SerializableTransform SerializableTransform::CustomGlobal(const Transform& transform) {
    return Make(transform.RootPosition(), RootRotation(transform));
}

void SerializableTransform::SetLocal(Transform& target) const {
    target.SetPosition({Position.X, Position.Y});
    target.SetRotation(Rotation.ToDegrees());
}

void SerializableTransform::SetGlobal(Transform& target) const {
    // Adds what is missing on the root to the local angle: at local 10 and root 30, a wanted 90
    // gives 70.
    target.SetRotation(target.Rotation() + Rotation.ToDegrees() - RootRotation(target));
    target.SetRootPosition({Position.X, Position.Y});
}

}
