#pragma once

#include "Core/Computer/Computer.h"
#include "Core/Tasks/DailyTaskKinds.h"

// What is to be done to computers, the player's own and the customers'.
namespace Wirecat::Core::DailyTasks::Tasks::Common::ComputerTasks {

// Compares each computer in the rooms with what it was before. One that was built here counts with all that it has; one that comes
// from elsewhere, or back, brings nothing new.
class ComputerChange : public CountedTask {
public:
    using Computer = ComputerSystem::Computer;
    using Pointer = std::shared_ptr<Computer>;
    using CountedTask::CountedTask;

protected:
    // How much of what is wanted is new. There is no old computer where it was just built.
    virtual int CountNew(const Computer* old, const Computer& now) const = 0;

    void OnSubscribe() override;

private:
    void Compare();

    // Their IDs are the keys. A changed computer is another object than it was.
    std::map<std::string, Pointer> _known;
};

class InsertComputerItem : public ComputerChange {
public:
    InsertComputerItem() : ComputerChange("", "task_insert_computer_item", TaskPlace::Workbench) {}

    // The kinds of parts that count.
    Databases::ItemCategory ItemCategory = Databases::ItemCategory::None;

    std::string ProgressKey() const override { return "insert_" + NameOf(ItemCategory) + "_items"; }
    Text GetTranslationKey() const override;
    bool IsPossible(UserSystem::User& user) const override;

    static void Members(auto& type) {
        type.Field("category", &InsertComputerItem::ItemCategory);
        CountedTask::Members(type);
    }

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

class InsertComputerItemHDD : public ComputerChange {
public:
    InsertComputerItemHDD() : ComputerChange("insert_hdd_items", "task_insert_computer_item_hdd", TaskPlace::Workbench) {}

    bool IsPossible(UserSystem::User& user) const override;

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

class InsertComputerItemSSD : public ComputerChange {
public:
    InsertComputerItemSSD() : ComputerChange("insert_ssd_items", "task_insert_computer_item_ssd", TaskPlace::Workbench) {}

    bool IsPossible(UserSystem::User& user) const override;

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

class SoftwareCleanViruses : public ComputerChange {
public:
    SoftwareCleanViruses() : ComputerChange("clean_viruses", "task_software_clean_viruses", TaskPlace::Computers) {}

    bool IsPossible(UserSystem::User& user) const override;

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

// Games and programs that come with a system don't count.
class SoftwareInstallGame : public ComputerChange {
public:
    SoftwareInstallGame() : ComputerChange("install_game", "task_software_install_game", TaskPlace::Computers) {}

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

class SoftwareInstallOS : public ComputerChange {
public:
    SoftwareInstallOS() : ComputerChange("install_os", "task_software_install_os", TaskPlace::Computers) {}

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

class SoftwareInstallProgram : public ComputerChange {
public:
    SoftwareInstallProgram() : ComputerChange("install_program", "task_software_install_program", TaskPlace::Computers) {}

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

class SoftwareUpdateDrivers : public ComputerChange {
public:
    SoftwareUpdateDrivers() : ComputerChange("update_drivers", "task_software_update_drivers", TaskPlace::Computers) {}

protected:
    int CountNew(const Computer* old, const Computer& now) const override;
};

}
