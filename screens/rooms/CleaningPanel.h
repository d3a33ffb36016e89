#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/catalogue/CurrencyTransactionView.h"
#include "screens/rooms/DirtyItemView.h"

namespace Wirecat {

class CleaningController;
class RoomController;

// Clears up the room in which the player is: they tap a piece of rubbish, see what it costs, and what turns up when it goes.
class CleaningPanel : public CBehaviour {
public:
    // Begins with a piece that was tapped before.
    static void Open(DirtyItemView* piece);

    static void Members(auto& type) {
        type.Field("_buyBtn", &CleaningPanel::_buyBtn)
            .Field("_closeBtn", &CleaningPanel::_closeBtn)
            .Field("_currencyTransactionView", &CleaningPanel::_currencyTransactionView)
            .Field("_selectState", &CleaningPanel::_selectState)
            .Field("_cleaningPanel", &CleaningPanel::_cleaningPanel)
            .Field("_picture", &CleaningPanel::_picture)
            .Field("_name", &CleaningPanel::_name)
            .Field("_text", &CleaningPanel::_text)
            .Field("_roomName", &CleaningPanel::_roomName)
            .Field("_count", &CleaningPanel::_count)
            .Field("_progress", &CleaningPanel::_progress);
    }

protected:
    void OnStart() override;

private:
    void Choose(DirtyItemView* piece);
    void Clean();
    // The bar fills when a piece has gone.
    void ShowProgress(bool hasGone);
    void Close();

    Ref<Button> _buyBtn, _closeBtn;
    Ref<CurrencyTransactionView> _currencyTransactionView;
    // While nothing is chosen, and when something is.
    Ref<GameObject> _selectState, _cleaningPanel;
    Ref<Image> _picture, _progress;
    Ref<Label> _name, _text, _roomName, _count;

    Ref<RoomController> _room;
    Ref<CleaningController> _controller;
    Ref<DirtyItemView> _piece;
};

}
