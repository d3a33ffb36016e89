/*
 * Puts the readable target amount into the given format.
 */
#include "Core/Costs/Cost.h"

#include "engine/values/Format.h"

namespace Wirecat::Core::CostSystem {

std::string Cost::GetTarget(const std::string& formatString) const { return Format(formatString, Readable(Target())); }

}
