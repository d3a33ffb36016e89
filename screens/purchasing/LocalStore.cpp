/*
 * Plays the part of a store with a purse of toy notes. Purchase opens a question, and its answer
 * leads to Pay or Fail. Pay takes the notes and writes a receipt into the player's record, then
 * Deliver hands it to the listener and strikes it out once the goods are given. Receipts that
 * remain are delivered again at the next Initialize, so a payment isn't lost when the goods don't
 * fit.
 */
#include "screens/purchasing/LocalStore.h"

#include "Core/Purchasing/GrantedPurchases.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Purchasing/Purse.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "backend/json/JSON.h"
#include "engine/storage/Files.h"
#include "engine/storage/KeyValueStore.h"
#include "engine/values/Format.h"
#include "engine/values/Guid.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/ui/PrefabsService.h"
#include "foundation/widgets/TimeSpanConverters.h"
#include "screens/costs/PriceQuestion.h"

namespace Wirecat {

using Core::Purchasing::GrantedPurchases;
using Core::Purchasing::Purse;
using Core::UserSystem::User;
using QUELVOAPI::Device;

namespace {

// In the player's record, and of the former book on the device.
constexpr const char* Key = "local_store";
constexpr const char* PricesFile = "Purchasing/local_prices.json";
// The code that stands for no currency but for a test.
constexpr const char* ToyCurrency = "XTS";

}

LocalStore::Receipts LocalStore::Pending() {
    const JsonValue* saved = User::Instance->IAPData->LogicData.Find(Key);
    return saved ? saved->As<Receipts>() : Receipts();
}

void LocalStore::Keep(const Receipts& pending) {
    // Replaces the whole list, so callers read Pending, alter the copy and hand all of it back.
    User::Instance->Change([&](auto& user) { user.IAPData->LogicData[Key] = pending; });
}

void LocalStore::TakeOverBook() {
    if (!Device::Settings->Has(Key)) return;
    const auto book = QUELVOAPI::JSON::From<std::map<std::string, Receipts>>(Device::Settings->Get(Key));
    Receipts pending = Pending();
    for (const auto& [part, receipts] : book) std::ranges::copy(receipts, std::back_inserter(pending));
    Keep(pending);
    // The book goes only after its receipts are in the player's record. The other way round, a
    // fault in between would lose them.
    Device::Settings->Delete(Key);
}

void LocalStore::Initialize(IStoreListener& listener, const std::vector<Core::Purchasing::QuelvoProduct>& products) {
    _listener = &listener;
    _catalogue = &products;
    _products.clear();
    std::map<std::string, double> prices;
    FromJson(Files::Read(Device::Resources / PricesFile), prices, ThrowJsonError);
    for (const auto& product : products) {
        const auto price = prices.find(product.ProductId);
        // A product without a local price isn't sold here: GetProduct gives null for it, and
        // Purchase fails with ProductUnavailable.
        if (price == prices.end()) continue;
        _products.push_back({product.ProductId, price->second, "", ToyCurrency});
    }
    const auto writePrices = [this] {
        for (StoreProduct& product : _products) product.LocalizedPriceString = Format("{0:N2}", product.LocalizedPrice);
    };
    writePrices();
    // Removing the old handler first keeps a second Initialize from adding another.
    QuelvoLocalization::OnLocalizationChanged().RemoveAll(this);
    QuelvoLocalization::OnLocalizationChanged().Add(this, writePrices);
    Purse(*User::Instance).Fill();
    // Ready is reported before the owed receipts are delivered. The listener finds no products
    // until then, and the dollar price noted for a sale needs the reference product.
    _listener->Initialized();
    TakeOverBook();
    // Pending returns a copy, so Deliver can rewrite the saved list while this loop runs.
    for (const Receipt& receipt : Pending()) Deliver(receipt);
}

// The pointer leads into _products and holds until the next Initialize refills it.
const StoreProduct* LocalStore::GetProduct(std::string_view productId) const {
    const auto found = std::ranges::find(_products, productId, &StoreProduct::Id);
    return found == _products.end() ? nullptr : &*found;
}

void LocalStore::Purchase(const std::string& productId) {
    const StoreProduct* product = GetProduct(productId);
    if (!product) return Fail({.Id = productId}, PurchaseFailureReason::ProductUnavailable);
    // One question at a time: a second purchase is refused until the first is answered.
    if (_question) return Fail(*product, PurchaseFailureReason::ExistingPurchasePending);
    const bool isEnough = Purse(*User::Instance).Balance() >= product->LocalizedPrice;
    _question = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Notes", PrefabType::Global);
    isEnough ? AskToPay(*product) : TellOfShortage(*product);
    // The answer comes later, so the handlers hold their own copy of the product. Confirming the
    // notice of a shortage also ends here, as PaymentDeclined.
    _question->OnConfirm.Add(this, [this, isEnough, product = *product] {
        // Cleared before the outcome is told, so that whoever hears it can start another purchase
        // at once.
        _question = nullptr;
        isEnough ? Pay(product) : Fail(product, PurchaseFailureReason::PaymentDeclined);
    });
    _question->OnDecline.Add(this, [this, product = *product] {
        _question = nullptr;
        Fail(product, PurchaseFailureReason::UserCancelled);
    });
}

std::string LocalStore::NameGoods(const StoreProduct& product) const {
    std::vector<std::string> names;
    // The result of the search is used unchecked. It relies on _products being filled only from
    // this catalogue.
    for (const auto& reward : std::ranges::find(*_catalogue, product.Id, &Core::Purchasing::QuelvoProduct::ProductId)->Rewards)
        names.push_back(PriceQuestion::TextOf(*reward));
    return Text::Join(names, ", ");
}

void LocalStore::AskToPay(const StoreProduct& product) const {
    const double balance = Purse(*User::Instance).Balance();
    // With 20.00 in the purse and a price of 4.99, the player reads that 15.01 will be left.
    const std::string has = Format("{0:N2}", balance), left = Format("{0:N2}", balance - product.LocalizedPrice);
    _question->Init(ConfirmType::Confirmation, QuelvoLocalization::Translate("POPUP/toy_notes_header", {product.LocalizedPriceString}),
                    QuelvoLocalization::Translate("POPUP/toy_notes", {NameGoods(product), has, left}));
}

void LocalStore::TellOfShortage(const StoreProduct& product) const {
    Purse purse(*User::Instance);
    const std::string has = Format("{0:N2}", purse.Balance()), wait = TimeSpanConverters::TotalTime(purse.TimeToNextNote());
    const std::string& price = product.LocalizedPriceString;
    _question->Init(ConfirmType::Information, QuelvoLocalization::Translate("POPUP/purse_header", {price}),
                    QuelvoLocalization::Translate("POPUP/purse", {has, price, wait}));
}

void LocalStore::Pay(const StoreProduct& product) {
    bool isPaid = false;
    User::Instance->Change([&](auto& user) {
        // The purse is asked again, because its balance may have changed while the question was
        // open. When payments are declined, TryPay isn't reached and the purse stays as it was.
        isPaid = !DeclinesPayments && Purse(user).TryPay(product.LocalizedPrice);
        if (!isPaid) return;
        // The new ID tells this payment from others for the same product, both in the list of
        // receipts and in the record of what was granted.
        const Receipt receipt{product.Id, Guid::New().Digits()};
        // What can't be given out now is owed.
        Receipts pending = Pending();
        pending.push_back(receipt);
        Keep(pending);
        Deliver(receipt);
    });
    if (!isPaid) Fail(product, PurchaseFailureReason::PaymentDeclined);
}

void LocalStore::Deliver(const Receipt& receipt) {
    const StoreProduct* product = GetProduct(receipt.ProductId);
    // A receipt that is refused, or whose product has no price now, stays in the list for the next
    // start.
    if (!product || !_listener->ProcessPurchase(*product, receipt.TransactionId)) return;
    // Read anew, since the listener ran in between and the list may have changed. Only the receipt
    // with this transaction ID is struck out.
    Receipts pending = Pending();
    std::erase_if(pending, [&](const Receipt& other) { return other.TransactionId == receipt.TransactionId; });
    Keep(pending);
}

// Hands over each granted product with an empty transaction ID, as no new payment stands behind
// it. The callback is called before this returns and mustn't be empty.
void LocalStore::Restore(std::function<void(bool success, const std::string& message)> callback) {
    for (const std::string& id : GrantedPurchases::Of(*User::Instance).Products) {
        if (const StoreProduct* product = GetProduct(id)) _listener->ProcessPurchase(*product, "");
    }
    callback(true, "");
}

void LocalStore::Fail(const StoreProduct& product, PurchaseFailureReason reason) const {
    _listener->PurchaseFailed(product, {product.Id, reason, ""});
}

}
