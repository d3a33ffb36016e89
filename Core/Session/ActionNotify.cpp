#include "Core/Session/ActionNotify.h"

#include "Core/Outside.h"
#include "foundation/services/QuelvoLocalization.h"

namespace Wirecat::Core::Managers {

void ActionNotify::Notify(const std::string& reason) {
    if (Outside::ShowToast) Outside::ShowToast(QuelvoLocalization::Translate(_keys + reason));
}

}
