#pragma once

#include "engine/objects/GameObject.h"
#include "foundation/Names.h"

namespace Wirecat {

// Says where something is that the tutorial points at, waits for or changes. It is asked anew each time, since what it finds comes
// and goes.
class IFindable {
public:
    virtual ~IFindable() = default;

    // Null when it isn't there.
    virtual GameObject* Find() const = 0;
    virtual std::string ToString() const = 0;

    static void Members(auto&) {}
};

// Finds an object by a path of names, "Hud/Orders": the first one stands at the top of the scene, each other one anywhere below the
// one before it, and ".." is what that hangs on. Among equals, what can be seen comes first. A component narrows it down to the objects
// below that bear one of that class, of which the index chooses one.
class ObjectFind : public IFindable {
public:
    std::string Path;
    // The last word of the class's name.
    std::string Component;
    bool HasSearchIndex = false;
    int Index = 0;
    // Goes on searching below what was found.
    std::shared_ptr<ObjectFind> SubObject;

    GameObject* Find() const override { return FindBelow(nullptr); }
    // Null for the whole scene.
    GameObject* FindBelow(GameObject* parent) const;
    std::string ToString() const override;

    static GameObject* FindViaPath(std::string_view path, GameObject* parent = nullptr);

    static void Members(auto& type) {
        type.Field("_path", &ObjectFind::Path)
            .Field("_component", &ObjectFind::Component)
            .Field("_hasSearchIndex", &ObjectFind::HasSearchIndex)
            .Field("_index", &ObjectFind::Index)
            .Field("_subObject", &ObjectFind::SubObject);
    }

protected:
    // What it is looking for, from what the path and the component have led to.
    virtual GameObject* Choose(GameObject& found) const = 0;
    // The same words are said once.
    static void WriteDebug(const std::string& message);

private:
    GameObject* Search(GameObject* parent) const;
};

class TransformFind : public ObjectFind {
    GameObject* Choose(GameObject& found) const override { return &found; }
};

// Only what belongs to the interface, and not to the world behind it.
class RectTransformFind : public ObjectFind {
    GameObject* Choose(GameObject& found) const override;
};

// The tile of a part beside the bench, as long as it is in view.
class InventoryRURItemFinder : public ObjectFind {
public:
    // The part's, in the catalogue.
    std::string TargetItemId;

    static void Members(auto& type) {
        ObjectFind::Members(type);
        type.Field("_targetItemId", &InventoryRURItemFinder::TargetItemId);
    }

private:
    GameObject* Choose(GameObject& found) const override;
};

// What shows an order: its card on the board, or what is pinned of it on the bench.
class OrderFind : public ObjectFind {
public:
    // The kind of order, by its ID.
    std::string TechId;

    static void Members(auto& type) {
        ObjectFind::Members(type);
        type.Field("_techId", &OrderFind::TechId);
    }

private:
    GameObject* Choose(GameObject& found) const override;
};

}
