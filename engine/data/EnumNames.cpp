#include "engine/data/EnumNames.h"

#include "engine/values/Number.h"
#include "engine/values/Text.h"

namespace Engine {

EnumNames::EnumNames(const char* spelled, std::span<const std::int64_t> sums, bool isFlags, std::int64_t (*fit)(std::int64_t))
    : _isFlags(isFlags), _fit(fit) {
    // "… Values = <Room::Attic, Room::Office, (Room)2, …>]": those in brackets have no name.
    constexpr std::string_view start = "Values = <";
    std::string_view rest = spelled;
    rest.remove_prefix(rest.find(start) + start.size());
    const std::size_t count = Range + Bits + sums.size();
    for (std::size_t index = 0; index < count; ++index) {
        const std::string_view item = rest.substr(0, rest.find_first_of(",>"));
        rest.remove_prefix(std::min(item.size() + 2, rest.size()));
        if (item.starts_with('(')) continue;
        const auto at = static_cast<std::int64_t>(index);
        const std::int64_t value = at < Range          ? at + Lowest
                                   : at < Range + Bits ? std::int64_t(1) << (at - Range + FirstBit)
                                                       : sums[index - Range - Bits];
        // A small type holds the larger values as others of its own.
        if (fit(value) == value && !Find(value)) _entries.push_back({value, item.substr(item.rfind(':') + 1)});
    }
    std::ranges::sort(_entries, {}, &Entry::Value);
}

const EnumNames::Entry* EnumNames::Find(std::int64_t value) const {
    const auto entry = std::ranges::find(_entries, value, &Entry::Value);
    return entry == _entries.end() ? nullptr : &*entry;
}

std::string EnumNames::NameOf(std::int64_t value) const {
    if (const Entry* entry = Find(value)) return std::string(entry->Name);
    // The largest sums first, so that a sum with a name of its own is not taken apart.
    std::string names;
    std::int64_t left = value;
    for (auto entry = _entries.rbegin(); _isFlags && entry != _entries.rend(); ++entry) {
        if (entry->Value <= 0 || (left & entry->Value) != entry->Value) continue;
        left -= entry->Value;
        names = std::string(entry->Name) + (names.empty() ? "" : ", ") + names;
    }
    return left == 0 && !names.empty() ? names : std::to_string(value);
}

std::optional<std::int64_t> EnumNames::Parse(std::string_view text) const {
    std::int64_t value = 0;
    for (const std::string& piece : Text::Split(text, ",")) {
        const std::string name = Text::Trim(piece);
        auto entry = std::ranges::find(_entries, name, &Entry::Name);
        if (entry == _entries.end())
            entry = std::ranges::find_if(_entries, [&](const Entry& one) { return Text::EqualIgnoringCase(one.Name, name); });
        const std::optional<std::int64_t> number = entry == _entries.end() ? Number::Parse<std::int64_t>(name) : entry->Value;
        if (!number) return std::nullopt;
        value |= *number;
    }
    return _fit(value) == value ? std::optional(value) : std::nullopt;
}

}
