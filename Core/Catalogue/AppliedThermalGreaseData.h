#pragma once

#include "engine/values/DateTime.h"
#include "foundation/Names.h"

namespace Wirecat::Core {

// The grease that was spread on a processor. Without any the amount is 0.
struct AppliedThermalGreaseData {
    // How much of the processor it covers, up to 1.
    float Amount = 0;
    // The ID that the catalogue has for it.
    std::string TgDbId;
    DateTime AppliedAt;

    // The time of spreading is now.
    static AppliedThermalGreaseData Create(float amount, std::string tgDbId);

    static void Members(auto& type) {
        type.Field("Amount", &AppliedThermalGreaseData::Amount)
            .Field("TgDbId", &AppliedThermalGreaseData::TgDbId)
            .Field("AppliedAt", &AppliedThermalGreaseData::AppliedAt);
    }
};

}
