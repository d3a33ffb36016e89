#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// What the shopkeeper says: a greeting at first and whenever she is tapped, and a word on each purchase. She finishes one line before
// she begins the next.
class ShopDialog : public CBehaviour {
public:
    void ShowRandomGreetingDialog();
    void ShowRandomBuyDialog();

    static void Members(auto& type) { type.Field("description", &ShopDialog::description).Field("actionBtn", &ShopDialog::actionBtn); }

protected:
    void OnStart() override;

private:
    void Say(const std::string& group, int count);

    Ref<Label> description;
    // The shopkeeper herself.
    Ref<Button> actionBtn;
    bool _inProgress = false;
    int _lastLine = 0;
};

}
