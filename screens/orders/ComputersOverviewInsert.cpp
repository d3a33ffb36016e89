/*
 * Fills a window with one CaseButton for each computer on offer and reports a single answer. One
 * way in sorts and judges the computers against an order, the other takes those from the inventory
 * that have a graphics card. Both store the callback first and then call Add, and every tap, on a
 * card, the backdrop or the closing key, ends in Choose.
 */
#include "screens/orders/ComputersOverviewInsert.h"

#include "Core/Inventory/Inventory.h"
#include "Core/Orders/Catalogues.h"
#include "Core/Orders/OrderExtensions.h"
#include "Core/Rooms/ComputerManager.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/orders/CaseButton.h"

namespace Wirecat {

using Core::Databases::ItemCategory;
using Core::UserSystem::User;

namespace {

using Wishes = decltype(Core::Orders::Order::Requirements);

// It thins out a copy, so the order keeps its full list of requirements.
Wishes OpenWishes(const Core::Orders::Order& order, const Core::ComputerSystem::Computer& computer) {
    Wishes open = order.Requirements;
    std::erase_if(open, [&, catalogues = Core::Orders::Catalogues::Loaded()](const auto& wish) {
        return wish->IsMetBy(order, &computer, catalogues);
    });
    return open;
}

// What keeps it from being handed over; empty when nothing does.
std::string FindFault(const Core::Orders::Order& order, const Core::ComputerSystem::Computer& computer) {
    // Missing parts are named before any wish is looked at. A single open wish is then described
    // in words, but several are only counted: two open out of five give "2" and "5".
    const auto catalogues = Core::Orders::Catalogues::Loaded();
    const std::string parts = Core::Orders::OrderExtensions::NameMissingParts(order, computer, catalogues);
    if (!parts.empty()) return parts;
    const Wishes open = OpenWishes(order, computer);
    if (open.empty()) return {};
    if (open.size() > 1)
        return QuelvoLocalization::Translate("ORDERS_MENU/missing_wishes",
                                             {Format("{0}", open.size()), Format("{0}", order.Requirements.size())});
    return open.front()->Description(QuelvoLocalization::Translate(open.front()->TranslationKey()), catalogues);
}

}

void ComputersOverviewInsert::OnCreate() {
    for (const Ref<Button>& button : {backdrop, closeBtn}) button->OnClick.Add(this, [this] { Choose(nullptr); });
}

void ComputersOverviewInsert::InitComputers(const std::shared_ptr<Core::Orders::Order>& order, Selection onSelectComputer) {
    _onSelectComputer = std::move(onSelectComputer);
    // This is a copy too, so dropping and sorting computers doesn't disturb the manager's list.
    auto own = Core::UserService::Managers().ComputerManager->Computers();
    std::erase_if(own, [](const Computer& computer) { return !computer->CanSellOrDisassemble(); });
    // First those with the fewest open wishes.
    std::ranges::stable_sort(own, {}, [&](const Computer& computer) { return OpenWishes(*order, *computer).size(); });
    // The order of the list depends on wishes alone, and equals keep their places: with 2, 0 and 2
    // open wishes, the second computer comes first, then the first and the third. One that lacks
    // parts can therefore still stand at the top.
    for (const Computer& computer : own) Add(computer, FindFault(*order, *computer));
}

void ComputersOverviewInsert::InitComputers(Selection onSelectComputer) {
    _onSelectComputer = std::move(onSelectComputer);
    for (const Computer& computer : User::Instance->Inventory->Computers) {
        if (!computer || !computer->CanSellOrDisassemble()) continue;
        if (computer->HasItem(ItemCategory::GPU)) {
            Add(computer);
        } else {
            // The hint now says that a card is lacking, not a computer. If a suitable computer
            // turns up before or after this one, Add hides the whole hint anyway.
            Child(*empty, "NothingYet").SetActive(false);
            Child(*empty, "NoCard").SetActive(true);
        }
    }
}

void ComputersOverviewInsert::Add(const Computer& computer, const std::string& missing) {
    empty->SetActive(false);
    Layout::Create("parts/CaseButton", content.Get())->GetComponent<CaseButton>()->InitCase(computer, missing, [this, computer] {
        Choose(computer);
    });
}

// The callback is taken out before it is called, so a second tap, or a call back into this window,
// finds none and can't answer twice. Null goes through as well and means no choice.
void ComputersOverviewInsert::Choose(const Computer& computer) {
    // It closes at the first answer.
    if (const Selection answer = std::exchange(_onSelectComputer, {})) answer(computer);
    RmDropFromPool();
}

}
