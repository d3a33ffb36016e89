#pragma once

#include "Core/Catalogue/IComputerItemsGetter.h"
#include "engine/data/Json.h"

namespace Wirecat::Core {

// A computer under construction, for tests: parts lie in it in the order in which they were put in.
struct Workbench : ComputerSystem::IComputerItemsGetter {
    std::vector<std::pair<std::shared_ptr<ComputerItemReference>, Item>> Parts;

    void EachItem(Databases::ItemCategory category, CallRef<const ComputerItemReference&, const Item&> use) const override {
        for (const auto& [reference, item] : Parts) {
            if (item->Category() & category) use(*reference, item);
        }
    }
    Workbench& Put(const Item& item, int slot = 0) {
        Parts.emplace_back(item->CreateReference("build"), item).first->SetParent("PC", slot);
        return *this;
    }
};

}
