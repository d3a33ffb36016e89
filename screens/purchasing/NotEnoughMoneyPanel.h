#pragma once

#include "Core/Purchasing/PurchaseElementsDb.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// Comes when the player has too few gems for something, and offers the smallest pack that will do. The store itself gives out what
// is bought here; whoever opened the window hears nothing of it.
class NotEnoughMoneyPanel : public CBehaviour {
public:
    static void Open(double shortfall);
    // `value` gems are missing.
    void Init(double value);

    static void Members(auto& type) {
        type.Field("titleText", &NotEnoughMoneyPanel::_titleText)
            .Field("valueText", &NotEnoughMoneyPanel::valueText)
            .Field("noteText", &NotEnoughMoneyPanel::_noteText)
            .Field("picture", &NotEnoughMoneyPanel::_picture)
            .Field("pack", &NotEnoughMoneyPanel::_pack)
            .Field("empty", &NotEnoughMoneyPanel::_empty)
            .Field("gotItBtn", &NotEnoughMoneyPanel::gotItBtn)
            .Field("_costButton", &NotEnoughMoneyPanel::_costButton);
    }

protected:
    void OnStart() override { StartAnim(); }

private:
    void Close();

    Ref<Label> _titleText, valueText, _noteText;
    Ref<Image> _picture;
    // What is seen when there is a pack that will do, and when there is none.
    Ref<GameObject> _pack, _empty;
    Ref<Button> gotItBtn;
    Ref<CostButton> _costButton;
};

}
