#pragma once

#include "engine/data/Type.h"

namespace Engine {

// A value together with its type, for rules that compare values of whatever type, such as filters.
class AnyValue {
public:
    template <class T>
    requires(!std::same_as<T, AnyValue>) explicit AnyValue(T value)
        : _value(std::make_shared<const T>(std::move(value))), _type(&TypeOf<T>()) {}
    // Looks at a value without keeping it.
    static AnyValue At(const void* value, const Type& type) { return AnyValue({std::shared_ptr<void>(), value}, type); }

    const void* Get() const { return _value.get(); }
    const Type& GetType() const { return *_type; }
    std::string ToText() const;

    // Numbers of all kinds and enums compare by their value, also with a text that is a number; texts as names do; all else
    // by its type's own order. What can't be compared is unordered.
    std::partial_ordering operator<=>(const AnyValue& other) const;
    bool operator==(const AnyValue& other) const { return (*this <=> other) == 0; }

private:
    AnyValue(std::shared_ptr<const void> value, const Type& type) : _value(std::move(value)), _type(&type) {}
    std::optional<double> Number() const;

    std::shared_ptr<const void> _value;
    const Type* _type;
};

}
