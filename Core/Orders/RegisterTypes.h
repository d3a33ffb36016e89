#pragma once

namespace Wirecat::Core::Orders {

// Makes the conditions of customers known, so that orders can be read and copied.
void RegisterTypes();

}
