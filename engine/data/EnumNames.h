#pragma once

namespace Engine {

// The members of an enum class by their names, as the code spells them. Nothing has to be listed: known are all members
// from -1 to 254 and all single bits. An enum with named sums of bits tells them in a function beside it:
//
//     constexpr auto NamedSums(ItemCategory) { return std::array{ItemCategory::Drive, ItemCategory::All}; }
//
// An enum with an operator| is a set of flags: its sums are written as "CPU, RAM".
class EnumNames {
public:
    struct Entry {
        std::int64_t Value;
        std::string_view Name;
    };

    // By their values, upwards.
    std::span<const Entry> Entries() const { return _entries; }
    // A value without a name gives its number.
    std::string NameOf(std::int64_t value) const;
    // Reads a name, whatever its case, several names with commas between them, or a number.
    std::optional<std::int64_t> Parse(std::string_view text) const;

    template <class Enum> static const EnumNames& Of();

private:
    static constexpr int Lowest = -1, Range = 256, FirstBit = 8, Bits = 23;

    // `spelled` is how the compiler spells the values: those of the range, then the bits, then the sums.
    EnumNames(const char* spelled, std::span<const std::int64_t> sums, bool isFlags, std::int64_t (*fit)(std::int64_t));

    template <class Enum, Enum... Values> static constexpr const char* Spell() { return __PRETTY_FUNCTION__; }

    const Entry* Find(std::int64_t value) const;

    std::vector<Entry> _entries;
    bool _isFlags;
    // What the enum's own type makes of a number.
    std::int64_t (*_fit)(std::int64_t);
};

template <class Enum> const EnumNames& EnumNames::Of() {
    static const EnumNames names = [] {
        static constexpr auto sums = [] {
            if constexpr (requires { NamedSums(Enum()); })
                return NamedSums(Enum());
            else
                return std::array<Enum, 0>();
        }();
        constexpr const char* spelled = []<int... Small, int... Bit, std::size_t... Sum>(
            std::integer_sequence<int, Small...>, std::integer_sequence<int, Bit...>, std::index_sequence<Sum...>) {
            return Spell<Enum, static_cast<Enum>(Small + Lowest)..., static_cast<Enum>(1 << (Bit + FirstBit))..., sums[Sum]...>();
        }
        (std::make_integer_sequence<int, Range>(), std::make_integer_sequence<int, Bits>(), std::make_index_sequence<sums.size()>());
        std::array<std::int64_t, sums.size()> values;
        std::ranges::transform(sums, values.begin(), [](Enum sum) { return static_cast<std::int64_t>(sum); });
        return EnumNames(
            spelled, values, requires(Enum value) { value | value; },
            [](std::int64_t value) { return static_cast<std::int64_t>(static_cast<Enum>(value)); });
    }();
    return names;
}

// The name of an enum's member.
template <class Enum>
requires std::is_enum_v<Enum> std::string NameOf(Enum value) { return EnumNames::Of<Enum>().NameOf(static_cast<std::int64_t>(value)); }

// The member of that name, whatever its case; nothing when there is none.
template <class Enum>
requires std::is_enum_v<Enum> std::optional<Enum> ParseEnum(std::string_view text) {
    const std::optional<std::int64_t> value = EnumNames::Of<Enum>().Parse(text);
    return value ? std::optional(static_cast<Enum>(*value)) : std::nullopt;
}

}
