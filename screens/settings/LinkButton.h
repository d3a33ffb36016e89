#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// Makes the button beside it open a page in the player's browser: <Key link="https://…" icon="shield"/>. Instead of an address,
// "chat" and "channel" stand for those of the configuration. Where there is none, there is no button either.
class LinkButton : public Component {
public:
    // Only web addresses are opened, and nothing else reads them.
    static void Open(const std::string& address);

    static void Members(auto& type) { type.Field("link", &LinkButton::_link); }

protected:
    void OnStart() override;

private:
    std::string _link;
};

}
