#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// Writes a figure, which hops when it has changed.
void ShowFigure(const Ref<Label>& label, const std::string& text);

}
