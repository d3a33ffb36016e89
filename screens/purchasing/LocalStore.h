#pragma once

#include "foundation/ui/ConfirmPanel.h"
#include "screens/purchasing/IStoreService.h"

namespace Wirecat {

// Stands in for the outside store, and takes toy notes only: before each purchase it says that no real money moves and what is in the
// purse, and the player may decline. So does an empty purse. What was bought for good belongs to the player, wherever they play, and so
// does what was paid and not yet given out.
class LocalStore : public IStoreService, public Listener {
public:
    // Makes it decline each payment, as a bank might.
    static inline bool DeclinesPayments = false;

    void Initialize(IStoreListener& listener, const std::vector<Core::Purchasing::QuelvoProduct>& products) override;
    const StoreProduct* GetProduct(std::string_view productId) const override;
    void Purchase(const std::string& productId) override;
    void Restore(std::function<void(bool success, const std::string& message)> callback) override;

private:
    // A payment, and for what.
    struct Receipt {
        std::string ProductId;
        std::string TransactionId;

        static void Members(auto& type) { type.Field("product", &Receipt::ProductId).Field("transaction", &Receipt::TransactionId); }
    };
    using Receipts = std::vector<Receipt>;

    // What was paid and not yet given out.
    static Receipts Pending();
    static void Keep(const Receipts& pending);
    // Earlier versions of the game kept a book on the device. What is in it goes to whoever plays next.
    static void TakeOverBook();
    // "Gems ×60"
    std::string NameGoods(const StoreProduct& product) const;
    // What the question says when there is enough in the purse, and when there is too little.
    void AskToPay(const StoreProduct& product) const;
    void TellOfShortage(const StoreProduct& product) const;
    void Pay(const StoreProduct& product);
    void Deliver(const Receipt& receipt);
    void Fail(const StoreProduct& product, PurchaseFailureReason reason) const;

    IStoreListener* _listener = nullptr;
    const std::vector<Core::Purchasing::QuelvoProduct>* _catalogue = nullptr;
    std::vector<StoreProduct> _products;
    // The question that waits for an answer.
    Ref<ConfirmPanel> _question;
};

}
