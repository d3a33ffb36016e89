#pragma once

#include "backend/core/WSSession.h"
#include "backend/models/currency_rate/CurrencyRate.h"

namespace QUELVOAPI::Modules {

// What coins are worth: a CurrencyRate as soon as the session is open, and another whenever something is sent.
class CurrencyRateModule {
public:
    template <class T> Core::WSSession<T> Start() { return {"/ws/currencyrate", false}; }
};

}
