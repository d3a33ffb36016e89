#include "screens/settings/LinkButton.h"

#include "engine/app/App.h"
#include "engine/ui/Button.h"
#include "engine/values/Log.h"

#include <spawn.h>
#include <sys/wait.h>

namespace Wirecat {

void LinkButton::OnStart() {
    GetComponent<Button>()->OnClick.Add(this, [this] { Open(_link); });
}

void LinkButton::Open(const std::string& address) {
    if (!address.starts_with("https://") && !address.starts_with("http://")) {
        Log::Error("\"" + address + "\" is no web address");
        return;
    }
    Log::Info("Opens " + address);
    if (App::Current().IsHeadless()) return;
    // A session of its own, so that the browser outlives the game and nobody has to wait for its end.
    std::string words[] = {"setsid", "--fork", "xdg-open", address};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
    pid_t starter = 0;
    if (posix_spawnp(&starter, arguments[0], nullptr, nullptr, arguments, environ) == 0)
        waitpid(starter, nullptr, 0);
    else
        Log::Error("No browser can be started");
}

}
