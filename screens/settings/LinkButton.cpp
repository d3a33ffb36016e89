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
    if (address.starts_with("https://") || address.starts_with("http://"))
        OpenOnDesktop(address);
    else
        Log::Error("\"" + address + "\" is no web address");
}

void LinkButton::OpenFile(const std::filesystem::path& file) { OpenOnDesktop(std::filesystem::absolute(file)); }

void LinkButton::OpenOnDesktop(std::string what) {
    Log::Info("Opens " + what);
    if (App::Current().IsHeadless()) return;
    // In a session of its own, so that it outlives the game and nobody has to wait for its end.
    std::string words[] = {"setsid", "--fork", "xdg-open", std::move(what)};
    char* arguments[] = {words[0].data(), words[1].data(), words[2].data(), words[3].data(), nullptr};
    pid_t starter = 0;
    if (posix_spawnp(&starter, arguments[0], nullptr, nullptr, arguments, environ) == 0)
        waitpid(starter, nullptr, 0);
    else
        Log::Error("Nothing can be opened on this desktop");
}

}
