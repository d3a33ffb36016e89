#pragma once

#ifndef NDEBUG

#include "Core/Forward.h"
#include "Core/Wallet/CurrencyTransaction.h"
#include "backend/service/SingletonService.h"
#include "engine/time/Task.h"
#include "foundation/ui/CBehaviour.h"

namespace Wirecat {

// Brings the game into any state, for those who develop and test it. F8 opens its window; a released game has neither.
class AdminPanel : public QUELVOAPI::Service::SingletonService<AdminPanel, CBehaviour> {
public:
    using CurrencyType = Core::UserSystem::CurrencyType;

    void Execute() override;

    // Does what a line says: operations by their names, with what they want to know after them, parted by ";":
    //
    //     AddCurrency SOFT 5000; SkipWholeTutorialForAdmin
    //
    // Throws when there is no such operation, or it lacks something.
    void Run(const std::string& line);
    // What can stand in a line.
    static std::string Help();

    // Parts, by the catalogue's ID. They come whether there is room or not.
    void AddItem(const std::string& id);
    void GiveAllItems();
    void ClearInventory();
    void AddResources(const std::string& id);
    void ClearStorage();

    // Remembers what the player has of it. A withdrawal then takes that much, whatever it is told.
    void LoadCurrency(CurrencyType type);
    void AddCurrency(CurrencyType type, float value);
    void WithdrawCurrency(CurrencyType type, float value);

    // The days of the login gifts. Those from that day on can be taken again.
    void SetCumulativeDay(int day);
    void SetConsecutiveDay(int day);

    // Orders, by their templates.
    Task<> SetOrderInSlot(int slotIndex, std::string orderId);
    Task<> GenerateOrders(std::string comaSeparatedOrderIds, int countEveryOrder);
    void ClearOrders();

    void SkipWholeTutorialForAdmin();
    // Both begin the session anew.
    void ResetUser();
    // Any value of the player's record, as the save writes it: "level.level", "12".
    void SetRecord(const std::string& path, const std::string& json);

private:
    using Change = std::function<void(Core::UserSystem::User&)>;
    // Once nobody plays with the record any more, and before it is read again.
    static Task<> ChangeAndReload(std::vector<Change> changes);

    std::map<CurrencyType, float> _loadedCurrency;
    std::set<int> _generatingForSlots;
    // What a line wants of the next session.
    std::vector<Change> _changes;
};

}

#endif
