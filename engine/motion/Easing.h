#pragma once

namespace Engine {

// A smooth curve through keys, flat before the first and after the last. Each key says how steeply the curve arrives and
// leaves, in units of value a unit of time; without that it rests there for a moment.
struct Curve {
    struct Key {
        float Time = 0;
        float Value = 0;
        float SlopeIn = 0;
        float SlopeOut = 0;
    };
    std::vector<Key> Keys;

    float operator()(float time) const;
};

// How a change gets from its start, 0, to its end, 1, while its time goes from 0 to 1. One that nobody names slows down
// towards the end.
class Easing {
public:
    enum Kind : std::uint8_t {
        Linear,
        InQuad,
        OutQuad,
        InOutQuad,
        InCubic,
        OutCubic,
        InOutCubic,
        InSine,
        OutSine,
        InOutSine,
        InBack,
        OutBack,
        InOutBack,
        InBounce,
        OutBounce,
        InOutBounce,
        InElastic,
        OutElastic,
        InOutElastic,
    };
    // How far those named Back go beyond their ends.
    static constexpr float Overshoot = 1.70158f;

    Easing(Kind kind = OutQuad, float overshoot = Overshoot) : _kind(kind), _overshoot(overshoot) {}
    Easing(Curve curve) : _curve(std::make_shared<const Curve>(std::move(curve))) {}
    // Takes a name such as "linear" or "in-out-quad"; nothing when there is none of that name.
    static std::optional<Easing> Parse(std::string_view name);

    float operator()(float time) const;

private:
    Kind _kind = Linear;
    float _overshoot = Overshoot;
    std::shared_ptr<const Curve> _curve;
};

}
