/*
 * Shows one machine at a time with its texts and prices, pages through the machines, and opens the
 * window of the chosen one. Paging changes currentIndex at once and then fades texts and picture
 * over, while _canClick shuts out paging and playing until the machine is back in place. Play
 * keeps the chosen price in _price without taking it; the ArcadeCabinet in the opened window calls
 * Pay when the first game begins.
 */
#include "screens/arcade/Arcade.h"

#include "Core/Session/UserService.h"
#include "Core/Tasks/ArcadeTasksManager.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/scene/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"

namespace Wirecat {

using Core::UserSystem::CurrencyTransaction;
using Core::UserSystem::CurrencyType;
using Core::UserSystem::User;

namespace {

constexpr float ChangeSeconds = 0.3f;
// How far a machine goes aside while it fades.
constexpr float SideStep = 100;
constexpr Color TooFewTokens{214, 48, 58};
constexpr float DotWidth = 16, CurrentDotWidth = 44;

bool HasWindow(const ArcadeGame& game) { return Layout::Exists(World::SceneName() + "/" + game.windowKey); }

Tween Fade(const Ref<CanvasGroup>& group, float alpha) {
    return Tween::To(group.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, ChangeSeconds).Ease(Easing::Linear);
}

}

void Arcade::OnStart() {
    AddToPanelsPool();
    closeBtn->OnClick.Add(this, &Arcade::RmDropFromPool);
    leftBtn->OnClick.Add(this, [this] { Page(-1); });
    rightBtn->OnClick.Add(this, [this] { Page(1); });
    playBySoftBtn->OnClick.Add(this, [this] { Play(CurrencyType::SOFT); });
    playByTokenBtn->OnClick.Add(this, [this] { Play(CurrencyType::ArcadeToken); });
    // Machines get a dot as far as the dots reach: with 3 machines and 5 dots the first 3 are
    // shown, and with a single machine none.
    for (std::size_t i = 0; i < _dots.size(); i++) _dots[i]->Object()->SetActive(arcades.size() > 1 && i < arcades.size());
    leftBtn->Object()->SetActive(arcades.size() > 1);
    rightBtn->Object()->SetActive(arcades.size() > 1);
    ShowDescription();
    ShowMachine();
    ShowTokens();
    User::Instance->Wallet->Get(NameOf(CurrencyType::ArcadeToken)).OnValueChanged.Add(this, [this] { ShowTokens(); });
    dailyChallengesBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("DailyChallenges", PrefabType::Local); });
    _tokensInfoBtn->OnClick.Add(this, [] { PrefabsService::OpenUI("TokensInfo", PrefabType::Local); });
    Interval(
        1, [this] { UpdateDailyTasksNotification(); }, true);
}

void Arcade::UpdateDailyTasksNotification() {
    Core::DailyTasks::ArcadeTasksManager& tasks = *Core::UserService::Managers().ArcadeTasksManager;
    tasks.Refresh();
    int ready = 0;
    for (const DailyChallenges::Games game : tasks.AllGames) ready += tasks.ReadyCount(game);
    dailyTasksNotification->SetActive(ready > 0);
    _readyCount->SetText(Readable(ready));
    _timeLeft->SetText(QuelvoLocalization::Translate("ARCADE/new_in", {TimeSpanConverters::TotalTime(tasks.GetTimeLeft())}));
}

void Arcade::ShowDescription() {
    const ArcadeGame& game = CurrentGame();
    miniIcon->SetSprite(game.miniIcon);
    gameTitleText->SetText(QuelvoLocalization::Translate(game.name));
    _kindText->SetText(QuelvoLocalization::Translate(game.kind));
    gameDescriptionText->SetText(QuelvoLocalization::Translate(game.description));
    gameBonusText->SetText(QuelvoLocalization::Translate(game.reward));
    priceText->SetText(Readable(game.price));
    tokenBtnValue->SetText(Readable(game.tokenPrice));
}

void Arcade::ShowMachine() {
    gameDisplayImage->SetSprite(CurrentGame().machineIcon);
    gameDisplayImage->UseNativeSize();
    _light->SetSprite(CurrentGame().light);
    _light->UseNativeSize();
    for (int i = 0; i < static_cast<int>(_dots.size()); i++) {
        _dots[i]->SetAlpha(i == currentIndex ? 1 : 0.3f);
        _dots[i]->Object()->Transform.SetWidth(i == currentIndex ? CurrentDotWidth : DotWidth);
    }
    // The widths have just changed, so the dots must be laid out anew. There has to be at least
    // one dot, as front() needs one.
    LayoutGroup::Mark(*_dots.front()->Object());
}

// Warns by colour alone; the button stays as it is, and Play makes the actual check.
void Arcade::ShowTokens() {
    const bool isEnough = User::Instance->Wallet->HasEnough({CurrencyType::ArcadeToken, static_cast<float>(CurrentGame().tokenPrice)});
    tokenBtnValue->SetTint(isEnough ? Theme::FindColor("legend-cream") : TooFewTokens);
}

void Arcade::Page(int step) {
    if (!_canClick) return;
    const int count = static_cast<int>(arcades.size());
    // Adding count keeps the sum from going below zero at the first machine: with 3 of them, index
    // 0 and step -1 give (0 - 1 + 3) % 3 = 2, the last.
    currentIndex = (currentIndex + step + count) % count;
    // The texts are exchanged at alpha 0, where the change can't be seen.
    Fade(descriptionGrp, 0).OnComplete([this] {
        ShowDescription();
        ShowTokens();
        Fade(descriptionGrp, 1);
    });
    ChangeMachine(static_cast<float>(step));
}

void Arcade::ChangeMachine(float side) {
    _canClick = false;
    GameObject* display = gameDisplayGrp->Object();
    // The resting place is read here, so no second change may start while the machine still moves;
    // _canClick sees to that. With x = 400 and side 1 it goes to 500, jumps unseen to 300 and
    // comes back to 400.
    const Vec2 place = display->Transform.Position(), aside{SideStep * side, 0};
    Fade(gameDisplayGrp, 0);
    Tween::Move(display, place + aside, ChangeSeconds).Ease(Easing::OutCubic).OnComplete([this, display, place, aside] {
        ShowMachine();
        display->Transform.SetPosition(place - aside);
        Fade(gameDisplayGrp, 1);
        Tween::Move(display, place, ChangeSeconds).Ease(Easing::OutCubic).OnComplete([this] { _canClick = true; });
    });
}

void Arcade::Play(CurrencyType currency) {
    const ArcadeGame& game = CurrentGame();
    // A machine whose window has no layout in this scene is passed over without a message.
    if (!_canClick || !HasWindow(game)) return;
    const int amount = currency == CurrencyType::ArcadeToken ? game.tokenPrice : game.price;
    // Kept for Pay, which runs later, so that the currency chosen here is the one charged.
    _price = {currency, static_cast<float>(amount)};
    if (User::Instance->Wallet->HasEnoughWithPopUp(_price)) PrefabsService::OpenUI(game.windowKey, PrefabType::Local);
}

void Arcade::Pay() {
    User::Instance->Change([this](auto& user) { user.Wallet->Subtract(_price, "arcade", {"play_arcade", "arcade"}); });
}

}
