#pragma once

#include "engine/ui/Button.h"
#include "foundation/Names.h"

namespace Wirecat {

// One of several pictures, of which one is chosen.
class ElementSelector : public Component {
public:
    // It stands for having none when it has no icon.
    void Initialize(const std::string& id, const std::string& icon, std::function<void(ElementSelector&)> onSelect, bool isSelected);
    const std::string& Id() const { return _id; }
    void SetSelected(bool isSelected) { _selectedIconObj->SetActive(isSelected); }

    static void Members(auto& type) {
        type.Field("_iconImg", &ElementSelector::_iconImg)
            .Field("_selectedIconObj", &ElementSelector::_selectedIconObj)
            .Field("_emptyIconObj", &ElementSelector::_emptyIconObj);
    }

private:
    Ref<Image> _iconImg;
    // What is seen in place of no icon may be absent.
    Ref<GameObject> _selectedIconObj, _emptyIconObj;
    std::string _id;
};

}
