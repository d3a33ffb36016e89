#pragma once

#include "Core/Orders/Requirements/Requirement.h"

// What customers can want of the software on their computers.
namespace Wirecat::Core::Orders::Requirements::Software {

// They are about no parts, so none has to be touched.
class SoftwareRequirement : public ComputerRequirement {
public:
    Databases::ItemCategory Category() const override { return Databases::ItemCategory::None; }
    std::string GetIconName(const Catalogues&) const override { return "Program"; }
    std::string Description(const std::string& formatString, const Catalogues&) const override { return formatString; }
    bool IsSlotChangable(const Order&, Databases::ItemCategory, int, const Catalogues&) const override { return false; }
};

class CleanVirusesRequirement : public SoftwareRequirement {
public:
    std::string Key() const override { return "clean_viruses"; }

    static void Members(auto& type) {
        type.Property("Category", &CleanVirusesRequirement::Category).Property("Key", &CleanVirusesRequirement::Key);
    }

private:
    // Where one has wiped the system there is none left either, but nobody would call that cured.
    bool IsMet(const Order&, const Computer& computer, const Catalogues&) const override {
        return computer.SoftwareInfo.InstallInfo.IsInstalled && !computer.SoftwareInfo.HaveViruses();
    }
};

class UpdateDriversRequirement : public SoftwareRequirement {
public:
    std::string Key() const override { return "update_drivers"; }

    static void Members(auto& type) {
        type.Property("Category", &UpdateDriversRequirement::Category).Property("Key", &UpdateDriversRequirement::Key);
    }

private:
    bool IsMet(const Order&, const Computer& computer, const Catalogues&) const override { return computer.SoftwareInfo.HaveDrivers(); }
};

class InstallSoftwareRequirement : public SoftwareRequirement {
public:
    explicit InstallSoftwareRequirement(std::string softwareId = {}) : SoftwareId(std::move(softwareId)) {}

    // The catalogue's.
    std::string SoftwareId;

    std::string Description(const std::string& formatString, const Catalogues& catalogues) const override;
    // Systems and games have one name everywhere, programs one in each language.
    std::string Name(const Catalogues& catalogues) const;

    static void Members(auto& type) {
        type.Property("Key", &InstallSoftwareRequirement::Key)
            .Field("softwareId", &InstallSoftwareRequirement::SoftwareId)
            .Property("Category", &InstallSoftwareRequirement::Category);
    }

protected:
    // Its ID when the catalogue no longer has it.
    std::string GetModel(const Catalogues& catalogues) const;

    bool IsMet(const Order&, const Computer& computer, const Catalogues&) const override;
};

class InstallOSRequirement : public InstallSoftwareRequirement {
public:
    using InstallSoftwareRequirement::InstallSoftwareRequirement;

    std::string Key() const override { return "install_os"; }
    std::string GetIconName(const Catalogues& catalogues) const override { return GetModel(catalogues); }

private:
    bool IsMet(const Order&, const Computer& computer, const Catalogues&) const override {
        return computer.SoftwareInfo.SoftwareID == SoftwareId && computer.SoftwareInfo.InstallInfo.IsInstalled;
    }
};

class InstallProgramRequirement : public InstallSoftwareRequirement {
public:
    using InstallSoftwareRequirement::InstallSoftwareRequirement;

    std::string Key() const override { return "install_program"; }
};

// A new computer has to be good enough for it; what customers bring along they know themselves.
class InstallGameRequirement : public InstallSoftwareRequirement {
public:
    using InstallSoftwareRequirement::InstallSoftwareRequirement;

    std::string Key() const override { return "install_game"; }
    std::string GetIconName(const Catalogues&) const override { return "Game"; }

protected:
    bool IsMet(const Order& order, const Computer& computer, const Catalogues& catalogues) const override;
};

}
