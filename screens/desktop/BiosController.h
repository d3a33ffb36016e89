#pragma once

#include "Core/Computer/Temperatures.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The BIOS, where the player makes the parts of a computer faster and hotter. What they change is theirs alone until it is saved.
class BiosController : public CBehaviour {
public:
    enum class BIOSCategory { System, GPU, CPU, RAM };

    void Init();
    void TransitionTo(BIOSCategory category);

    // Saving and resetting forget the results of earlier stress tests. Undo goes back to what was saved.
    void BiosSave();
    void BiosReset();
    void BiosUndo() { InitializeBios(); }

    static void Members(auto& type) {
        type.Field("_tabs", &BiosController::_tabs)
            .Field("_lines", &BiosController::_lines)
            .Field("_gauges", &BiosController::_gauges)
            .Field("_facts", &BiosController::_facts)
            .Field("_score", &BiosController::_score)
            .Field("_maker", &BiosController::_maker)
            .Field("_clock", &BiosController::_clock)
            .Field("_saveBtn", &BiosController::_saveBtn)
            .Field("_undoBtn", &BiosController::_undoBtn)
            .Field("_resetBtn", &BiosController::_resetBtn)
            .Field("closeBtn", &BiosController::closeBtn)
            .Field("_cat", &BiosController::_cat)
            .Field("_legacy", &BiosController::_legacy);
    }

private:
    using Computer = Core::ComputerSystem::Computer;
    using Frequency = Core::ComputerSystem::Bios::Frequency;
    using OverclockInfo = Core::ComputerSystem::Bios::OverclockInfo;
    using Action = std::function<void()>;

    // Works on a new copy of the computer.
    void InitializeBios();
    void ShowPage();
    void ShowFacts() const;
    void ShowDegrees(std::size_t gauge, float degrees) const;

    // A setting with its two arrows. Without an action there is no arrow.
    void AddLine(const char* name, const std::string& value, const Action& left = {}, const Action& right = {});
    // One of several parts.
    void AddSelector(const char* name, const std::vector<std::string>& models, int& index, bool isLocked = false);
    // Gives all parts of a kind the settings of the first.
    template <class Settings> void AddSync(bool& isOn, int& index, Settings& settings);
    // From the clock of the factory to so much above the boost clock.
    void AddClock(const char* name, Frequency now, Frequency lowest, Frequency highest, Frequency step,
                  const std::function<void(Frequency)>& set);
    void AddVoltage(float base, const std::vector<OverclockInfo*>& settings);
    void AddPower();
    void ShowSystem();
    void ShowCards();
    void ShowProcessor();
    void ShowModules();

    // The cat lies on the BIOS that was there before.
    Ref<GameObject> _tabs, _lines, _gauges, _facts, _legacy;
    Ref<Label> _score, _maker, _clock;
    Ref<Button> _saveBtn, _undoBtn, _resetBtn, closeBtn, _cat;

    std::shared_ptr<Computer> _computer;
    std::vector<std::unique_ptr<Core::ComputerSystem::Software::Temperatures::Temperature>> _temperatures;
    BIOSCategory _category = BIOSCategory::System;
    std::size_t _shownLines = 0;
    int _cardIndex = 0, _moduleIndex = 0;
    bool _syncCards = false, _syncModules = false;
};

}
