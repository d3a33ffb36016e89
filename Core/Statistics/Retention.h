#pragma once

#include "backend-data/models/Retention.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem::StatisticsSystem {

using QUELVOAPI::Data::UserSystem::StatisticsSystem::Retention;

}
