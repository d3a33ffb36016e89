/*
 * Keeps for each base type the classes that may stand for it, and finds one by tag or by an
 * object's runtime type. Add fills one table for the whole program, which the lookups only read.
 * They return pointers into it, and another Add to a family may move its subclasses, so
 * registering comes first.
 */
#include "engine/data/Types.h"

#include "engine/values/Exception.h"
#include "engine/values/TypeName.h"

namespace Engine::Types {

namespace {

std::unordered_map<const Type*, Family>& Families() {
    static std::unordered_map<const Type*, Family> families;
    return families;
}

// "SATA" of "Wirecat.Core.Drives.SATA, Module".
std::string_view ClassIn(std::string_view tag) {
    // Without a comma the whole tag stays, and without a dot or plus npos + 1 is 0: "SATA" stays
    // "SATA", "A.B+C, M" gives "C".
    tag = tag.substr(0, tag.find(','));
    return tag.substr(tag.find_last_of(".+") + 1);
}

}

const Subclass* Family::Find(std::string_view tag) const {
    // A class registered without a tag would otherwise match.
    if (tag.empty()) return nullptr;
    auto subclass = std::ranges::find(Subclasses, tag, &Subclass::Tag);
    // Full tags go first; of two classes with the same last word, the one registered earlier wins.
    if (subclass == Subclasses.end()) subclass = std::ranges::find(Subclasses, tag, [](const Subclass& one) { return ClassIn(one.Tag); });
    return subclass == Subclasses.end() ? nullptr : &*subclass;
}

const Subclass* Family::Find(const std::type_info& type) const {
    const auto subclass = std::ranges::find_if(Subclasses, [&](const Subclass& one) { return *one.Type->Info == type; });
    return subclass == Subclasses.end() ? nullptr : &*subclass;
}

const Family* FamilyOf(const Type& base) {
    if (!base.DynamicInfo) return nullptr;
    const auto family = Families().find(&base);
    return family == Families().end() ? nullptr : &family->second;
}

const Subclass* SubclassOf(const Type& type, const void* object) {
    if (!type.DynamicInfo) return nullptr;
    const std::type_info& info = type.DynamicInfo(object);
    const Family* family = FamilyOf(type);
    const Subclass* subclass = family ? family->Find(info) : nullptr;
    if (!subclass && info != *type.Info) throw Exception("Not registered for " + type.Name() + ": " + FullTypeName(info));
    return subclass;
}

std::pair<const Type*, const void*> DynamicTypeOf(const Type& type, const void* object) {
    const Family* family = FamilyOf(type);
    // A family implies DynamicInfo, because FamilyOf gives null without it.
    const Subclass* subclass = family ? family->Find(type.DynamicInfo(object)) : nullptr;
    return subclass ? std::pair(subclass->Type, subclass->FromBase(object)) : std::pair(&type, object);
}

void Add(const Type& base, Subclass subclass, std::string_view tagKey) {
    Family& family = Families()[&base];
    family.TagKey = tagKey;
    // Registering a class again replaces its entry.
    std::erase_if(family.Subclasses, [&](const Subclass& old) { return old.Type == subclass.Type; });
    family.Subclasses.push_back(std::move(subclass));
}

}
