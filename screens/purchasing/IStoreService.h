#pragma once

#include "Core/Purchasing/ProductsDb.h"

namespace Wirecat {

// A product as the store shows it to this player.
struct StoreProduct {
    std::string Id;
    // In the player's own money, as a number and as the store writes it.
    double LocalizedPrice = 0;
    std::string LocalizedPriceString;
    std::string IsoCurrencyCode;
};

enum class PurchaseFailureReason {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    UserCancelled,
    PaymentDeclined,
    NotGranted
};

struct PurchaseFailure {
    std::string ProductId;
    PurchaseFailureReason Reason = PurchaseFailureReason::PurchasingUnavailable;
    std::string Message;
};

// Hears from the store how things end.
class IStoreListener {
public:
    virtual ~IStoreListener() = default;
    virtual void Initialized() = 0;
    virtual void InitializeFailed(const std::string& reason, const std::string& message) = 0;
    virtual void PurchaseFailed(const StoreProduct& product, const PurchaseFailure& failure) = 0;
    // Something was paid; each payment has an ID of its own. Says whether the player has it now. If not, the store tells of it
    // again at its next start.
    virtual bool ProcessPurchase(const StoreProduct& product, const std::string& transactionId) = 0;
};

// The outside store that takes real money.
class IStoreService {
public:
    virtual ~IStoreService() = default;
    // Both have to outlive the store. It sells what it is told of here.
    virtual void Initialize(IStoreListener& listener, const std::vector<Core::Purchasing::QuelvoProduct>& products) = 0;
    // Null when it doesn't know it.
    virtual const StoreProduct* GetProduct(std::string_view productId) const = 0;
    virtual void Purchase(const std::string& productId) = 0;
    // Tells of everything again that was bought for good, then calls back.
    virtual void Restore(std::function<void(bool success, const std::string& message)> callback) = 0;
};

}
