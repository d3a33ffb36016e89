/*
 * Names wished software for the player and tests whether it is installed. Name and GetModel fall
 * back step by step from a translation to the model and then to the bare ID, so there is a text
 * even for software that the catalogue lacks.
 */
#include "Core/Orders/Requirements/SoftwareRequirements.h"

#include "Core/Orders/Catalogues.h"
#include "Core/Orders/Order.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Orders::Requirements::Software {

std::string InstallSoftwareRequirement::Description(const std::string& formatString, const Catalogues& catalogues) const {
    return Format(formatString, Name(catalogues));
}

std::string InstallSoftwareRequirement::Name(const Catalogues& catalogues) const {
    const bool isProgram = catalogues.Software->Programs[SoftwareId] != nullptr;
    return isProgram ? QuelvoLocalization::Translate("PR_DESCRIPTION/" + SoftwareId + "_name") : GetModel(catalogues);
}

std::string InstallSoftwareRequirement::GetModel(const Catalogues& catalogues) const {
    const auto item = (*catalogues.Software)[SoftwareId];
    return item ? item->Model : SoftwareId;
}

bool InstallSoftwareRequirement::IsMet(const Order&, const Computer& computer, const Catalogues&) const {
    const ComputerSystem::Software::AppInfo* app = computer.SoftwareInfo.GetApp(SoftwareId);
    // An entry alone isn't enough, as an app can be listed without being installed.
    return app && app->InstallInfo.IsInstalled;
}

bool InstallGameRequirement::IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const {
    if (!InstallSoftwareRequirement::IsMet(order, computer, catalogues)) return false;
    const auto game = catalogues.Software->Games[SoftwareId];
    // The parts are checked only for a new computer and a known game. A game with an empty list of
    // requirements passes, since all_of is true for nothing.
    return order.Computer || !game || std::ranges::all_of(game->MinimalRequirements, [&](const auto& requirement) {
               return requirement->IsMet(computer, *catalogues.Parts, *catalogues.Software);
           });
}

}
