/*
 * Turns a nickname of "Player_" and digits into a translated name with an initial, and returns any
 * other unchanged. The initial is computed from the nickname alone, so the same player has the
 * same one on each screen.
 */
#include "Core/Profile/ShownName.h"

#include "engine/values/Format.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::UserSystem {

namespace {

constexpr std::string_view BeforeNumber = "Player_";
// Several of them may stand below each other on a leaderboard.
constexpr std::string_view Initials = "ABDEFGHJKLMNOPRSTVWZ";

bool IsDigit(char letter) { return letter >= '0' && letter <= '9'; }

}

std::string ShownName(const std::string& nickName) {
    if (!nickName.starts_with(BeforeNumber) || !std::ranges::all_of(nickName.substr(BeforeNumber.size()), IsDigit)) return nickName;
    std::size_t sum = 0;
    // A long number may wrap the sum around, which is well defined for an unsigned type.
    for (const char digit : nickName) sum = sum * 7 + static_cast<std::size_t>(digit);
    return Format("{0} {1}.", QuelvoLocalization::Translate("NAME/mary"), Initials[sum % Initials.size()]);
}

}
