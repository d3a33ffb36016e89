#pragma once

namespace Engine {

// An id that nothing else in the world has. It has two forms of text, so it is never turned into one by itself.
class Guid {
public:
    // Any thread may call it.
    static Guid New();
    // Reads both forms, in letters of either size.
    static std::optional<Guid> Parse(std::string_view text);

    // 32 lower-case hex digits.
    const std::string& Digits() const { return _digits; }
    // The same in groups, 36 characters: "8-4-4-4-12".
    std::string Dashed() const;

    bool operator==(const Guid&) const = default;

private:
    explicit Guid(std::string digits) : _digits(std::move(digits)) {}

    std::string _digits;
};

}
