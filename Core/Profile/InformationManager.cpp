/*
 * Checks and stores what a player shows of themselves. A new name has to pass the checks of its
 * length and its letters before it is written, and a refusal both shows a message and returns a
 * reason. The pictures come from fixed tables, one for each layer, in which an ID from the record
 * is looked up to find its sprite. Changes of the picture are written first and logged afterwards.
 */
#include "Core/Profile/InformationManager.h"

#include "Core/Outside.h"
#include "Core/Profile/Information.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"

namespace Wirecat::Core::Managers {

namespace {

// In units of UTF-16.
constexpr std::size_t ShortestName = 3, LongestName = 20;

using SpriteInfos = std::vector<InformationManager::SpriteInfo>;

// The IDs stand in the players' records, so that none may ever get another picture. A new player has a 0 on each layer.
const SpriteInfos Avatars{{"1", "ava-tom"},    {"0", "face-mina"}, {"2", "ava-dora"},  {"3", "ava-soot"}, {"4", "ava-sana"},
                          {"5", "ava-pigeon"}, {"6", "ava-olek"},  {"7", "ava-llama"}, {"8", "ava-pip"}};
// The order of a table is only that in which pictures are offered. Lookups go by ID, so "1" may
// stand before "0".
const SpriteInfos Backgrounds{{"1", "back-roofs"}, {"0", "back-plain"}, {"2", "back-rays"}, {"3", "back-board"},
                              {"4", "back-tank"},  {"5", "back-paws"},  {"6", "back-paper"}};
// The frame "0" has an empty sprite, which means no frame. GetSprite returns the same empty text
// for an ID that it doesn't find.
const SpriteInfos Frames{{"1", "frame-ears"},  {"0", ""},         {"2", "frame-key"}, {"3", "frame-lights"}, {"4", "frame-tube"},
                         {"5", "frame-brass"}, {"6", "frame-ivy"}};

}

// The player reads the translation of the key, while the caller's side gets the reason through
// Refuse.
bool InformationManager::RefuseName(const std::string& reason, const char* key) const {
    Outside::Toast(QuelvoLocalization::Translate(key));
    return Refuse(reason);
}

bool InformationManager::SetNickName(const std::string& newNickName) {
    // A letter outside the basic plane takes two units, so a name of one emoji and one Latin
    // letter has a length of 3 and is long enough.
    const std::size_t length = Text::Utf16Length(newNickName);
    // Asked before the shortest length, or an empty name would be refused as too short.
    if (length == 0) return RefuseName("Can not be empty nickname.", "GLOBAL_UI/empty_nickname");
    if (length > LongestName) return RefuseName("Nickname is too long. Max length is 20 characters.", "GLOBAL_UI/long_nickname");
    if (length < ShortestName) return RefuseName("Nickname is too short. Min length is 3 characters.", "GLOBAL_UI/short_nickname");
    // Where nobody has set CanShow, any letters pass.
    if (Outside::CanShow && !Outside::CanShow(newNickName))
        return RefuseName("Nickname has letters without a font.", "GLOBAL_UI/strange_nickname");
    User().Change([&](auto& user) { user.Information->NickName = newNickName; });
    return true;
}

const SpriteInfos& InformationManager::GetSpriteInfos(Layer layer) {
    return layer == Layer::Avatar ? Avatars : layer == Layer::Background ? Backgrounds : Frames;
}

std::string InformationManager::GetSprite(const UserSystem::ProfilePicture& picture, Layer layer) {
    const SpriteInfos& infos = GetSpriteInfos(layer);
    const auto found = std::ranges::find(infos, picture.GetElementId(layer), &SpriteInfo::Id);
    return found == infos.end() ? "" : found->Icon;
}

void InformationManager::ChangePicture(const std::vector<std::pair<Layer, std::string>>& ids) {
    // All IDs are checked before the first is written, so an empty one among several leaves the
    // whole picture as it was.
    for (const auto& [layer, id] : ids) {
        if (id.empty()) throw ArgumentException(NameOf(layer) + " ID is null or empty.");
    }
    User().Change([&](auto& user) {
        for (const auto& [layer, id] : ids) user.Information->ProfilePicture.SetElement(layer, id);
    });
    for (const auto& [layer, id] : ids) {
        ThreadedLogger::ActionViaTryCatch([&] { EventLogsAdapter::LogEvent(PictureTag::AvatarChange, {{"type", layer}, {"id", id}}); });
    }
}

}
