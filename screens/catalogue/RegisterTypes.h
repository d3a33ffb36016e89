#pragma once

namespace Wirecat {

// Makes the tiles and the card of parts known to layouts.
void RegisterCatalogueTypes();

}
