#pragma once

namespace Wirecat::Core::ComputerSystem {

// Makes the kinds of viruses known, so that computers can be read and copied.
void RegisterTypes();

}
