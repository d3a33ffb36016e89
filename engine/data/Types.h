#pragma once

#include "engine/data/Type.h"
#include "engine/values/TypeName.h"

// Which classes can stand where a pointer to their base is kept. Each folder with such classes tells them in one function,
// RegisterTypes(), which the program calls at its start, before any other thread runs:
//
//     Types::Register<SATA, Drive>("Wirecat.Core.Drives.SATA");
//
// An object of such a class is written with its tag first, under "$t", and then its listed members; a tag that isn't
// registered for the base can't be read. Data written by hand may give the class alone, "SATA". Without a tag a class is only known to
// copies and paths.
namespace Engine::Types {

struct Subclass {
    const Engine::Type* Type;
    std::string Tag;
    // The object, where it is known by its base.
    const void* (*FromBase)(const void* base);
    // Adds one to a pointer to the base, as Type::Add does.
    void (*Add)(void* pointer, CallRef<void*> fill);
};

// A base and all classes that may stand for it.
struct Family {
    std::string TagKey;
    std::vector<Subclass> Subclasses;

    const Subclass* Find(std::string_view tag) const;
    const Subclass* Find(const std::type_info& type) const;
};

// Null for a type that has no subclasses.
const Family* FamilyOf(const Type& base);
// What an object is in truth. Null where it is nothing else than its type says; throws when it is, but isn't registered.
const Subclass* SubclassOf(const Type& type, const void* object);
// The same for those who only look: the type and the place of the whole, as far as they are known.
std::pair<const Type*, const void*> DynamicTypeOf(const Type& type, const void* object);

void Add(const Type& base, Subclass subclass, std::string_view tagKey);

template <class Derived, class Base> void Register(std::string tag = {}, std::string_view tagKey = "$t") {
    const auto fromBase = [](const void* base) -> const void* { return static_cast<const Derived*>(static_cast<const Base*>(base)); };
    const auto add = [](void* pointer, CallRef<void*> fill) {
        auto object = std::make_shared<Derived>();
        fill(object.get());
        *static_cast<std::shared_ptr<Base>*>(pointer) = std::move(object);
    };
    Add(TypeOf<Base>(), {&TypeOf<Derived>(), tag, fromBase, add}, tagKey);
    if constexpr (!std::same_as<Derived, Base>) Register<Derived, Derived>(std::move(tag), tagKey);
}

// Several classes of one base, each by the last word of its name: for content that nobody but the game writes.
template <class Base, class... Kinds> void RegisterByName() { (Register<Kinds, Base>(TypeName<Kinds>()), ...); }

}
