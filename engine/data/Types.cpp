#include "engine/data/Types.h"

#include "engine/values/Exception.h"
#include "engine/values/TypeName.h"

namespace Engine::Types {

namespace {

std::unordered_map<const Type*, Family>& Families() {
    static std::unordered_map<const Type*, Family> families;
    return families;
}

}

const Heir* Family::Find(std::string_view tag) const {
    const auto heir = std::ranges::find(Heirs, tag, &Heir::Tag);
    return heir == Heirs.end() || tag.empty() ? nullptr : &*heir;
}

const Heir* Family::Find(const std::type_info& type) const {
    const auto heir = std::ranges::find_if(Heirs, [&](const Heir& one) { return *one.Type->Info == type; });
    return heir == Heirs.end() ? nullptr : &*heir;
}

const Family* FamilyOf(const Type& base) {
    if (!base.DynamicInfo) return nullptr;
    const auto family = Families().find(&base);
    return family == Families().end() ? nullptr : &family->second;
}

const Heir* HeirOf(const Type& type, const void* object) {
    if (!type.DynamicInfo) return nullptr;
    const std::type_info& info = type.DynamicInfo(object);
    const Family* family = FamilyOf(type);
    const Heir* heir = family ? family->Find(info) : nullptr;
    if (!heir && info != *type.Info) throw Exception("Not registered for " + type.Name() + ": " + FullTypeName(info));
    return heir;
}

std::pair<const Type*, const void*> Unveil(const Type& type, const void* object) {
    const Family* family = FamilyOf(type);
    const Heir* heir = family ? family->Find(type.DynamicInfo(object)) : nullptr;
    return heir ? std::pair(heir->Type, heir->FromBase(object)) : std::pair(&type, object);
}

void Add(const Type& base, Heir heir, std::string_view tagKey) {
    Family& family = Families()[&base];
    family.TagKey = tagKey;
    std::erase_if(family.Heirs, [&](const Heir& old) { return old.Type == heir.Type; });
    family.Heirs.push_back(std::move(heir));
}

}
