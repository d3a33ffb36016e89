#pragma once

#include "Core/Computer/SoftwareInfo.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"
#include "screens/desktop/MemoryManager.h"
#include "screens/desktop/StreamVideo.h"

namespace Wirecat {

// The desktop of a computer that runs: its programs, their windows, and what the system has to say. A few windows can be open at
// once; those that run stand in the bar below too.
class OSWorkspace : public CBehaviour {
public:
    // Null while no system is on screen.
    static inline Ref<OSWorkspace> Instance;

    // Shows the computer on the monitor, and lets its programs and viruses loose.
    void Init();
    // Null when it is open already, or too many others are.
    BaseApp* TryOpenProgram(const std::string& appId);
    void RemovePanelFromPool(BaseApp* window);
    void BringToFront(const BaseApp& window) const;
    // Shows an icon for each program that is installed.
    void InitializeButton();

    // Something begins to be installed or removed, or that has ended.
    Event<> OnInstallation;
    // These take their time. What has an owner ends when that calls it off, at its own end at the latest; all else goes on when the window
    // from which it was started is closed. A virus may come along.
    void StartInstallation(const std::string& appId, float seconds, float virusChance = 0, const Component* owner = nullptr);
    void StartRemoval(const std::string& appId, float seconds, const Component* owner);
    void CallOff(const Component* owner);
    bool IsInstalling(const std::string& appId) const { return _installing.contains(appId); }
    // How much of it is there, from 0 to 1, while it comes or goes.
    float ProgressOf(const std::string& appId) const;
    void RemoveAppFromOS(const std::string& appId);

    // The texts are the keys of their translations. The picture is that of a program, to which a press on the warning leads: where it isn't
    // installed, to its place in the store.
    void ShowOsWarning(const std::string& header, const std::string& description, const std::string& programId, bool isCritical = false,
                       float seconds = 2);

    static void Members(auto& type) {
        type.Field("appsContent", &OSWorkspace::appsContent)
            .Field("appsDownContent", &OSWorkspace::appsDownContent)
            .Field("appPanelsContent", &OSWorkspace::appPanelsContent)
            .Field("maxOpenedProgram", &OSWorkspace::maxOpenedProgram)
            .Field("_wallpaper", &OSWorkspace::_wallpaper)
            .Field("_animatedBackground", &OSWorkspace::_animatedBackground)
            .Field("_tasks", &OSWorkspace::_tasks)
            .Field("_clock", &OSWorkspace::_clock)
            .Field("_memoryManager", &OSWorkspace::_memoryManager)
            .Field("_menuKey", &OSWorkspace::_menuKey)
            .Field("_menu", &OSWorkspace::_menu)
            .Field("deleteOS", &OSWorkspace::deleteOS)
            .Field("reboot", &OSWorkspace::reboot)
            .Field("powerOff", &OSWorkspace::powerOff)
            .Field("osWarning", &OSWorkspace::osWarning)
            .Field("_warningCard", &OSWorkspace::_warningCard)
            .Field("_warningFace", &OSWorkspace::_warningFace)
            .Field("_warningIcon", &OSWorkspace::_warningIcon)
            .Field("header", &OSWorkspace::header)
            .Field("description", &OSWorkspace::description)
            .Field("_reaper", &OSWorkspace::_reaper)
            .Field("_timeLeftTxt", &OSWorkspace::_timeLeftTxt);
    }

protected:
    void OnCreate() override { Instance = this; }

private:
    using Virus = Core::ComputerSystem::Software::Viruses::Virus;

    struct Change {
        double Start;
        float Seconds;
        bool IsRemoval;
        const Component* Owner;
        TimeService::TimerPtr End;
    };

    void StartChange(const std::string& appId, float seconds, bool isRemoval, const Component* owner, std::function<void()> end);
    void Install(const std::string& appId, float virusChance);
    GameObject& AddIcon(const std::string& appId);
    void ShowTasks() const;
    void ShowClock() const;
    // The one that the player has chosen, else that of the system.
    void ShowWallpaper();
    void SetMenu(bool isOpen);
    void HideWarning();
    void FollowWarning();
    // The one that wipes the system shows how long it will take.
    void Follow(Virus& virus);
    void Warn(const Virus& virus, float seconds);

    // Some systems have a dock for the first icons.
    Ref<GameObject> appsDownContent;
    Ref<GameObject> appsContent, appPanelsContent, _tasks, _menu, _reaper;
    Ref<Image> _wallpaper, _warningFace;
    Ref<StreamVideo> _animatedBackground;
    Ref<MemoryManager> _memoryManager;
    Ref<Label> _clock, header, description, _warningIcon, _timeLeftTxt;
    Ref<Button> _menuKey, deleteOS, reboot, powerOff, _warningCard;
    Ref<CanvasGroup> osWarning;
    int maxOpenedProgram = 3;

    std::vector<Ref<BaseApp>> panelsPool;
    std::map<std::string, Change> _installing;
    Tween _warning, _menuOpens;
    std::string _warnedOf;
};

}
