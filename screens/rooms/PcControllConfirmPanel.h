#pragma once

#include "Core/Computer/Computer.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Shows the parts of a computer and asks whether it shall be taken apart, or sold for what they are worth. Selling is up to whoever
// opened it.
class PcControllConfirmPanel : public CBehaviour {
public:
    using ComputerPointer = std::shared_ptr<Core::ComputerSystem::Computer>;

    // `onConfirm` is called when it is done, `onClose` when the player has thought better of it.
    void InitDisassemble(ComputerPointer pc, std::function<void()> onConfirm, std::function<void()> onClose);
    void InitSell(ComputerPointer pc, std::function<void()> onConfirm, std::function<void()> onClose);

    AnimationClips Clips() const override { return {"ShowWithRectMask", "HideWithRectMask"}; }

    static void Members(auto& type) {
        type.Field("headerDescription", &PcControllConfirmPanel::headerDescription)
            .Field("_question", &PcControllConfirmPanel::_question)
            .Field("actionBtnText", &PcControllConfirmPanel::actionBtnText)
            .Field("actionBtnIcon", &PcControllConfirmPanel::actionBtnIcon)
            .Field("confirmBtn", &PcControllConfirmPanel::confirmBtn)
            .Field("closeBtn", &PcControllConfirmPanel::closeBtn)
            .Field("_content", &PcControllConfirmPanel::_content)
            .Field("_tray", &PcControllConfirmPanel::_tray);
    }

protected:
    void OnStart() override;

private:
    enum class Mode { Sell, Disassemble };

    void Init(Mode mode, ComputerPointer pc, std::function<void()> onConfirm, std::function<void()> onClose);
    // One tile for all parts of a kind. Returns what all parts cost.
    int ShowParts();
    void Confirm();
    void Leave(std::function<void()> then);

    Ref<Label> headerDescription, _question, actionBtnText;
    Ref<GameObject> actionBtnIcon, _content, _tray;
    Ref<Button> confirmBtn, closeBtn;

    Mode currentMode = Mode::Disassemble;
    ComputerPointer _pc;
    std::function<void()> _onConfirm, _onClose;
};

}
