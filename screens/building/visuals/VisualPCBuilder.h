#pragma once

#include "Core/Computer/Computer.h"
#include "screens/building/visuals/CategoriesHighlighter.h"

namespace Wirecat {

// Shows an open computer with all its parts. On the bench each part is seen to come and go; anywhere else the whole computer is
// there at once. What is chosen in it can be marked.
//
// A part that isn't in the catalogue is left out, and one that nobody has drawn shows as a usual one of its kind.
class VisualPCBuilder : public Component {
public:
    using Computer = Core::ComputerSystem::Computer;
    using Reference = Computer::Reference;
    using ItemCategory = Core::Databases::ItemCategory;
    struct Visual {
        Reference Item;
        Ref<ItemVisualPlacementHandler> Handler;
    };

    // Has the pictures of its parts unpacked while nobody waits for them.
    static void Prepare(const Computer& computer);

    // The case stands under this object.
    void SetCaseParent(GameObject* caseParent) { _caseParent = caseParent; }
    // The parts come one after the other, unless that is skipped. Those that the player puts in or takes out meanwhile are theirs.
    void SetPC(std::shared_ptr<const Computer> computer, bool skipAnimation);
    void Clear();
    void InsertItem(const Reference& reference, bool skipAnimation);
    void RemoveItem(const Reference& reference);
    // Shows that the part doesn't go there, and the kind of part that is in its way, if any. Where there is no such slot yet, it
    // doesn't come at all.
    void RefuseItem(const std::string& id, int slot, ItemCategory obstacle);
    // Brings the pictures in line with the computer, should they differ.
    void Check(const Computer& computer);

    void Highlight(ItemCategory category, int slot);
    // The rectangle of the root in which that part sits, or would sit. Empty where there is no such slot.
    Rect PlaceOf(ItemCategory category, int slot) const;
    void TurnOffHighlight() { _categoriesHighlighter.TurnOff(); }

    // They stand in the order in which they came.
    const std::vector<Visual>& Items() const { return _visualPC; }
    // Hands them over when all parts of the computer are there.
    void GetItems(std::function<void(const std::vector<Visual>&)> use);

    static void Members(auto& type) {
        type.Field("_caseParent", &VisualPCBuilder::_caseParent).Field("_noCase", &VisualPCBuilder::_noCase);
    }

private:
    Routine SpawnItems(std::shared_ptr<const Computer> computer);
    // Whether it found a place.
    bool Spawn(const Reference& reference, bool skipAnimation);
    ItemVisualPlacementHandler* CreateVisual(const std::string& id, GameObject* parent) const;
    GameObject* FindDestination(ItemCategory category, int slot) const;
    std::vector<Visual>::iterator Find(const Reference& reference);
    // What is in that slot; null when it is free.
    const ItemVisualPlacementHandler* FindIn(ItemCategory category, int slot) const;
    // A breath of dust from below a part that has just sat down.
    void Puff(const ItemVisualPlacementHandler& visual) const;

    Ref<GameObject> _caseParent;
    // Seen while there is no case.
    Ref<GameObject> _noCase;
    CategoriesHighlighter _categoriesHighlighter;
    std::vector<Visual> _visualPC;
    RoutineHandle _spawning;
};

}
