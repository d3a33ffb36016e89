#pragma once

#include "engine/objects/Event.h"
#include "screens/purchasing/IStoreService.h"

namespace Wirecat {

// The game's ear at the store: it passes on what the store answers, and starts purchases once the store is ready.
class DetailedStoreListener : public IStoreListener {
public:
    using Product = StoreProduct;

    Event<> OnInitialized;
    // The reason and a message.
    Event<const std::string&, const std::string&> OnInitializeFailed;
    Event<const Product&, const PurchaseFailure&> OnPurchaseFailed;
    // The player has what was paid.
    Event<const Product&> OnPurchaseComplete;
    // Gives out what was paid, and says whether it could.
    std::function<bool(const Product&, const std::string& transactionId)> Grant;

    void Start(std::unique_ptr<IStoreService> store, const std::vector<Core::Purchasing::QuelvoProduct>& products);
    bool IsInitialized() const { return _isInitialized; }
    // What comes now was bought earlier.
    bool IsRestoring() const { return _isRestoring; }

    // Null when the store doesn't know it, or isn't ready.
    const Product* GetProduct(std::string_view productId) const;
    // How it ends is told later, by one of the events. Without a store nothing happens.
    void Purchase(const std::string& productId);
    void Restore(const std::function<void(bool success, const std::string& message)>& callback);

    void Initialized() override;
    void InitializeFailed(const std::string& reason, const std::string& message) override { OnInitializeFailed(reason, message); }
    void PurchaseFailed(const Product& product, const PurchaseFailure& failure) override { OnPurchaseFailed(product, failure); }
    bool ProcessPurchase(const Product& product, const std::string& transactionId) override;

private:
    // Logs it when it isn't.
    bool EnsureInitialization() const;

    std::unique_ptr<IStoreService> _store;
    bool _isInitialized = false;
    bool _isRestoring = false;
};

}
