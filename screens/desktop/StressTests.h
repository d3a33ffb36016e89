/*
 * Declares two programs that put the simulated computer under load. Each starts from OnOpen, moves
 * between stages by switching objects on and off, and runs its test as a routine. The graphics
 * test needs one choice of difficulty and then runs through to its result. The other has the
 * player pick a part first, remembers it in a field, and can be left in the middle of a test.
 */
#pragma once

#include "Core/Computer/FPSCalculator.h"
#include "Core/Computer/StressTestUtility.h"
#include "screens/desktop/BaseApp.h"
#include "screens/desktop/DifficultyButton.h"
#include "screens/desktop/FrameScreen.h"
#include "screens/desktop/InfoLine.h"

namespace Wirecat {

// Finds out how good the computer is at drawing: it turns a teapot.
class GpuStressTest : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("_screen", &GpuStressTest::_screen)
            .Field("startStage", &GpuStressTest::startStage)
            .Field("testStage", &GpuStressTest::testStage)
            .Field("resultStage", &GpuStressTest::resultStage)
            .Field("progressFill", &GpuStressTest::progressFill)
            .Field("_quality", &GpuStressTest::_quality)
            .Field("scoreText", &GpuStressTest::scoreText)
            .Field("avgFpsText", &GpuStressTest::avgFpsText)
            .Field("temperatureText", &GpuStressTest::temperatureText)
            .Field("osInfoLine", &GpuStressTest::osInfoLine);
    }

    // What cards with so many points each reach.
    static int CalculateAVGFPS(int gpuPoints, int gpuCount, Core::ComputerSystem::Software::RunSettings difficulty);

protected:
    void OnOpen() override;

private:
    using RunSettings = Core::ComputerSystem::Software::RunSettings;

    // Goes from the test stage to the result stage by itself and holds isTesting for all that
    // time.
    Routine Test(RunSettings difficulty);
    void ShowStage(const Ref<GameObject>& stage) const;

    Ref<FrameScreen> _screen;
    Ref<GameObject> startStage, testStage, resultStage, _quality;
    Ref<Image> progressFill;
    Ref<Label> scoreText, avgFpsText, temperatureText;
    Ref<InfoLine> osInfoLine;
    // True from the start of a test until its result is shown. The listener on the quality keys
    // asks it before it starts another.
    bool isTesting = false;
};

// Lets a part work as hard as it can, and says how hot that makes it.
class OSCT : public BaseApp {
public:
    static void Members(auto& type) {
        type.Field("startStage", &OSCT::startStage)
            .Field("testStage", &OSCT::testStage)
            .Field("_parts", &OSCT::_parts)
            .Field("testDetailImage", &OSCT::testDetailImage)
            .Field("testDetailModel", &OSCT::testDetailModel)
            .Field("detailVoltageInfo", &OSCT::detailVoltageInfo)
            .Field("temperatureInfo", &OSCT::temperatureInfo)
            .Field("detailLoadInfo", &OSCT::detailLoadInfo)
            .Field("frequencyInfo", &OSCT::frequencyInfo)
            .Field("_graph", &OSCT::_graph)
            .Field("testProgressFill", &OSCT::testProgressFill)
            .Field("_progress", &OSCT::_progress)
            .Field("_verdict", &OSCT::_verdict)
            .Field("testBackButton", &OSCT::testBackButton)
            .Field("startTestButton", &OSCT::startTestButton)
            .Field("resultExitButton", &OSCT::resultExitButton);
    }

    // How a part feels at that temperature: 0 is well, 1 is worried, 2 is about to give up.
    static int GetDetailStatus(float temperature);

protected:
    void OnOpen() override;

private:
    using Category = Core::Databases::ItemCategory;

    // Also the way out of a running test, which is stopped without a result.
    void ShowStart();
    // Has to come before Test, since it sets the part and shows the key that starts it.
    void ShowPart(Category category);
    Routine Test();
    // Refers into the monitor's runtime, so it is asked for anew each time and not kept.
    const Core::ComputerSystem::Software::Temperatures::Temperature& GetTemperature() const;

    // The children of _parts are the keys of the parts, in the order in which the source file
    // lists its tests.
    Ref<GameObject> startStage, testStage, _parts, _progress, testBackButton;
    Ref<Image> testDetailImage, testProgressFill;
    Ref<Label> testDetailModel, detailVoltageInfo, temperatureInfo, detailLoadInfo, frequencyInfo, _verdict;
    Ref<StreamVideo> _graph;
    Ref<Button> startTestButton, resultExitButton;
    // Replaced by ShowPart before a test can be started.
    Category _category = Category::CPU;
};

}
