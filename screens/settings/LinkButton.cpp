#include "screens/settings/LinkButton.h"

#include "engine/app/Desktop.h"
#include "engine/ui/Button.h"
#include "engine/values/Log.h"

namespace Wirecat {

void LinkButton::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, [this] { Open(_link); });
}

void LinkButton::Open(const std::string& address) {
    if (address.starts_with("https://") || address.starts_with("http://"))
        Desktop::Open(address);
    else
        Log::Error("\"" + address + "\" is no web address");
}

}
