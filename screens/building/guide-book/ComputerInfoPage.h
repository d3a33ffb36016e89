/*
 * Declares a component whose panels, picture and labels are bound by name through Members, while
 * its own work hangs on the OnCreate override and two private helpers.
 */
#pragma once

#include "engine/ui/Label.h"
#include "foundation/Names.h"
#include "screens/building/visuals/PCVisualsRenderer.h"

namespace Wirecat {

// The page of the guide book about the computer on the bench, as it is at each moment.
class ComputerInfoPage : public Component {
public:
    // The strings are the keys of the binding, so a key changed here must change in step with
    // whatever names it.
    static void Members(auto& type) {
        type.Field("infoPanel", &ComputerInfoPage::infoPanel)
            .Field("noItemsPanel", &ComputerInfoPage::noItemsPanel)
            .Field("componentsContent", &ComputerInfoPage::componentsContent)
            .Field("_picture", &ComputerInfoPage::_picture)
            .Field("scoreText", &ComputerInfoPage::scoreText)
            .Field("miningText", &ComputerInfoPage::miningText)
            .Field("powerText", &ComputerInfoPage::powerText);
    }

protected:
    void OnCreate() override;

private:
    void InitComponentsInfo();
    // Const because it writes through the label references and leaves the page's own fields alone.
    void UpdateStats(const Core::ComputerSystem::Computer& computer) const;

    Ref<GameObject> infoPanel, noItemsPanel, componentsContent;
    Ref<PCVisualsRenderer> _picture;
    Ref<Label> scoreText, miningText, powerText;
};

}
