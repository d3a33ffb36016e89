#pragma once

#include "engine/motion/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/account/AccountPicture.h"
#include "screens/profile/ProfilePictureView.h"
#include "screens/settings/BugReportPanel.h"
#include "startup/loading/StartSteps.h"
#include "startup/loading/StepBar.h"

namespace Wirecat {

// The loading screen: a bar that follows the steps of the start, and in the end the launch panel with its large Play key, or a
// panel that says what went wrong.
class GameLoader : public CBehaviour {
public:
    float Progress() const { return _progress; }
    void SetProgress(float progress);

    static void Members(auto& type) {
        type.Field("Loader", &GameLoader::Loader)
            .Field("loadingPanel", &GameLoader::loadingPanel)
            .Field("launchPanel", &GameLoader::launchPanel)
            .Field("errorPanel", &GameLoader::errorPanel)
            .Field("updateVersionPanel", &GameLoader::updateVersionPanel)
            .Field("_laterSavePanel", &GameLoader::_laterSavePanel)
            .Field("play", &GameLoader::play)
            .Field("_reloadBtn", &GameLoader::_reloadBtn)
            .Field("settings", &GameLoader::settings)
            .Field("quelvoId", &GameLoader::quelvoId)
            .Field("bugReport", &GameLoader::bugReport)
            .Field("quelvoIdPlaceholder", &GameLoader::quelvoIdPlaceholder)
            .Field("progressText", &GameLoader::progressText)
            .Field("_accountPicture", &GameLoader::_accountPicture)
            .Field("_playerPicture", &GameLoader::_playerPicture)
            .Field("_accountNote", &GameLoader::_accountNote)
            .Field("_version", &GameLoader::_version)
            .Field("_house", &GameLoader::_house)
            .Field("_window", &GameLoader::_window)
            .Field("_panes", &GameLoader::_panes)
            .Field("_eyes", &GameLoader::_eyes)
            .Field("_walker", &GameLoader::_walker);
    }

protected:
    void OnStart() override;

private:
    // The bar comes after the progress, at its own pace.
    Tween FillTo(float part);
    void ShowProgress(float progress);
    void Finish(StartSteps::Outcome outcome);
    void ShowOnly(const Ref<GameObject>& panel);
    void ShowLaunch();
    Tween FadeLaunchPanel(float alpha, float seconds);
    void RefreshAccount();
    void Play();
    static Task<> EnterWorkshop();

    Ref<StepBar> Loader;
    Ref<GameObject> loadingPanel, launchPanel, errorPanel, updateVersionPanel, _laterSavePanel;
    Ref<Button> play, _reloadBtn, settings, quelvoId, bugReport;
    // Once the player has opened it.
    Ref<BugReportPanel> bugReportPanel;
    Ref<Label> quelvoIdPlaceholder, progressText, _accountNote, _version;
    Ref<QuelvoID::AccountPicture> _accountPicture;
    // Stands in for that of an account that has chosen none.
    Ref<ProfilePictureView> _playerPicture;
    // The house across the street, and its round window, in which a lamp is lit for each stage.
    Ref<GameObject> _house;
    Ref<CanvasGroup> _window;
    std::vector<Ref<Image>> _panes;
    Ref<Image> _eyes;
    // Walks along with the progress.
    Ref<GameObject> _walker;

    float _progress = 0, _shown = 0;
    Tween _filling;
    int _stage = 0;
    Ref<StartSteps> _steps;
};

}
