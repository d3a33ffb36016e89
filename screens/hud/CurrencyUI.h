#pragma once

#include "Core/Wallet/Wallet.h"
#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// What the player has of a currency. The newest counter of a currency receives what they earn: it flies there, and then is counted
// in. All others show the new amount at once. One that hides itself is seen only while its number changes. One with a key leads to the
// page of the store that sells its currency.
class CurrencyUI : public CBehaviour {
public:
    using Wallet = Core::UserSystem::Wallet;

    Core::UserSystem::CurrencyType currencyType = Core::UserSystem::CurrencyType::SOFT;
    Ref<Label> Text;
    Ref<Image> Icon;

    // Counts in another wallet than the player's, such as the copy that is edited in a session.
    void ChangeWallet(std::shared_ptr<Wallet> wallet);
    // The counter that receives this one's currency.
    CurrencyUI* TryGetCurrency() const;

    static void Members(auto& type) {
        type.Field("currencyType", &CurrencyUI::currencyType)
            .Field("Text", &CurrencyUI::Text)
            .Field("Icon", &CurrencyUI::Icon)
            .Field("MinusTextAnimation", &CurrencyUI::MinusTextAnimation)
            .Field("_autoHideWhenIdle", &CurrencyUI::_autoHideWhenIdle)
            .Field("addButton", &CurrencyUI::addButton)
            .Field("storePage", &CurrencyUI::_storePage);
    }

protected:
    void OnCreate() override;
    void OnStart() override;
    void OnEnable() override;
    void OnDestroy() override;

private:
    void Follow(std::shared_ptr<Wallet> wallet);
    void ValueChanged(float oldValue, float newValue);
    Routine CountUp(float change, RoutineHandle previous);
    void Render(float value);
    // What is lost drops out below the number.
    void MinusAnimation(float difference);
    void FadeRoot(float alpha, float delay = 0);

    // The counters of all currencies, in the order in which they were made.
    static inline std::vector<CurrencyUI*> currencyUIs;

    std::shared_ptr<Wallet> _wallet;
    int _following = 0;
    // The balance, and the number that is shown while it counts up or down to it.
    float _actual = 0;
    float _displayActual = 0;
    RoutineHandle _counting;
    Ref<CanvasGroup> MinusTextAnimation;
    bool _autoHideWhenIdle = false;
    Ref<Button> addButton;
    std::string _storePage = "636";
    Tween _fading;
};

}
