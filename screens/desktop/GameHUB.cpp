/*
 * Builds a shop of games: a row of trending cards that grow towards its middle, a list of the
 * other games, and a page for the one that is picked. GameHUB fills the row and the list from
 * SoftwareDb and names each card after its game's ID, by which later updates find the game again.
 * A press hands the game to GameMenu, which takes the place of the front. Buying goes through the
 * session, installing and removing through OSWorkspace, and their events bring the list and the
 * page up to date.
 */
#include "screens/desktop/GameHUB.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/AskToBuy.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::ComputerSystem::Software::AppInfo;
using Core::ComputerSystem::Software::RunSettings;
using Core::Databases::SoftwareDb;

namespace {

// The row shows them in this order, and OnOpen leaves them out of the list, so that no game is
// offered twice.
constexpr std::string_view TrendingGames[] = {"GM-005", "GM-001", "GM-012", "GM-009"};
constexpr float TrendingGap = 24;
// Removing a game takes as long as installing it.
constexpr float InstallSeconds = 3;
constexpr float MaxRating = 5;
// On backgrounds brighter than this, cream text can't be read.
constexpr float BrightBack = 165;

// As it would be played on this computer.
void PlayAsHere(StreamVideo& video, const std::string& gameId) {
    // Without a runtime nothing is started. A frame rate of 0 is raised to 1, so that the picture
    // still moves.
    const auto* runtime = MonitorController::Instance->Runtime();
    if (runtime) video.Play(std::max(1, runtime->FPSCalculator.GetFPS(gameId, RunSettings::Recomended)));
}

}

// Scales each card by how far its centre is from the middle of the view. With the default values a
// card in the middle gets 1.2, one 250 away gets 1.1, and from 500 on it stays at 1.
void CyclicalScrollViewZoom::OnLateUpdate() {
    const auto* view = GetComponent<ScrollView>();
    // In the content's own coordinates, as the cards' rects are: an offset of 300 in a view 800
    // wide gives 700.
    const float middle = view->Offset().X + Object()->Transform.Size().X / 2;
    GameObject* top = nullptr;
    float nearest = 0;
    for (GameObject* card : view->Content()->Children()) {
        const Rect place = card->Transform.LocalRect();
        const float distance = std::abs(place.X + place.Width / 2 - middle);
        const float scale = std::lerp(scaleMultiplier, 1.0f, std::clamp(distance / maxDistance, 0.0f, 1.0f));
        // Cards whose scale stays the same, such as those far from the middle, are not written to
        // again.
        if (card->Transform.Scale().X != scale) card->Transform.SetScale({scale, scale});
        if (top && distance >= nearest) continue;
        top = card;
        nearest = distance;
    }
    // An empty row has no top, and listeners hear of a card only when it takes the place of
    // another.
    if (!top || top == currentTopElement) return;
    currentTopElement = top;
    // The last child lies in front of the others. This waits until the loop is over, because it
    // changes the order of the children that the loop walks through. The cards stay where they
    // are, since AddTrending gave them fixed places.
    top->SetIndex(view->Content()->Children().size() - 1);
    OnTopChanged(top);
}

// The cards have to exist before the scroll offset is taken from the first of them and before
// UpdateStates marks those in the list. No card counts as the top one yet, so the first pass of
// the zoom reports one and thereby starts its video.
void GameHUB::OnOpen() {
    for (const std::string_view id : TrendingGames) AddTrending(SoftwareDb::Instance->Games[id]);
    for (const auto& game : SoftwareDb::Instance->Games) {
        if (std::ranges::find(TrendingGames, game->ID) == std::end(TrendingGames)) AddGame(game);
    }
    trendingGamesScroll->GetComponent<CyclicalScrollViewZoom>()->OnTopChanged.Add(this, [this](GameObject* top) {
        // Stops the others as well as starting the new one, so that at most one video in the row
        // plays.
        for (GameObject* card : trendingGamesScroll->Content()->Children()) {
            auto* video = card->GetComponentInChildren<StreamVideo>(true);
            card == top ? PlayAsHere(*video, card->Name) : video->Stop();
        }
    });
    MonitorController::Instance->SoftwareInfo().OnSoftwareChanged.Add(this, &GameHUB::UpdateStates);
    // Hiding the page also leads to its OnDisable, which calls off what was begun there.
    OnPress(gameMenu->BackButton(), this, [this] {
        gameMenu->Object()->SetActive(false);
        _front->SetActive(true);
    });
    gameMenu->Object()->SetActive(false);
    // Starts at the second game, so that there is one on each side.
    const Vec2 size = trendingGamesScroll->Content()->Children().front()->Transform.Size();
    // At offset 0 the first card is in the middle, so one card and one gap further it is the
    // second: 424 for cards 400 wide.
    trendingGamesScroll->SetOffset({size.X + TrendingGap, 0});
    UpdateStates();
}

// Places a card by the number of children in the row, so the row must hold nothing but these
// cards.
void GameHUB::AddTrending(const GamePointer& game) {
    GameObject& row = *trendingGamesScroll->Content();
    GameObject* card = Layout::Create("parts/TrendGameElement", &row);
    card->Name = game->ID;
    const Vec2 size = card->Transform.Size();
    // The card is placed as if it were in the middle, where it is shown larger.
    const float start = (trendingGamesScroll->Object()->Transform.Size().X - size.X) / 2;
    // The new card is already among the children, hence the 1 taken off. In a view 1000 wide with
    // cards of 400, start is 300 and the cards lie at 300, 724, 1148 and 1572.
    const float x = start + static_cast<float>(row.Children().size() - 1) * (size.X + TrendingGap);
    card->Transform.SetLocalRect({x, (row.Transform.Size().Y - size.Y) / 2, size.X, size.Y});
    // The same margin after the last card lets that one reach the middle too. In the example the
    // row ends up 2272 wide, which leaves 1272 to scroll, just three cards with their gaps.
    row.Transform.SetWidth(x + size.X + start);
    card->GetComponentInChildren<StreamVideo>()->SetClip(OSDatabase::GetClip(game->ID));
    Child<Label>(*card, "GameName").SetText(game->Model);
    Child<Label>(*card, "About").SetText(QuelvoLocalization::Translate("PR_DESCRIPTION/" + game->ID + "_description"));
    OnPress(card->GetComponent<Button>(), this, [this, game] { Open(game); });
}

void GameHUB::AddGame(const GamePointer& game) {
    GameObject* card = Layout::Create("parts/ContentGameElement", gamesContentSpawner.Get());
    card->Name = game->ID;
    Child<Image>(*card, "Cover").SetSprite(OSDatabase::GetCover(game->ID));
    Child<Label>(*card, "Price").SetText(Format("{0:N0}", game->Price));
    OnPress(card->GetComponent<Button>(), this, [this, game] { Open(game); });
}

// Exactly one of the four marks is shown on each card of the list. Installed goes before bought,
// and bought before the price, so a free game that was already taken shows "Bought" and not
// "Free". A game that the computer has no entry for counts as neither bought nor installed.
void GameHUB::UpdateStates() {
    for (GameObject* card : gamesContentSpawner->Children()) {
        const AppInfo* app = MonitorController::Instance->SoftwareInfo().GetApp(card->Name);
        const bool isBought = app && app->InstallInfo.IsPurchased, isInstalled = app && app->InstallInfo.IsInstalled;
        const bool isFree = SoftwareDb::Instance->Games[card->Name]->Price == 0;
        Child(*card, "Installed").SetActive(isInstalled);
        Child(*card, "Bought").SetActive(isBought && !isInstalled);
        Child(*card, "Free").SetActive(!isBought && !isInstalled && isFree);
        Child(*card, "ForSale").SetActive(!isBought && !isInstalled && !isFree);
    }
}

void GameHUB::Open(const GamePointer& game) {
    _front->SetActive(false);
    gameMenu->Object()->SetActive(true);
    gameMenu->SetGameInfo(game);
}

void GameMenu::OnStart() {
    OnPress(buyButton, this, [this] { Buy(); });
    OnPress(installButton, this, [this] { Install(); });
    OnPress(deleteButton, this, [this] { Delete(); });
    if (!OSWorkspace::Instance) return;
    OSWorkspace::Instance->OnInstallation.Add(this, &GameMenu::UpdateButtons);
    MonitorController::Instance->SoftwareInfo().OnSoftwareChanged.Add(this, &GameMenu::UpdateButtons);
}

// Runs when the shelf is still empty. A press on a cover leads back into SetGameInfo, which then
// finds the covers in place and only moves the ring.
void GameMenu::FillShelf() {
    for (const auto& game : SoftwareDb::Instance->Games) {
        GameObject* cover = Layout::Create("parts/GameElement", _shelf.Get());
        cover->Name = game->ID;
        Child<Image>(*cover, "Cover").SetSprite(OSDatabase::GetCover(game->ID));
        OnPress(cover->GetComponent<Button>(), this, [this, game] { SetGameInfo(game); });
    }
}

void GameMenu::SetGameInfo(const GamePointer& game) {
    // Comes first, because UpdateButtons and SetRequirements read the game from here.
    currentGameInfo = game;
    if (_shelf->Children().empty()) FillShelf();
    for (GameObject* cover : _shelf->Children()) Child(*cover, "Ring").SetActive(cover->Name == game->ID);
    gameVideo->SetClip(OSDatabase::GetClip(game->ID));
    PlayAsHere(*gameVideo, game->ID);
    gameNameText->SetText(game->Model);
    genre->SetText(game->Genre.empty() ? "" : QuelvoLocalization::Translate(game->Genre.front()));
    const Color back = game->TextColor.ToColor();
    _genreBack->SetTint(back);
    // Weighs the channels by how bright they look, green most of all. A back of 255, 230, 100
    // gives 224.5 and gets "legend"; pure red gives 76.5 and gets "text".
    genre->SetTint(Theme::FindColor(back.R * 0.3f + back.G * 0.6f + back.B * 0.1f > BrightBack ? "legend" : "text"));
    // A rating of 4 fills 0.8 of the stars; one above 5 fills them all, and one below 0 none.
    starImage->SetFill(std::clamp(game->Rating, 0.0f, MaxRating) / MaxRating);
    gameDescriptionText->SetText(QuelvoLocalization::Translate("PR_DESCRIPTION/" + game->ID + "_description"));
    _coin->SetActive(game->Price > 0);
    priceText->SetText(game->Price > 0 ? Format("{0:N0}", game->Price) : QuelvoLocalization::Translate("OS_MENU/free"));
    driveSpacingText->SetText(Readable(game->Size.MemorySize));
    UpdateButtons();
}

// At most one of the three keys is shown, and none while the game is being installed, when the
// progress takes their place. A game that is there by default can't be deleted. The events may
// call this before a game was picked, which is why it can return at once.
void GameMenu::UpdateButtons() {
    if (!currentGameInfo) return;
    const std::string& id = currentGameInfo->ID;
    const auto* app = MonitorController::Instance->SoftwareInfo().GetApp(id);
    const bool isChanging = OSWorkspace::Instance->IsInstalling(id);
    const bool isBought = app && app->InstallInfo.IsPurchased, isInstalled = app && app->InstallInfo.IsInstalled;
    buyButton->Object()->SetActive(!isBought && !isInstalled && !isChanging);
    installButton->Object()->SetActive(isBought && !isInstalled && !isChanging);
    deleteButton->Object()->SetActive(isInstalled && !isChanging && !currentGameInfo->DefaultInfo.IsDefault);
    installProgress->SetActive(isChanging);
    SetRequirements(*_minimal, currentGameInfo->MinimalRequirements);
    SetRequirements(*_recommended, currentGameInfo->RecomendedRequirements);
}

void GameMenu::OnUpdate() {
    if (installProgress->IsSelfActive()) installProgressFill->SetFill(OSWorkspace::Instance->ProgressOf(currentGameInfo->ID));
}

// Fills the table from nothing each time; without clearing it first, every refresh would add the
// same lines again.
void GameMenu::SetRequirements(GameObject& table, const Requirements& requirements) const {
    table.DestroyChildren();
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    const auto add = [&](const Core::Databases::Software::Requirement& requirement) {
        const bool isMet = requirement.IsMet(computer, *Core::Databases::ComputerItemsDb::Instance, *SoftwareDb::Instance);
        GameObject* line = Layout::Create("parts/GameNeed", &table);
        Child<Label>(*line, "Need").SetText(QuelvoLocalization::Translate(requirement.NameKey()));
        Child<Label>(*line, "HowMuch").SetText(requirement.Description());
        Child<Image>(*line, "Mark").SetTint(Theme::FindColor(isMet ? "mint-skirt" : "rose"));
        Child<Label>(*line, "Tick").SetText(isMet ? "check" : "close");
    };
    for (const auto& requirement : requirements) add(*requirement);
    // The size is kept apart from the lists, so both tables get it as their last line.
    add(currentGameInfo->Size);
}

// The ID is copied into the callback, so that the purchase is for the game that was asked about,
// even if the page shows another by then. Only a purchase that the session accepts is logged.
void GameMenu::Buy() const {
    AskToBuy(this, currentGameInfo->ID, currentGameInfo->Model, currentGameInfo->Price, [id = currentGameInfo->ID] {
        const MonitorController& monitor = *MonitorController::Instance;
        if (monitor.Session()->PurchaseApp(id)) monitor.LogProgramAction(id, "purchase");
    });
}

void GameMenu::Install() {
    // The page passes itself along, so that OnDisable can call off what it began.
    OSWorkspace::Instance->StartInstallation(currentGameInfo->ID, InstallSeconds, 0, this);
}

void GameMenu::Delete() {
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/delete", {currentGameInfo->Model}),
                QuelvoLocalization::Translate("OS_PROGRAMS/delete_note"))
        .OnConfirm(this, [this, id = currentGameInfo->ID] {
            OSWorkspace::Instance->StartRemoval(id, InstallSeconds, this);
        });
}

// The workspace may already be gone when the page is disabled, so it is looked up and checked
// first.
void GameMenu::OnDisable() {
    if (OSWorkspace* desktop = OSWorkspace::Instance.Get()) desktop->CallOff(this);
}

}
