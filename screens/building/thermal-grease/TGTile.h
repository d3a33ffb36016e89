#pragma once

#include "screens/catalogue/HWButtonBaseView.h"

namespace Wirecat {

// A tube of thermal grease: how much is left in it, or what it costs.
class TGTile : public HWButtonBaseView {
public:
    using Item = std::shared_ptr<const Core::Databases::ComputerItems::ComputerItem>;

    Event<> OnChosen;

    // The player has none of those that are for sale.
    void Set(const Item& item, const std::string& note, int count);
    void SetNote(const std::string& note) const { Write("Points", note); }
    void SetChosen(bool isChosen) const { Switch("Chosen", isChosen); }

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    Item _item;
};

}
