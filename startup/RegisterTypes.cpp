/*
 * Tells the layouts which component classes there are, first through the functions of the modules
 * and then class by class. Game's constructor calls it after the app is made and before the scene
 * "Base" is loaded, so that the scene finds its components. A new component needs a line here or
 * in the function of its module.
 */
#include "Core/Catalogue/RegisterTypes.h"
#include "Core/Computer/RegisterTypes.h"
#include "Core/Costs/RegisterTypes.h"
#include "Core/FlowGame/LeaderboardsService.h"
#include "Core/Mail/RegisterTypes.h"
#include "Core/Notifications/NotificationsService.h"
#include "Core/Offers/RegisterTypes.h"
#include "Core/Orders/OrdersService.h"
#include "Core/Orders/RegisterTypes.h"
#include "Core/People/RegisterTypes.h"
#include "Core/Purchasing/RegisterTypes.h"
#include "Core/Quests/RegisterTypes.h"
#include "Core/Rewards/RegisterTypes.h"
#include "Core/Session/UserService.h"
#include "Core/Software/RegisterTypes.h"
#include "Core/Statistics/StatisticsService.h"
#include "Core/Tasks/DailyTasksService.h"
#include "Core/Tasks/RegisterTypes.h"
#include "Core/Tutorial/RegisterTypes.h"
#include "Core/User/EconomyService.h"
#include "backend/localization/LocalizationService.h"
#include "backend/localization/LocalizationText.h"
#include "backend/service/QUELVOAPIService.h"
#include "engine/scene/Layout.h"
#include "foundation/services/SceneService.h"
#include "foundation/services/TransitionService.h"
#include "foundation/telemetry/AnalyticsRemoteConfigService.h"
#include "foundation/telemetry/AttributionService.h"
#include "foundation/telemetry/ProductAnalyticsService.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/time/ServerTime.h"
#include "foundation/ui/RegisterTypes.h"
#include "screens/RegisterTypes.h"
#include "startup/Game.h"
#include "startup/loading/BaseSceneController.h"
#include "startup/loading/GameLoader.h"

namespace Wirecat {

void RegisterTypes() {
    // These functions bear the same name as this one and differ only by namespace. The namespace
    // has to be written out: a bare RegisterTypes() in here would call this function again,
    // without end.
    Core::Databases::RegisterTypes();
    Core::CostSystem::RegisterTypes();
    Core::Databases::Software::RegisterTypes();
    Core::ComputerSystem::RegisterTypes();
    Core::Orders::RegisterTypes();
    Core::RewardsSystem::RegisterTypes();
    Core::Quests::RegisterTypes();
    Core::DailyTasks::RegisterTypes();
    Core::Tasks::NPC::RegisterTypes();
    Core::Tutorial::RegisterTypes();
    MailBox::RegisterTypes();
    Core::Offers::RegisterTypes();
    Core::Purchasing::RegisterTypes();

    Layout::Register<QUELVOAPI::Service::QUELVOAPIService>();
    Layout::Register<QUELVOAPI::Localization::LocalizationService>();
    Layout::Register<QUELVOAPI::Localization::LocalizationText>();
    // Lets layouts write the key alone for a LocalizationText, the component registered just
    // above. Both names are plain strings, so the compiler won't notice when the class is renamed
    // and this line is not.
    Layout::RegisterShorthand("_localizationKey", "LocalizationText");

    RegisterFoundationTypes();
    RegisterScreenTypes();
    // The class is the template argument, so each one registered like this needs its header among
    // the includes.
    Layout::Register<SceneService>();
    Layout::Register<TransitionOverlay>();
    Layout::Register<TransitionService>();
    Layout::Register<ServerTime>();
    Layout::Register<ThreadedLogger>();
    Layout::Register<AnalyticsRemoteConfigService>();
    Layout::Register<AttributionService>();
    Layout::Register<ProductAnalyticsService>();

    // Services from the Core folders are named one by one, even where the folder has a function
    // that is called above, as with Core/Orders. Whoever moves or removes one has to look in both
    // places.
    Layout::Register<Core::DailyTasksService>();
    Layout::Register<Core::EconomyService>();
    Layout::Register<Core::FlowGame::LeaderboardsService>();
    Layout::Register<Core::NotificationsService>();
    Layout::Register<Core::OrdersService>();
    Layout::Register<Core::StatisticsService>();
    Layout::Register<Core::UserService>();

    Layout::Register<BaseSceneController>();
    Layout::Register<GameLoader>();
    Layout::Register<StepBar>();
}

}
