#pragma once

#include "Core/Catalogue/ComputerItem.h"
#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostElement.h"

namespace Wirecat {

// Shows what is about to be bought, and what is left afterwards. There is one at a time, and it asks for one thing only.
class ShopConfirmPopUp : public CBehaviour {
public:
    using Cost = std::shared_ptr<const Core::CostSystem::Cost>;

    struct Subject {
        std::string Question;
        std::string Name;
        std::string Picture;
        // The text of its tier; without one it stands on no tile.
        std::string Rarity = {};
        // What sort of part it is.
        std::string Kind = {};
    };

    // The confirmation is called once at most, and ends with its owner.
    static void Ask(const Subject& subject, const Cost& cost, Component* owner, std::function<void()> onConfirm);
    static void AskForItem(const Core::Databases::ComputerItems::ComputerItem& item, const Cost& cost, Component* owner,
                           std::function<void()> onConfirm);
    static void AskForSlot(const Cost& cost, Component* owner, std::function<void()> onConfirm);

    void Show() override { PlayAnim("ShowWithRectMask"); }
    void Hide() override { PlayAnim("HideWithRectMask"); }

    static void Members(auto& type) {
        type.Field("header", &ShopConfirmPopUp::header)
            .Field("model", &ShopConfirmPopUp::model)
            .Field("icon", &ShopConfirmPopUp::icon)
            .Field("card", &ShopConfirmPopUp::_card)
            .Field("bRarity", &ShopConfirmPopUp::bRarity)
            .Field("kind", &ShopConfirmPopUp::_kind)
            .Field("have", &ShopConfirmPopUp::_have)
            .Field("costs", &ShopConfirmPopUp::_costs)
            .Field("keep", &ShopConfirmPopUp::_keep)
            .Field("price", &ShopConfirmPopUp::_price)
            .Field("confirmBtn", &ShopConfirmPopUp::confirmBtn)
            .Field("declineBtn", &ShopConfirmPopUp::declineBtn);
    }

private:
    void Close();

    static inline Ref<ShopConfirmPopUp> _instance;

    Ref<Label> header, model, bRarity, _kind, _have, _costs, _keep;
    Ref<Image> icon, _card;
    Ref<CostElement> _price;
    Ref<Button> confirmBtn, declineBtn;
};

}
