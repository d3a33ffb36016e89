#pragma once

#include "engine/data/Json.h"
#include "engine/objects/Event.h"
#include "engine/values/Encoding.h"
#include "engine/values/Exception.h"
#include "engine/values/Number.h"
#include "foundation/Names.h"

namespace Wirecat::Core::UserSystem {

// A number that tells of its changes, and that nobody finds by searching the game's memory or its save for it: there is only
// its encoded form. One that was never set is 0. Who gets a constant one can read it and listen to it.
template <class T> class SValue {
public:
    SValue() = default;
    explicit SValue(T value) : _encodedValue(Encode(value)) {}

    // The old value and the new.
    mutable Event<T, T> OnValueChanged;

    T Value() const {
        T value{};
        if (_encodedValue.empty()) return value;
        const std::optional<std::string> json = FromBase64(_encodedValue);
        if (!json || !FromJson(*json, value, ThrowJsonError)) throw JsonException("This is no encoded number: " + _encodedValue);
        return value;
    }
    void SetValue(T value) {
        const T old = Value();
        std::string encoded = Encode(value);
        if (encoded == _encodedValue) return;
        _encodedValue = std::move(encoded);
        OnValueChanged(old, value);
    }
    SValue& operator+=(double amount) {
        SetValue(Convert<T>(Value() + amount));
        return *this;
    }
    SValue& operator-=(double amount) { return *this += -amount; }
    // Sets it to 0 and always raises the event, which gives 0 as the old value too.
    void Clear() {
        _encodedValue.clear();
        SetValue({});
    }

    // NaN equals NaN and comes before all numbers.
    std::weak_ordering operator<=>(const SValue& other) const { return *this <=> static_cast<double>(other.Value()); }
    std::weak_ordering operator<=>(double other) const {
        const double value = Value();
        if (std::isnan(value) || std::isnan(other)) return std::isnan(other) <=> std::isnan(value);
        return value < other ? std::weak_ordering::less : value > other ? std::weak_ordering::greater : std::weak_ordering::equivalent;
    }
    bool operator==(const SValue& other) const { return *this <=> other == 0; }
    bool operator==(double other) const { return *this <=> other == 0; }

    // To the nearest whole number, halves to the even one. What the type can't hold throws an OverflowException.
    template <std::integral Whole> explicit operator Whole() const { return Convert<Whole>(Value()); }

    static void Members(auto& type) { type.Field("_encodedValue", &SValue::_encodedValue); }
    // One that was damaged is refused as a whole: whoever reads the save hears of it at once, and not in the middle of the game.
    void ReadJson(const JsonView& json) {
        SValue saved = *this;
        json.ReadMembers(saved);
        saved.Value();
        _encodedValue = std::move(saved._encodedValue);
    }

private:
    static std::string Encode(T value) { return ToBase64(ToJson(value)); }
    template <class To> static To Convert(double value) {
        if constexpr (std::integral<To>) {
            const double limit = std::ldexp(1.0, std::numeric_limits<To>::digits);
            value = Number::RoundToEven(value);
            if (!(value >= -limit && value < limit)) throw OverflowException("The number is too large.");
        }
        return static_cast<To>(value);
    }

    std::string _encodedValue;
};

}
