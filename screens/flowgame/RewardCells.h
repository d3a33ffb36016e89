#pragma once

#include "Core/Rewards/Reward.h"
#include "engine/objects/GameObject.h"

namespace Wirecat {

// Puts what was won into a row, a card for each reward, one after the other.
void ShowRewardCells(GameObject& row, const Core::RewardsSystem::Reward::List& rewards);

}
