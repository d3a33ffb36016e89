/*
 * Registers the concrete requirement classes with the type converter, each under the common base
 * Requirement.
 */
#include "Core/Software/RegisterTypes.h"

#include "Core/Catalogue/StrongTypeConverter.h"
#include "Core/Software/RequirementKinds.h"

namespace Wirecat::Core::Databases::Software {

using JsonConverters::StrongTypeConverter;

void RegisterTypes() {
    // A new kind needs its own line here. FrequencyRequirement and MemorySizeRequirement have
    // none, because they are abstract and no object can be of just that type.
    StrongTypeConverter::Register<CpuFrequencyRequirement, Requirement>();
    StrongTypeConverter::Register<CpuThreadRequirement, Requirement>();
    StrongTypeConverter::Register<RamFrequencyRequirement, Requirement>();
    StrongTypeConverter::Register<TotalRamSizeRequirement, Requirement>();
    StrongTypeConverter::Register<GpuCoreFrequencyRequirement, Requirement>();
    StrongTypeConverter::Register<GpuRamCapacityRequirement, Requirement>();
    StrongTypeConverter::Register<GPURamFrequencyRequirement, Requirement>();
    StrongTypeConverter::Register<TotalDriveSizeRequirement, Requirement>();
}

}
