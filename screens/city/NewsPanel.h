#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/TextAppearing.h"

namespace Wirecat {

// The newspaper of a day. A band lies round it until it is paid; then the news write themselves.
class NewsPanel : public CBehaviour {
public:
    // Null while one is open already.
    static NewsPanel* Open();
    void Init(const DateTime& date, std::function<void()> onBuy);

    static void Members(auto& type) {
        type.Field("_backBtn", &NewsPanel::_backBtn)
            .Field("_actionBtn", &NewsPanel::_actionBtn)
            .Field("_buyBtn", &NewsPanel::_buyBtn)
            .Field("_logo", &NewsPanel::_logo)
            .Field("_header", &NewsPanel::_header)
            .Field("_description", &NewsPanel::_description)
            .Field("_weather", &NewsPanel::_weather)
            .Field("_lost", &NewsPanel::_lost)
            .Field("_date", &NewsPanel::_date)
            .Field("_price", &NewsPanel::_price)
            .Field("_buyGroup", &NewsPanel::_buyGroup)
            .Field("_unread", &NewsPanel::_unread)
            .Field("_mainGroup", &NewsPanel::_mainGroup);
    }

protected:
    void OnStart() override;

private:
    void TryBuyNews();
    void Read();
    void Close();

    static inline Ref<NewsPanel> _instance;

    Ref<Button> _backBtn, _actionBtn, _buyBtn;
    Ref<Image> _logo;
    Ref<Label> _header, _weather, _lost, _date, _price;
    Ref<TextAppearing> _description;
    // The band, and what one has paid for.
    Ref<CanvasGroup> _buyGroup, _mainGroup;
    // Grey lines where the texts will stand.
    Ref<CanvasGroup> _unread;
    int _day = 1;
    std::function<void()> _onBuy;
};

}
