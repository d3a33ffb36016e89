#pragma once

#include "Core/Catalogue/ItemDatabase.h"
#include "Core/Software/SoftwareItem.h"

namespace Wirecat::Core::ComputerSystem::Software {
class SoftwareInfo;
}

namespace Wirecat::Core::Databases {

// All software. The program loads it at its start; from then on it never changes.
class SoftwareDb {
public:
    // Null until the catalogue is loaded.
    static inline std::shared_ptr<const SoftwareDb> Instance;
    // See CatalogueFile for what happens to entries with errors.
    static std::shared_ptr<const SoftwareDb> Load(const std::filesystem::path& file);

    ItemDatabase<Software::OS> OSs;
    ItemDatabase<Software::Program> Programs;
    ItemDatabase<Software::Game> Games;

    // Null when there is none. Throws for an ID of no kind of software.
    std::shared_ptr<const Software::SoftwareItem> operator[](std::string_view id) const;
    // What the software of a computer takes of its drives.
    ComputerItems::ItemsDetails::MemorySize GetUsedSpace(const ComputerSystem::Software::SoftwareInfo& software) const;

    static void Members(auto& type) {
        type.Field("OSs", &SoftwareDb::OSs).Field("Programs", &SoftwareDb::Programs).Field("Games", &SoftwareDb::Games);
    }
};

}
