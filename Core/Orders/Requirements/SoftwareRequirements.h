#pragma once

#include "Core/Orders/Requirements/Requirement.h"

// What customers can want of the software on their computers.
namespace Wirecat::Core::Orders::Requirements::Software {

// They are about no parts.
class SoftwareRequirement : public ComputerRequirement {
public:
    Databases::ItemCategory Category() const override { return Databases::ItemCategory::None; }
};

class CleanVirusesRequirement : public SoftwareRequirement {
public:
    std::string Key() const override { return "clean_viruses"; }

    static void Members(auto& type) {
        type.Property("Category", &CleanVirusesRequirement::Category).Property("Key", &CleanVirusesRequirement::Key);
    }
};

class UpdateDriversRequirement : public SoftwareRequirement {
public:
    std::string Key() const override { return "update_drivers"; }

    static void Members(auto& type) {
        type.Property("Category", &UpdateDriversRequirement::Category).Property("Key", &UpdateDriversRequirement::Key);
    }
};

class InstallSoftwareRequirement : public SoftwareRequirement {
public:
    // The catalogue's.
    std::string SoftwareId;

    static void Members(auto& type) {
        type.Property("Key", &InstallSoftwareRequirement::Key)
            .Field("softwareId", &InstallSoftwareRequirement::SoftwareId, "SoftwareId")
            .Property("Category", &InstallSoftwareRequirement::Category);
    }
};

class InstallOSRequirement : public InstallSoftwareRequirement {
public:
    std::string Key() const override { return "install_os"; }
};

class InstallProgramRequirement : public InstallSoftwareRequirement {
public:
    std::string Key() const override { return "install_program"; }
};

class InstallGameRequirement : public InstallSoftwareRequirement {
public:
    std::string Key() const override { return "install_game"; }
};

}
