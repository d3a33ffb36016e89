/*
 * Changes the player's currencies and belongings as tutorial actions, each inside one
 * User::Change.
 */
#include "Core/Tutorial/WalletActions.h"

#include "Core/Inventory/Inventory.h"
#include "Core/User/User.h"
#include "Core/Wallet/Wallet.h"

namespace Wirecat::Core::Tutorial {

using UserSystem::User;

void SetCurrency::Execute() const {
    User::Instance->Change([this](User& user) { user.Wallet->Change(Transaction); });
}

void ResetUser::Execute() const {
    User::Instance->Change([this](User& user) {
        for (const auto* amount : {&SoftCurrency, &HardCurrency, &SparkKeyCurrency, &ArcadeTokenCurrency}) {
            // An amount without a currency name is skipped, so it changes no balance.
            if (!amount->CurrencyName.empty()) user.Wallet->Change(*amount);
        }
        user.Inventory->LootBoxes.Clear();
        user.Inventory->UpgradeResources.Clear();
        user.Inventory->ComputerItems.Clear();
    });
}

}
