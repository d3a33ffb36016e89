#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Session/Reasons.h"
#include "Core/Software/SoftwareItem.h"
#include "Core/Wallet/Wallet.h"
#include "backend-data/core/IErrorNotify.h"

namespace Wirecat::Core::Managers {
class ComputerManager;
}

namespace Wirecat::Core::ComputerSystem::Software {

struct SoftwareReasons : Managers::Reasons {
    static constexpr const char* NotPurchased = "not_purchased";
    static constexpr const char* AlreadyPurchased = "already_purchased";
    static constexpr const char* AlreadyInstalled = "already_installed";
    static constexpr const char* CantRemoveDefault = "can_not_remove_default";
    static constexpr const char* NotEnoughDriveSpace = "not_enough_drives_space";
};

// Buys, installs and removes the software of a computer for the player who sits before it. The computer is a copy, and so is the
// wallet that pays, until Apply puts both in the place of the originals: what isn't applied has never happened. A request that is
// refused changes nothing, is reported by its reason and answers false.
class SoftwareBuilder : public Listener {
    using SoftwareItem = Databases::Software::SoftwareItem;

public:
    // There may be nobody to report to.
    SoftwareBuilder(std::shared_ptr<UserSystem::User> user, const ComputerSystem::Computer& computer,
                    std::shared_ptr<QUELVOAPI::Data::IErrorNotify> errorNotify);

    // A system was installed on any computer.
    static inline Event<> OnInstallOs;
    // All viruses of a computer were removed.
    static inline Event<> OnVirusesCleared;

    const std::shared_ptr<ComputerSystem::Computer>& Computer() const { return _computer; }
    Software::SoftwareInfo& SoftwareInfo() const { return _computer->SoftwareInfo; }
    // A copy that also follows what the player earns or spends elsewhere.
    UserSystem::Wallet& Wallet() { return _wallet; }

    // Whether the drives have room for it. Nothing is sold that they can't hold. What a virus has taken gives way to what helps.
    bool CanInstall(const std::string& id) const;

    // Whether it is paid for this computer: by the player, or by the customer who brought it.
    bool IsOwnedOS(const std::string& osId) const;
    // Costs nothing then. What was chosen before, and never moved in, stays paid.
    bool PurchaseOS(const std::string& osId);
    // The one that was bought. What a customer has paid for can be installed again with it, whatever became of it.
    bool InstallOS();
    void DeleteOS() { SoftwareInfo().RemoveOS(); }

    bool PurchaseApp(const std::string& appId);
    // It need not have been bought.
    bool InstallApp(const std::string& appId);
    // What was bought can be installed again.
    bool DeleteApp(const std::string& appId);

    // A virus may come along with what is installed. Whoever has never caught one has time to learn it: until then none wipes the
    // system, whoever has brought the computer.
    void TryAddVirus(float chance);
    // Removes all viruses: the player has caught them.
    void ClearViruses();

    // Happens once, however often it is called. The rooms have the very copy from then on.
    void Apply(Managers::ComputerManager& computers);

private:
    bool Refuse(const char* reason) const;
    bool HasEnough(const SoftwareItem& item) { return _wallet.SOFT.Value() >= static_cast<float>(item.Price); }
    void Pay(const SoftwareItem& item);
    void LeaveCache(const SoftwareItem& item) const;
    // Takes from a virus what the drives no longer hold.
    void PushBackVirus() const;
    // What was on a customer's computer when it came; null on one of the player's own.
    const Software::SoftwareInfo* Brought() const;
    bool HasCaughtViruses() const;

    std::shared_ptr<UserSystem::User> _user;
    std::shared_ptr<ComputerSystem::Computer> _computer;
    UserSystem::Wallet _wallet;
    std::shared_ptr<QUELVOAPI::Data::IErrorNotify> _errorNotify;
    bool _hasCaughtNow = false;
    bool _isApplied = false;
};

}
