/*
 * Makes a level of the chosen kind, measures its effort and puts it on a playable board, then
 * makes the next one when it is won. The toggle that is on picks the source: a marked generator by
 * its index, or the level file. A generator built in the numbers window stays in _generator and is
 * used again until a toggle of a kind changes.
 */
#include "screens/flowgame/DemoFlowGame.h"

#ifndef NDEBUG

#include "Core/FlowGame/Levels/LevelEffort.h"
#include "Core/FlowGame/Levels/LevelJson.h"
#include "Core/FlowGame/Levels/MarkedGenerators.h"
#include "backend/core/Device.h"
#include "engine/storage/Files.h"
#include "engine/values/Format.h"
#include "engine/values/Number.h"
#include "engine/values/Random.h"
#include "screens/developer/MarkedConstructorWindow.h"

namespace Wirecat {

using namespace FlowGameSystem;

namespace {

// Text that is no number, or one below least, becomes least: with a least of 1, "abc" and "-4"
// give 1, and "12" gives 12.
int NumberIn(const TextField& field, int least) { return std::max(least, Number::Parse<int>(field.Text()).value_or(least)); }

}

void DemoFlowGame::OnStart() {
    AddToPanelsPool();
    _closeBtn->OnClick.Add(this, &DemoFlowGame::RmDropFromPool);
    _generateBtn->OnClick.Add(this, &DemoFlowGame::Generate);
    _numbersBtn->OnClick.Add(this, &DemoFlowGame::AskForNumbers);
    for (const Ref<Toggle>& kind : _generators) kind->OnValueChange.Add(this, [this](bool) { _generator = nullptr; });
    _ghost->OnValueChange.Add(this, [this](bool) { ShowGhost(); });
    Generate();
}

// With no toggle on, this is the size of _generators, one past the last kind.
std::size_t DemoFlowGame::Kind() const {
    return static_cast<std::size_t>(std::ranges::find_if(_generators, [](const auto& kind) { return kind->IsOn(); }) - _generators.begin());
}

void DemoFlowGame::AskForNumbers() {
    // The last kind reads a level from a file and has no numbers.
    if (Kind() >= MarkedGenerators().size()) return _facts->SetText("A file has no numbers.");
    // The numbers may be confirmed after this window is gone, so the callback holds a Ref and
    // checks it before use.
    MarkedConstructorWindow::Open<BaseFlowGenerator>(MarkedGenerators()[Kind()], [self = Ref(this)](auto generator) {
        if (!self) return;
        self->_generator = std::move(generator);
        self->Generate();
    });
}

std::optional<LevelData> DemoFlowGame::Make() {
    if (Kind() >= MarkedGenerators().size()) return ReadLevel(Files::Read(QUELVOAPI::Device::Resources / "FlowGame/Variant3.json"));
    auto generator = _generator;
    if (!generator) {
        const auto& constructor = MarkedGenerators()[Kind()];
        std::vector<std::string> values;
        // Only the parameter named "seed" comes from the window's field; the others keep the
        // values they are marked with.
        for (const auto& parameter : constructor.Parameters) values.push_back(parameter.Name == "seed" ? _seed->Text() : parameter.Value);
        generator = constructor.Create(values);
    }
    // A kept generator has its own seed, which replaces here the one Generate may just have drawn.
    _seed->SetText(std::to_string(generator->Seed));
    return generator->Generate({NumberIn(*_width, 1), NumberIn(*_height, 1)}, NumberIn(*_pairs, 1), NumberIn(*_time, 1));
}

void DemoFlowGame::Generate() {
    // Has to come before Make, which reads the seed from this field.
    if (!_useSeed->IsOn()) _seed->SetText(std::to_string(Random::SecureInt(1, std::numeric_limits<int>::max())));
    try {
        auto level = Make();
        if (!level) return _facts->SetText("No level came about.");
        const LevelEffort effort = MeasureEffort(*level);
        _facts->SetText(Format("{0} steps forced, {1} free, {2} turns, longest line {3}", effort.Forced, effort.Free, effort.Turns,
                               effort.LongestLine));
        const auto play = std::make_shared<FlowInputManager>(std::make_shared<const LevelData>(std::move(*level)));
        // In the next frame, because other handlers still work with this board.
        play->OnWin.Add(this, [this] { SkipFrames([this] { Generate(); }); });
        _board->Show(play);
        _board->SetPlayable(true);
        // Comes after Show, because the pairs are read from the play that is on the board.
        ShowGhost();
    } catch (const Exception& problem) { _facts->SetText(problem.what()); }
}

void DemoFlowGame::ShowGhost() {
    std::set<int> pairs;
    if (_ghost->IsOn()) {
        for (const auto& [pair, chips] : _board->Play().Board().Pairs()) pairs.insert(pair);
    }
    _board->SetHints(std::move(pairs));
}

}

#endif
