#pragma once

#include "Core/Session/ManagerBase.h"
#include "Core/Wallet/CurrencyTransaction.h"

namespace Wirecat::Core::UnLockMechanics {

// A part of the game that the player may have to buy: what it costs, and how it is shown while it is closed.
struct LockedMechanicInfo {
    // The player's record knows it by this name.
    std::string MechanicName;
    UserSystem::CurrencyTransaction UnlockCost;
    // The name of its sprite.
    std::string PreviewIcon;

    std::string NameTranslationKey() const { return TranslationKey() + ".name"; }
    std::string DescriptionTranslationKey() const { return TranslationKey() + ".description"; }

private:
    std::string TranslationKey() const;
};

// Sells the parts of the game that are closed. While the player's record calls all of them open, nothing is ever sold.
class UnlockMechanincsManager : public Managers::ManagerBase {
public:
    explicit UnlockMechanincsManager(Managers::Session session) : ManagerBase(std::move(session)) {}

    // Null for what can't be closed.
    static const LockedMechanicInfo* GetMechanicInfo(std::string_view mechanicName);
    // Says whether it was bought.
    bool UnlockMechanic(const std::string& mechanicName);
    // Closes it again.
    bool LockMechanic(const std::string& mechanicName);
};

}
