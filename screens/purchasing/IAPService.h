#pragma once

#include "backend/service/SingletonService.h"
#include "foundation/ui/CBehaviour.h"
#include "screens/purchasing/DetailedStoreListener.h"

namespace Wirecat {

// Sells things for real money. It tells the store what there is, and gives the player what they have paid for: here and nowhere else,
// once for each payment, whatever happens in between.
class IAPService : public QUELVOAPI::Service::SingletonService<IAPService, CBehaviour> {
public:
    // The local one, unless another is given before the start.
    std::unique_ptr<IStoreService> Outside;

    // Begins to ask for what there is to sell. Whoever has other things to wait for can do so before the start.
    void AskForCatalogue();
    // The listener tells when the store is ready, or why it can't be.
    void Execute() override;

    DetailedStoreListener& StoreController() { return _detailedStoreListener; }
    const Core::Purchasing::ProductsDb& Products() const { return _productsDb; }
    // What a local price is in dollars, by what the reference product costs in both. Without that product it stays as it is.
    float GetUSDPrice(double localizedPrice) const;

protected:
    void OnDestroy() override;

private:
    Task<> LoadCatalogue();
    Task<> InitializePurchasing();
    void StartStore();
    bool Grant(const StoreProduct& product, const std::string& transactionId);
    void NotePurchase(const StoreProduct& product, Core::UserSystem::User& user) const;
    static void LogProductPurchased(const StoreProduct& product);

    DetailedStoreListener _detailedStoreListener;
    Core::Purchasing::ProductsDb _productsDb;
    std::optional<Task<>> _catalogue;
};

}
