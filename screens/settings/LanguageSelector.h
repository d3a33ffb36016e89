#pragma once

#include "engine/objects/Component.h"
#include "foundation/Names.h"

namespace Wirecat {

// All languages that the game speaks, each by its own name. A press changes to it at once.
class LanguageSelector : public Component {
public:
    static void Members(auto&) {}

protected:
    void OnStart() override;

private:
    void AddLanguage(const std::string& code, bool isChosen);
};

}
