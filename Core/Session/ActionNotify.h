#pragma once

#include "backend-data/core/IErrorNotify.h"
#include "foundation/Names.h"

namespace Wirecat::Core::Managers {

// Shows the player why something was refused, for the rules whose refusals they have to understand.
class ActionNotify : public QUELVOAPI::Data::IErrorNotify {
public:
    // The texts for the reasons have keys that begin with this.
    explicit ActionNotify(std::string keys = "ROOMS/") : _keys(std::move(keys)) {}

    using IErrorNotify::Notify;
    void Notify(const std::string& reason) override;

private:
    std::string _keys;
};

}
