#include "screens/city/NewsController.h"

#include "Core/City/MapActivitiesManager.h"
#include "Core/Locks/Locks.h"
#include "Core/Session/UserService.h"
#include "screens/city/CitySigns.h"
#include "screens/city/NewsPanel.h"
#include "screens/city/NewsText.h"

namespace Wirecat {

using Core::City::MapActivitiesManager;

void NewsController::OnStart() {
    _button->OnClick.Add(this, &NewsController::Open);
    CitySigns::Follow(*this, *_kiosk);
    _kiosk->OnClick.Add(this, &NewsController::Open);
    _kiosk->OnPointedAt.Add(this, &NewsController::CallOut);
    CallOut(false);
    // The date may have changed since the last look.
    Object()->GetComponentInParents<CitySigns>()->OnSeen.Add(this, &NewsController::ShowToday);
    ShowToday();
}

void NewsController::ShowToday() {
    _headline->SetText(NewsText("header", Clock::UtcNow().ToLocal().Day()));
    SetNewSpriteEnabled();
}

void NewsController::Open() {
    if (!Core::UserSystem::User::Instance->UnlockedMechanicsData->IsUnlocked("NewsKiosk")) return;
    // The paper is that of the day on which it is opened, however long the kiosk has been there.
    if (NewsPanel* panel = NewsPanel::Open()) {
        panel->Init(Clock::UtcNow().ToLocal(), [kiosk = Ref(this)] {
            if (kiosk) kiosk->SetNewSpriteEnabled();
        });
    }
}

void NewsController::SetNewSpriteEnabled() {
    const std::string id = MapActivitiesManager::NewsIdOf(Clock::UtcNow().ToLocal().Day());
    _badge->SetActive(!Core::UserService::Managers().MapActivitiesManager->ChecKAlreadyBoughtNews(id));
}

}
