/*
 * Lists the currencies of which the player has more than zero and shows one of them in the
 * preview. Init collects them from a fixed table into _currencies, the grid's ShowCell draws a
 * tile from each entry, and pressing a tile leads to ShowPreview, which stores the choice and sets
 * the grid again. Init must have filled _currencies before the grid asks for cells.
 */
#include "screens/inventory/CategoryCurrencyView.h"

#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"
#include "engine/values/Format.h"
#include "engine/values/Text.h"
#include "foundation/services/QuelvoLocalization.h"
#include "screens/catalogue/AssetsService.h"
#include "screens/lootboxes/LootBoxInfoPanel.h"

namespace Wirecat {

using Core::UserSystem::CurrencyType;

namespace {

constexpr const char* Group = "currency";
// With the keys of their texts, and the rarities whose colours their cards have.
constexpr struct {
    CurrencyType Type;
    const char *Key, *Rarity;
} Currencies[] = {{CurrencyType::SOFT, "soft", "Rare"},
                  {CurrencyType::HARD, "hard", "Legendary"},
                  {CurrencyType::SparkKey, "spark_key", "Basic"},
                  {CurrencyType::ArcadeToken, "arcade_token", "Basic"},
                  {CurrencyType::STAR, "star", "Basic"}};

float AmountOf(CurrencyType currency) { return (*Core::UserSystem::User::Instance->Wallet)[currency].Value(); }

}

void CategoryCurrencyView::OnCreate() {
    _grid->ShowCell = [this](GameObject& cell, int item) {
        const CurrencyType currency = _currencies[static_cast<std::size_t>(item)];
        const std::string name = NameOf(currency);
        auto& tile = *cell.GetComponent<InventoryTile>();
        tile.Set(AssetsService::GetRewardBGByGroup(Group, name), AssetsService::GetSpriteByGroup(Group, name),
                 Format("{0:N0}", AmountOf(currency)), currency == _chosen);
        // A cell may have shown another currency before, whose handler would otherwise still
        // answer the press.
        tile.OnClick.RemoveAll(this);
        tile.OnClick.Add(this, [this, currency] { ShowPreview(currency); });
    };
    _useKeys->OnClick.Add(this, [] { LootBoxInfoPanel::Open(Core::UserSystem::LootBoxType::Common); });
    Core::UserSystem::User::Instance->Wallet->Get(NameOf(CurrencyType::SparkKey)).OnValueChanged.Add(this, [this](float, float) {
        // A hidden page can skip this, since Show runs Init anyway.
        if (IsActive()) Init();
    });
}

void CategoryCurrencyView::Init() {
    _currencies.clear();
    for (const auto& currency : Currencies) {
        if (AmountOf(currency.Type) > 0) _currencies.push_back(currency.Type);
    }
    SetNoItemsPanel(_currencies.empty());
    if (_currencies.empty()) return _preview->Hide();
    // The last choice survives a refill as long as some of it is left; once its amount is 0, the
    // first currency in the table's order takes its place.
    ShowPreview(std::ranges::find(_currencies, _chosen) == _currencies.end() ? _currencies.front() : _chosen);
}

void CategoryCurrencyView::ShowPreview(CurrencyType currency) {
    // Set before the grid, because ShowCell compares with it to mark the chosen tile.
    _chosen = currency;
    _grid->SetCount(static_cast<int>(_currencies.size()));
    _useKeys->Object()->SetActive(currency == CurrencyType::SparkKey);
    const std::string name = NameOf(currency);
    // The search finds an entry each time, as _currencies is filled from this same table.
    const auto& shown = *std::ranges::find(Currencies, currency, [](const auto& known) { return known.Type; });
    const std::string key = std::string("CURRENCIES/") + shown.Key;
    _preview->Set(AssetsService::GetInventoryRarityShortPreview(shown.Rarity), AssetsService::GetSpriteByGroup(Group, name),
                  QuelvoLocalization::Translate(key + "_name"), QuelvoLocalization::Translate(key + "_description"),
                  Format("{0:N0}", AmountOf(currency)));
}

}
