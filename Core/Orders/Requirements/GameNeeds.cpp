/*
 * Builds one line of text from the minimal requirements of a wished game, limited to certain kinds
 * of parts.
 */
#include "Core/Orders/Requirements/GameNeeds.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Requirements/SoftwareRequirements.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Orders::Requirements::Software {

std::string GameNeeds(const Order& order, const Requirement& wish, Databases::ItemCategory parts, const Catalogues& catalogues) {
    const auto* wished = dynamic_cast<const InstallGameRequirement*>(&wish);
    // A null game stands for each case without needs: another kind of wish, a customer's own
    // computer, or an ID that is not among the games.
    const auto game = wished && !order.Computer ? catalogues.Software->Games[wished->SoftwareId] : nullptr;
    if (!game) return {};
    std::vector<std::string> needs;
    for (const auto& need : game->MinimalRequirements) {
        // Kinds are compared as bits, so one call can ask for several kinds at once.
        if (!(need->Category() & parts)) continue;
        // Each need stays on one line.
        needs.push_back(Text::Replace(QuelvoLocalization::Translate(need->NameKey()) + " " + need->Description(), " ", "\u00A0"));
    }
    return Text::Join(needs, ", ");
}

}
