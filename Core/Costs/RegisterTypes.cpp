#include "Core/Costs/RegisterTypes.h"

#include "Core/Costs/CostKinds.h"
#include "engine/data/Types.h"
#include "engine/values/TypeName.h"

namespace Wirecat::Core::CostSystem {

namespace {

template <class Kind> void Register() {
    Types::Register<Kind, Cost>("Wirecat.Core.CostSystem." + TypeName<Kind>() +
                                ", Gamecode, Version=0.0.0.0, Culture=neutral, PublicKeyToken=null");
}

}

void RegisterTypes() {
    Register<CurrencyCost>();
    Register<EnergyCost>();
    Register<AdsCost>();
    Register<ResourceCost>();
    Register<RealPayment>();
    Register<FreeCost>();
}

}
