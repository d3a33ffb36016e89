/*
 * Declares the sheet that shows an order's full text; Open is the way in, as it creates the sheet
 * and fills its fields.
 */
#pragma once

#include "Core/Orders/Order.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A customer's whole story on a sheet of its own.
class ShowAllOrderText : public CBehaviour {
public:
    static void Open(const Core::Orders::Order& order);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    // Ties the fields to names for the layout. Open writes to the face and both labels without a
    // test, so the layout has to supply them.
    static void Members(auto& type) {
        type.Field("backdrop", &ShowAllOrderText::backdrop)
            .Field("closeBtn", &ShowAllOrderText::closeBtn)
            .Field("face", &ShowAllOrderText::face)
            .Field("characterName", &ShowAllOrderText::characterName)
            .Field("description", &ShowAllOrderText::description);
    }

protected:
    void OnStart() override;

private:
    Ref<Button> backdrop, closeBtn;
    Ref<Image> face;
    Ref<Label> characterName, description;
};

}
