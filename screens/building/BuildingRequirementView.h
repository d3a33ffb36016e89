#pragma once

#include "Core/Orders/Order.h"
#include "engine/motion/Tween.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// While the player chooses parts of one kind: what the customer wishes for them, ticked off as soon as the computer meets it. When
// one wish is met, the next one about these parts takes its place. Pressed, it tells newcomers about them.
class BuildingRequirementView : public Component {
public:
    using ItemCategory = Core::Databases::ItemCategory;
    using Order = std::shared_ptr<Core::Orders::Order>;
    using Computer = std::shared_ptr<Core::ComputerSystem::Computer>;

    // It is never seen without an order.
    void Init(Order order, Computer pc);
    void UpdatePanel(ItemCategory itemCategory);
    void Hide();
    // How far down the screen the sheet with a game's needs reaches; 0 without one.
    float NeedsEnd() const { return needsSheet->IsActive() ? needsSheet->Transform.RootRect().Bottom() : 0; }

    static void Members(auto& type) {
        type.Field("face", &BuildingRequirementView::face)
            .Field("customer", &BuildingRequirementView::customer)
            .Field("category", &BuildingRequirementView::category)
            .Field("description", &BuildingRequirementView::description)
            .Field("needs", &BuildingRequirementView::needs)
            .Field("needsSheet", &BuildingRequirementView::needsSheet)
            .Field("select", &BuildingRequirementView::select);
    }

protected:
    void OnCreate() override;

private:
    using Requirement = std::shared_ptr<Core::Orders::Requirements::Requirement>;

    // An open one about these parts, or else any open one, or one about these parts that is met. Null when there is none at all.
    Requirement FindRequirement() const;
    bool IsMet(const Requirement& requirement) const;
    // A wish that was open until now comes true before the player's eyes.
    void Set(bool isMet, bool wasOpen);
    void PopTick();
    void Follow(Requirement requirement);

    Ref<Image> face, category;
    Ref<Label> customer, description;
    // What a game needs of these parts, on a sheet of its own below.
    Ref<Label> needs;
    Ref<GameObject> needsSheet;
    // The tick.
    Ref<GameObject> select;

    Order order;
    Computer pc;
    Requirement req;
    ItemCategory currentItemCategory = ItemCategory::None;
};

}
