#pragma once

#include "engine/motion/Animation.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/reputation/LVLUpHWButton.h"

namespace Wirecat {

// Celebrates a new level: a star turns into sight and sits down on a tray, on which the parts that are sold from now on are
// unlocked one after the other. It can tell of a lost level, too.
class ReputationPanel : public CBehaviour {
public:
    static inline Ref<ReputationPanel> Instance;

    void Init(bool isLevelUp, int oldLevel, int newLevel);
    // The level was a present for coming back on another day.
    void TellOfDay();

    static void Members(auto& type) {
        type.Field("currentLevelText", &ReputationPanel::currentLevelText)
            .Field("headlines", &ReputationPanel::_headlines)
            .Field("descriptionText", &ReputationPanel::descriptionText)
            .Field("collectBtnText", &ReputationPanel::collectBtnText)
            .Field("collectBtn", &ReputationPanel::collectBtn)
            .Field("animation", &ReputationPanel::animation)
            .Field("placeToSpawn", &ReputationPanel::placeToSpawn)
            .Field("star", &ReputationPanel::star)
            .Field("starImage", &ReputationPanel::_starImage)
            .Field("blick", &ReputationPanel::blick)
            .Field("LevelUp", &ReputationPanel::LevelUp);
    }

protected:
    void OnCreate() override { Instance = this; }

private:
    // Puts the parts on the tray that came into the shop with these levels.
    void AddTiles(int oldLevel, int newLevel);
    Routine Celebrate();
    // The star on its way round, from 0 to 1.
    void TurnStar(float part);

    Ref<Label> currentLevelText, descriptionText, collectBtnText;
    std::vector<Ref<Label>> _headlines;
    Ref<Button> collectBtn;
    // The tray's.
    Ref<Animation> animation;
    Ref<GameObject> placeToSpawn, star, blick;
    Ref<Image> _starImage;
    Ref<CanvasGroup> LevelUp;
    std::vector<Ref<LVLUpHWButton>> _tiles;
    bool _isHurried = false;
};

}
