#pragma once

#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Something to know, with a key to say so, or a question that is declined or accepted.
enum class ConfirmType { Information, Confirmation };

// The game's question: a text, or a thing and its amount, over the dimmed scene. It closes at the first answer, whatever comes
// of it, and by itself when those who asked are gone. Open it with PrefabsService, call Init, then add handlers; a Popup does all of that.
class ConfirmPanel : public CBehaviour {
public:
    Event<> OnConfirm;
    Event<> OnDecline;
    // When it is gone from the screen.
    Event<> OnClose;

    // Texts are translated already. An accepted question that leads away from the screen may vanish without its clip.
    void Init(ConfirmType type, const std::string& description, const std::string& description2 = {}, bool needToPlayHideAnim = true);
    // Shows a picture, by its name, and "×25" beside it.
    void Init(const std::string& itemIcon, const std::string& itemValue, const std::string& description, bool needToPlayHideAnim = true);
    void Close();

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }
    void Hide() override;

    static void Members(auto& type) {
        type.Field("_description", &ConfirmPanel::_description)
            .Field("_description2", &ConfirmPanel::_description2)
            .Field("_decline", &ConfirmPanel::_decline)
            .Field("_accept", &ConfirmPanel::_accept)
            .Field("_okButton", &ConfirmPanel::_okButton)
            .Field("_itemIcon", &ConfirmPanel::_itemIcon)
            .Field("_itemValue", &ConfirmPanel::_itemValue)
            .Field("_sign", &ConfirmPanel::_sign);
    }

protected:
    void OnCreate() override;
    void OnStart() override { StartAnim(); }
    void OnUpdate() override;

private:
    void Answer(const Event<>& answer);

    Ref<Label> _description, _description2, _itemValue;
    Ref<Button> _decline, _accept, _okButton;
    Ref<Image> _itemIcon;
    // A question mark, or that there is something to know.
    Ref<Label> _sign;
    bool _needToPlayHideAnim = true;
    bool _hidesWhenAccepted = true;
    // Somebody will act when the player says yes.
    bool _isAwaited = false;
};

}
