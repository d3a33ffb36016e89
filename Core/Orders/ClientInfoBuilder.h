#pragma once

#include "Core/Orders/Order.h"
#include "engine/values/Random.h"

namespace Wirecat::Core::Orders {

// Finds the customer for an order that comes by itself.
class ClientInfoBuilder {
public:
    // A story that has a place for the name of a man or a woman, "[MaleName]" or "[FemaleName]", is told by one. Others are anybody's.
    static std::shared_ptr<ClientInfo> Build(std::string_view description, Random& random);

    // All whom the workshop serves, by their first names.
    static const std::vector<std::string>& Names();

private:
    static std::string GenerateEmail(const std::string& name, Random& random);
};

}
