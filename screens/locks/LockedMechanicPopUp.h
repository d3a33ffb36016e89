/*
 * Declares the window that sells a locked mechanic. Callers go through the static Open, which
 * keeps the shared instance and passes the name on to the private Init; the two buttons then lead
 * to Unlock or Close.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"

namespace Wirecat {

// Offers something that the player has to buy before they can use it. There is one at a time.
class LockedMechanicPopUp : public CBehaviour {
public:
    // Called while a window is up, it fills that same window with the new mechanic.
    static LockedMechanicPopUp* Open(const std::string& mechanicName);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("closeBtn", &LockedMechanicPopUp::closeBtn)
            .Field("unlockBtn", &LockedMechanicPopUp::unlockBtn)
            .Field("icon", &LockedMechanicPopUp::icon)
            .Field("unlockPrice", &LockedMechanicPopUp::_unlockPrice)
            .Field("header", &LockedMechanicPopUp::header)
            .Field("description", &LockedMechanicPopUp::description);
    }

protected:
    void OnStart() override;

private:
    void Init(const std::string& mechanicName);
    void Unlock();
    void Close();

    // Empty when no window is up, and from the moment that one begins to close.
    static inline Ref<LockedMechanicPopUp> _instance;

    Ref<Button> closeBtn, unlockBtn;
    Ref<Image> icon;
    Ref<CurrencyTransactionView> _unlockPrice;
    Ref<Label> header, description;
    // Taken from the record that Init found; Unlock looks up the price by it.
    std::string _id;
};

}
