/*
 * Stands between the store and the game. Calls to the store pass only after it has reported itself
 * ready, and its answers go out as events. A payment goes through Grant first, and the result is
 * handed back to the store, which keeps an ungranted payment for later.
 */
#include "screens/purchasing/DetailedStoreListener.h"

#include "engine/values/Log.h"
#include "foundation/telemetry/EventLogsAdapter.h"

namespace Wirecat {

void DetailedStoreListener::Start(std::unique_ptr<IStoreService> store, const std::vector<Core::Purchasing::QuelvoProduct>& products) {
    _store = std::move(store);
    // The store is held in _store before this call, because it may answer, and even deliver
    // payments, from within Initialize.
    _store->Initialize(*this, products);
}

void DetailedStoreListener::Initialized() {
    // Set before the event, so that its handlers can already look up products and buy.
    _isInitialized = true;
    OnInitialized();
}

bool DetailedStoreListener::EnsureInitialization() const {
    if (!_isInitialized) Log::Error("Not initialized");
    return _isInitialized;
}

const StoreProduct* DetailedStoreListener::GetProduct(std::string_view productId) const {
    return _isInitialized ? _store->GetProduct(productId) : nullptr;
}

void DetailedStoreListener::Purchase(const std::string& productId) {
    if (EnsureInitialization()) _store->Purchase(productId);
}

void DetailedStoreListener::Restore(const std::function<void(bool success, const std::string& message)>& callback) {
    if (!EnsureInitialization()) return;
    // Set before the store is asked, as it may deliver everything before Restore returns.
    _isRestoring = true;
    EventLogsAdapter::LogEvent(IAPTags::RestoringStart);
    _store->Restore([this, callback](bool success, const std::string& message) {
        if (callback) callback(success, message);
        _isRestoring = false;
        EventLogsAdapter::LogEvent(IAPTags::RestoringFinished, {{"success", success}, {"message", message}});
    });
}

bool DetailedStoreListener::ProcessPurchase(const Product& product, const std::string& transactionId) {
    if (!Grant || !Grant(product, transactionId)) {
        OnPurchaseFailed(product, {product.Id, PurchaseFailureReason::NotGranted, ""});
        return false;
    }
    OnPurchaseComplete(product);
    return true;
}

}
