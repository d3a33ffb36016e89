#pragma once

#include "Core/Software/SoftwareItem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "screens/desktop/BaseApp.h"
#include "screens/desktop/StreamVideo.h"

namespace Wirecat {

using GamePointer = std::shared_ptr<const Core::Databases::Software::Game>;

// The page of a game in the hub: how it would run on this computer, what it asks of it, and the key to get it or to get rid of it. What
// the player begins here is called off when they leave the page.
class GameMenu : public Component {
public:
    void SetGameInfo(const GamePointer& game);
    Button* BackButton() const { return backButton->GetComponentInChildren<Button>(true); }

    static void Members(auto& type) {
        type.Field("_shelf", &GameMenu::_shelf)
            .Field("gameVideo", &GameMenu::gameVideo)
            .Field("gameNameText", &GameMenu::gameNameText)
            .Field("genre", &GameMenu::genre)
            .Field("_genreBack", &GameMenu::_genreBack)
            .Field("starImage", &GameMenu::starImage)
            .Field("gameDescriptionText", &GameMenu::gameDescriptionText)
            .Field("priceText", &GameMenu::priceText)
            .Field("_coin", &GameMenu::_coin)
            .Field("driveSpacingText", &GameMenu::driveSpacingText)
            .Field("backButton", &GameMenu::backButton)
            .Field("buyButton", &GameMenu::buyButton)
            .Field("installButton", &GameMenu::installButton)
            .Field("deleteButton", &GameMenu::deleteButton)
            .Field("installProgress", &GameMenu::installProgress)
            .Field("installProgressFill", &GameMenu::installProgressFill)
            .Field("_minimal", &GameMenu::_minimal)
            .Field("_recommended", &GameMenu::_recommended);
    }

protected:
    void OnStart() override;
    void OnUpdate() override;
    void OnDisable() override;

private:
    using Requirements = std::vector<std::shared_ptr<Core::Databases::Software::Requirement>>;

    void FillShelf();
    // What the computer has decides which keys there are.
    void UpdateButtons();
    void SetRequirements(GameObject& table, const Requirements& requirements) const;
    void Buy() const;
    void Install();
    void Delete();

    GamePointer currentGameInfo;
    Ref<StreamVideo> gameVideo;
    Ref<Image> starImage, _genreBack, installProgressFill;
    Ref<Label> gameNameText, genre, gameDescriptionText, priceText, driveSpacingText;
    Ref<Button> buyButton, installButton, deleteButton;
    Ref<GameObject> _shelf, _coin, backButton, installProgress, _minimal, _recommended;
};

// What lies in the middle of a scroll view is larger than what lies beside it, and before it.
class CyclicalScrollViewZoom : public Component {
public:
    // What was brought to the front has changed.
    Event<GameObject*> OnTopChanged;

    static void Members(auto& type) {
        type.Field("scaleMultiplier", &CyclicalScrollViewZoom::scaleMultiplier).Field("maxDistance", &CyclicalScrollViewZoom::maxDistance);
    }

protected:
    void OnLateUpdate() override;

private:
    float scaleMultiplier = 1.2f;
    float maxDistance = 500;
    Ref<GameObject> currentTopElement;
};

// Has all games there are, for the computer on whose desktop it runs. Some lie in front, where they can be seen moving.
class GameHUB : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_front", &GameHUB::_front)
            .Field("trendingGamesScroll", &GameHUB::trendingGamesScroll)
            .Field("gamesContentSpawner", &GameHUB::gamesContentSpawner)
            .Field("gameMenu", &GameHUB::gameMenu);
    }

protected:
    void OnOpen() override;

private:
    void AddTrending(const GamePointer& game);
    void AddGame(const GamePointer& game);
    void UpdateStates();
    void Open(const GamePointer& game);

    Ref<GameObject> _front, gamesContentSpawner;
    Ref<ScrollView> trendingGamesScroll;
    Ref<GameMenu> gameMenu;
};

}
