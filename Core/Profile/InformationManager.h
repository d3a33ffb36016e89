#pragma once

#include "Core/Profile/ProfilePicture.h"
#include "Core/Session/ManagerBase.h"

namespace Wirecat::Core::Managers {

// What the player shows to others: a nickname, and a picture of three layers, put together from these.
class InformationManager : public ManagerBase {
public:
    using Layer = UserSystem::ProfilePicture::PictureData;

    // A picture that a layer can have; a frame can be none.
    struct SpriteInfo {
        std::string Id;
        // The name of its sprite.
        std::string Icon;
    };

    explicit InformationManager(Session session) : ManagerBase(std::move(session)) {}

    // Says whether it can be their name; if not, they are told why.
    bool SetNickName(const std::string& newNickName);

    // All pictures of a layer, in the order in which they are offered.
    static const std::vector<SpriteInfo>& GetSpriteInfos(Layer layer);
    // What anybody's picture has on a layer; empty for nothing.
    static std::string GetSprite(const UserSystem::ProfilePicture& picture, Layer layer);
    // Changes one layer or several of the player's picture. An empty ID throws an ArgumentException.
    void ChangePicture(const std::vector<std::pair<Layer, std::string>>& ids);

private:
    bool RefuseName(const std::string& reason, const char* key) const;
};

}
