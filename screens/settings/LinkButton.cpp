/*
 * Resolves a layout's link once at the start and opens it in the browser with each press of the
 * key.
 */
#include "screens/settings/LinkButton.h"

#include "backend/QUELVO_API.h"
#include "engine/app/Desktop.h"
#include "engine/ui/Button.h"
#include "engine/values/Log.h"

namespace Wirecat {

void LinkButton::OnStart() {
    if (_link == "chat") _link = QUELVOAPI::QUELVO_API::Configuration().ChatURL;
    if (_link == "channel") _link = QUELVOAPI::QUELVO_API::Configuration().ChannelURL;
    // A configured address may be empty too, so this test comes after both names are resolved.
    Object()->SetActive(!_link.empty());
    GetComponent<Button>()->OnClick.Add(this, [this] { Open(_link); });
}

void LinkButton::Open(const std::string& address) {
    // The test is case-sensitive, and whatever fails it is logged and not opened.
    if (address.starts_with("https://") || address.starts_with("http://"))
        Desktop::Open(address);
    else
        Log::Error("\"" + address + "\" is no web address");
}

}
