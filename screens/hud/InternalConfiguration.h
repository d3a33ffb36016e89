#pragma once

#include "foundation/Names.h"

namespace Wirecat {

// How long things take on the screen when money comes and goes. The values are in a file, so that they can be tried out without a
// new build; what the file doesn't say is as here.
struct InternalConfiguration {
    // What was earned shows itself, and then leaps to its counter: so many seconds, so high, in so many jumps.
    float CurrencyUI_Add_appearDuration = 1;
    float CurrencyUI_Add_moveDuration = 2;
    float CurrencyUI_Add_jumpPower = 2;
    int CurrencyUI_Add_numJumps = 1;
    // What was paid appears below the counter, stays and fades.
    float CurrencyUI_Minus_fadeInDuration = 0.5f;
    float CurrencyUI_Minus_pauseDuration = 0.5f;
    float CurrencyUI_Minus_fadeOutDuration = 0.5f;

    // Never null. The program reads the file at its start.
    static std::shared_ptr<const InternalConfiguration> Instance;
    static std::shared_ptr<const InternalConfiguration> Load(const std::filesystem::path& file);

    static void Members(auto& type) {
        type.Field("CurrencyUI_Add_appearDuration", &InternalConfiguration::CurrencyUI_Add_appearDuration)
            .Field("CurrencyUI_Add_moveDuration", &InternalConfiguration::CurrencyUI_Add_moveDuration)
            .Field("CurrencyUI_Add_jumpPower", &InternalConfiguration::CurrencyUI_Add_jumpPower)
            .Field("CurrencyUI_Add_numJumps", &InternalConfiguration::CurrencyUI_Add_numJumps)
            .Field("CurrencyUI_Minus_fadeInDuration", &InternalConfiguration::CurrencyUI_Minus_fadeInDuration)
            .Field("CurrencyUI_Minus_pauseDuration", &InternalConfiguration::CurrencyUI_Minus_pauseDuration)
            .Field("CurrencyUI_Minus_fadeOutDuration", &InternalConfiguration::CurrencyUI_Minus_fadeOutDuration);
    }
};

}
