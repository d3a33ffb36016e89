#pragma once

#include "engine/ui/Image.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

// An account's photo: a face, and what is behind it. The pictures come with the game; an account keeps their names.
class AccountPicture : public Component {
public:
    static constexpr std::array Avatars{"face-mina", "ava-tom",    "ava-dora",  "ava-soot", "ava-sana",
                                        "ava-olek",  "ava-pigeon", "ava-llama", "ava-pip"};
    static constexpr std::array Backgrounds{"back-plain", "back-roofs", "back-rays", "back-board", "back-tank", "back-paws", "back-paper"};

    // The one of that name, or the first.
    static const char* Find(std::span<const char* const> pictures, std::string_view name) {
        const auto found = std::ranges::find(pictures, name);
        return found == pictures.end() ? pictures.front() : *found;
    }

    // The first of each for an account that has chosen none.
    void Show(std::string_view avatar, std::string_view background) {
        iconIcon->SetSprite(Find(Avatars, avatar));
        backgroundIcon->SetSprite(Find(Backgrounds, background));
    }

    static void Members(auto& type) {
        type.Field("iconIcon", &AccountPicture::iconIcon).Field("backgroundIcon", &AccountPicture::backgroundIcon);
    }

private:
    Ref<Image> iconIcon, backgroundIcon;
};

}
