#include "screens/desktop/GameHUB.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using Core::Databases::SoftwareDb;

namespace {

constexpr float MaxRating = 5;

}

void GameHUB::OnOpen() {
    for (const auto& game : SoftwareDb::Instance->Games) {
        GameObject* cover = Layout::Create("parts/GameElement", _shelf.Get());
        cover->Name = game->ID;
        cover->Find("Cover")->GetComponent<Image>()->SetSprite(OSDatabase::GetCover(game->ID));
        OnPress(cover->GetComponent<Button>(), this, [this, game] { Choose(game); });
    }
    Choose(*SoftwareDb::Instance->Games.begin());
}

void GameHUB::Choose(const GameMenu::Game& game) {
    for (GameObject* cover : _shelf->Children()) cover->Find("Ring")->SetActive(cover->Name == game->ID);
    gameMenu->SetGameInfo(game);
}

void GameMenu::OnStart() {
    OnPress(buyButton, this, [this] { Buy(); });
    OnPress(installButton, this, [this] { OSWorkspace::Instance->StartInstallation(currentGameInfo->ID); });
    OnPress(deleteButton, this, [this] { Delete(); });
    if (!OSWorkspace::Instance) return;
    OSWorkspace::Instance->OnInstallation.Add(this, &GameMenu::UpdateButtons);
    MonitorController::Instance->SoftwareInfo().OnSoftwareChanged.Add(this, &GameMenu::UpdateButtons);
}

void GameMenu::SetGameInfo(const Game& game) {
    currentGameInfo = game;
    gameImage->SetSprite(OSDatabase::GetCover(game->ID));
    gameNameText->SetText(game->Model);
    genre->SetText(game->Genre.empty() ? "" : QuelvoLocalization::Translate(game->Genre.front()));
    _genreBack->SetTint(game->TextColor.ToColor());
    starImage->SetFill(std::clamp(game->Rating, 0.0f, MaxRating) / MaxRating);
    gameDescriptionText->SetText(QuelvoLocalization::Translate("PR_DESCRIPTION/" + game->ID + "_description"));
    priceText->SetText(game->Price > 0 ? Format("{0:N0}", game->Price) : QuelvoLocalization::Translate("OS_MENU/free"));
    driveSpacingText->SetText(game->Size.MemorySize.ToText());
    UpdateButtons();
}

void GameMenu::UpdateButtons() {
    const std::string& id = currentGameInfo->ID;
    const auto* app = MonitorController::Instance->SoftwareInfo().GetApp(id);
    const bool isInstalling = OSWorkspace::Instance->IsInstalling(id);
    const bool isBought = app && app->InstallInfo.IsPurchased, isInstalled = app && app->InstallInfo.IsInstalled;
    buyButton->Object()->SetActive(!isBought && !isInstalled && !isInstalling);
    installButton->Object()->SetActive(isBought && !isInstalled && !isInstalling);
    deleteButton->Object()->SetActive(isInstalled && !currentGameInfo->DefaultInfo.IsDefault);
    installProgress->SetActive(isInstalling);
    SetRequirements(*_minimal, currentGameInfo->MinimalRequirements);
    SetRequirements(*_recommended, currentGameInfo->RecomendedRequirements);
}

void GameMenu::SetRequirements(GameObject& table, const Requirements& requirements) const {
    table.DestroyChildren();
    const auto& computer = *MonitorController::Instance->Session()->Computer();
    const auto add = [&](const Core::Databases::Software::Requirement& requirement) {
        const bool isMet = requirement.IsMet(computer, *Core::Databases::ComputerItemsDb::Instance, *SoftwareDb::Instance);
        GameObject* line = Layout::Create("parts/GameNeed", &table);
        line->Find("Need")->GetComponent<Label>()->SetText(QuelvoLocalization::Translate(requirement.NameKey()));
        line->Find("HowMuch")->GetComponent<Label>()->SetText(requirement.Description());
        line->Find("Mark")->GetComponent<Image>()->SetTint(Theme::FindColor(isMet ? "mint-skirt" : "rose"));
        line->Find("Tick")->GetComponent<Label>()->SetText(isMet ? "check" : "close");
    };
    for (const auto& requirement : requirements) add(*requirement);
    add(currentGameInfo->Size);
}

void GameMenu::Buy() const {
    const MonitorController& monitor = *MonitorController::Instance;
    const std::string id = currentGameInfo->ID;
    if (monitor.Session()->PurchaseApp(id)) monitor.LogProgramAction(id, "purchase");
}

void GameMenu::Delete() {
    Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_PROGRAMS/delete", {currentGameInfo->Model}),
                QuelvoLocalization::Translate("OS_PROGRAMS/delete_note"))
        .OnConfirm(this, [id = currentGameInfo->ID] { OSWorkspace::Instance->RemoveAppFromOS(id); });
}

}
