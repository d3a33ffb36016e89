#pragma once

#include "Core/Tasks/ArcadeTaskKinds.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// One of the machines: its pictures, its texts by their keys, its window and what a game costs. The layout lists them.
class ArcadeGame : public Component {
public:
    DailyChallenges::Games game = DailyChallenges::Games::Blocks;
    std::string windowKey;
    std::string machineIcon, light, miniIcon;
    std::string name, kind, description, reward;
    // What a game costs, and another one after it.
    int price = 0;
    int tokenPrice = 0;

    static void Members(auto& type) {
        type.Field("game", &ArcadeGame::game)
            .Field("windowKey", &ArcadeGame::windowKey)
            .Field("machineIcon", &ArcadeGame::machineIcon)
            .Field("light", &ArcadeGame::light)
            .Field("miniIcon", &ArcadeGame::miniIcon)
            .Field("title", &ArcadeGame::name)
            .Field("kind", &ArcadeGame::kind)
            .Field("description", &ArcadeGame::description)
            .Field("reward", &ArcadeGame::reward)
            .Field("price", &ArcadeGame::price)
            .Field("tokenPrice", &ArcadeGame::tokenPrice);
    }
};

// The hall in which the machines stand, one at a time. A game is chosen here, with what it is paid in, and opens above it;
// meanwhile the hall stays and knows which one is played.
class Arcade : public CBehaviour {
public:
    // The open one, or none.
    static inline Ref<Arcade> Instance;

    const ArcadeGame& CurrentGame() const { return *arcades[currentIndex]; }
    // The first game begins. Whoever only looks at a machine's title pays nothing.
    void Pay();

    static void Members(auto& type) {
        type.Field("arcades", &Arcade::arcades)
            .Field("playBySoftBtn", &Arcade::playBySoftBtn)
            .Field("playByTokenBtn", &Arcade::playByTokenBtn)
            .Field("closeBtn", &Arcade::closeBtn)
            .Field("leftBtn", &Arcade::leftBtn)
            .Field("rightBtn", &Arcade::rightBtn)
            .Field("gameDisplayGrp", &Arcade::gameDisplayGrp)
            .Field("gameDisplayImage", &Arcade::gameDisplayImage)
            .Field("_light", &Arcade::_light)
            .Field("descriptionGrp", &Arcade::descriptionGrp)
            .Field("miniIcon", &Arcade::miniIcon)
            .Field("gameTitleText", &Arcade::gameTitleText)
            .Field("_kindText", &Arcade::_kindText)
            .Field("gameDescriptionText", &Arcade::gameDescriptionText)
            .Field("gameBonusText", &Arcade::gameBonusText)
            .Field("priceText", &Arcade::priceText)
            .Field("tokenBtnValue", &Arcade::tokenBtnValue)
            .Field("_dots", &Arcade::_dots)
            .Field("_tokensInfoBtn", &Arcade::_tokensInfoBtn)
            .Field("dailyChallengesBtn", &Arcade::dailyChallengesBtn)
            .Field("dailyTasksNotification", &Arcade::dailyTasksNotification)
            .Field("_readyCount", &Arcade::_readyCount)
            .Field("_timeLeft", &Arcade::_timeLeft);
    }

protected:
    void OnCreate() override { Instance = this; }
    void OnStart() override;

private:
    void Page(int step);
    void ShowDescription();
    void ShowMachine();
    void ShowTokens();
    // It leaves to one side and the next one comes from the other.
    void ChangeMachine(float side);
    void Play(Core::UserSystem::CurrencyType currency);
    void UpdateDailyTasksNotification();

    std::vector<Ref<ArcadeGame>> arcades;
    int currentIndex = 0;
    // Not while the machines change.
    bool _canClick = true;
    Core::UserSystem::CurrencyTransaction _price;

    Ref<Button> playBySoftBtn, playByTokenBtn, closeBtn, leftBtn, rightBtn;
    Ref<CanvasGroup> gameDisplayGrp, descriptionGrp;
    Ref<Image> gameDisplayImage, _light, miniIcon;
    Ref<Label> gameTitleText, _kindText, gameDescriptionText, gameBonusText, priceText, tokenBtnValue;
    std::vector<Ref<Image>> _dots;
    Ref<Button> dailyChallengesBtn, _tokensInfoBtn;
    Ref<GameObject> dailyTasksNotification;
    Ref<Label> _readyCount, _timeLeft;
};

}
