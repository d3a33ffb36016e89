#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Makes the button beside it open a page in the player's browser: <Key link="https://…" icon="shield"/>.
class LinkButton : public Component {
public:
    // Only web addresses are opened, and nothing else reads them.
    static void Open(const std::string& address);
    // A file of the player's own.
    static void OpenFile(const std::filesystem::path& file);

    static void Members(auto& type) { type.Field("link", &LinkButton::_link); }

protected:
    void OnStart() override;

private:
    // With the program that the player's desktop has for it.
    static void OpenOnDesktop(std::string what);

    std::string _link;
};

}
