#pragma once

#include "Core/Catalogue/Item.h"
#include "Core/Catalogue/SerializableGradient.h"
#include "Core/Software/RequirementKinds.h"

namespace Wirecat::Core::Databases::Software {

// Something that can be installed on a computer, as the catalogue tells of it.
class SoftwareItem : public Item {
public:
    // What it takes of the drives.
    TotalDriveSizeRequirement Size;
    std::vector<std::shared_ptr<Requirement>> MinimalRequirements;
    std::vector<std::shared_ptr<Requirement>> RecomendedRequirements;

    static void Members(auto& type) {
        Item::Members(type);
        type.Field("Size", &SoftwareItem::Size)
            .Field("MinimalRequirements", &SoftwareItem::MinimalRequirements)
            .Field("RecomendedRequirements", &SoftwareItem::RecomendedRequirements);
    }
};

// An operating system.
class OS : public SoftwareItem {};

// Which operating systems bring a title along. Such a title is never removed, wherever it came from.
struct DefaultInfo {
    bool IsDefault = false;
    std::vector<std::string> OsIds;

    static void Members(auto& type) { type.Field("isDefault", &DefaultInfo::IsDefault).Field("osIds", &DefaultInfo::OsIds); }
};

class Program : public SoftwareItem {
public:
    Software::DefaultInfo DefaultInfo;

    static void Members(auto& type) {
        SoftwareItem::Members(type);
        type.Field("DefaultInfo", &Program::DefaultInfo);
    }
};

class Game : public SoftwareItem {
public:
    // Up to 5.
    float Rating = 0;
    Colors::SerializableColor TextColor;
    // The keys of their names, for the translation.
    std::vector<std::string> Genre;
    Software::DefaultInfo DefaultInfo;

    static void Members(auto& type) {
        SoftwareItem::Members(type);
        type.Field("Rating", &Game::Rating)
            .Field("TextColor", &Game::TextColor)
            .Field("Genre", &Game::Genre)
            .Field("DefaultInfo", &Game::DefaultInfo);
    }
};

}
