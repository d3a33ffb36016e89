#include "screens/profile/ElementSelector.h"

namespace Wirecat {

void ElementSelector::Initialize(const std::string& id, const std::string& icon, std::function<void(ElementSelector&)> onSelect,
                                 bool isSelected) {
    _id = id;
    _iconImg->SetSprite(icon);
    _iconImg->Object()->SetActive(!icon.empty());
    if (_emptyIconObj) _emptyIconObj->SetActive(icon.empty());
    // Added anew on each call, so a second Initialize would make one press report twice.
    GetComponent<Button>()->OnClick.Add(this, [this, onSelect = std::move(onSelect)] { onSelect(*this); });
    SetSelected(isSelected);
}

}
