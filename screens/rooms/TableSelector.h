#pragma once

#include "Core/Computer/Computer.h"
#include "engine/time/Routine.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/rooms/TableSelectorBtn.h"

namespace Wirecat {

// What shall lie on a work table of the room: a card for each computer that can be worked on there, one for each free place and each
// computer that belongs on the other table, and where computers are built one for a new computer. They pop in one after the other.
class TableSelector : public CBehaviour {
public:
    // The one that is open, or a new one.
    static TableSelector* Open();
    // Does nothing for one that shows a table already.
    void Init(TableSelectorType type, std::function<void()> onClose);

    AnimationClips Clips() const override { return {"ShowTableSelector", "HideTableSelector"}; }

    static void Members(auto& type) {
        type.Field("content", &TableSelector::content)
            .Field("_background", &TableSelector::_background)
            .Field("_close", &TableSelector::_close)
            .Field("_title", &TableSelector::_title)
            .Field("_sign", &TableSelector::_sign)
            .Field("_hint", &TableSelector::_hint)
            .Field("firstDelay", &TableSelector::firstDelay)
            .Field("delay", &TableSelector::delay);
    }

protected:
    void OnStart() override;

private:
    void AddCard(const char* layout, const std::string& pcId, TableSelectorType type);
    // For a free place, or a computer that nothing can be done with here.
    void AddIdleCard(const Core::ComputerSystem::Computer* pc, TableSelectorType type);
    Routine ShowCards();
    void Close();

    static inline Ref<TableSelector> _instance;

    Ref<GameObject> content;
    Ref<Button> _background, _close;
    Ref<Label> _title, _sign, _hint;
    float firstDelay = 0.2f;
    float delay = 0.2f;

    bool _isOpened = false;
    // The second tap of a double tap on the table must not close it.
    bool _canClose = false;
    std::function<void()> _onClose;
    std::vector<Ref<GameObject>> _cards;
};

}
