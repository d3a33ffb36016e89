#pragma once

#include "screens/desktop/BaseApp.h"

namespace Wirecat {

// The office: programs for work, each of which can be installed and deleted by itself.
class OfficeSuite : public BaseApp {
public:
    static constexpr const char* Id = "PR-001";

    static void Members(auto&) {}
};

// One of its programs. The office remembers whether it is installed.
class OfficeSuiteApp : public Component {
public:
    static void Members(auto& type) {
        type.Field("officeAppID", &OfficeSuiteApp::officeAppID)
            .Field("installButton", &OfficeSuiteApp::installButton)
            .Field("deleteButton", &OfficeSuiteApp::deleteButton)
            .Field("progressObject", &OfficeSuiteApp::progressObject);
    }

protected:
    void OnStart() override;

private:
    void UpdateStatus() const;
    Routine Change();

    std::string officeAppID;
    Ref<Button> installButton, deleteButton;
    Ref<GameObject> progressObject;
    bool _isInstalled = false;
};

}
