#pragma once

// Points, rectangles and colours. X grows to the right and Y grows down, on the canvas and in the world alike.

namespace Engine {

struct Vec2 {
    float X = 0;
    float Y = 0;

    constexpr bool operator==(const Vec2&) const = default;
    constexpr Vec2 operator+(Vec2 other) const { return {X + other.X, Y + other.Y}; }
    constexpr Vec2 operator-(Vec2 other) const { return {X - other.X, Y - other.Y}; }
    constexpr Vec2 operator*(Vec2 other) const { return {X * other.X, Y * other.Y}; }
    constexpr Vec2 operator*(float factor) const { return {X * factor, Y * factor}; }
    constexpr Vec2 operator/(Vec2 other) const { return {X / other.X, Y / other.Y}; }
    constexpr Vec2 operator/(float divisor) const { return {X / divisor, Y / divisor}; }
    constexpr Vec2& operator+=(Vec2 other) { return *this = *this + other; }
    constexpr Vec2& operator-=(Vec2 other) { return *this = *this - other; }
    float Length() const { return std::sqrt(X * X + Y * Y); }
};

// A rectangle by its top left corner and its size.
struct Rect {
    float X = 0;
    float Y = 0;
    float Width = 0;
    float Height = 0;

    constexpr bool operator==(const Rect&) const = default;
    constexpr float Right() const { return X + Width; }
    constexpr float Bottom() const { return Y + Height; }
    constexpr Vec2 Position() const { return {X, Y}; }
    constexpr Vec2 Size() const { return {Width, Height}; }
    constexpr Vec2 Center() const { return {X + Width / 2, Y + Height / 2}; }
    constexpr bool Contains(Vec2 point) const { return point.X >= X && point.Y >= Y && point.X < Right() && point.Y < Bottom(); }
    constexpr bool Overlaps(const Rect& other) const {
        return X < other.Right() && other.X < Right() && Y < other.Bottom() && other.Y < Bottom();
    }
    // The part that both cover; empty when they do not meet.
    constexpr Rect Cut(const Rect& other) const {
        const float left = std::max(X, other.X), top = std::max(Y, other.Y);
        return {left, top, std::max(0.0f, std::min(Right(), other.Right()) - left),
                std::max(0.0f, std::min(Bottom(), other.Bottom()) - top)};
    }
};

// A colour with straight (not premultiplied) alpha.
struct Color {
    std::uint8_t R = 255;
    std::uint8_t G = 255;
    std::uint8_t B = 255;
    std::uint8_t A = 255;

    constexpr bool operator==(const Color&) const = default;
    constexpr Color WithAlpha(float alpha) const {
        return {R, G, B, static_cast<std::uint8_t>(std::clamp(alpha, 0.0f, 1.0f) * 255.0f + 0.5f)};
    }
    constexpr Color operator*(Color other) const {
        const auto mul = [](int a, int b) { return static_cast<std::uint8_t>((a * b + 127) / 255); };
        return {mul(R, other.R), mul(G, other.G), mul(B, other.B), mul(A, other.A)};
    }
    constexpr Color Premultiplied() const { return *this * Color{A, A, A, 255}; }

    // Reads "#RRGGBB" or "#RRGGBBAA", with or without the mark; nothing when the text is neither.
    static std::optional<Color> Parse(std::string_view text);
    std::string ToText() const;
};

}
