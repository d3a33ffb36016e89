#pragma once

#include "backend-data/core/IErrorNotify.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Managers {

// Shows the player why something was refused, for the rules whose refusals he has to understand.
class ActionNotify : public QUELVOAPI::Data::IErrorNotify {
public:
    using IErrorNotify::Notify;
    void Notify(const std::string& reason) override;
};

}
