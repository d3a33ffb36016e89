/*
 * Registers Period with the JSON converter as a kind of Logic.
 */
#include "Core/Purchasing/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Purchasing/Period.h"

namespace Wirecat::Core::Purchasing {

void RegisterTypes() { JsonConverters::StrongTypeConverter::Register<Period, Logic>(); }

}
