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
#include "screens/desktop/OSInstaller.h"
#include "screens/desktop/OSWorkspace.h"
#include "screens/desktop/OfficeSuite.h"
#include "screens/desktop/PowerChecker.h"
#include "screens/desktop/StreamVideo.h"
#include "screens/desktop/StressTests.h"
#include "screens/desktop/Wallpapers.h"
#include "screens/rooms/ComputerWork.h"

namespace Wirecat {

void RegisterDesktopTypes() {
    Layout::Register<Antivirus>();
    Layout::Register<AppManager>();
    Layout::Register<AppOverview>();
    Layout::Register<Archive>();
    Layout::Register<AreaController>();
    Layout::Register<BiosController>();
    Layout::Register<Cleaner>();
    Layout::Register<ContentController>();
    Layout::Register<ContentField>();
    Layout::Register<ContentFiller>();
    Layout::Register<CyclicalScrollViewZoom>();
    Layout::Register<Decoder>();
    Layout::Register<Diagnostic>();
    Layout::Register<DifficultyButton>();
    Layout::Register<DriverPack>();
    Layout::Register<FloppyOverview>();
    Layout::Register<FloppyPlaceInteraction>();
    Layout::Register<FrameScreen>();
    Layout::Register<GPUTestInfo>();
    Layout::Register<GameHUB>();
    Layout::Register<GameMenu>();
    Layout::Register<GameView>();
    Layout::Register<GpuStressTest>();
    Layout::Register<InfoLine>();
    Layout::Register<InstallStep>();
    Layout::Register<KoiInstaller>();
    Layout::Register<MemoryManager>();
    Layout::Register<MonitorController>();
    Layout::Register<MonitorView>();
    Layout::Register<MothInstaller>();
    Layout::Register<OSButton>();
    Layout::Register<OSCT>();
    Layout::Register<OSController>();
    Layout::Register<OSSelector>();
    Layout::Register<OSWorkspace>();
    Layout::Register<OfficeSuite>();
    Layout::Register<OfficeSuiteApp>();
    Layout::Register<OverclockElement>();
    Layout::Register<PigeonInstaller>();
    Layout::Register<PowerChecker>();
    Layout::Register<StreamVideo>();
    Layout::Register<WallpaperElement>();
    Layout::Register<Wallpapers>();
    Layout::Register<WattCounter>();
    Layout::Register<xTorrent>();

    ComputerWork::PowerOn = &MonitorController::Open;
    Core::Outside::ShowOsWarning = [](const std::string& header, const std::string& description, const std::string& programId) {
        if (OSWorkspace* desktop = OSWorkspace::Instance.Get()) desktop->ShowOsWarning(header, description, programId);
    };
}

}
