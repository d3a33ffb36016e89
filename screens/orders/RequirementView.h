#pragma once

#include "Core/Orders/Requirements/Requirement.h"
#include "engine/ui/Image.h"
#include "engine/ui/Label.h"
#include "foundation/Names.h"

namespace Wirecat {

// A customer's wish in one line, ticked off while the computer meets it. Pressed, it tells newcomers about the parts that it is about.
class RequirementView : public Component {
public:
    using Requirement = std::shared_ptr<Core::Orders::Requirements::Requirement>;

    virtual void Init(const Requirement& requirement, bool isCompleted);

    static void Members(auto& type) {
        type.Field("categoryImage", &RequirementView::categoryImage)
            .Field("description", &RequirementView::description)
            .Field("help", &RequirementView::help)
            .Field("open", &RequirementView::open)
            .Field("checkMark", &RequirementView::checkMark);
    }

protected:
    void OnCreate() override;
    void SetCompletedState(bool isCompleted);

    Requirement _requirement;

private:
    Ref<Image> categoryImage;
    Ref<Label> description;
    // Says that there is something to read.
    Ref<GameObject> help;
    // The empty box, and the tick.
    Ref<GameObject> open, checkMark;
};

// The wish to have a part replaced shows its two steps as well: the old one out, a better one in.
class ReplaceItemRequiremntView : public RequirementView {
public:
    void Init(const Requirement& requirement, bool isCompleted) override;

    static void Members(auto& type) {
        RequirementView::Members(type);
        type.Field("_removeCheckMark", &ReplaceItemRequiremntView::_removeCheckMark)
            .Field("_insertCheckMark", &ReplaceItemRequiremntView::_insertCheckMark)
            .Field("_removeDescriptionTxt", &ReplaceItemRequiremntView::_removeDescriptionTxt)
            .Field("_insertDescriptionTxt", &ReplaceItemRequiremntView::_insertDescriptionTxt);
    }

private:
    void ShowSteps();

    Ref<GameObject> _removeCheckMark, _insertCheckMark;
    Ref<Label> _removeDescriptionTxt, _insertDescriptionTxt;
};

}
