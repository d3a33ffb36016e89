#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Tells newcomers about a kind of parts: what it does, what it fits into, and where to get it. Customers' wishes lead here.
class ItemsTip : public CBehaviour {
public:
    using ItemCategory = Core::Databases::ItemCategory;

    // All kinds together stand for the points.
    static bool HasPage(ItemCategory category) { return category != ItemCategory::None; }
    // Does nothing for what has no page.
    static void ShowTipPanel(ItemCategory category);

    static void Members(auto& type) {
        type.Field("tipCategoryText", &ItemsTip::tipCategoryText)
            .Field("closeButton", &ItemsTip::closeButton)
            .Field("backdrop", &ItemsTip::backdrop)
            .Field("picture", &ItemsTip::picture)
            .Field("what", &ItemsTip::what)
            .Field("fits", &ItemsTip::fits)
            .Field("where", &ItemsTip::where);
    }

protected:
    void OnStart() override;

private:
    void Fill(ItemCategory category);

    Ref<Button> closeButton, backdrop;
    Ref<Label> tipCategoryText, what, fits, where;
    Ref<Image> picture;
};

}
