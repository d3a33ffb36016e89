/*
 * Shows the newspaper of one day and sells it. Whoever gets the panel from Open must then call
 * Init, which sets the day, fills the parts that may be seen before paying and shows either the
 * band or the articles. TryBuyNews leads from the first state to the second, and Read writes the
 * articles in both cases. Close frees the one shared instance for the next panel.
 */
#include "screens/city/NewsPanel.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Session/UserService.h"
#include "engine/motion/Tween.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "screens/city/NewsText.h"

namespace Wirecat {

using Core::City::MapActivitiesManager;

namespace {

constexpr float BandSeconds = 0.3f;
// How far the band slides down.
constexpr float BandFall = 340;
// What the day's picture shows; the first is for the first of the month.
constexpr std::array<const char*, 4> Pictures{"news-tram", "news-llama", "news-moon", "news-boat"};
// One digit for each day from 1 to 31, an index into Pictures. Init reads it at the day minus 1:
// the 2nd takes position 1, which is '3', so news-boat.
constexpr std::string_view PictureOfDay = "0312013021032103210321032103210";

}

NewsPanel* NewsPanel::Open() {
    if (_instance) return nullptr;
    auto* panel = PrefabsService::OpenUI<NewsPanel>("NewsPanel", PrefabType::Local);
    _instance = panel;
    return panel;
}

void NewsPanel::OnStart() {
    StartAnim();
    _backBtn->OnClick.Add(this, &NewsPanel::Close);
    _buyBtn->OnClick.Add(this, &NewsPanel::TryBuyNews);
    _actionBtn->OnClick.Add(this, [this] { _description->ShowAllText(); });
}

void NewsPanel::Init(const DateTime& date, std::function<void()> onBuy) {
    _day = date.Day();
    _onBuy = std::move(onBuy);
    const auto& city = *Core::UserService::Managers().MapActivitiesManager;
    _logo->SetSprite(Pictures.at(static_cast<std::size_t>(PictureOfDay.at(static_cast<std::size_t>(_day - 1)) - '0')));
    _date->SetText(DateOfNews(date));
    _header->SetText(NewsText("header", _day));
    _price->SetText(Readable(city.GetBuyNewsPrice()));
    const bool isBought = city.ChecKAlreadyBoughtNews(MapActivitiesManager::NewsIdOf(_day));
    _buyGroup->Object()->SetActive(!isBought);
    _unread->Object()->SetActive(!isBought);
    _mainGroup->Object()->SetActive(isBought);
    if (isBought) Read();
}

void NewsPanel::TryBuyNews() {
    if (!Core::UserService::Managers().MapActivitiesManager->TryBuyNews(MapActivitiesManager::NewsIdOf(_day))) return;
    if (_onBuy) _onBuy();
    // The band takes no more presses while it slides, or a second one could reach TryBuyNews
    // before the callback hides it.
    _buyGroup->Interactable = false;
    GameObject* band = _buyGroup->Object();
    Tween::Move(band, band->Transform.Position() + Vec2{0, BandFall}, BandSeconds).Ease(Easing::InCubic).OnComplete([this] {
        _buyGroup->Object()->SetActive(false);
        _unread->Object()->SetActive(false);
        _mainGroup->Object()->SetActive(true);
        _mainGroup->SetAlpha(0);
        Tween::To(_mainGroup.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, 1, BandSeconds).Ease(Easing::Linear);
        Read();
    });
}

void NewsPanel::Read() {
    _weather->SetText(NewsText("weather", _day));
    _lost->SetText(NewsText("lost", _day));
    _description->StartAnimation(NewsText("description", _day));
}

void NewsPanel::Close() {
    // Cleared before the closing animation, so that Open works again while the old panel is still
    // on its way out.
    _instance = nullptr;
    EndAnim([this] { DestroyMySelf(); });
}

}
