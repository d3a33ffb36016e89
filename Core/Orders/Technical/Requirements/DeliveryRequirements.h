#pragma once

#include "Core/Orders/Technical/Requirements/Requirement.h"
#include "foundation/helpers/Range.h"

namespace Wirecat::Core::Orders::Technical::Requirements {

// Loose parts to be delivered, which all have a certain value in one of their members.
class ItemsDelivery : public Requirement {
public:
    bool Draw(const Catalogues& catalogues, Random& random) override;
    RuntimePointer CreateRequirement(const Draft& draft) override;

    static void Members(auto& type) {
        type.Field("itemType", &ItemsDelivery::_itemType)
            .Field("fileName", &ItemsDelivery::_fieldPath)
            .Field("fieldValue", &ItemsDelivery::_fieldValue)
            .Field("range", &ItemsDelivery::_range);
    }

protected:
    int GetStars(const Draft&) const override { return _count; }

private:
    // The name that JSON has for the class of the parts.
    std::string _itemType;
    std::string _fieldPath;
    // Empty for any that there is.
    std::string _fieldValue;
    // How many.
    Helpers::IntRange _range{1, 1};
    int _count = 0;
};

}
