#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

// An account's photo: a face, and what is behind it. Until the service's pictures are on the device, it shows what stands in the
// layout.
class AccountPicture : public Component {
public:
    // Takes their names; an account that has chosen none gets the first of each.
    void Show(const std::string& avatar, const std::string& background);

    static void Members(auto& type) {
        type.Field("iconIcon", &AccountPicture::iconIcon).Field("backgroundIcon", &AccountPicture::backgroundIcon);
    }

protected:
    void OnStart() override;

private:
    void Refresh();

    Ref<Image> iconIcon, backgroundIcon;
    std::string _avatar, _background;
};

}
