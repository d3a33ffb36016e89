/*
 * Turns a template for loose parts into the delivery that a player has to make. Draw settles the
 * count and, where the template names a field but no value, picks one of the values that the
 * catalogue has for it. CreateRequirement then copies the results into the runtime object that
 * NewDelivery chooses by category. Draw has to come first, as the count is 0 until then.
 */
#include "Core/Orders/Technical/Requirements/DeliveryRequirements.h"

#include "Core/Orders/Requirements/DeliveryRequirements.h"

namespace Wirecat::Core::Orders::Technical::Requirements {

using namespace Orders::Requirements::Delivery;
using Databases::ItemCategory;

namespace {

std::shared_ptr<DeliveryRequirement> NewDelivery(ItemCategory category, const std::string& type) {
    switch (category) {
    case ItemCategory::Case:
        return std::make_shared<PCCaseDelivery>();
    case ItemCategory::Motherboard:
        return std::make_shared<MotherboardDelivery>();
    case ItemCategory::CPU:
        return std::make_shared<CpuDelivery>();
    case ItemCategory::Cooler:
        return std::make_shared<CoolerDelivery>();
    case ItemCategory::RAM:
        return std::make_shared<RamDelivery>();
    case ItemCategory::GPU:
        return std::make_shared<GpuDelivery>();
    case ItemCategory::PowerSupply:
        return std::make_shared<PowerSupplyDelivery>();
    case ItemCategory::ThermalGrease:
        return std::make_shared<ThermalGreaseDelivery>();
    case ItemCategory::SATA:
    case ItemCategory::M2:
    // Drives of all three categories share one class, so the type's name goes along to tell them
    // apart.
    case ItemCategory::Drive: {
        const auto drive = std::make_shared<DriveDelivery>();
        drive->DriveType = type;
        return drive;
    }
    default:
        // Throwing instead of returning null lets CreateRequirement use the result unchecked.
        throw ArgumentException("Nobody delivers " + type);
    }
}

}

bool ItemsDelivery::Draw(const Catalogues& catalogues, Random& random) {
    // The upper bound is exclusive, hence the + 1: the default range of 1 to 1 asks for Int(1, 2)
    // and gives 1.
    _count = random.Int(_range.From, _range.To + 1);
    // A value that is already there wins. That includes one drawn before, so a second Draw on the
    // same object would keep it.
    if (!_fieldValue.empty() || _fieldPath.empty()) return true;
    const ItemCategory category = Orders::Requirements::Requirement::GetCategoryByType(_itemType);
    const std::vector<AnyValue> values = catalogues.Parts->GetDistinctFieldValues(category, _fieldPath);
    if (!values.empty()) _fieldValue = random.Pick(values).ToText();
    return !values.empty();
}

RuntimePointer ItemsDelivery::CreateRequirement(const Draft&) {
    const auto delivery = NewDelivery(Orders::Requirements::Requirement::GetCategoryByType(_itemType), _itemType);
    delivery->Count = _count;
    delivery->PropertyName = _fieldPath;
    delivery->PropertyValue = _fieldValue;
    return delivery;
}

}
