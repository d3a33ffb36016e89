#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "engine/ui/Label.h"
#include "foundation/widgets/ToggleStateHandler.h"

namespace Wirecat {

// A kind of parts and how many of it the player has. No kind stands for the used ones.
class InventoryCategoryButton : public Tabs::ToggleStateHandler<Core::Databases::ItemCategory> {
public:
    static void Members(auto& type) {
        ToggleStateHandler::Members(type);
        type.Field("count", &InventoryCategoryButton::_count);
    }

protected:
    void OnCreate() override;

private:
    void UpdateCount() const;

    Ref<Label> _count;
};

}
