#include "screens/account/PickerWheel.h"

#include "engine/ui/Label.h"

namespace Wirecat::QuelvoID {

namespace {

// The mouse wheel turns by two of them.
constexpr float EntryHeight = 75;
// How far a wheel that was let go runs on, in seconds at its speed.
constexpr float RunOut = 0.4f;
constexpr float Paleness = 0.25f;

}

void PickerWheel::OnCreate() {
    _view = GetComponent<ScrollView>();
    _list = _view->Content()->GetComponent<VirtualGrid>();
    _list->SetCells("global/PickerElement", {0, EntryHeight}, {});
    _list->ShowCell = [this](GameObject& entry, int index) {
        entry.GetComponent<Label>()->SetText(_labels[static_cast<std::size_t>(index)]);
        Shade(entry, index);
    };
    _view->OnScroll.Add(this, &PickerWheel::Turn);
    // It comes to rest on an entry.
    _view->OnDragEnd.Add(this, [this] {
        const float end = _view->Offset().Y + _view->Velocity.Y * RunOut;
        _view->GlideTo({0, std::round(end / EntryHeight) * EntryHeight});
    });
}

void PickerWheel::SetLabels(std::vector<std::string> labels) {
    if (labels.size() == _labels.size()) return;
    _labels = std::move(labels);
    _list->SetCount(static_cast<int>(_labels.size()));
    _list->Rebuild();
}

void PickerWheel::Select(int index) {
    _view->SetOffset({0, static_cast<float>(index) * EntryHeight});
    Turn();
}

void PickerWheel::Turn() {
    for (const VirtualGrid::Item& entry : _list->VisibleItems()) Shade(*entry.Cell, entry.Index);
    const int middle = static_cast<int>(std::round(_view->Offset().Y / EntryHeight));
    const int selected = std::clamp(middle, 0, static_cast<int>(_labels.size()) - 1);
    if (std::exchange(_selected, selected) != selected) OnSelect();
}

void PickerWheel::Shade(GameObject& entry, int index) const {
    const float distance = std::abs(static_cast<float>(index) - _view->Offset().Y / EntryHeight);
    entry.GetComponent<Label>()->SetAlpha(std::max(0.0f, 1 - Paleness * distance));
}

}
