#pragma once

#include "Core/Orders/Order.h"
#include "engine/ui/Button.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Lets the player choose one of the computers that they have built: for a customer, or for a place where it earns money.
class ComputersOverviewInsert : public CBehaviour {
public:
    using Computer = std::shared_ptr<Core::ComputerSystem::Computer>;
    // With the chosen one, or null when the window is closed without a choice.
    using Selection = std::function<void(const Computer&)>;

    // Those that stand in the rooms, each with a sign whether the customer would take it, and what it lacks.
    void InitComputers(const std::shared_ptr<Core::Orders::Order>& order, Selection onSelectComputer);
    // All that have a graphics card.
    void InitComputers(Selection onSelectComputer);

    static void Members(auto& type) {
        type.Field("backdrop", &ComputersOverviewInsert::backdrop)
            .Field("closeBtn", &ComputersOverviewInsert::closeBtn)
            .Field("content", &ComputersOverviewInsert::content)
            .Field("empty", &ComputersOverviewInsert::empty);
    }

protected:
    void OnCreate() override;
    void OnStart() override { AddToPanelsPool(); }

private:
    void Add(const Computer& computer, const std::string& missing = {});
    void Choose(const Computer& computer);

    Selection _onSelectComputer;
    Ref<Button> backdrop, closeBtn;
    Ref<GameObject> content;
    // What is seen when there is nothing to choose from.
    Ref<GameObject> empty;
};

}
