#pragma once

namespace Wirecat::Core::Databases::Software {

// Makes all kinds of requirements known, so that they can be read and written. To be called at the start.
void RegisterTypes();

}
