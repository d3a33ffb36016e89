#pragma once

#include "Core/DarkMarket/DarkMarketInfo.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/ReplacingKeys.h"

namespace Wirecat {

// A computer on the dark market, and what somebody offers for it, if anybody has come yet. Before one is put up, its owner hears what it
// will bring. There is one at a time.
class DarkMarketConfirmPanel : public CBehaviour {
public:
    using Slot = std::shared_ptr<Core::DarkMarketSystem::SlotInfo>;

    static void Open(const Slot& slot);
    static void AskToPutUp(const Slot& slot, const std::shared_ptr<Core::ComputerSystem::Computer>& computer);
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
            .Field("keys", &DarkMarketConfirmPanel::_keys)
            .Field("confirmBtn", &DarkMarketConfirmPanel::confirmBtn)
            .Field("sellPriceText", &DarkMarketConfirmPanel::sellPriceText)
            .Field("putUpBtn", &DarkMarketConfirmPanel::_putUpBtn)
            .Field("takeOffBtn", &DarkMarketConfirmPanel::_takeOffBtn)
            .Field("offerBtn", &DarkMarketConfirmPanel::_offerBtn)
            .Field("usualPrice", &DarkMarketConfirmPanel::_usualPrice)
            .Field("keepBtn", &DarkMarketConfirmPanel::_keepBtn)
            .Field("note", &DarkMarketConfirmPanel::_note)
            .Field("unpaid", &DarkMarketConfirmPanel::_unpaid);
    }

private:
    // Null while another one is open.
    static DarkMarketConfirmPanel* Create();
    void ShowComputer(const std::shared_ptr<Core::ComputerSystem::Computer>& computer);
    void ShowOffer(const Slot& slot);
    // Or who answers until there is one.
    void ShowBuyer(const Core::DarkMarketSystem::SlotInfo& slot);
    void Write(const std::string& title, const std::string& face, const std::string& name, const std::string& words);
    // Makes a key do its work once, and closes.
    void Bind(Button& button, std::function<void()> work);
    void Close();

    static inline Ref<DarkMarketConfirmPanel> _instance;

    Ref<ReplacingKeys> _keys;
    // The keys for one that is on a stall, and for one that isn't yet.
    Ref<Button> closeBtn, overviewBtn, confirmBtn, _putUpBtn, _takeOffBtn, _offerBtn, _keepBtn;
    Ref<Image> character, computerIcon;
    Ref<Label> _buyerName, _words, _computerName, _points, sellPriceText, _usualPrice, _note, _unpaid;
};

}
