/*
 * Reads and writes single layers of a picture that is kept as one text, by splitting it at its
 * colons. The number of a PictureData value is the place of its layer, so the order of that enum
 * is part of the saved form.
 */
#include "Core/Profile/ProfilePicture.h"

#include "engine/values/Text.h"

namespace Wirecat::Core::UserSystem {

namespace {

constexpr std::string_view Separator = ":";
constexpr std::size_t LayerCount = 3;

}

ProfilePicture::ProfilePicture(std::string raw) {
    if (!Text::Trim(raw).empty()) _picture = std::move(raw);
}

std::string ProfilePicture::GetElementId(PictureData pictureData) const {
    const std::vector<std::string> layers = Text::Split(_picture, Separator);
    const auto layer = static_cast<std::size_t>(pictureData);
    return layer < layers.size() ? layers[layer] : "";
}

void ProfilePicture::SetElement(PictureData pictureData, const std::string& id) {
    std::vector<std::string> layers = Text::Split(_picture, Separator);
    // A short text grows until the index below exists: "5" with the frame set to "2" becomes
    // "5::2". A longer text keeps its further parts.
    layers.resize(std::max(layers.size(), LayerCount));
    layers[static_cast<std::size_t>(pictureData)] = id;
    _picture = Text::Join(layers, Separator);
    OnPictureUpdated();
}

}
