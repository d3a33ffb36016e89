/*
 * Fills the table of desktop programs and registers the types that their layouts are built from.
 * Each entry of the table is made by a helper that registers the window's type on the way, so the
 * table and the registry can't drift apart. Types that aren't programs follow in a plain list. At
 * the end two hooks are set, through which code outside the desktop opens the monitor and shows
 * warnings. All of this has to run before such a layout is created or a hook is called.
 */
#include "screens/desktop/RegisterTypes.h"

#include "Core/Outside.h"
#include "engine/scene/Layout.h"
#include "screens/desktop/Antivirus.h"
#include "screens/desktop/AppManager.h"
#include "screens/desktop/BiosController.h"
#include "screens/desktop/Cleaner.h"
#include "screens/desktop/Decoder.h"
#include "screens/desktop/Diagnostic.h"
#include "screens/desktop/DifficultyButton.h"
#include "screens/desktop/DriverPack.h"
#include "screens/desktop/FloppyPlaceInteraction.h"
#include "screens/desktop/FrameScreen.h"
#include "screens/desktop/GameHUB.h"
#include "screens/desktop/GameView.h"
#include "screens/desktop/InfoLine.h"
#include "screens/desktop/LegacyBios.h"
#include "screens/desktop/MemoryManager.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/MonitorView.h"
#include "screens/desktop/OSDatabase.h"
#include "screens/desktop/OSInstaller.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OfficeSuite.h"
#include "screens/desktop/PowerChecker.h"
#include "screens/desktop/SlideOutAnimation.h"
#include "screens/desktop/StreamVideo.h"
#include "screens/desktop/StressTests.h"
#include "screens/desktop/Wallpapers.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

namespace {

// A program of the desktop. The layout of its window has the name of its class.
template <class Window> OSDatabase::App Program(std::string_view id, std::string_view icon, Color face) {
    // Registering is a side effect of making the entry. A program taken out of the table loses its
    // registration too, unless it is then added to the list below.
    Layout::Register<Window>();
    // The entry holds the window's type only as a name, so the type has to be registered under it
    // for the window to be made later.
    return {id, icon, face, TypeName<Window>()};
}

}

void RegisterDesktopTypes() {
    // The table is assigned as a whole and not appended to, so whatever it held before is
    // replaced. Its order is the one written here and doesn't follow the ids: PR-007 comes first
    // and PR-001 much later.
    OSDatabase::Apps = {
        Program<GameHUB>("PR-007", "gamepad-variant", {0xE0, 0x56, 0x7E}),
        Program<AppManager>(AppManager::Id, "shopping", {0x8E, 0x63, 0xEC}),
        Program<xTorrent>("PR-012", "download", {0x3C, 0x7F, 0x72}),
        Program<PowerChecker>("PR-013", "ruler", {0x7A, 0x5A, 0x48}),
        Program<WattCounter>("PR-014", "flash", {0xE5, 0x8E, 0x3C}),
        Program<Decoder>("PR-01A", "key-variant", {0x2E, 0x5F, 0x86}),
        Program<Archive>("PR-01B", "archive", {0x7A, 0x5A, 0x48}),
        Program<Antivirus>("PR-004", "shield", {0x2F, 0x9C, 0x8A}),
        Program<Cleaner>("PR-005", "broom", {0xE5, 0x8E, 0x3C}),
        Program<DriverPack>("PR-003", "wrench", {0x4B, 0x7F, 0xC4}),
        Program<Diagnostic>("PR-006", "heart-pulse", {0xD9, 0x54, 0x6A}),
        Program<OfficeSuite>("PR-001", "file-document", {0xC9, 0x8A, 0x28}),
        Program<Wallpapers>("PR-002", "image", {0x3C, 0x7F, 0x72}),
        Program<GpuStressTest>("PR-008", "cube", {0x5F, 0x97, 0xF0}),
        Program<OSCT>("PR-009", "pulse", {0xB8, 0x65, 0x1A}),
    };

    // These have no id, icon or colour of their own. A new component that a desktop layout uses
    // belongs here, a new program in the table above.
    Layout::Register<AppOverview>();
    Layout::Register<AreaController>();
    Layout::Register<BiosController>();
    Layout::Register<ContentController>();
    Layout::Register<ContentField>();
    Layout::Register<ContentFiller>();
    Layout::Register<CyclicalScrollViewZoom>();
    Layout::Register<DifficultyButton>();
    Layout::Register<FloppyOverview>();
    Layout::Register<FloppyPlaceInteraction>();
    Layout::Register<FrameScreen>();
    Layout::Register<GPUTestInfo>();
    Layout::Register<GameMenu>();
    Layout::Register<GameView>();
    Layout::Register<InfoLine>();
    Layout::Register<InstallStep>();
    Layout::Register<KoiInstaller>();
    Layout::Register<MemoryManager>();
    Layout::Register<MonitorController>();
    Layout::Register<MonitorView>();
    Layout::Register<MothInstaller>();
    Layout::Register<OSButton>();
    Layout::Register<OSController>();
    Layout::Register<OSSelector>();
    Layout::Register<OSWorkspace>();
    Layout::Register<OfficeSuiteApp>();
    Layout::Register<OverclockElement>();
    Layout::Register<PigeonInstaller>();
    Layout::Register<SlideOutAnimation>();
    Layout::Register<StreamVideo>();
    Layout::Register<WallpaperElement>();

    ComputerWork::PowerOn = &MonitorController::Open;
    Core::Outside::ShowOsWarning = [](const std::string& header, const std::string& description, const std::string& programId) {
        // The desktop is looked up at each call and not kept, since it may not exist yet or any
        // more. Without one the warning is dropped.
        if (OSWorkspace* desktop = OSWorkspace::Instance.Get()) desktop->ShowOsWarning(header, description, programId);
    };
}

}
