/*
 * Opens and fills a ConfirmPanel; if none could be opened, the Popup stays empty and handlers
 * added to it are ignored.
 */
#include "foundation/ui/Popup.h"

#include "foundation/ui/PrefabsService.h"

namespace Wirecat {

Popup Popup::Show(ConfirmType type, const std::string& message, const std::string& message2, bool needToPlayHideAnim) {
    auto* panel = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel", PrefabType::Global);
    if (panel) panel->Init(type, message, message2, needToPlayHideAnim);
    return Popup(panel);
}

}
