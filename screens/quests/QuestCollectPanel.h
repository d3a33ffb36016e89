/*
 * Declares a window that knows what to show of a quest but not how it is handed in: that comes
 * from outside as a callback. Init is to be called once after opening, since it adds a tile for
 * each reward without clearing earlier ones.
 */
#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/quests/QuestsService.h"

namespace Wirecat {

// The end of a chapter: what its last quest brings, and whoever gave that is glad.
class QuestCollectPanel : public CBehaviour {
public:
    void Init(const QuestsService::QuestPointer& quest, std::function<void()> onCollect);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("chapterCount", &QuestCollectPanel::chapterCount)
            .Field("lastWords", &QuestCollectPanel::lastWords)
            .Field("character", &QuestCollectPanel::character)
            .Field("field", &QuestCollectPanel::field)
            .Field("content", &QuestCollectPanel::content)
            .Field("actionBtn", &QuestCollectPanel::actionBtn);
    }

protected:
    void OnStart() override;

private:
    void Collect();

    Ref<Label> chapterCount, lastWords;
    Ref<Image> character, field;
    Ref<GameObject> content;
    Ref<Button> actionBtn;
    // Empty until Init, and calling an empty std::function throws.
    std::function<void()> _onCollect;
};

}
