#pragma once

#include "Core/Profile/ProfilePicture.h"
#include "screens/profile/ElementSelector.h"

namespace Wirecat {

// A row of all pictures that a layer of the player's picture can have. The one that they choose is taken over at once.
class ElementSelectorsScroll : public Component {
public:
    static void Members(auto& type) {
        type.Field("layer", &ElementSelectorsScroll::_layer)
            .Field("_content", &ElementSelectorsScroll::_content)
            .Field("_selector", &ElementSelectorsScroll::_selector);
    }

protected:
    void OnStart() override;

private:
    void Select(ElementSelector& selector);

    Core::UserSystem::ProfilePicture::PictureData _layer{};
    Ref<GameObject> _content;
    // The layout of one.
    std::string _selector;
    Ref<ElementSelector> _lastSelected;
};

}
