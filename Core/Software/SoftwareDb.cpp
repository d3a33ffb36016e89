/*
 * Finds software by ID across the three catalogues and adds up the drive space that a computer's
 * software takes.
 */
#include "Core/Software/SoftwareDb.h"

#include "Core/Catalogue/CatalogueFile.h"
#include "Core/Computer/SoftwareInfo.h"

namespace Wirecat::Core::Databases {

std::shared_ptr<const SoftwareDb> SoftwareDb::Load(const std::filesystem::path& file) { return CatalogueFile::Load<SoftwareDb>(file); }

std::shared_ptr<const Software::SoftwareItem> SoftwareDb::operator[](std::string_view id) const {
    // The first two letters choose the catalogue, so an unknown title gives null but an unknown
    // prefix throws.
    if (id.starts_with("OS")) return OSs[id];
    if (id.starts_with("PR")) return Programs[id];
    if (id.starts_with("GM")) return Games[id];
    throw ArgumentException("Invalid id: " + std::string(id));
}

ComputerItems::ItemsDetails::MemorySize SoftwareDb::GetUsedSpace(const ComputerSystem::Software::SoftwareInfo& software) const {
    ComputerItems::ItemsDetails::MemorySize space = software.Cache.Size();
    // The operating system has its place from the moment that it is bought.
    if (const auto os = OSs[software.SoftwareID]) space += os->Size.MemorySize;
    for (const auto& app : software.Apps) {
        // Apps that are bought but not installed take nothing: cache 5, system 40, an installed
        // app of 20 and a bought one of 30 make 65.
        if (const auto title = app.InstallInfo.IsInstalled ? (*this)[app.AppId] : nullptr) space += title->Size.MemorySize;
    }
    return space;
}

}
