/*
 * Describes orders for loose parts, where a count of parts must share one value in a named
 * property. DeliveryRequirement holds these three fields and builds the text, and its subclasses
 * add only where the kind of part comes from: a template argument, or for drives a class name in
 * the data. The answers on slots and on being met are inherited from ComputerItemsRequirement.
 */
#pragma once

#include "Core/Orders/Requirements/Requirement.h"

// The kinds of loose parts that customers can want to be delivered.
namespace Wirecat::Core::Orders::Requirements::Delivery {

// A number of parts that all have a certain value in one of their members.
class DeliveryRequirement : public ComputerItemsRequirement {
public:
    int Count = 0;
    std::string PropertyName;
    std::string PropertyValue;

    std::string Key() const override { return "item_delivery"; }
    std::string GetIconName(const Catalogues&) const override { return {}; }
    std::string Description(const std::string& formatString, const Catalogues&) const override {
        // The order of the arguments is fixed by the placeholders in the translated texts: kind,
        // property, value, count. Swapping two of them would garble the text in each language.
        return Format(formatString, NameOf(Category()), PropertyName, ReadableAmount(PropertyValue), Count);
    }

    static void Members(auto& type) {
        // Works for the subclasses too, because Category is virtual and dispatches by the object.
        type.Property("Category", &DeliveryRequirement::Category);
        ValueMembers(type);
    }

protected:
    // Kept apart from Members so that DriveDelivery can put its type between the kind and these
    // fields.
    static void ValueMembers(auto& type) {
        type.Field("count", &DeliveryRequirement::Count)
            .Field("propertyName", &DeliveryRequirement::PropertyName)
            .Field("propertyValue", &DeliveryRequirement::PropertyValue);
    }
};

// The kind is part of the type, so it is neither stored nor read from the data.
template <Databases::ItemCategory Kind> class DeliveryOf : public DeliveryRequirement {
public:
    Databases::ItemCategory Category() const override { return Kind; }
};

class PCCaseDelivery : public DeliveryOf<Databases::ItemCategory::Case> {};
class MotherboardDelivery : public DeliveryOf<Databases::ItemCategory::Motherboard> {};
class CpuDelivery : public DeliveryOf<Databases::ItemCategory::CPU> {};
class RamDelivery : public DeliveryOf<Databases::ItemCategory::RAM> {};
class GpuDelivery : public DeliveryOf<Databases::ItemCategory::GPU> {};
class CoolerDelivery : public DeliveryOf<Databases::ItemCategory::Cooler> {};
class PowerSupplyDelivery : public DeliveryOf<Databases::ItemCategory::PowerSupply> {};
class ThermalGreaseDelivery : public DeliveryOf<Databases::ItemCategory::ThermalGrease> {};

class DriveDelivery : public DeliveryRequirement {
public:
    // The name that JSON has for the class of such drives.
    std::string DriveType;

    // Depends on DriveType, so it is meaningful only once that field is filled.
    Databases::ItemCategory Category() const override { return GetCategoryByType(DriveType); }

    static void Members(auto& type) {
        type.Property("Category", &DriveDelivery::Category).Field("type", &DriveDelivery::DriveType);
        ValueMembers(type);
    }
};

}
