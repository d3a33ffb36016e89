#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Says why a place can't be entered yet. Open it with PrefabsService and call Set.
class LockedBuildingPOPUP : public CBehaviour {
public:
    // A picture by its name, and texts that are translated already.
    void Set(const std::string& sprite, const std::string& header, const std::string& description);
    void Close();

    static void Members(auto& type) {
        type.Field("icon", &LockedBuildingPOPUP::icon)
            .Field("header", &LockedBuildingPOPUP::header)
            .Field("description", &LockedBuildingPOPUP::description)
            .Field("closeBtn", &LockedBuildingPOPUP::closeBtn);
    }

protected:
    void OnStart() override;

private:
    Ref<Image> icon;
    Ref<Label> header, description;
    Ref<Button> closeBtn;
};

}
