#pragma once

#include "engine/objects/Event.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// The picture by which other players know this one: three layers, each by its ID, in one text such as "0:5:2".
class ProfilePicture {
public:
    enum class PictureData { Background, Avatar, Frame };

    ProfilePicture() = default;
    // A blank text gives the first picture of each layer.
    explicit ProfilePicture(std::string raw);

    Event<> OnPictureUpdated;

    // Empty when the text has no such layer.
    std::string GetElementId(PictureData pictureData) const;
    void SetElement(PictureData pictureData, const std::string& id);

    static void Members(auto& type) { type.Field("picture", &ProfilePicture::_picture); }

private:
    std::string _picture = "0:0:0";
};

}
