#pragma once

#include "Core/Offers/GroupOffersManager.h"
#include "screens/offers/FullScreenOfferView.h"

namespace Wirecat {

// A step of an offer: what it brings, and how far the player is.
class DailyTopUpElement : public Component {
public:
    using ElementState = Core::Offers::GroupOffersManager::ElementState;

    // Pressed while it is ready, and while it still wants something.
    Event<> OnCollect;
    Event<> OnTopUp;

    void Set(const Core::Offers::GroupElement& element);
    // What is left to do until the step is ready: an amount or a time, as a text.
    void SetState(ElementState state, const std::string& toGo);

    static void Members(auto& type) {
        type.Field("picture", &DailyTopUpElement::_picture)
            .Field("group", &DailyTopUpElement::_group)
            .Field("amount", &DailyTopUpElement::_amount)
            .Field("sign", &DailyTopUpElement::_sign)
            .Field("words", &DailyTopUpElement::_words);
    }

protected:
    void OnCreate() override;

private:
    Ref<Button> _card;
    ElementState _state = ElementState::Locked;
    Ref<Image> _picture;
    Ref<CanvasGroup> _group;
    Ref<Label> _amount, _sign, _words;
};

// An offer in steps, for which nothing is paid here: each is ready when it has what it waits for, and then only has to be taken.
class DailyTopUp : public FullScreenOfferViewBase {
public:
    static void Members(auto& type) {
        FullScreenOfferViewBase::Members(type);
        type.Field("fillAmount", &DailyTopUp::fillAmount)
            .Field("cat", &DailyTopUp::_cat)
            .Field("currentValue", &DailyTopUp::currentValue)
            .Field("total", &DailyTopUp::_total)
            .Field("steps", &DailyTopUp::_steps)
            .Field("collectBtn", &DailyTopUp::_collectAllAvailableBtn)
            .Field("infoBtn", &DailyTopUp::infoBtn)
            .Field("closeInfoBtn", &DailyTopUp::closeInfoBtn)
            .Field("infoGrp", &DailyTopUp::infoGrp);
    }

protected:
    void OnStart() override;

private:
    using GroupElement = Core::Offers::GroupElement;

    void Refresh();
    // From 0 to 1, each step taking the same part of the bar.
    float GetProgress() const;
    std::string GetToGo(const GroupElement& element) const;
    bool HasToCollect() const;
    // Its time ran out before all was taken.
    bool IsOver() const;
    void CollectAll();
    void ShowInfo(bool isShown);

    Ref<Image> fillAmount;
    // Walks on the bar's end.
    Ref<GameObject> _cat, _total, _steps;
    Ref<Label> currentValue;
    Ref<Button> _collectAllAvailableBtn, infoBtn, closeInfoBtn;
    Ref<CanvasGroup> infoGrp;
    Core::Offers::GroupOffer* _offer = nullptr;
    // They stand in the order of the chain.
    std::vector<std::pair<const GroupElement*, Ref<DailyTopUpElement>>> _elements;
};

}
