#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "screens/desktop/BaseApp.h"
#include "screens/desktop/OSDatabase.h"

namespace Wirecat {

// A program in the store: it is for sale, bought, on its way, or installed.
class AppOverview : public Component {
public:
    // A swapped program costs nothing, but may bring a virus.
    void Init(const std::string& appId, bool isSwapped);
    const std::string& AppId() const { return _id; }

    static void Members(auto& type) {
        type.Field("_face", &AppOverview::_face)
            .Field("_sign", &AppOverview::_sign)
            .Field("_name", &AppOverview::_name)
            .Field("_description", &AppOverview::_description)
            .Field("price", &AppOverview::price)
            .Field("actionBtn", &AppOverview::actionBtn)
            .Field("installBtn", &AppOverview::installBtn)
            .Field("deleteBtn", &AppOverview::deleteBtn)
            .Field("installingPlace", &AppOverview::installingPlace)
            .Field("_progressFill", &AppOverview::fill)
            .Field("percent", &AppOverview::percent)
            .Field("installedPlace", &AppOverview::installedPlace);
    }

protected:
    void OnUpdate() override;
    void OnDestroy() override;

private:
    void Refresh();
    void Buy();
    void Install();
    void Remove();

    std::string _id;
    bool _isSwapped = false;
    Ref<Image> _face, fill;
    Ref<Label> _sign, _name, _description, price, percent;
    Ref<Button> actionBtn, installBtn, deleteBtn;
    Ref<GameObject> installingPlace, installedPlace;
};

// Sells programs for the computer on whose desktop it runs.
class AppManager : public BaseApp {
public:
    static constexpr const char* Id = "PR-011";

    // Scrolls to it.
    void ShowProgram(const std::string& appId);

    static void Members(auto& type) { type.Field("apps", &AppManager::apps); }

protected:
    void OnOpen() override;
    void Add(const std::string& appId, bool isSwapped) const;

private:
    Ref<GameObject> apps;
};

// Has programs and games from strangers.
class xTorrent : public AppManager {
public:
    static void Members(auto& type) { AppManager::Members(type); }

protected:
    void OnOpen() override;
};

}
