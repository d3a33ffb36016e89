#pragma once

#include "foundation/Names.h"

// The units in which parts are specified. JSON holds them as objects of their plain numbers; what people write by hand may be
// a text instead: "16 GB", "3.6 GHz", "650 W", "800-2000 RPM". A text that is none of these throws an ArgumentException.
namespace Wirecat::Core::Databases::ComputerItems::ItemsDetails {

// A size in steps of 1024. Taking away more than there is leaves 0.
struct MemorySize {
    std::uint64_t Bytes = 0;

    // To two decimals.
    double KB() const;
    double MB() const;
    double GB() const;
    double TB() const;

    constexpr auto operator<=>(const MemorySize&) const = default;
    constexpr MemorySize operator+(MemorySize other) const { return {Bytes + other.Bytes}; }
    constexpr MemorySize operator-(MemorySize other) const { return {Bytes - std::min(Bytes, other.Bytes)}; }
    constexpr MemorySize operator*(int count) const { return {Bytes * static_cast<std::uint64_t>(count)}; }
    constexpr MemorySize& operator+=(MemorySize other) { return *this = *this + other; }

    static MemorySize Parse(std::string_view text);
    std::string ToText() const;
    static void Members(auto& type) { type.Field("_bytes", &MemorySize::Bytes, "Bytes"); }
};

struct Frequency {
    std::int64_t Hertz = 0;

    // To two decimals.
    double KHz() const;
    double MHz() const;
    double GHz() const;

    constexpr auto operator<=>(const Frequency&) const = default;

    static Frequency Parse(std::string_view text);
    // In MHz at most, as people compare clocks.
    std::string ToText() const;
    static void Members(auto& type) { type.Field("_hertz", &Frequency::Hertz, "Hertz"); }
};

// A power. Taking away more than there is leaves 0.
struct WattUnit {
    std::uint64_t Watts = 0;

    // To two decimals.
    double KW() const;

    constexpr auto operator<=>(const WattUnit&) const = default;
    constexpr WattUnit operator+(WattUnit other) const { return {Watts + other.Watts}; }
    constexpr WattUnit operator-(WattUnit other) const { return {Watts - std::min(Watts, other.Watts)}; }
    constexpr WattUnit operator*(int count) const { return {Watts * static_cast<std::uint64_t>(count)}; }
    constexpr float operator/(WattUnit other) const { return static_cast<float>(Watts) / static_cast<float>(other.Watts); }
    constexpr WattUnit& operator+=(WattUnit other) { return *this = *this + other; }

    static WattUnit Parse(std::string_view text);
    std::string ToText() const;
    static void Members(auto& type) { type.Field("_watts", &WattUnit::Watts, "Watts"); }
};

// How fast a fan turns: from one speed to another, which may be the same.
struct RPM {
    int Start = 0;
    int End = 0;

    // Lists to choose from begin with the slowest start.
    constexpr auto operator<=>(const RPM&) const = default;

    static RPM Parse(std::string_view text);
    std::string ToText() const;
    static void Members(auto& type) { type.Field("_start", &RPM::Start, "Start").Field("_end", &RPM::End, "End"); }
};

constexpr MemorySize operator""_GB(unsigned long long count) { return {count << 30}; }
constexpr Frequency operator""_MHz(unsigned long long count) { return {static_cast<std::int64_t>(count) * 1'000'000}; }
constexpr WattUnit operator""_W(unsigned long long count) { return {count}; }

}

// So that a clock can be the key of a map.
template <> struct std::hash<Wirecat::Core::Databases::ComputerItems::ItemsDetails::Frequency> {
    std::size_t operator()(Wirecat::Core::Databases::ComputerItems::ItemsDetails::Frequency frequency) const {
        return std::hash<std::int64_t>()(frequency.Hertz);
    }
};
