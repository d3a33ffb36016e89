#include "screens/purchasing/LocalStore.h"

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

using Core::Purchasing::Purse;
using Core::UserSystem::User;
using QUELVOAPI::Device;

namespace {

constexpr const char* BookKey = "local_store";
constexpr const char* PricesFile = "Purchasing/local_prices.json";
// The code that stands for no currency but for a test.
constexpr const char* ToyCurrency = "XTS";

}

LocalStore::Book LocalStore::Open() { return QUELVOAPI::JSON::From<Book>(Device::Settings->Get(BookKey)); }
void LocalStore::Keep(const Book& book) { Device::Settings->Set(BookKey, ToJson(book)); }

void LocalStore::Initialize(IStoreListener& listener, const std::vector<Core::Purchasing::QuelvoProduct>& products) {
    _listener = &listener;
    _catalogue = &products;
    _products.clear();
    std::map<std::string, double> prices;
    FromJson(Files::Read(Device::Resources / PricesFile), prices, ThrowJsonError);
    for (const auto& product : products) {
        const auto price = prices.find(product.ProductId);
        if (price == prices.end()) continue;
        _products.push_back({product.ProductId, price->second, "", ToyCurrency});
        if (product.ProductType != Core::Purchasing::ProductType::Consumable) _lastingProducts.insert(product.ProductId);
    }
    const auto writePrices = [this] {
        for (StoreProduct& product : _products) product.LocalizedPriceString = Format("{0:N2}", product.LocalizedPrice);
    };
    writePrices();
    QuelvoLocalization::OnLocalizationChanged().RemoveAll(this);
    QuelvoLocalization::OnLocalizationChanged().Add(this, writePrices);
    Purse(*User::Instance).Fill();
    _listener->Initialized();
    for (const Receipt& receipt : Open().Pending) Deliver(receipt);
}

const StoreProduct* LocalStore::GetProduct(std::string_view productId) const {
    const auto found = std::ranges::find(_products, productId, &StoreProduct::Id);
    return found == _products.end() ? nullptr : &*found;
}

void LocalStore::Purchase(const std::string& productId) {
    const StoreProduct* product = GetProduct(productId);
    if (!product) return Fail({.Id = productId}, PurchaseFailureReason::ProductUnavailable);
    if (_question) return Fail(*product, PurchaseFailureReason::ExistingPurchasePending);
    _question = PrefabsService::OpenUI<ConfirmPanel>("ConfirmPanel_Notes", PrefabType::Global);
    const bool isEnough = ShowPurse(*product);
    _question->OnConfirm.Add(this, [this, isEnough, product = *product] {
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
    for (const auto& reward : std::ranges::find(*_catalogue, product.Id, &Core::Purchasing::QuelvoProduct::ProductId)->Rewards)
        names.push_back(PriceQuestion::TextOf(*reward));
    return Text::Join(names, ", ");
}

bool LocalStore::ShowPurse(const StoreProduct& product) const {
    Purse purse(*User::Instance);
    const std::string balance = Format("{0:N2}", purse.Balance()), price = product.LocalizedPriceString;
    const std::string left = Format("{0:N2}", purse.Balance() - product.LocalizedPrice);
    const bool isEnough = purse.Balance() >= product.LocalizedPrice;
    const std::string header = QuelvoLocalization::Translate(isEnough ? "POPUP/toy_notes_header" : "POPUP/purse_header", {price});
    if (isEnough)
        _question->Init(ConfirmType::Confirmation, header,
                        QuelvoLocalization::Translate("POPUP/toy_notes", {NameGoods(product), balance, left}));
    else
        _question->Init(
            ConfirmType::Information, header,
            QuelvoLocalization::Translate("POPUP/purse", {balance, price, TimeSpanConverters::TotalTime(purse.TimeToNextNote())}));
    return isEnough;
}

void LocalStore::Pay(const StoreProduct& product) {
    bool isPaid = false;
    User::Instance->Change([&](auto& user) {
        isPaid = !DeclinesPayments && Purse(user).TryPay(product.LocalizedPrice);
        if (!isPaid) return;
        const Receipt receipt{product.Id, Guid::New().Digits()};
        // We note it before it is given out: whoever has paid gets it, even if the game ends here.
        Book book = Open();
        book.Pending.push_back(receipt);
        Keep(book);
        Deliver(receipt);
    });
    if (!isPaid) Fail(product, PurchaseFailureReason::PaymentDeclined);
}

void LocalStore::Deliver(const Receipt& receipt) {
    const StoreProduct* product = GetProduct(receipt.ProductId);
    if (!product || !_listener->ProcessPurchase(*product, receipt.TransactionId)) return;
    Book book = Open();
    std::erase_if(book.Pending, [&](const Receipt& other) { return other.TransactionId == receipt.TransactionId; });
    if (_lastingProducts.contains(receipt.ProductId)) book.Owned.push_back(receipt);
    Keep(book);
}

void LocalStore::Restore(std::function<void(bool success, const std::string& message)> callback) {
    for (const Receipt& receipt : Open().Owned) {
        if (const StoreProduct* product = GetProduct(receipt.ProductId)) _listener->ProcessPurchase(*product, receipt.TransactionId);
    }
    callback(true, "");
}

void LocalStore::Fail(const StoreProduct& product, PurchaseFailureReason reason) const {
    _listener->PurchaseFailed(product, {product.Id, reason, ""});
}

}
