/*
 * Starts a clip for each action and turns the events of that clip into the stored callbacks. Each
 * action stores its callbacks and sets the connections before it plays, because one handler serves
 * all clips and knows only the event's name.
 */
#include "screens/building/visuals/ItemActionsAnimation.h"

#include "screens/building/visuals/ItemVisualPlacementHandler.h"

namespace Wirecat {

void ItemActionsAnimation::OnCreate() {
    _animation = Object()->AddComponent<Animation>();
    // Any event other than the two named ends counts as the jam. The callback is copied, so it can
    // finish even if it destroys this component. For the same reason the connections are lit
    // before it is called.
    _animation->OnEvent.Add(this, [this](const std::string& event) {
        // Whoever hears of it may destroy the part.
        const auto call = event == "OnInsertEnd" ? _onInserted : event == "OnRemoveEnd" ? _onRemoved : _onJam;
        if (event == "OnInsertEnd") GetComponent<ItemVisualPlacementHandler>()->SetConnected(true, true);
        if (call) call();
    });
}

void ItemActionsAnimation::Insert(std::function<void()> onInserted, bool skipAnimation) {
    _onInserted = std::move(onInserted);
    GetComponent<ItemVisualPlacementHandler>()->SetConnected(skipAnimation, false);
    if (!skipAnimation) _animation->Play("PushItemInCase");
}

void ItemActionsAnimation::Remove(std::function<void()> onRemoved) {
    _onRemoved = std::move(onRemoved);
    GetComponent<ItemVisualPlacementHandler>()->SetConnected(false, false);
    _animation->Play("RemoveItemFromCase");
}

// One clip serves both callbacks: _onJam for its jam, _onRemoved for OnRemoveEnd.
void ItemActionsAnimation::Refuse(std::function<void()> onJam, std::function<void()> onRemoved) {
    _onJam = std::move(onJam);
    _onRemoved = std::move(onRemoved);
    GetComponent<ItemVisualPlacementHandler>()->SetConnected(false, false);
    _animation->Play("RefuseItem");
}

}
