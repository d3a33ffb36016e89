#pragma once

namespace Engine {

// The members of an enum class by their names, as the code spells them. Nothing has to be listed: known are all members
// from -1 to 126 and all single bits. An enum with further members tells them in a function beside it:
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

    // They are sorted by their values, upwards.
    std::span<const Entry> Entries() const { return _entries; }
    // A value without a name gives its number.
    std::string NameOf(std::int64_t value) const;
    // Reads a name, whatever its case, several names with commas between them, or a number.
    std::optional<std::int64_t> Parse(std::string_view text) const;

    template <class Enum> static const EnumNames& Of() {
        static const EnumNames names(
            SpellAll<Enum>(Smalls(), Bits()), AddSums<Enum>, requires(Enum value) { value | value; },
            [](std::int64_t value) { return static_cast<std::int64_t>(static_cast<Enum>(value)); });
        return names;
    }

private:
    static constexpr int Lowest = -1, SmallCount = 128, FirstBit = 7, BitCount = 24;
    using Smalls = std::make_integer_sequence<int, SmallCount>;
    using Bits = std::make_integer_sequence<int, BitCount>;

    EnumNames(const char* spelled, void (*addSums)(EnumNames&), bool isFlags, std::int64_t (*fit)(std::int64_t));

    // How the compiler spells values, whether they are members or not.
    template <class Enum, Enum... Values> static constexpr const char* Spell() { return __PRETTY_FUNCTION__; }
    template <class Enum, int... Small, int... Bit>
    static constexpr const char* SpellAll(std::integer_sequence<int, Small...>, std::integer_sequence<int, Bit...>) {
        return Spell<Enum, static_cast<Enum>(Small + Lowest)..., static_cast<Enum>(1 << (Bit + FirstBit))...>();
    }
    template <class Enum> static void AddSums(EnumNames& names) {
        if constexpr (requires { NamedSums(Enum()); }) {
            [&]<std::size_t... Index>(std::index_sequence<Index...>) {
                (names.Add(static_cast<std::int64_t>(NamedSums(Enum())[Index]), Spell<Enum, NamedSums(Enum())[Index]>()), ...);
            }
            (std::make_index_sequence<NamedSums(Enum()).size()>());
        }
    }

    void Add(std::int64_t value, std::string_view spelled);
    const Entry* Find(std::int64_t value) const;

    std::vector<Entry> _entries;
    bool _isFlags;
    // What the enum's own type makes of a number.
    std::int64_t (*_fit)(std::int64_t);
};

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
