#pragma once

#include "Core/Software/SoftwareItem.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// The page of a game in the hub: what it is like, what it asks of this computer, and the key to get it or to get rid of it.
class GameMenu : public Component {
public:
    using Game = std::shared_ptr<const Core::Databases::Software::Game>;

    void SetGameInfo(const Game& game);

    static void Members(auto& type) {
        type.Field("gameImage", &GameMenu::gameImage)
            .Field("gameNameText", &GameMenu::gameNameText)
            .Field("genre", &GameMenu::genre)
            .Field("_genreBack", &GameMenu::_genreBack)
            .Field("starImage", &GameMenu::starImage)
            .Field("gameDescriptionText", &GameMenu::gameDescriptionText)
            .Field("priceText", &GameMenu::priceText)
            .Field("driveSpacingText", &GameMenu::driveSpacingText)
            .Field("buyButton", &GameMenu::buyButton)
            .Field("installButton", &GameMenu::installButton)
            .Field("deleteButton", &GameMenu::deleteButton)
            .Field("installProgress", &GameMenu::installProgress)
            .Field("_minimal", &GameMenu::_minimal)
            .Field("_recommended", &GameMenu::_recommended);
    }

protected:
    void OnStart() override;

private:
    using Requirements = std::vector<std::shared_ptr<Core::Databases::Software::Requirement>>;

    // What the computer has decides which keys there are.
    void UpdateButtons();
    void SetRequirements(GameObject& table, const Requirements& requirements) const;
    void Buy() const;
    void Delete();

    Game currentGameInfo;
    Ref<Image> gameImage, starImage, _genreBack;
    Ref<Label> gameNameText, genre, gameDescriptionText, priceText, driveSpacingText;
    Ref<Button> buyButton, installButton, deleteButton;
    Ref<GameObject> installProgress, _minimal, _recommended;
};

// Has all games there are, for the computer on whose desktop it runs.
class GameHUB : public BaseApp {
public:
    static void Members(auto& type) { type.Field("_shelf", &GameHUB::_shelf).Field("gameMenu", &GameHUB::gameMenu); }

protected:
    void OnOpen() override;

private:
    void Choose(const GameMenu::Game& game);

    Ref<GameObject> _shelf;
    Ref<GameMenu> gameMenu;
};

}
