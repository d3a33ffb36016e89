#pragma once

#include "engine/ui/ScrollView.h"
#include "engine/ui/VirtualGrid.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

// A wheel of entries, of which the one in the middle is chosen. It belongs beside a scroll view over a VirtualGrid.
class PickerWheel : public Component {
public:
    Event<> OnSelect;

    // From 0 on.
    int Selected() const { return _selected; }
    void Select(int index);
    void SetLabels(std::vector<std::string> labels);

    static void Members(auto&) {}

protected:
    void OnCreate() override;

private:
    void Turn();
    // What is further from the middle is paler.
    void Shade(GameObject& entry, int index) const;

    Ref<ScrollView> _view;
    Ref<VirtualGrid> _list;
    std::vector<std::string> _labels;
    int _selected = 0;
};

}
