/*
 * Edits overclocking settings on a copy of the computer and writes them back on saving.
 * InitializeBios makes the copy and rebuilds what depends on it; opening, saving, resetting and
 * undoing all pass through it. A page is a list of lines whose arrows change the copy and then
 * write the page again, so that values, limits and facts follow the new settings. The chosen card
 * and module are shared between the system page and their own pages.
 */
#include "screens/desktop/BiosController.h"

#include "Core/Catalogue/EconomyMetricsProvider.h"
#include "Core/Catalogue/MemorySizeExtensions.h"
#include "Core/Computer/BiosExtensions.h"
#include "Core/Computer/ComputerExtensions.h"
#include "Core/Computer/StressTestUtility.h"
#include "engine/scene/Child.h"
#include "engine/scene/Layout.h"
#include "engine/ui/Image.h"
#include "engine/ui/Theme.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/desktop/MonitorController.h"
#include "screens/desktop/OnPress.h"

namespace Wirecat {

using namespace Core::ComputerSystem;
using namespace Core::ComputerSystem::Software;
using namespace Core::ComputerSystem::Bios::BiosExtensions;
using Core::Databases::ComputerItems::Sum;
using Economy = EconomyMetricsProvider;

namespace {

// What part of the gauge a block takes, with the gaps between the ten.
constexpr float BlockShare = 19.0f / 185;
constexpr float Warm = 60, Hot = 80;

std::string Signed(const std::string& text, bool isPositive) { return (isPositive ? "+" : "") + text; }

// Keeps the order of the items, so an index into the names is also an index into the parts.
template <class Items> std::vector<std::string> ModelsOf(const Items& items) {
    std::vector<std::string> models;
    for (const auto& item : items) models.push_back(item.Item->Model);
    return models;
}

}

void BiosController::Init() {
    OnPress(_saveBtn, this, [this] { BiosSave(); });
    OnPress(_resetBtn, this, [this] { BiosReset(); });
    OnPress(_undoBtn, this, [this] { BiosUndo(); });
    OnPress(closeBtn, this, [] { MonitorController::Instance->LeaveBIOS(); });
    OnPress(_cat, this, [this] { _legacy->SetActive(true); });
    OnPress(&Child<Button>(*_legacy, "Close"), this, [this] { _legacy->SetActive(false); });
    // A tab's place among its siblings is cast to the category, so the layout must hold the tabs
    // in the order of the enum: System, GPU, CPU, RAM.
    for (GameObject* tab : _tabs->Children())
        OnPress(tab->GetComponent<Button>(), this, [this, tab] { TransitionTo(static_cast<BIOSCategory>(tab->Index())); });
    InitializeBios();
}

void BiosController::InitializeBios() {
    // The monitors started by an earlier call hold references to the temperatures cleared below,
    // so they have to stop first.
    StopRoutines();
    _computer = std::make_shared<Computer>(*MonitorController::Instance->Session()->Computer());
    // Nothing runs in the BIOS, so these are the temperatures of an idle computer.
    _temperatures.clear();
    // The order here is the order of the gauges in the layout, since ShowDegrees uses the index to
    // pick the gauge: 0 for the processor, 1 for the card, 2 for the memory.
    _temperatures.push_back(std::make_unique<Temperatures::CPUTemperature>(_computer));
    _temperatures.push_back(std::make_unique<Temperatures::GPUTemperature>(_computer));
    _temperatures.push_back(std::make_unique<Temperatures::RAMTemperature>(_computer));
    for (std::size_t i = 0; i < _temperatures.size(); ++i)
        StartRoutine(ComputerRuntime::RunTemperatureMonitor(*_temperatures[i], [this, i](float degrees) { ShowDegrees(i, degrees); }));

    const InstalledComponents parts(*_computer);
    _maker->SetText(parts.Motherboard ? parts.Motherboard.Item->Manufacturer + " Setup 4.2" : "");
    Interval(
        1, [this] { _clock->SetText(Format("{0:HH:mm}", Clock::UtcNow().ToLocal())); }, true);
    _score->SetText(QuelvoLocalization::Translate("BIOS/points", {ComputerExtensions::GetTotalScore(*_computer).Text}));
    // Keeps the player on their current tab. Writing the page again is also needed because the
    // arrows of the old lines still point into the copy that was just replaced.
    TransitionTo(_category);
}

void BiosController::BiosSave() {
    // Only the BIOS settings go back. The rest of the session's computer is not overwritten by the
    // copy.
    MonitorController::Instance->Session()->Computer()->BiosInfo = _computer->BiosInfo;
    MonitorController::Instance->ForgetStressTests();
    InitializeBios();
}

void BiosController::BiosReset() {
    Computer& computer = *MonitorController::Instance->Session()->Computer();
    // This changes the session's computer at once, without waiting for a save. Undo copies from
    // the same computer, so it can't bring the earlier settings back.
    computer.BiosInfo.Reset(computer, *Core::Databases::ComputerItemsDb::Instance);
    MonitorController::Instance->ForgetStressTests();
    InitializeBios();
}

void BiosController::ShowDegrees(std::size_t gauge, float degrees) const {
    GameObject* object = _gauges->Children()[gauge];
    // Lights whole blocks of ten degrees: 67 rounds to 7 blocks, and 7 * 19 / 185 fills about 0.72
    // of the gauge. Below 5 degrees no block is lit, and from 95 on all ten are.
    Child<Image>(*object, "Level").SetFill(std::clamp(std::round(degrees / 10), 0.0f, 10.0f) * BlockShare);
    auto* text = &Child<Label>(*object, "Degrees");
    text->SetText(ReadableDegrees(degrees));
    // Each limit belongs to the hotter colour, so exactly 60 is amber and exactly 80 is rose. The
    // hot case has to be asked first, as it is warm too.
    text->SetTint(Theme::FindColor(degrees >= Hot ? "rose-light" : degrees >= Warm ? "amber" : "mint"));
}

void BiosController::TransitionTo(BIOSCategory category) {
    _category = category;
    for (GameObject* tab : _tabs->Children()) {
        const bool isChosen = tab->Index() == static_cast<std::size_t>(category);
        tab->GetComponent<Image>()->SetTint(isChosen ? Color{0xFF, 0xF3, 0xDC} : Color{0x1A, 0x23, 0x55});
        Child<Label>(*tab, "Caption").SetTint(isChosen ? Color{0x1A, 0x23, 0x55} : Color{0xAE, 0xB9, 0xF2});
    }
    ShowPage();
}

void BiosController::ShowPage() {
    // AddLine counts up from here and takes the line at that index, so the count must start at
    // zero for each writing of the page.
    _shownLines = 0;
    switch (_category) {
    case BIOSCategory::System:
        ShowSystem();
        break;
    case BIOSCategory::GPU:
        ShowCards();
        break;
    case BIOSCategory::CPU:
        ShowProcessor();
        break;
    case BIOSCategory::RAM:
        ShowModules();
    }
    // After a longer page some lines are left over. Those from this index on go, and the ones just
    // written stay.
    _lines->DestroyChildren(_shownLines);
    ShowFacts();
}

void BiosController::AddLine(const char* name, const std::string& value, const Action& left, const Action& right) {
    // Lines stay while their page is written anew, and with them the arrow under the finger.
    const std::size_t index = _shownLines++;
    GameObject* line = index < _lines->Children().size() ? _lines->Children()[index] : Layout::Create("parts/BiosLine", _lines.Get());
    Child<Label>(*line, "Setting").SetText(QuelvoLocalization::Translate(name));
    Child<Label>(*line, "Value").SetText(value);
    for (const auto& [arrow, act] : {std::pair("Left", left), std::pair("Right", right)}) {
        auto* key = line->Find(arrow)->GetComponent<Button>();
        key->Object()->SetActive(act != nullptr);
        // A reused arrow still has the handler of its last use. It is removed even when the arrow
        // is now hidden, so that no handler of an earlier page stays behind.
        key->OnClick.RemoveAll(this);
        if (!act) continue;
        // The action is copied into the handler, because the pair it comes from ends with the
        // loop. The page is written again after the change, since a new value can also take away
        // an arrow or bring one back.
        OnPress(key, this, [this, act] {
            act();
            ShowPage();
        });
    }
}

void BiosController::AddSelector(const char* name, const std::vector<std::string>& models, int& index, bool isLocked) {
    const int count = static_cast<int>(models.size());
    if (count == 0) return AddLine(name, "-");
    // There may be fewer parts than when the index was last used: index 4 with two parts becomes
    // 1. The correction reaches the caller's field, which the pages then use to pick the part.
    index = std::clamp(index, 0, count - 1);
    // The arrows change the caller's index itself, long after this method has returned. It must
    // therefore be a member and not a local variable.
    const auto step = [&index](int by) { return [&index, by] { index += by; }; };
    // The number tells parts of the same model apart, so the second of two cards ends in "#2". A
    // single part needs none.
    AddLine(name, count > 1 ? Format("{0} #{1}", models[index], index + 1) : models[index],
            index > 0 && !isLocked ? Action(step(-1)) : Action(), index < count - 1 && !isLocked ? Action(step(1)) : Action());
}

template <class Settings> void BiosController::AddSync(bool& isOn, int& index, Settings& settings) {
    const Action switchOff = [&isOn] { isOn = false; };
    // Moves the selector to the first part and copies the first entry's settings, in the order of
    // the container, over all entries. Without entries the loop doesn't run, so begin() is never
    // read. Switching off changes only the flag and leaves the values as they are.
    const Action switchOn = [&] {
        isOn = true;
        index = 0;
        for (auto& [id, info] : settings) info = settings.begin()->second;
    };
    AddLine("BIOS/sync", QuelvoLocalization::Translate(isOn ? "BIOS/on" : "BIOS/off"), isOn ? switchOff : Action(),
            isOn ? Action() : switchOn);
}

void BiosController::AddClock(const char* name, Frequency now, Frequency lowest, Frequency highest, Frequency step,
                              const std::function<void(Frequency)>& set) {
    // The clamp lets the last step end on the limit: from 4950 with a step of 100 and a highest
    // clock of 5000, the arrow gives 5000 and then disappears. Everything is captured by value,
    // because the arrow is pressed after this method has returned.
    const auto change = [=](std::int64_t by) { return [=] { set({std::clamp(now.Hertz + by, lowest.Hertz, highest.Hertz)}); }; };
    AddLine(name, Readable(now), now > lowest ? Action(change(-step.Hertz)) : Action(),
            now < highest ? Action(change(step.Hertz)) : Action());
}

void BiosController::AddVoltage(float base, const std::vector<OverclockInfo*>& settings) {
    // The first setting speaks for all of them, so the list must not be empty. A press gives each
    // one the same new value, not the same step, and settings that differed become equal.
    const float now = settings.front()->Volatage();
    const auto change = [=](float by) {
        return [=] {
            for (OverclockInfo* info : settings) info->SetVoltage(now + by);
        };
    };
    // The setting is an offset from the base voltage: a base of 1.20 with an offset of 0.05 is
    // shown as 1.25 V. The limits apply to the offset alone.
    AddLine("BIOS/voltage", ReadableAmount(Format("{0:F2} V", base + now)),
            now > Economy::MinVoltageOverclock ? Action(change(-Economy::StepVoltageOverclock)) : Action(),
            now < Economy::MaxVoltageOverclock ? Action(change(Economy::StepVoltageOverclock)) : Action());
}

void BiosController::AddPower() {
    const InstalledComponents parts(*_computer);
    // Worked out from the copy, so changes that aren't saved yet already count. The cast below
    // drops the fraction: 412.8 W is shown as 412.
    const auto draw = _computer->GetTotalPowerConsumption(*Core::Databases::ComputerItemsDb::Instance);
    AddLine("BIOS/power",
            Format("{0} / {1}", static_cast<int>(draw.Watts), parts.PowerSupply ? Readable(parts.PowerSupply.Item->Wattage) : "0"));
}

void BiosController::ShowSystem() {
    const InstalledComponents parts(*_computer);
    AddLine("BIOS/board", parts.Motherboard ? parts.Motherboard.Item->Model : "-");
    AddLine("BIOS/processor", parts.CPU ? parts.CPU.Item->Model : "-");
    AddSelector("BIOS/card", ModelsOf(parts.GPUs), _cardIndex);
    AddSelector("BIOS/module", ModelsOf(parts.RAMs), _moduleIndex);
    AddLine("BIOS/drives", Readable(Sum(parts.Drives, [](const auto& drive) { return drive.Item->Capacity; })));
}

void BiosController::ShowCards() {
    const InstalledComponents parts(*_computer);
    AddSync(_syncCards, _cardIndex, _computer->BiosInfo.GpusOverclock);
    // Has to come before the card is read, because it brings _cardIndex into the range of the
    // installed cards.
    AddSelector("BIOS/card", ModelsOf(parts.GPUs), _cardIndex, _syncCards);
    if (!parts.GPUs.empty()) {
        const auto& card = parts.GPUs[_cardIndex];
        // The chosen card goes first, since the lines show the values of the front entry. With
        // sync on the loop adds it a second time, which only writes the same value twice.
        std::vector<Bios::GPUOverclockInfo*> settings{_computer->BiosInfo.GpusOverclock.Find(card.Reference->ID)};
        if (_syncCards) {
            for (auto& [id, info] : _computer->BiosInfo.GpusOverclock) settings.push_back(&info);
        }
        AddClock("BIOS/core_clock", settings.front()->Frequency, card.Item->CoreClock,
                 {card.Item->BoostClock.Hertz + Economy::FrequencyOverclockMax.Hertz}, Economy::FrequencyOverclockStep,
                 [settings](Frequency clock) {
                     // The vector is copied into the lambda, as the local one ends with this
                     // method. Its pointers lead into the copy of the computer and hold only until
                     // that is replaced.
                     for (auto* info : settings) info->Frequency = clock;
                 });
        AddClock("BIOS/memory_clock", settings.front()->RamFrequency, card.Item->MemoryClock,
                 {card.Item->MemoryBoostClock.Hertz + Economy::FrequencyOverclockGpuRamMax.Hertz}, Economy::FrequencyOverclockGpuRamStep,
                 [settings](Frequency clock) {
                     for (auto* info : settings) info->RamFrequency = clock;
                 });
        // Builds a new vector, because AddVoltage takes pointers to the general settings and these
        // point to those of cards.
        AddVoltage(Core::Databases::ComputerItems::GPU::BaseVoltage, {settings.begin(), settings.end()});
    }
    AddPower();
}

void BiosController::ShowProcessor() {
    const InstalledComponents parts(*_computer);
    if (parts.CPU) {
        // A reference into the copy and not a value of its own, so the arrows change what will be
        // saved.
        OverclockInfo& info = _computer->BiosInfo.CpuOverclock;
        AddClock("BIOS/core_clock", info.Frequency, parts.CPU.Item->CoreClock,
                 {parts.CPU.Item->BoostClock.Hertz + Economy::FrequencyOverclockMax.Hertz}, Economy::FrequencyOverclockStep,
                 [&info](Frequency clock) { info.Frequency = clock; });
        AddVoltage(Core::Databases::ComputerItems::CPU::BaseVoltage, {&info});
    }
    AddPower();
}

void BiosController::ShowModules() {
    const InstalledComponents parts(*_computer);
    AddSync(_syncModules, _moduleIndex, _computer->BiosInfo.RamsOverclock);
    AddSelector("BIOS/module", ModelsOf(parts.RAMs), _moduleIndex, _syncModules);
    if (!parts.RAMs.empty()) {
        const auto& module = parts.RAMs[_moduleIndex];
        // Works as for the cards, with the chosen module first. Modules have one clock instead of
        // two, and their pointers already have the type that AddVoltage takes.
        std::vector<OverclockInfo*> settings{_computer->BiosInfo.RamsOverclock.Find(module.Reference->ID)};
        if (_syncModules) {
            for (auto& [id, info] : _computer->BiosInfo.RamsOverclock) settings.push_back(&info);
        }
        AddClock("BIOS/memory_clock", settings.front()->Frequency, module.Item->MemoryClock,
                 {module.Item->MemoryBoostClock.Hertz + Economy::FrequencyOverclockMax.Hertz}, Economy::FrequencyOverclockStep,
                 [settings](Frequency clock) {
                     for (auto* info : settings) info->Frequency = clock;
                 });
        AddVoltage(Core::Databases::ComputerItems::RAM::BaseVoltage, settings);
    }
    AddPower();
}

void BiosController::ShowFacts() const {
    // Facts have no arrows that could be under a finger, so they are simply made anew each time.
    _facts->DestroyChildren();
    const Bios::BiosInfo& info = _computer->BiosInfo;
    const InstalledComponents parts(*_computer);
    const auto add = [this](const char* key, const std::string& value, const char* color) {
        GameObject* fact = Layout::Create("parts/BiosFact", _facts.Get());
        Child<Label>(*fact, "What").SetText(QuelvoLocalization::Translate(key));
        Child<Label>(*fact, "HowMuch").SetText(value);
        Child<Label>(*fact, "HowMuch").SetTint(Theme::FindColor(color));
    };
    // More heat is bad and a higher clock is good, so the two helpers use opposite colours: +3
    // degrees is rose, while a clock bonus above zero is mint. Zero gets the plain text colour and
    // no plus sign.
    const auto heat = [&](const char* key, float degrees) {
        add(key, Signed(ReadableDegrees(degrees, 1), degrees > 0), degrees > 0 ? "rose-light" : degrees < 0 ? "mint" : "text");
    };
    const auto clock = [&](const char* key, Frequency bonus) {
        add(key, Signed(Readable(bonus), bonus.Hertz > 0), bonus.Hertz > 0 ? "mint" : bonus.Hertz < 0 ? "rose-light" : "text");
    };
    // Voltage and frequency each have their own effect on heat, and the fact shows the sum: 2.5
    // and -1 give +1.5 degrees.
    heat("BIOS/cpu_temperature_bonus",
         GetCpuVoltageAvarageTemperaturePenalty(info) + GetCpuFrequencyAvarageTemperaturePenalty(info, parts));
    clock("BIOS/cpu_frequency_bonus", GetCpuFrequencyBonuses(info));
    heat("BIOS/ram_temperature_bonus",
         GetRamsVoltageAvarageTemperaturePenalty(info) + GetRamsFrequencyAvarageTemperaturePenalty(info, parts));
    clock("BIOS/ram_frequency_bonus", GetRamFrequencyBonuses(info));
    heat("BIOS/gpu_temperature_bonus",
         GetGpusVoltageAvarageTemperaturePenalty(info) + GetGpusFrequencyAvarageTemperaturePenalty(info, parts));
    clock("BIOS/gpu_frequency_bonus", GetGpuFrequencyBonuses(info));
    clock("BIOS/gpu_memory_frequency_bonus", GetGpuMemoryFrequencyBonuses(info));
}

}
