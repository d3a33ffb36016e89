/*
 * Loads the templates and finds one by its id, whose prefix tells which of the three lists to
 * search.
 */
#include "Core/Orders/Technical/OrdersDB.h"

#include "Core/Catalogue/CatalogueFile.h"

namespace Wirecat::Core::Orders::Technical {

std::shared_ptr<const OrdersDB> OrdersDB::Load(const std::filesystem::path& file) { return Databases::CatalogueFile::Load<OrdersDB>(file); }

const Order* OrdersDB::operator[](std::string_view orderId) const {
    const std::pair<std::string_view, const std::vector<Pointer>*> lists[] = {
        {"buildOrder", &BuildingOrders}, {"osOrder", &SoftwareOrders}, {"dvOrder", &DeliveryOrders}};
    // "osOrder.x" gives "osOrder". Without a dot, find returns npos and the whole id is the
    // prefix. An unknown prefix ends in null.
    const std::string_view prefix = orderId.substr(0, orderId.find('.'));
    for (const auto& [name, orders] : lists) {
        if (name != prefix) continue;
        const auto found = std::ranges::find_if(*orders, [&](const Pointer& order) { return order->OrderId == orderId; });
        return found == orders->end() ? nullptr : found->get();
    }
    return nullptr;
}

}
