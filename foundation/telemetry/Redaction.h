#pragma once

#include "foundation/Names.h"

namespace Wirecat {

// The text without what nobody else may know: e-mail addresses, keys and tokens wherever they stand, and the values of
// names such as "password" or "login", be it in JSON, in an address or in a sentence. Rather too much is hidden than too little.
std::string Redact(std::string_view text);

}
