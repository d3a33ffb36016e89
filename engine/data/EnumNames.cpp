/*
 * Cuts the names of an enum's values out of text spelled by the compiler, then translates between
 * values and names. The constructor fills and sorts the entries that NameOf and Parse search.
 * Names are views into the spelled text, which must outlive them.
 */
#include "engine/data/EnumNames.h"

#include "engine/values/Number.h"
#include "engine/values/Text.h"

namespace Engine {

EnumNames::EnumNames(const char* spelled, void (*addSums)(EnumNames&), bool isFlags, std::int64_t (*fit)(std::int64_t))
    : _isFlags(isFlags), _fit(fit) {
    // "… Values = <Room::Attic, Room::Office, (Room)2, …>]"
    std::string_view rest = spelled;
    constexpr std::string_view start = "Values = <";
    rest.remove_prefix(rest.find(start) + start.size());
    // The order must match SpellAll, or names land on wrong values: index 0 is -1, 127 is 126, 128
    // is 1 << 7 and 151 is 1 << 30.
    for (int index = 0; index < SmallCount + BitCount; ++index) {
        const std::size_t length = rest.find_first_of(",>");
        Add(index < SmallCount ? index + Lowest : std::int64_t(1) << (index - SmallCount + FirstBit), rest.substr(0, length));
        rest.remove_prefix(length + 1);
    }
    // Sums come before the sort because Add only appends.
    addSums(*this);
    std::ranges::sort(_entries, {}, &Entry::Value);
}

void EnumNames::Add(std::int64_t value, std::string_view spelled) {
    // What is no member is spelled "(Room)2".
    const std::size_t start = spelled.find_last_of(":) <") + 1;
    if (start > 0 && spelled[start - 1] == ')') return;
    // A small type holds the larger values as others of its own.
    if (_fit(value) == value && !Find(value))
        _entries.push_back({value, spelled.substr(start, spelled.find_last_not_of(">]") + 1 - start)});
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
    // With CPU 1, RAM 2, Both 3 and Disk 4, the value 7 takes Disk, then Both, and gives "Both,
    // Disk".
    for (auto entry = _entries.rbegin(); _isFlags && entry != _entries.rend(); ++entry) {
        if (entry->Value <= 0 || (left & entry->Value) != entry->Value) continue;
        left -= entry->Value;
        names = std::string(entry->Name) + (names.empty() ? "" : ", ") + names;
    }
    // A bit left without a name turns the whole value into its number, so nothing is dropped
    // silently.
    return left == 0 && !names.empty() ? names : std::to_string(value);
}

std::optional<std::int64_t> EnumNames::Parse(std::string_view text) const {
    std::optional<std::int64_t> value = Number::Parse<std::int64_t>(text);
    if (!value) {
        value = 0;
        for (const std::string& piece : Text::Split(text, ",")) {
            const std::string name = Text::Trim(piece);
            auto entry = std::ranges::find(_entries, name, &Entry::Name);
            // The exact spelling wins, which matters where members differ only in case.
            if (entry == _entries.end())
                entry = std::ranges::find_if(_entries, [&](const Entry& one) { return Text::EqualIgnoringCase(one.Name, name); });
            if (entry == _entries.end()) return std::nullopt;
            *value |= entry->Value;
        }
    }
    // Refuses what the enum's type can't hold: in eight bits 300 would become 44.
    return _fit(*value) == *value ? value : std::nullopt;
}

}
