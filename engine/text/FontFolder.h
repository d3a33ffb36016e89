#pragma once

#include "engine/text/Typeface.h"

namespace Engine {

// The game's fonts. A file is opened when it is first needed; one that is missing is said once in the log.
class FontFolder {
public:
    explicit FontFolder(std::filesystem::path folder) : _folder(std::move(folder)) {}

    // The typeface of a file, or nothing.
    const Typeface* Open(const std::string& name);
    // A typeface that has a letter which the wanted one lacks, or nothing.
    const Typeface* FindFor(char32_t letter, bool bold);

private:
    std::filesystem::path _folder;
    std::map<std::string, std::unique_ptr<Typeface>, std::less<>> _faces;
};

}
