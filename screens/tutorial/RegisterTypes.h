#pragma once

namespace Wirecat {

void RegisterTutorialTypes();

}
