/*
 * Runs the desktop of the computer on the monitor. Init ties the icons, keys, wallpaper, clock and
 * viruses to the state that the monitor holds. A press on an icon goes to TryOpenProgram, which
 * keeps the open windows in panelsPool, and the bar of tasks is rebuilt from that pool whenever it
 * changes. Installations and removals are timers kept in _installing, and OnInstallation tells
 * listeners when to ask again. Viruses lead to warnings, and a press on one opens the program that
 * it names or the store.
 */
#include "screens/desktop/OSWorkspace.h"

#include "Core/Software/SoftwareDb.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/Popup.h"
#include "screens/desktop/AppManager.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OfficeSuite.h"
#include "screens/desktop/OnPress.h"
#include "screens/desktop/SlideOutAnimation.h"

namespace Wirecat {

using namespace Core::ComputerSystem::Software;

namespace {

constexpr float FadeSeconds = 1;
constexpr float WindowSeconds = 0.1f;
constexpr float WarningSeconds = 0.5f;
// A warning that is there at power-on stays longer, because the player looks at everything else first.
constexpr float WarningStays = 2, FirstWarningStays = 7;
constexpr Color Alarm{0xA8, 0x2B, 0x3A}, Notice{0xE5, 0x8E, 0x3C};
// With more windows the bar has room only for their signs.
constexpr std::size_t MostCaptions = 3;
constexpr float MenuSeconds = 0.5f;
// It moves at half its speed, so that nobody is kept from working.
constexpr int WallpaperFrames = 30;
// Each window opens a little below the last.
constexpr Vec2 FirstWindow{370, 50}, NextWindow{70, 56};
constexpr std::size_t DockSize = 10;
constexpr int FewestColumns = 2, IconsInColumn = 5;

bool IsReaper(const Viruses::Virus& virus) { return dynamic_cast<const Viruses::OSReaper*>(&virus) != nullptr; }

// An entry alone isn't enough: the flag in it has to be set too. An id without an entry counts as
// not installed.
bool IsInstalled(std::string_view id) {
    const AppInfo* info = MonitorController::Instance->SoftwareInfo().GetApp(id);
    return info && info->InstallInfo.IsInstalled;
}

}

void OSWorkspace::Init() {
    MonitorController& monitor = *MonitorController::Instance;
    SoftwareInfo& software = monitor.SoftwareInfo();
    ShowWallpaper();
    software.Desktop.OnWallpaperChanged.Add(this, &OSWorkspace::ShowWallpaper);
    Tween::To(GetComponent<CanvasGroup>(), 0, 1, FadeSeconds, [this](float alpha) { GetComponent<CanvasGroup>()->SetAlpha(alpha); });

    InitializeButton();
    ShowTasks();
    Interval(
        1, [this] { ShowClock(); }, true);
    _memoryManager->Init();

    if (_menuKey) {
        OnPress(_menuKey, this, [this] { SetMenu(true); });
        OnPress(_menu->GetComponentInChildren<Button>(true), this, [this] { SetMenu(false); });
    }
    reboot->OnClick.Add(&monitor, &MonitorController::RebootComputer);
    powerOff->OnClick.Add(&monitor, &MonitorController::PowerOff);
    _warningCard->OnClick.Add(this, &OSWorkspace::FollowWarning);
    deleteOS->OnClick.Add(this, [this] {
        SetMenu(false);
        Popup::Show(ConfirmType::Confirmation, QuelvoLocalization::Translate("OS_MENU/delete_system"),
                    QuelvoLocalization::Translate("OS_MENU/delete_system_note"))
            .OnConfirm(this, [] { OSController::Instance->RemoveOS(); });
    });

    monitor.SetRebootBtnState(true);
    // The event below tells only of changes, so viruses that were there before are followed here.
    for (const auto& virus : software.Viruses) Follow(*virus);
    software.Viruses.CollectionChanged.Add(this, [this](const auto& change) {
        // Viruses are only ever removed all together.
        if (change.NewItems.empty()) _reaper->SetActive(false);
        for (const auto& virus : change.NewItems) {
            Follow(*virus);
            Warn(*virus, WarningStays);
        }
    });
    monitor.Runtime()->SetRunningState(RunningState::OS);
    // There is room for one warning. The virus that wipes the system comes first.
    const auto worst = std::ranges::max_element(software.Viruses, {}, [](const auto& virus) { return IsReaper(*virus); });
    // The projection gives false or true, and true is the greater, so a reaper wins wherever it
    // stands in the list. Without one the first virus is taken, and an empty list gives no
    // warning.
    if (worst != software.Viruses.end()) Warn(**worst, FirstWarningStays);
}

// Builds all icons anew, so it has to run after whatever changes what is installed. Programs come
// before games, and since AddIcon fills the dock first, that order also decides what lands there.
void OSWorkspace::InitializeButton() {
    appsContent->DestroyChildren();
    if (appsDownContent) appsDownContent->DestroyChildren();
    for (const OSDatabase::App& app : OSDatabase::Apps) {
        if (!IsInstalled(app.ID)) continue;
        GameObject& icon = AddIcon(std::string(app.ID));
        Child<Image>(icon, "Face").SetTint(app.Face);
        Child<Label>(icon, "Sign").SetText(std::string(app.Icon));
    }
    for (const auto& game : Core::Databases::SoftwareDb::Instance->Games) {
        if (!IsInstalled(game->ID)) continue;
        GameObject& icon = AddIcon(game->ID);
        Child(icon, "Face").SetActive(false);
        Child(icon, "Cover").SetActive(true);
        Child<Image>(icon, "Cover").SetSprite(OSDatabase::GetCover(game->ID));
    }
    const int count = static_cast<int>(appsContent->Children().size());
    // Rounded up to whole columns, but never fewer than two: 11 icons give (11 + 4) / 5 = 3
    // columns, while 10 or fewer give 2. Icons in the dock have another parent and don't count.
    appsContent->GetComponent<Grid>()->Columns = std::max(FewestColumns, (count + IconsInColumn - 1) / IconsInColumn);
}

GameObject& OSWorkspace::AddIcon(const std::string& appId) {
    // The first ten icons go to the dock and the rest to the desktop; a system without a dock puts
    // them all on the desktop.
    const bool isDocked = appsDownContent && appsDownContent->Children().size() < DockSize;
    GameObject* icon =
        isDocked ? Layout::Create("parts/DockButton", appsDownContent.Get()) : Layout::Create("parts/AppButton", appsContent.Get());
    icon->Name = appId;
    Child<Label>(*icon, "Caption").SetText(OSDatabase::GetName(appId));
    // The id is captured by value, because the press comes long after the caller's string may be
    // gone.
    OnPress(icon->GetComponent<Button>(), this, [this, appId] {
        SetMenu(false);
        // The unfolded keys would lie over the names of open programs.
        if (auto* keys = Object()->GetComponentInChildren<SlideOutAnimation>()) keys->Fold();
        TryOpenProgram(appId);
    });
    return *icon;
}

// The common path of installation and removal: it notes the change with its timer, and runs what
// was passed as the end when the time is up. Callers check IsInstalling first, so a running change
// isn't overwritten and its timer isn't lost.
void OSWorkspace::StartChange(const std::string& appId, float seconds, bool isRemoval, const Component* owner, std::function<void()> end) {
    const auto timer = Delay(seconds, [this, appId, end = std::move(end)] {
        // Erased before the end runs and listeners are told, so that they no longer find the
        // program in the middle of a change.
        _installing.erase(appId);
        // With no running computer the change has no effect, but the entry is gone and listeners
        // still hear of it.
        if (MonitorController::Instance->Runtime()) end();
        OnInstallation();
    });
    _installing.insert_or_assign(appId, Change{Clock::Now(), seconds, isRemoval, owner, timer});
    OnInstallation();
}

void OSWorkspace::StartInstallation(const std::string& appId, float seconds, float virusChance, const Component* owner) {
    if (IsInstalling(appId)) return;
    // Room is checked before the wait begins, so that the player isn't kept waiting for something
    // that can't fit.
    if (!MonitorController::Instance->Session()->CanInstall(appId)) return MonitorController::TellOfFullDrives();
    StartChange(appId, seconds, false, owner, [this, appId, virusChance] { Install(appId, virusChance); });
}

void OSWorkspace::StartRemoval(const std::string& appId, float seconds, const Component* owner) {
    if (!IsInstalling(appId)) StartChange(appId, seconds, true, owner, [this, appId] { RemoveAppFromOS(appId); });
}

// Ends all changes of one owner before their time, without their effect. The timer is killed
// before its entry is erased, or it would still install or remove the program later. Listeners are
// told once, however many were ended, and not at all if there were none.
void OSWorkspace::CallOff(const Component* owner) {
    const auto end = [owner](const auto& installing) {
        const Change& change = installing.second;
        if (change.Owner == owner) change.End->Kill();
        return change.Owner == owner;
    };
    if (std::erase_if(_installing, end) > 0) OnInstallation();
}

// Gives 0 for a program that isn't changing. A removal runs backwards: one second into four, an
// installation is at 0.25 and a removal at 0.75.
float OSWorkspace::ProgressOf(const std::string& appId) const {
    const auto found = _installing.find(appId);
    if (found == _installing.end()) return 0;
    const Change& change = found->second;
    // Clamped, since the clock may pass the end a little before the timer has erased the entry.
    const float done = std::clamp(static_cast<float>(Clock::Now() - change.Start) / change.Seconds, 0.0f, 1.0f);
    return change.IsRemoval ? 1 - done : done;
}

void OSWorkspace::Install(const std::string& appId, float virusChance) {
    const MonitorController& monitor = *MonitorController::Instance;
    // The session can still refuse at the end of the wait; then nothing is logged, no icon appears
    // and no virus is tried.
    if (!monitor.Session()->InstallApp(appId)) return;
    monitor.LogProgramAction(appId, "install");
    InitializeButton();
    monitor.Session()->TryAddVirus(virusChance);
}

// Takes effect at once; StartRemoval puts the wait before it. If the session refuses, the window
// and the icons stay as they are.
void OSWorkspace::RemoveAppFromOS(const std::string& appId) {
    const MonitorController& monitor = *MonitorController::Instance;
    if (!monitor.Session()->DeleteApp(appId)) return;
    monitor.LogProgramAction(appId, "delete");
    // What was installed in the office goes with it.
    if (appId == OfficeSuite::Id) monitor.SoftwareInfo().GetApp(appId)->AdditionalData = {};
    const auto open = std::ranges::find_if(panelsPool, [&](const auto& window) { return window->AppId() == appId; });
    // A program that is gone must not keep its window, nor its place among those that count
    // towards the limit.
    if (open != panelsPool.end()) RemovePanelFromPool(open->Get());
    InitializeButton();
}

// Returns the window only when it has just been made. Null also covers an unknown id and a window
// that was merely brought to the front, so a caller who needs that window has to look in
// panelsPool.
BaseApp* OSWorkspace::TryOpenProgram(const std::string& appId) {
    const OSDatabase::App* app = OSDatabase::FindApp(appId);
    if (!app) return nullptr;
    // The warning would lie over the program's window.
    HideWarning();
    // One game is played at a time. It opens however many programs are there already.
    const bool isGame = OSDatabase::IsGame(appId);
    // A press on one game while another is open brings the open one forward, not the one that was
    // pressed.
    const auto open = std::ranges::find_if(
        panelsPool, [&](const auto& window) { return window->AppId() == appId || (isGame && OSDatabase::IsGame(window->AppId())); });
    if (open != panelsPool.end()) {
        BringToFront(**open);
        return nullptr;
    }
    // Games pass this limit but still fill the pool: with a limit of 3, two programs and a game
    // leave no room for another program.
    if (!isGame && std::ssize(panelsPool) >= maxOpenedProgram) {
        ShowOsWarning("OS_MENU/too_many_windows_header", "OS_MENU/too_many_windows_description", appId);
        return nullptr;
    }

    GameObject* object = Layout::Create("parts/" + app->Panel, appPanelsContent.Get());
    auto* window = object->GetComponent<BaseApp>();
    window->Init(appId);
    const Vec2 size = object->Transform.Size(), room = appPanelsContent->Transform.Size() - size;
    // Counted before the window joins the pool: the first opens at 370, 50, the second at 440, 106
    // and the third at 510, 162. The line below holds it back where it would pass the right or
    // lower edge.
    const Vec2 corner = FirstWindow + NextWindow * static_cast<float>(panelsPool.size());
    object->Transform.SetLocalRect({std::min(corner.X, room.X), std::min(corner.Y, room.Y), size.X, size.Y});
    object->Transform.SetScale({0, 0});
    Tween::Scale(object, 1, WindowSeconds).Ease(Easing::Linear);
    panelsPool.push_back(window);
    ShowTasks();
    return window;
}

void OSWorkspace::RemovePanelFromPool(BaseApp* window) {
    // Leaves the pool before it shrinks, so the bar and the limit are right at once and a second
    // call for the same window does nothing.
    if (std::erase(panelsPool, window) == 0) return;
    ShowTasks();
    // The window is destroyed only when it has shrunk. It is held as a Ref and checked again,
    // since it may be gone by then.
    Tween::Scale(window->Object(), 0, WindowSeconds).Ease(Easing::Linear).OnComplete([window = Ref(window)] {
        if (window) window->DestroyMySelf();
    });
}

// The last child is drawn over its siblings, so the window moves to the last index.
void OSWorkspace::BringToFront(const BaseApp& window) const { window.Object()->SetIndex(window.Object()->Parent()->Children().size() - 1); }

void OSWorkspace::ShowTasks() const {
    _tasks->DestroyChildren();
    for (const Ref<BaseApp>& window : panelsPool) {
        // Used without a check, relying on TryOpenProgram, which pools a window only after FindApp
        // has found its program.
        const OSDatabase::App* app = OSDatabase::FindApp(window->AppId());
        GameObject* task = Layout::Create("parts/TaskButton", _tasks.Get());
        Child<Label>(*task, "Sign").SetText(std::string(app->Icon));
        Child<Label>(*task, "Caption").SetText(OSDatabase::GetName(window->AppId()));
        // With a fourth window all captions go, not just that of the newest.
        Child(*task, "Caption").SetActive(panelsPool.size() <= MostCaptions);
        // The window is the owner here, so the press doesn't outlive it.
        task->GetComponent<Button>()->OnClick.Add(window.Get(), [this, window] { BringToFront(*window); });
    }
}

void OSWorkspace::ShowWallpaper() {
    const SoftwareInfo& software = MonitorController::Instance->SoftwareInfo();
    const std::string& chosen = software.Desktop.Wallpaper();
    const OSDatabase::WPaper* moving = OSDatabase::FindWallpaper(chosen);
    if (moving && moving->IsAnimated) {
        _animatedBackground->SetClip(chosen);
        _animatedBackground->Play(WallpaperFrames);
        return;
    }
    // Clears the clip of an animated wallpaper that was chosen before, then shows the still
    // picture.
    _animatedBackground->SetClip("");
    _wallpaper->SetSprite(chosen.empty() ? std::string(OSDatabase::GetOS(software.SoftwareID).Wallpaper) : chosen);
    _wallpaper->UseNativeSize();
}

void OSWorkspace::ShowClock() const { _clock->SetText(Format("{0:HH:mm}", Clock::UtcNow().ToLocal())); }

void OSWorkspace::SetMenu(bool isOpen) {
    // Does nothing where there is no menu or it is already as asked, so a press on an icon can
    // always ask to close it.
    if (!_menu || isOpen == _menu->IsSelfActive()) return;
    GameObject* lines = _menu->Find("MenuLines");
    // Stops a menu that is still unfolding, so that two animations don't scale its lines at once.
    _menuOpens.Kill();
    _menu->SetActive(true);
    if (isOpen) lines->Transform.SetScale({});
    _menuOpens = Tween::Scale(lines, isOpen ? 1 : 0, MenuSeconds).Ease(isOpen ? Easing::OutBack : Easing::InBack);
    // Switched off only after the lines have folded, or the animation wouldn't be seen.
    if (!isOpen) _menuOpens.OnComplete([this] { _menu->SetActive(false); });
}

void OSWorkspace::ShowOsWarning(const std::string& headerKey, const std::string& descriptionKey, const std::string& programId,
                                bool isCritical, float seconds) {
    const OSDatabase::App* program = OSDatabase::FindApp(programId);
    // An id that belongs to no program gets the general sign and colour.
    _warningIcon->SetText(std::string(program ? program->Icon : "alert"));
    // As it looks on the desktop, so that one finds it there.
    _warningFace->SetTint(program ? program->Face : Notice);
    _warnedOf = programId;
    header->SetText(QuelvoLocalization::Translate(headerKey));
    header->SetTint(isCritical ? Alarm : Theme::FindColor("win-text"));
    description->SetText(QuelvoLocalization::Translate(descriptionKey));

    // The last step of an earlier warning would otherwise switch off the card while the new one is
    // on it.
    _warning.Kill();
    GameObject* card = osWarning->Object();
    card->SetActive(true);
    const auto fade = [this](float alpha) {
        return Tween::To(osWarning.Get(), &CanvasGroup::Alpha, &CanvasGroup::SetAlpha, alpha, WarningSeconds);
    };
    // Grows and fades in for half a second, stays, then shrinks and fades out for another half:
    // with the usual 2 seconds it takes 3 in all.
    _warning = Sequence(this)
                   .Append(Tween::Scale(card, 1, WarningSeconds).Ease(Easing::OutBounce))
                   .Join(fade(1))
                   .Wait(seconds)
                   .Append(Tween::Scale(card, 0, WarningSeconds).Ease(Easing::InQuad))
                   .Join(fade(0))
                   .Call([card] { card->SetActive(false); });
}

void OSWorkspace::HideWarning() {
    // Killed first, or the running sequence would go on changing the scale and alpha that are set
    // to zero here. From zero the next warning can grow again.
    _warning.Kill();
    osWarning->SetAlpha(0);
    osWarning->Object()->Transform.SetScale({});
    osWarning->Object()->SetActive(false);
}

void OSWorkspace::FollowWarning() {
    // Where too many windows are open, another warning takes the place of this one.
    const std::string program = _warnedOf;
    const bool isThere = IsInstalled(program);
    TryOpenProgram(isThere ? program : AppManager::Id);
    // Searched for in the pool, because TryOpenProgram returns null when the store was open
    // already. If the limit kept the store shut, nothing is found and the press ends here.
    const auto store = std::ranges::find(panelsPool, AppManager::Id, [](const auto& window) { return window->AppId(); });
    if (!isThere && store != panelsPool.end()) (*store)->GetComponent<AppManager>()->ShowProgram(program);
}

// Only the reaper has a countdown; other viruses pass through without effect.
void OSWorkspace::Follow(Virus& virus) {
    auto* reaper = dynamic_cast<Viruses::OSReaper*>(&virus);
    if (!reaper) return;
    _reaper->SetActive(true);
    reaper->OnTimeChanged.Add(this, [this](float seconds) { _timeLeftTxt->SetText(Format("{0:N1}", seconds)); });
}

// Chooses the texts by the type of virus. Whatever is neither of the first two gets the texts of
// the last branch, so a new kind needs its own branch before it. All of them lead to the cure.
void OSWorkspace::Warn(const Virus& virus, float seconds) {
    if (IsReaper(virus))
        ShowOsWarning("OS_MENU/virus_osReaper_header", "OS_MENU/virus_osReaper_description", Viruses::Cure, true, seconds);
    else if (dynamic_cast<const Viruses::DiskMemoryEater*>(&virus))
        ShowOsWarning("OS_MENU/virus_diskMemoryEater_header", "OS_MENU/virus_diskMemoryEater_description", Viruses::Cure, false, seconds);
    else
        ShowOsWarning("OS_MENU/virus_driversRemover_header", "OS_MENU/virus_driversRemover_description", Viruses::Cure, false, seconds);
}

}
