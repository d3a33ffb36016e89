#pragma once

#include "Core/Catalogue/ItemReference.h"
#include "engine/ui/Image.h"
#include "foundation/ui/ConfirmPanel.h"

namespace Wirecat {

// A used part in the question before a computer is handed over, and the stars that it costs.
class StolenComponen : public Component {
public:
    void Init(const Core::ComputerItemReference& item, int quantity);

    static void Members(auto& type) {
        type.Field("picture", &StolenComponen::picture)
            .Field("text", &StolenComponen::text)
            .Field("category", &StolenComponen::category)
            .Field("reputationCount", &StolenComponen::reputationCount);
    }

private:
    Ref<Image> picture;
    Ref<Label> text, category, reputationCount;
};

// The question before an order ends in a way that costs something: the customer is sent away, or gets a computer with used parts in it,
// of which each is listed.
class DeclineOrderPanel : public ConfirmPanel {
public:
    using Parts = std::vector<std::pair<std::shared_ptr<Core::ComputerItemReference>, int>>;

    static DeclineOrderPanel* Open();

    // The parts come with their stars.
    void Init(const std::string& question, const std::string& details, const Parts& usedParts = {});

    static void Members(auto& type) {
        ConfirmPanel::Members(type);
        type.Field("acceptBtn", &DeclineOrderPanel::acceptBtn)
            .Field("declineBtnText", &DeclineOrderPanel::declineBtnText)
            .Field("acceptBtnText", &DeclineOrderPanel::acceptBtnText)
            .Field("ScrollView", &DeclineOrderPanel::ScrollView)
            .Field("placeToSPawn", &DeclineOrderPanel::placeToSPawn);
    }

private:
    Ref<Button> acceptBtn;
    Ref<Label> declineBtnText, acceptBtnText;
    Ref<GameObject> ScrollView, placeToSPawn;
};

}
