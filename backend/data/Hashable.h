#pragma once

#include "backend/data/HashableRecord.h"
#include "engine/data/Type.h"
#include "engine/values/Log.h"

namespace QUELVOAPI::Data {

// A record of the player's that is kept on the device and on the backend, where other devices find it:
//
//     class User : public Hashable<User> {
//         static void Members(auto& type) { Hashable::Members(type); type.Field("level", &User::LevelData); }
//     };
//
// It is made with std::make_shared, loaded by HashableExtensions, and changed by Change alone.
template <class T> class Hashable : public HashableRecord {
    static inline std::shared_ptr<T> _instance;

public:
    // The record that is played with.
    static inline const std::shared_ptr<T>& Instance = _instance;
    static void SetInstance(std::shared_ptr<T> record) {
        if (_instance && record) Log::Error("[Hashable][" + TypeOf<T>().Name() + "] Instance was not null");
        _instance = std::move(record);
    }

    // Runs the action and saves what it changed: on the device at once, on the backend about once a minute. A change within a
    // change belongs to it. When the action throws, nothing is saved until the next change.
    void Change(const std::function<void(T&)>& action) {
        Transact([&] {
            if (action) action(static_cast<T&>(*this));
        });
    }

    static void Members(auto& type) { type.Field("ID", &HashableRecord::ID).Field("PackageID", &HashableRecord::PackageID); }

private:
    const Type& RecordType() const override { return TypeOf<T>(); }
    void* Whole() override { return static_cast<T*>(this); }
    std::shared_ptr<HashableRecord> New() const override { return std::make_shared<T>(); }
};

}
