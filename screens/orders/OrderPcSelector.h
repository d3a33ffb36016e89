#pragma once

#include "Core/Orders/Order.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// The computer of an order. A customer's says where it stands. For a new one, the player chooses among those that they have built.
class OrderPcSelector : public Component {
public:
    using Computer = std::shared_ptr<Core::ComputerSystem::Computer>;

    // Tells of each choice; null when the player takes it back.
    void Init(const std::shared_ptr<Core::Orders::Order>& order, const Computer& computer,
              std::function<void(const Computer&)> onChangeComputer);

    static void Members(auto& type) {
        type.Field("actionButton", &OrderPcSelector::actionButton)
            .Field("_pcOverviewBtn", &OrderPcSelector::_pcOverviewBtn)
            .Field("actionBtnIcon", &OrderPcSelector::actionBtnIcon)
            .Field("actionText", &OrderPcSelector::actionText)
            .Field("icon", &OrderPcSelector::icon)
            .Field("title", &OrderPcSelector::title)
            .Field("info", &OrderPcSelector::info);
    }

protected:
    void OnCreate() override;

private:
    void SetPCState(const Computer& computer);
    void Tell(const std::string& text, const char* color);
    // What the player has to know before they hand it over.
    void TellState(const Core::ComputerSystem::Computer& computer);
    void SelectPC();
    void GoToPC();
    // Where the customer's computer stands.
    std::string Whereabouts() const;

    Ref<Button> actionButton, _pcOverviewBtn;
    Ref<Label> actionBtnIcon, actionText, title, info;
    Ref<Image> icon;
    std::shared_ptr<Core::Orders::Order> _order;
    Computer _selectedComputer;
    std::function<void(const Computer&)> _onChangeComputer;
};

}
