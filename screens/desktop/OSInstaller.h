#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// A part of an installation, with a text of its own.
class InstallStep : public Component {
public:
    int TimePercent = 100;

    static void Members(auto& type) { type.Field("TimePercent", &InstallStep::TimePercent); }
};

// Shows how a system is installed, and calls back when that is over. Its animal makes its way meanwhile: each system has an
// installer of its own.
class OSInstaller : public CBehaviour {
public:
    // Begins when the player says so.
    void InitLaunch(std::function<void()> onInstall);

    static void Members(auto& type) {
        type.Field("launchInstall", &OSInstaller::launchInstall)
            .Field("installButton", &OSInstaller::installButton)
            .Field("processInstall", &OSInstaller::processInstall)
            .Field("_percent", &OSInstaller::_percent)
            .Field("_steps", &OSInstaller::_steps)
            .Field("finishButton", &OSInstaller::finishButton)
            .Field("duration", &OSInstaller::duration);
    }

protected:
    // From 0 to 1.
    virtual void ShowProgress(float done) = 0;

private:
    // An animal that doesn't wait for the player at the end comes and goes slowly.
    bool IsFading() const { return !finishButton; }
    Routine Process();
    void SetProgress(float done);
    // The texts of the step that runs.
    void ShowStep(const GameObject* step) const;

    Ref<GameObject> launchInstall, processInstall, _steps;
    Ref<Button> installButton;
    // Some want to be told that they are done; the others just go.
    Ref<Button> finishButton;
    Ref<Label> _percent;
    // How many seconds it takes; else it takes as long as the system is known for.
    float duration = 0;
    std::function<void()> _onInstall;
};

// Flutters towards a lamp along a row of lights.
class MothInstaller : public OSInstaller {
public:
    static void Members(auto& type) {
        OSInstaller::Members(type);
        type.Field("_way", &MothInstaller::_way).Field("_moth", &MothInstaller::_moth);
    }

protected:
    void OnCreate() override;
    void ShowProgress(float done) override;

private:
    Ref<GameObject> _way, _moth;
};

// Swims once round its pond.
class KoiInstaller : public OSInstaller {
public:
    static void Members(auto& type) {
        OSInstaller::Members(type);
        type.Field("_ring", &KoiInstaller::_ring).Field("_koi", &KoiInstaller::_koi);
    }

protected:
    void ShowProgress(float done) override;

private:
    Ref<Image> _ring;
    Ref<GameObject> _koi;
};

// Walks along a ridge and eats what lies there.
class PigeonInstaller : public OSInstaller {
public:
    static void Members(auto& type) {
        OSInstaller::Members(type);
        type.Field("_crumbs", &PigeonInstaller::_crumbs).Field("_pigeon", &PigeonInstaller::_pigeon);
    }

protected:
    void ShowProgress(float done) override;

private:
    Ref<Image> _crumbs;
    Ref<GameObject> _pigeon;
};

}
