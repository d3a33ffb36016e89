/*
 * Runs the sale of real-money products from start to grant. Execute links the core's Store to the
 * listener, waits for the catalogue and then starts the store with it. Each payment comes back
 * through the listener to Grant, which checks the record of granted purchases, applies the rewards
 * and tells the store whether it may forget the payment. Statistics and telemetry are written only
 * for new sales, not for repeats or restored goods.
 */
#include "screens/purchasing/IAPService.h"

#include "Core/Outside.h"
#include "Core/Purchasing/GrantedPurchases.h"
#include "Core/Purchasing/PurchaseData.h"
#include "Core/Purchasing/Store.h"
#include "Core/Rewards/RewardKinds.h"
#include "Core/Statistics/Statistics.h"
#include "Core/User/User.h"
#include "backend/core/Device.h"
#include "backend/modules/StorageModule.h"
#include "engine/storage/Files.h"
#include "engine/values/Number.h"
#include "foundation/services/QuelvoLocalization.h"
#include "foundation/telemetry/AttributionService.h"
#include "foundation/telemetry/EventLogsAdapter.h"
#include "foundation/telemetry/ThreadedLogger.h"
#include "foundation/time/ServerTime.h"
#include "screens/purchasing/LocalStore.h"

namespace Wirecat {

using namespace Core::Purchasing;
using Core::CostSystem::Store;
using Core::RewardsSystem::RemoveAdsReward;
using Core::RewardsSystem::Reward;
using Core::UserSystem::User;
using QUELVOAPI::QUELVO_API;

namespace {

constexpr const char* CatalogueFile = "Purchasing/products_db2.json";
// The start waits for it.
constexpr double DownloadPatience = 3;
// The product whose local price gives the exchange rate, and its price in dollars.
constexpr const char* ReferenceProduct = "gems_120";
constexpr double ReferenceDollars = 1.99;

}

void IAPService::Execute() {
    _detailedStoreListener.OnInitialized.Add(this, [] { Log::Info("[IAP] Initialized"); });
    _detailedStoreListener.OnInitializeFailed.Add(this, [](const std::string& reason, const std::string& message) {
        Log::Error("[IAP] Initialization failed with " + reason + " " + message);
    });
    // This has to be set before the store starts, since payments left from earlier may arrive
    // during the start. Without it they would be refused.
    _detailedStoreListener.Grant = [this](const auto& product, const std::string& transaction) { return Grant(product, transaction); };
    Store::GetProduct = [this](const std::string& productId) -> std::optional<Store::Product> {
        const StoreProduct* product = _detailedStoreListener.GetProduct(productId);
        if (!product) return std::nullopt;
        return Store::Product{product->LocalizedPrice, product->LocalizedPriceString};
    };
    Store::Purchase = [this](const std::string& productId) { _detailedStoreListener.Purchase(productId); };
    InitializePurchasing().Forget();
}

// The core's Store functions hold a bare pointer to this service, so they are emptied before it
// goes.
void IAPService::OnDestroy() {
    Store::GetProduct = {};
    Store::Purchase = {};
    CBehaviour::OnDestroy();
}

void IAPService::AskForCatalogue() {
    // Later calls share the first download, so an early request and the start itself don't load
    // the catalogue twice.
    if (!_catalogue) _catalogue = LoadCatalogue();
}

Task<> IAPService::LoadCatalogue() {
    // The service may be destroyed during the wait. This reference shows it, and no member may be
    // touched before it is checked.
    const Ref<IAPService> self = this;
    const auto request = QUELVO_API::Storage().Download<std::string>(QUELVOAPI::Modules::StorageDownloadSingleMode::DownloadOrCache);
    const auto answer = co_await request.Child(CatalogueFile).SetTimeout(QUELVO_API::Patience(DownloadPatience)).ExecuteAsync();
    if (!self) co_return;
    try {
        // A failed download and a catalogue that can't be read both end in the catch below, and so
        // both lead to the file that comes with the game.
        if (!answer.IsSuccess) throw Exception(answer.Error.ToString());
        _productsDb = ProductsDb::Create(answer.Data.Content);
        co_return;
    } catch (const Exception& error) { Log::Warning("[IAP] Failed to download products db: " + error.Message()); }
    // This stands outside the try: if the game's own file fails too, the exception reaches
    // InitializePurchasing, which reports NoProductsAvailable.
    _productsDb = ProductsDb::Create(Files::Read(QUELVOAPI::Device::Resources / CatalogueFile));
}

Task<> IAPService::InitializePurchasing() {
    const Ref<IAPService> self = this;
    AskForCatalogue();
    // A copy of the task, so that waiting doesn't depend on the member of a service that may be
    // gone by then.
    const Task<> catalogue = *_catalogue;
    try {
        co_await catalogue;
    } catch (const Exception& fault) {
        if (self) _detailedStoreListener.InitializeFailed("NoProductsAvailable", fault.Message());
        co_return;
    }
    if (self) StartStore();
}

void IAPService::StartStore() {
    try {
        // Outside is moved away here and is empty afterwards. The store may keep the reference to
        // the products, so _productsDb mustn't be replaced while the store lives.
        _detailedStoreListener.Start(Outside ? std::move(Outside) : std::make_unique<LocalStore>(), _productsDb.Products());
    } catch (const Exception& error) { _detailedStoreListener.InitializeFailed("PurchasingUnavailable", error.Message()); }
}

bool IAPService::Grant(const StoreProduct& product, const std::string& transactionId) {
    const QuelvoProduct* bought = _productsDb[product.Id];
    if (!bought) {
        Log::Error("[IAP] Product `" + product.Id + "` not found");
        return false;
    }
    const auto& user = User::Instance;
    auto granted = GrantedPurchases::Of(*user);
    // This marks the payment in a local copy only. If the rewards don't fit, the copy is dropped,
    // and the same payment counts as new when the store tells of it again.
    const bool isNew = granted.Add(*bought, transactionId);
    Reward::List rewards = bought->Rewards;
    // That there are no ads isn't saved: the store tells it at each start.
    if (!isNew) std::erase_if(rewards, [](const auto& reward) { return !std::dynamic_pointer_cast<RemoveAdsReward>(reward); });
    // Checked before anything is changed, so the player gets all the rewards or none. A repeat
    // with nothing left to give still goes on and returns true, which lets the store stop telling
    // of it.
    if (!Reward::Fit(rewards, *user)) {
        Core::Outside::Toast(QuelvoLocalization::Translate("POPUP/popup_notspace"));
        return false;
    }
    const bool isSold = isNew && !_detailedStoreListener.IsRestoring();
    // Rewards and the record of the payment go into one change. Apart, a stop between them could
    // give the goods twice or not at all.
    user->Change([&](auto& changed) {
        Reward::Apply(rewards, changed, {.Source = product.Id, .Earned = false});
        changed.IAPData->LogicData[GrantedPurchases::Key] = granted;
        if (isSold) NotePurchase(product, changed);
        // It is given, and nothing may keep the store from hearing that.
        ThreadedLogger::ActionViaTryCatch([&] { Store::OnProductPurchased(*bought); });
    });
    if (isSold) LogProductPurchased(product);
    return true;
}

void IAPService::NotePurchase(const StoreProduct& product, User& user) const {
    user.Statistics->CommercialStats.Purchases.push_back({product.Id, ServerTime::Now(), GetUSDPrice(product.LocalizedPrice)});
}

void IAPService::LogProductPurchased(const StoreProduct& product) {
    // Each report has its own guard, so a fault in one doesn't keep the other from being sent.
    ThreadedLogger::ActionViaTryCatch(
        [&] { AttributionService::TrackPurchase(product.Id, "", product.LocalizedPrice, product.IsoCurrencyCode); });
    ThreadedLogger::ActionViaTryCatch([&] {
        EventLogsAdapter::LogEvent(
            IAPTags::RealPayment,
            {{"productId", product.Id}, {"localizedPrice", product.LocalizedPrice}, {"isoCurrencyCode", product.IsoCurrencyCode}});
    });
}

float IAPService::GetUSDPrice(double localizedPrice) const {
    const StoreProduct* reference = _detailedStoreListener.GetProduct(ReferenceProduct);
    if (!reference || reference->LocalizedPrice <= 0) return static_cast<float>(localizedPrice);
    // If the reference costs 3.98 here, one dollar is 2 local units, and a price of 9.98 becomes
    // 4.99.
    return static_cast<float>(Number::RoundToEven(localizedPrice / (reference->LocalizedPrice / ReferenceDollars), 3));
}

}
