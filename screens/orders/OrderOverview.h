#pragma once

#include "foundation/ui/CBehaviour.h"
#include "screens/orders/OrderPcSelector.h"
#include "screens/orders/OrderThanks.h"
#include "screens/orders/RequirementsPlace.h"
#include "screens/orders/TogglePin.h"

namespace Wirecat {

// The paper of the chosen order: who wants what and why, what is still missing, and the keys to accept it, to decline it and to
// hand the computer over. Whoever was given theirs leaves a word of thanks there, until the player looks at another card.
class OrderOverview : public CBehaviour {
public:
    using Pointer = std::shared_ptr<Core::Orders::Order>;
    using Computer = OrderPcSelector::Computer;

    // It shows no order any more.
    Event<> OnClosed;

    void Init(const Pointer& order);

    static void Members(auto& type) {
        type.Field("noSelectedPanel", &OrderOverview::noSelectedPanel)
            .Field("overviewPanel", &OrderOverview::overviewPanel)
            .Field("accept", &OrderOverview::accept)
            .Field("decline", &OrderOverview::decline)
            .Field("_collectBtn", &OrderOverview::_collectBtn)
            .Field("inventoryBtn", &OrderOverview::inventoryBtn)
            .Field("stars", &OrderOverview::stars)
            .Field("starsOffered", &OrderOverview::starsOffered)
            .Field("face", &OrderOverview::face)
            .Field("characterName", &OrderOverview::characterName)
            .Field("descriptionBtn", &OrderOverview::descriptionBtn)
            .Field("description", &OrderOverview::description)
            .Field("requirementsPlace", &OrderOverview::requirementsPlace)
            .Field("computerSelector", &OrderOverview::computerSelector)
            .Field("togglePin", &OrderOverview::togglePin)
            .Field("thanks", &OrderOverview::_thanks);
    }

protected:
    void OnCreate() override;

private:
    void SetText();
    void SetComputer(const Computer& computer);
    void SetButtons();
    void Accept();
    void Decline();
    void DeclineNow();
    void Collect();
    void HandOver();
    void Close();
    bool IsComplete() const;

    Pointer _order;
    // The order is tested with it: it is the customer's, or the one that the player chose for it.
    Computer _computer;
    Ref<GameObject> noSelectedPanel;
    Ref<CanvasGroup> overviewPanel;
    Ref<Button> accept, decline, _collectBtn, inventoryBtn, descriptionBtn;
    // What the order pays: on the key that takes it on, and on the one that hands it over.
    Ref<Label> starsOffered, stars;
    Ref<Label> characterName, description;
    Ref<Image> face;
    Ref<RequirementsPlace> requirementsPlace;
    Ref<OrderPcSelector> computerSelector;
    Ref<TogglePin> togglePin;
    Ref<OrderThanks> _thanks;
};

}
