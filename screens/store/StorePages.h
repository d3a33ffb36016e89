#pragma once

#include "engine/ui/LayoutGroup.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/costs/CostButton.h"

namespace Wirecat {

// The page with a card for each offer that runs now. Without any there is no such page.
class OffersPageView : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("content", &OffersPageView::_content); }

protected:
    void OnStart() override;

private:
    Ref<Grid> _content;
};

// The page that sells the end of all ads between two screens. Whoever has bought it no longer sees it.
class NoAdsPageView : public CBehaviour {
public:
    static void Members(auto& type) { type.Field("productId", &NoAdsPageView::_productId).Field("costBtn", &NoAdsPageView::_costBtn); }

protected:
    void OnStart() override;

private:
    void Refresh();

    std::string _productId;
    Ref<CostButton> _costBtn;
};

}
