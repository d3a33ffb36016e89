#pragma once

#include "Core/Mining/MiningManager.h"
#include "Core/Session/UserService.h"
#include "foundation/time/TimeService.h"

namespace Wirecat {

// Tells from afar that every computer in the cellar has a full purse and waits.
class MiningNotice : public Component {
public:
    static void Members(auto& type) { type.Field("notification", &MiningNotice::notification); }

protected:
    void OnStart() override {
        constexpr float SecondsBetween = 3;
        const auto refresh = [this] { notification->SetActive(Core::UserService::Managers().MiningManager->IsAllComputersFinishMining()); };
        TimeService::Interval(SecondsBetween, std::function<void()>(refresh), this, true);
    }

private:
    Ref<GameObject> notification;
};

}
