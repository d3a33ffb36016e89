#include "Core/Season/TechPassData.h"

namespace Wirecat::Core::UserSystem {

namespace {

// The level says how many steps are done. Behind the last one experience goes on as if there were another like it.
class TechPassExperiencePerLevel : public LevelSystem::IExperiencePerLevel {
public:
    explicit TechPassExperiencePerLevel(std::vector<int> stepPoints) : _stepPoints(std::move(stepPoints)) {}

    int MaxLevel() const override { return static_cast<int>(_stepPoints.size()); }
    int GetRequiredExp(int level) const override { return level < MaxLevel() ? _stepPoints.at(level) : _stepPoints.back(); }

private:
    const std::vector<int> _stepPoints;
};

}

void TechPassData::SetTechPass(const std::string& id, std::vector<int> stepPoints) {
    const std::string season = stepPoints.empty() ? "" : id;
    if (season != _id) {
        _id = season;
        _collectedElements.Clear();
        LevelData.Reset(0);
        AdvancedBought = false;
    }
    if (!stepPoints.empty()) LevelData.SetExperiencePerLevel(std::make_shared<TechPassExperiencePerLevel>(std::move(stepPoints)));
}

}
