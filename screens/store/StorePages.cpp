/*
 * Fills two pages of the store and decides whether each is there at all, through the IAPPanelIndex
 * on the same object. The offers page settles this once, at its start, while the page without ads
 * looks again after purchases.
 */
#include "screens/store/StorePages.h"

#include "Core/Costs/CostKinds.h"
#include "Core/Offers/GroupOffersManager.h"
#include "Core/Offers/SingleOffersManager.h"
#include "Core/Purchasing/ProductsDb.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Purchasing/Store.h"
#include "Core/Session/UserService.h"
#include "Core/User/User.h"
#include "screens/offers/PreviewOfferView.h"
#include "screens/store/IAPStoreController.h"
#include "screens/tutorial/TutorialService.h"

namespace Wirecat {

void OffersPageView::OnStart() {
    const auto& managers = Core::UserService::Managers();
    const std::array<const Core::Offers::OffersManager*, 2> kinds{&*managers.SingleOffersManager, &*managers.GroupOffersManager};
    for (const auto* manager : kinds) {
        for (Core::Offers::Offer* offer : manager->ActiveOffers()) PreviewOfferView::Show(*offer, *_content->Object());
    }
    const int count = static_cast<int>(_content->Object()->Children().size());
    // Rounded up, so that the cards fit in two rows: five need (5 + 1) / 2 = 3 columns, four need
    // 2.
    _content->Columns = (count + 1) / 2;
    // Whoever is being taught the game has other things to think of.
    GetComponent<IAPPanelIndex>()->SetOpen(count > 0 && !TutorialService::IsTutorialRunning());
}

void NoAdsPageView::OnStart() {
    _costBtn->SetCost(std::make_shared<Core::CostSystem::RealPayment>(_productId), "iap", {_productId, "iap"});
    // Refresh doesn't ask which product was sold; it reads the user's own flag, so this relies on
    // the flag being set by then.
    Core::CostSystem::Store::OnProductPurchased.Add(this, &NoAdsPageView::Refresh);
    Refresh();
}

void NoAdsPageView::Refresh() {
    GetComponent<IAPPanelIndex>()->SetOpen(!Core::UserSystem::User::Instance->NonConsumablePurchases->RemoveAds);
}

}
