#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/rooms/OrderRequirementsOverview.h"

namespace Wirecat {

// The table on which one works: where computers are built, or where they are switched on. Any stands for a new computer.
enum class TableSelectorType { BuildingTable, OsTable, Any };

// A card of the table's selector: a computer to work on, or a new one.
class TableSelectorBtn : public Component {
public:
    // Without an ID it is the card for a new computer.
    void Set(const std::string& pcId, TableSelectorType type);

    static void Members(auto& type) {
        type.Field("caseImage", &TableSelectorBtn::caseImage)
            .Field("bg", &TableSelectorBtn::bg)
            .Field("title", &TableSelectorBtn::title)
            .Field("description", &TableSelectorBtn::description)
            .Field("orderRequirementsOverview", &TableSelectorBtn::orderRequirementsOverview);
    }

protected:
    void OnCreate() override;

private:
    void Click();

    Ref<Image> caseImage, bg;
    Ref<Label> title, description;
    Ref<OrderRequirementsOverview> orderRequirementsOverview;
    std::string _pcId;
    TableSelectorType _type = TableSelectorType::Any;
};

}
