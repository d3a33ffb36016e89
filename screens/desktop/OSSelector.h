#pragma once

#include "Core/Software/SoftwareItem.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "screens/hud/CurrencyUI.h"

namespace Wirecat {

// One of the systems that a computer can have: what it costs, or that it is bought already.
class OSButton : public Component {
public:
    void Init(const Core::Databases::Software::OS& os, bool isOwned, std::function<void()> onBuyOs);
    // The one that is being installed has a ring; nothing else can be chosen meanwhile.
    void SetChosen(bool isChosen, bool canChoose);

    static void Members(auto& type) {
        type.Field("osImage", &OSButton::osImage)
            .Field("_plate", &OSButton::_plate)
            .Field("_offers", &OSButton::_offers)
            .Field("osName", &OSButton::osName)
            .Field("priceText", &OSButton::priceText)
            .Field("currencyImage", &OSButton::currencyImage)
            .Field("purchasedGrp", &OSButton::purchasedGrp)
            .Field("_ring", &OSButton::_ring)
            .Field("_shade", &OSButton::_shade);
    }

private:
    Ref<Image> osImage, _plate;
    Ref<Label> osName, _offers, priceText;
    Ref<GameObject> currencyImage, purchasedGrp, _ring, _shade;
};

// Where the player chooses the system of a computer that has none. What is chosen is bought, and installed beside the list.
class OSSelector : public CBehaviour {
public:
    void OpenPanel();
    void ClosePanel() { DisableMySelf(); }
    // Empty, for the installer.
    GameObject* ClearStage();

    static void Members(auto& type) {
        type.Field("placeToSpawn", &OSSelector::placeToSpawn)
            .Field("notivation", &OSSelector::notivation)
            .Field("_stage", &OSSelector::_stage)
            .Field("_currencyUI", &OSSelector::_currencyUI);
    }

private:
    void ShowSystems();
    void BuyOS(const std::string& osId);

    Ref<GameObject> placeToSpawn, notivation, _stage;
    Ref<CurrencyUI> _currencyUI;
    bool alreadyPressed = false;
};

}
