#pragma once

#include "engine/data/Json.h"
#include "foundation/Names.h"

// The files in which catalogues are shipped. An entry with an error is left out and reported with its file, ID and member,
// since half an entry could be sold for nothing; all others are there. Throws when there is no such file or it is no JSON.
namespace Wirecat::Core::Databases::CatalogueFile {

void Read(const std::filesystem::path& file, void* catalogue, const Type& type, const JsonErrorHandler& onError);

template <class Catalogue>
std::shared_ptr<const Catalogue> Load(const std::filesystem::path& file, const JsonErrorHandler& onError = LogJsonError) {
    auto catalogue = std::make_shared<Catalogue>();
    Read(file, catalogue.get(), TypeOf<Catalogue>(), onError);
    return catalogue;
}

}
