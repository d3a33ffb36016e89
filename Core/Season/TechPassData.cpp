/*
 * Moves the player's record from one season to another: progress is put away under the old ID, the
 * fields are emptied, and whatever was kept under the new ID is brought back.
 */
#include "Core/Season/TechPassData.h"

namespace Wirecat::Core::UserSystem {

namespace {

// As many as a year has.
constexpr int MostFormerSeasons = 6;

// The level says how many steps are done. Behind the last one experience goes on as if there were another like it.
class TechPassExperiencePerLevel : public LevelSystem::IExperiencePerLevel {
public:
    explicit TechPassExperiencePerLevel(std::vector<int> stepPoints) : _stepPoints(std::move(stepPoints)) {}

    int MaxLevel() const override { return static_cast<int>(_stepPoints.size()); }
    // With steps of 100 and 200, level 0 needs 100, level 1 needs 200, and so does level 2, the
    // highest. back() needs at least one step, which SetTechPass makes sure of.
    int GetRequiredExp(int level) const override { return level < MaxLevel() ? _stepPoints.at(level) : _stepPoints.back(); }

private:
    const std::vector<int> _stepPoints;
};

}

void TechPassData::KeepSeason() {
    if (_id.empty() || (LevelData.Level() == 0 && LevelData.Experience() == 0 && !AdvancedBought)) return;
    if (!_former) _former.emplace();
    // The key is copied, as it would otherwise refer into the entry that is being removed.
    if (_former->Count() == MostFormerSeasons) _former->Remove(std::string(_former->begin()->first));
    (*_former)[_id] = {_collectedElements, LevelData, AdvancedBought};
}

void TechPassData::TakeUpSeason() {
    const Season* known = _former ? _former->Find(_id) : nullptr;
    if (!known) return;
    _collectedElements = known->CollectedElements;
    LevelData = known->LevelData;
    AdvancedBought = known->AdvancedBought;
    // `known` points into this map, so the entry goes only after everything was copied from it.
    _former->Remove(_id);
}

void TechPassData::SetTechPass(const std::string& id, std::vector<int> stepPoints) {
    const std::string season = stepPoints.empty() ? "" : id;
    if (season != _id) {
        KeepSeason();
        _id = season;
        _collectedElements.Clear();
        LevelData.Reset(0);
        AdvancedBought = false;
        TakeUpSeason();
    }
    // Done for an unchanged season too, and after TakeUpSeason, which replaces LevelData as a
    // whole.
    if (!stepPoints.empty()) LevelData.SetExperiencePerLevel(std::make_shared<TechPassExperiencePerLevel>(std::move(stepPoints)));
}

}
