#pragma once

#include "backend-data/Names.h"
#include "engine/objects/Transform.h"

namespace QUELVOAPI::Data::EngineConverters {

// Places as JSON keeps them, for others who have a third dimension. On the screen there is none: it is 0 there, and things turn
// around it.
struct SerializableVector3 {
    float X = 0;
    float Y = 0;
    float Z = 0;

    bool operator==(const SerializableVector3&) const = default;
    static void Members(auto& type) {
        type.Field("x", &SerializableVector3::X).Field("y", &SerializableVector3::Y).Field("z", &SerializableVector3::Z);
    }
};

struct SerializableQuaternion {
    float X = 0;
    float Y = 0;
    float Z = 0;
    float W = 1;

    static SerializableQuaternion FromDegrees(float degrees);
    float ToDegrees() const;

    bool operator==(const SerializableQuaternion&) const = default;
    static void Members(auto& type) {
        type.Field("x", &SerializableQuaternion::X).Field("y", &SerializableQuaternion::Y);
        type.Field("z", &SerializableQuaternion::Z).Field("w", &SerializableQuaternion::W);
    }
};

struct SerializableTransform {
    SerializableVector3 Position;
    SerializableQuaternion Rotation;

    // Where an object is, seen from its parent or on the whole screen, and how it is put back there.
    static SerializableTransform CustomLocal(const Transform& transform);
    static SerializableTransform CustomGlobal(const Transform& transform);
    void SetLocal(Transform& target) const;
    void SetGlobal(Transform& target) const;

    bool operator==(const SerializableTransform&) const = default;
    static void Members(auto& type) { type.Field("p", &SerializableTransform::Position).Field("r", &SerializableTransform::Rotation); }
};

}
