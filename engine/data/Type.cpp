/*
 * Does the work on types that needs no templates. Integers and enums of each size pass through one
 * 64-bit form, with the table's Size and IsSigned choosing the real one. Member lists are made on
 * first use, published once for all threads, and then searched by JSON key or by name. The
 * functions of TypeTables at the end are called or hooked in by the templates of TypeTable.h.
 */
#include "engine/data/Type.h"

#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Text.h"
#include "engine/values/TypeName.h"

namespace Engine {

namespace {

template <class Int> bool SetAs(void* value, std::int64_t number) {
    const auto fitted = static_cast<Int>(number);
    // The number must survive the way there and back: 300 as std::uint8_t becomes 44, and -1
    // becomes 255, so both are refused before anything is written.
    if (static_cast<std::int64_t>(fitted) != number) return false;
    std::memcpy(value, &fitted, sizeof(fitted));
    return true;
}

template <class Int> std::int64_t IntAs(const void* value) {
    Int number;
    // Copying bytes lets an enum be read through an integer of its size without breaking the
    // aliasing rules.
    std::memcpy(&number, value, sizeof(number));
    return static_cast<std::int64_t>(number);
}

}

std::string Type::Name() const { return TypeName(*Info); }

std::int64_t Type::IntAt(const void* value) const {
    switch (Size) {
    case 1:
        return IsSigned ? IntAs<std::int8_t>(value) : IntAs<std::uint8_t>(value);
    case 2:
        return IsSigned ? IntAs<std::int16_t>(value) : IntAs<std::uint16_t>(value);
    case 4:
        return IsSigned ? IntAs<std::int32_t>(value) : IntAs<std::uint32_t>(value);
    default:
        // With or without a sign the 64 bits are the same, so whoever shows the number has to look
        // at IsSigned.
        return IntAs<std::int64_t>(value);
    }
}

bool Type::SetInt(void* value, std::int64_t number) const {
    switch (Size) {
    case 1:
        return IsSigned ? SetAs<std::int8_t>(value, number) : SetAs<std::uint8_t>(value, number);
    case 2:
        return IsSigned ? SetAs<std::int16_t>(value, number) : SetAs<std::uint16_t>(value, number);
    case 4:
        return IsSigned ? SetAs<std::int32_t>(value, number) : SetAs<std::uint32_t>(value, number);
    default:
        return SetAs<std::int64_t>(value, number);
    }
}

std::span<const Member> Type::Members() const {
    if (!ListMembers) return {};
    // Acquire pairs with the release in the exchange below: whoever sees the pointer also sees the
    // finished list.
    const MemberList* members = Listed->load(std::memory_order_acquire);
    if (!members) {
        auto made = std::make_unique<MemberList>();
        ListMembers(*made);
        // Has to come before publishing, as other threads then read the list without a lock.
        made->RemoveHidden();
        // Another thread may have been faster; then its list is the one.
        if (Listed->compare_exchange_strong(members, made.get(), std::memory_order_acq_rel)) members = made.release();
    }
    // If the exchange failed, it has put the winner's list into members, and made frees the
    // loser's. The published list is not deleted here, so pointers to its members can be kept.
    return members->All();
}

const Member* Type::FindKey(std::string_view key) const {
    const std::span<const Member> members = Members();
    // All members are tried exactly first, so keys that differ only in case, "id" and "ID", are
    // each found.
    auto member = std::ranges::find(members, key, &Member::Key);
    if (member == members.end())
        member = std::ranges::find_if(members, [&](const Member& one) { return Text::EqualIgnoringCase(one.Key, key); });
    return member == members.end() ? nullptr : &*member;
}

const Member* Type::FindMember(std::string_view name) const {
    const std::span<const Member> members = Members();
    const auto member = std::ranges::find(members, name, &Member::Name);
    return member == members.end() ? nullptr : &*member;
}

Member& MemberList::Add(std::string_view key, std::string_view name, const Type& type) {
    // The reference holds only until the next Add, which may move the members.
    return _members.emplace_back(Member{.Key = std::string(key),
                                        .Written = "\"" + std::string(key) + "\":",
                                        .Name = std::string(name.empty() ? key : name),
                                        .Type = &type});
}

void MemberList::RemoveHidden() {
    std::vector<Member> members;
    for (Member& member : _members) {
        // Keys are compared with their case. A class that lists "x" before its base does keeps its
        // own.
        if (std::ranges::find(members, member.Key, &Member::Key) == members.end()) members.push_back(std::move(member));
    }
    _members = std::move(members);
}

void TypeTables::ThrowNotMade(const std::type_info& type) { throw Exception("Could not create instance of type: " + FullTypeName(type)); }

void TypeTables::ThrowTooMany(std::size_t size) { throw Exception("There is only room for " + std::to_string(size) + "."); }

std::string TypeTables::BytesToText(const void* bytes) {
    const auto& all = *static_cast<const std::vector<std::byte>*>(bytes);
    return ToBase64({reinterpret_cast<const char*>(all.data()), all.size()});
}

bool TypeTables::ParseBytes(void* bytes, std::string_view text) {
    const std::optional<std::string> parsed = FromBase64(text);
    // Decoded in full before the assignment, so a bad text leaves the old bytes in place.
    if (!parsed) return false;
    const auto* start = reinterpret_cast<const std::byte*>(parsed->data());
    static_cast<std::vector<std::byte>*>(bytes)->assign(start, start + parsed->size());
    return true;
}

}
