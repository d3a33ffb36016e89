/*
 * Shows a refusal as a toast, translated by the prefix plus the reason.
 */
#include "Core/Session/ActionNotify.h"

#include "Core/Outside.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Managers {

void ActionNotify::Notify(const std::string& reason) { Outside::Toast(QuelvoLocalization::Translate(_keys + reason)); }

}
