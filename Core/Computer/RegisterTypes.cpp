/*
 * Registers the three virus classes with the type converter under their base Virus; a further kind
 * needs a line of its own here.
 */
#include "Core/Computer/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Computer/Viruses.h"

namespace Wirecat::Core::ComputerSystem {

using JsonConverters::StrongTypeConverter;
using namespace Software::Viruses;

void RegisterTypes() {
    StrongTypeConverter::Register<DiskMemoryEater, Virus>();
    StrongTypeConverter::Register<DriversRemover, Virus>();
    StrongTypeConverter::Register<OSReaper, Virus>();
}

}
