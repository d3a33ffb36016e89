/*
 * Registers the classes that offer definitions can name as conditions or group types, so that the
 * JSON reader can create the right one behind a pointer to its base.
 */
#include "Core/Offers/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Offers/ConditionKinds.h"
#include "Core/Offers/Offers.h"

namespace Wirecat::Core::Offers {

namespace {

// The files know them by where they once stood.
template <class Base, class... Kinds> void Register(const std::string& place) {
    (JsonConverters::StrongTypeConverter::Register<Kinds, Base>(place + TypeName<Kinds>()), ...);
}

}

void RegisterTypes() {
    using namespace Conditions;
    using namespace GroupTypes;
    // A definition names a kind by this prefix followed by what TypeName gives. Changing either
    // would leave existing definitions without a match.
    Register<Condition, CurrencyCondition, DelayCondition, EnergyCondition, FlowGameEndCondition, MiningCollectsCondition, SceneCondition,
             SessionsCondition, TutorialFinishCondition, AndCondition, OrCondition>("Offers.Core.Conditions.");
    Register<Condition, InAppPurchases::CurrencyPurchaseCondition>("Offers.Core.Conditions.InAppPurchases.");
    Register<GroupType, ChainDeals, EachOfferPurchase, SinglePurchase, UnlimitedPurchases>("Offers.Core.GroupTypes.");
}

}
