#pragma once

#include "backend/models/quelvo_id/ImageCache.h"
#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::QuelvoID {

// The pictures that the account service offers to its players, as far as they are on this device.
class AccountPictures {
public:
    using Files = std::vector<QUELVOAPI::Models::QUELVO_ID::FileObjectData>;
    static Files Avatars();
    static Files Backgrounds();
    // Gets what is new, and tells when it is there.
    static void Update();
    static inline Event<> OnChange;

    // The one of that name, or the first; nothing while there are none.
    static const Files::value_type* Find(const Files& files, std::string_view name);
    // The sprite that shows it.
    static std::string SpriteOf(const Files::value_type& file) { return "file://" + file.FilePath; }
};

}
