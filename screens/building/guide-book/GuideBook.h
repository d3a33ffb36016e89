#pragma once

#include "Core/Catalogue/ItemCategory.h"
#include "engine/motion/Animation.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "foundation/ui/CBehaviour.h"
#include "foundation/widgets/SwipeArea.h"
#include "foundation/widgets/ToggleStateHandler.h"

namespace Wirecat {

// A page of the guide book. Layouts name it by the member.
class GuideBookCategooryInfo : public Component {
public:
    enum class PageType { Cover, Order, Info, Case, Motherboard, CPU, GPU, Cooler, RAM, Drive, PS };

    PageType Type() const { return type; }
    // Each time that the book opens on it.
    Event<> OnShown;

    static void Members(auto& members) { members.Field("type", &GuideBookCategooryInfo::type); }

private:
    PageType type = PageType::Cover;
};

// A bookmark, beside its toggle.
class CategoryToggleController : public Tabs::ToggleStateHandler<GuideBookCategooryInfo::PageType> {};

// The book that lies at the edge of the bench: what the customer wants, what the computer has, and what there is to know of each kind
// of part. Where parts of one kind are being chosen, it opens on their page; else where it was left.
class GuideBook : public CBehaviour {
public:
    using PageType = GuideBookCategooryInfo::PageType;

    // Null when the loaded scene has none.
    static inline Ref<GuideBook> Instance;

    static PageType GetTypeByCategory(Core::Databases::ItemCategory category);

    void Open();
    void ShowAndOpen(PageType page);
    void Close();
    void SelectCategory(PageType page);

    void Show() override { _book->Play("ShowGuideBook"); }
    void Hide() override { _book->Play("HideGuideBook"); }

    static void Members(auto& type) {
        type.Field("_book", &GuideBook::_book)
            .Field("_toggleControllers", &GuideBook::_toggleControllers)
            .Field("_categooryInfo", &GuideBook::_categooryInfo)
            .Field("_openBtn", &GuideBook::_openBtn)
            .Field("_openNearBtn", &GuideBook::_openNearBtn)
            .Field("_closeBtn", &GuideBook::_closeBtn)
            .Field("_actionBTn", &GuideBook::_actionBTn)
            .Field("_openSwipeArea", &GuideBook::_openSwipeArea)
            .Field("_actionSwipeArea", &GuideBook::_actionSwipeArea);
    }

protected:
    void OnCreate() override;

private:
    // Turns to the page before or behind this one; the last is followed by the first.
    void Leaf(int by);

    // What slides in.
    Ref<Animation> _book;
    // They stand in the order of the pages.
    std::vector<Ref<CategoryToggleController>> _toggleControllers;
    std::vector<Ref<GuideBookCategooryInfo>> _categooryInfo;
    // The first two lie on the bench; the second is there while parts are chosen.
    Ref<Button> _openBtn, _openNearBtn, _closeBtn, _actionBTn;
    Ref<SwipeArea> _openSwipeArea, _actionSwipeArea;
    // The one on which the book opens. A look at the cover doesn't change it.
    PageType _currentPage = PageType::Cover;
    bool _opened = false;
};

}
