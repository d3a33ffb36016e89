#include "screens/inventory/CategoryCurrencyView.h"

#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"

namespace Wirecat {

using Core::UserSystem::CurrencyType;

namespace {

constexpr const char* Group = "currency";
constexpr std::pair<CurrencyType, const char*> Currencies[] = {{CurrencyType::SOFT, "soft"},
                                                               {CurrencyType::HARD, "hard"},
                                                               {CurrencyType::SparkKey, "spark_key"},
                                                               {CurrencyType::ArcadeToken, "arcade_token"},
                                                               {CurrencyType::STAR, "star"}};

float AmountOf(CurrencyType currency) { return (*Core::UserSystem::User::Instance()->Wallet)[currency].Value(); }

}

void CategoryCurrencyView::OnCreate() {
    _grid->ShowCell = [this](GameObject& cell, int item) {
        const CurrencyType currency = _currencies[static_cast<std::size_t>(item)];
        const std::string name = NameOf(currency);
        auto& tile = *cell.GetComponent<InventoryTile>();
        tile.Set(AssetsService::GetRewardBGByGroup(Group, name), AssetsService::GetSpriteByGroup(Group, name),
                 Format("{0:N0}", AmountOf(currency)), currency == _chosen);
        tile.OnClick.RemoveAll(this);
        tile.OnClick.Add(this, [this, currency] { ShowPreview(currency); });
    };
}

void CategoryCurrencyView::Init() {
    _currencies.clear();
    for (const auto& [currency, key] : Currencies) {
        if (AmountOf(currency) > 0) _currencies.push_back(currency);
    }
    SetNoItemsPanel(_currencies.empty());
    if (_currencies.empty()) return _preview->Hide();
    ShowPreview(std::ranges::find(_currencies, _chosen) == _currencies.end() ? _currencies.front() : _chosen);
}

void CategoryCurrencyView::ShowPreview(CurrencyType currency) {
    _chosen = currency;
    _grid->SetCount(static_cast<int>(_currencies.size()));
    const std::string name = NameOf(currency);
    const std::string key =
        std::string("CURRENCIES/") + std::ranges::find(Currencies, currency, &std::pair<CurrencyType, const char*>::first)->second;
    _preview->Set(AssetsService::GetInventoryRarityShortPreview("Basic"), AssetsService::GetSpriteByGroup(Group, name),
                  QuelvoLocalization::Translate(key + "_name"), QuelvoLocalization::Translate(key + "_description"),
                  Format("{0:N0}", AmountOf(currency)));
}

}
