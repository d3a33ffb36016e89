#pragma once

#include "Core/DarkMarket/DarkMarketInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A computer on the dark market, and what somebody offers for it, if anybody has come yet. There is one at a time.
class DarkMarketConfirmPanel : public CBehaviour {
public:
    static void Open(const std::shared_ptr<Core::DarkMarketSystem::SlotInfo>& slot);
    // Draws a closed computer as it stands in a room.
    static void ShowCase(const Core::ComputerSystem::Computer& computer, Image& picture, Image* shadow);

    static void Members(auto& type) {
        type.Field("closeBtn", &DarkMarketConfirmPanel::closeBtn)
            .Field("character", &DarkMarketConfirmPanel::character)
            .Field("buyerName", &DarkMarketConfirmPanel::_buyerName)
            .Field("words", &DarkMarketConfirmPanel::_words)
            .Field("computerIcon", &DarkMarketConfirmPanel::computerIcon)
            .Field("computerName", &DarkMarketConfirmPanel::_computerName)
            .Field("points", &DarkMarketConfirmPanel::_points)
            .Field("overviewBtn", &DarkMarketConfirmPanel::overviewBtn)
            .Field("confirmBtn", &DarkMarketConfirmPanel::confirmBtn)
            .Field("sellPriceText", &DarkMarketConfirmPanel::sellPriceText)
            .Field("putUpBtn", &DarkMarketConfirmPanel::_putUpBtn)
            .Field("takeOffBtn", &DarkMarketConfirmPanel::_takeOffBtn)
            .Field("note", &DarkMarketConfirmPanel::_note);
    }

private:
    void Init(std::shared_ptr<Core::DarkMarketSystem::SlotInfo> slot);
    // Or who answers until there is one.
    void ShowBuyer(const Core::DarkMarketSystem::SlotInfo& slot);
    // Makes a key do its work once, and closes.
    void Bind(Button& button, std::function<void()> work);
    void Close();

    static inline Ref<DarkMarketConfirmPanel> _instance;

    Ref<Button> closeBtn, overviewBtn, confirmBtn, _putUpBtn, _takeOffBtn;
    Ref<Image> character, computerIcon;
    Ref<Label> _buyerName, _words, _computerName, _points, sellPriceText, _note;
};

}
