#pragma once

#include "engine/values/Geometry.h"
#include "foundation/Names.h"

// Colours as data files hold them.
namespace Wirecat::Core::Colors {

// Each part from 0 to 1. What people write by hand may be a text instead: "#FF8A3C".
struct SerializableColor {
    float R = 0;
    float G = 0;
    float B = 0;
    float A = 0;

    Color ToColor() const {
        const auto part = [](float value) { return static_cast<std::uint8_t>(std::lround(std::clamp(value, 0.0f, 1.0f) * 255)); };
        return {part(R), part(G), part(B), part(A)};
    }

    static std::optional<SerializableColor> Parse(std::string_view text) {
        const std::optional<Color> color = Color::Parse(text);
        if (!color) return std::nullopt;
        const auto part = [](std::uint8_t value) { return static_cast<float>(value) / 255; };
        return SerializableColor{part(color->R), part(color->G), part(color->B), part(color->A)};
    }
    static void Members(auto& type) {
        type.Field("r", &SerializableColor::R, "R").Field("g", &SerializableColor::G, "G");
        type.Field("b", &SerializableColor::B, "B").Field("a", &SerializableColor::A, "A");
    }
};

struct ColorKey {
    SerializableColor Color;
    // Where it stands in the gradient, from 0 to 1.
    float Time = 0;

    static void Members(auto& type) { type.Field("c", &ColorKey::Color, "Color").Field("t", &ColorKey::Time, "Time"); }
};

struct AlphaKey {
    float Alpha = 0;
    float Time = 0;

    static void Members(auto& type) { type.Field("a", &AlphaKey::Alpha, "Alpha").Field("t", &AlphaKey::Time, "Time"); }
};

// The space and the mode are numbers of the program that the gradient was drawn with, kept for it.
struct SerializableGradient {
    std::vector<ColorKey> ColorKeys;
    std::vector<AlphaKey> AlphaKeys;
    int ColorSpace = 0;
    int GradientMode = 0;

    static void Members(auto& type) {
        type.Field("c", &SerializableGradient::ColorKeys, "ColorKeys").Field("a", &SerializableGradient::AlphaKeys, "AlphaKeys");
        type.Field("s", &SerializableGradient::ColorSpace, "ColorSpace").Field("g", &SerializableGradient::GradientMode, "GradientMode");
    }
};

}
