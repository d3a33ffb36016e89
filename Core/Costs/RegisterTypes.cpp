/*
 * Registers each concrete cost with the converter under its base Cost, which lets a record hold
 * them as pointers to Cost; a new kind needs its own line.
 */
#include "Core/Costs/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Costs/CostKinds.h"

namespace Wirecat::Core::CostSystem {

using JsonConverters::StrongTypeConverter;

void RegisterTypes() {
    StrongTypeConverter::Register<CurrencyCost, Cost>();
    StrongTypeConverter::Register<EnergyCost, Cost>();
    StrongTypeConverter::Register<AdsCost, Cost>();
    StrongTypeConverter::Register<ResourceCost, Cost>();
    StrongTypeConverter::Register<RealPayment, Cost>();
    StrongTypeConverter::Register<FreeCost, Cost>();
}

}
