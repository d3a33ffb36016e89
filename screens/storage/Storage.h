#pragma once

#include "Core/Catalogue/ResourcesDatabase.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// The materials for upgrades that the player has, one tile a kind. To make room they choose how much of each to throw away, and are
// asked before it is gone.
class Storage : public CBehaviour {
public:
    static void Members(auto& type) {
        type.Field("closeBtn", &Storage::closeBtn)
            .Field("infoBtn", &Storage::_resourcesInfoBtn)
            .Field("dumpBtn", &Storage::dumpBtn)
            .Field("deleteBtn", &Storage::deleteBtn)
            .Field("deleteCount", &Storage::deleteBtnCount)
            .Field("content", &Storage::content)
            .Field("empty", &Storage::_empty)
            .Field("sizeValue", &Storage::storageSizeValue)
            .Field("sizeFill", &Storage::storageSizeFill);
    }

protected:
    void OnStart() override;

private:
    struct Kind {
        // Any piece of it has this one, without what tells pieces apart.
        std::string Id;
        int Count = 0;
        int ToDelete = 0;
        Ref<GameObject> Tile = {};
    };

    void Rebuild();
    void AddTile(std::size_t index);
    void Refresh();
    void SetDumping(bool isDumping);
    void AskToDelete();
    void Delete();

    Ref<Button> closeBtn, _resourcesInfoBtn, dumpBtn, deleteBtn;
    Ref<Label> deleteBtnCount, storageSizeValue;
    Ref<GameObject> content, _empty;
    Ref<Image> storageSizeFill;
    std::vector<Kind> _kinds;
    bool _areDumpButtonsActive = false;
};

}
