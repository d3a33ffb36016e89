#pragma once

#include "engine/data/Json.h"

namespace Engine {

// A constructor whose arguments developers can choose in a window. It is marked by naming them, each with its usual value:
//
//     MarkedConstructor<Board>::Of<WalledBoard>("WalledBoard", std::pair("seed", 1), std::pair("hasDoors", true))
template <class Base> struct MarkedConstructor {
    struct Parameter {
        std::string Name;
        // As JSON.
        std::string Value;
    };

    std::string ClassName;
    std::vector<Parameter> Parameters;
    // Takes a value for each parameter. Throws when one of them can't be read, or the constructor throws.
    std::function<std::shared_ptr<Base>(const std::vector<std::string>& values)> Create;

    template <class Class, class... Arguments>
    static MarkedConstructor Of(std::string className, const std::pair<const char*, Arguments>&... parameters) {
        const std::vector<Parameter> asked{{parameters.first, ToJson(parameters.second)}...};
        return {std::move(className), asked, [asked](const std::vector<std::string>& values) {
                    return Build<Class, Arguments...>(asked, values, std::index_sequence_for<Arguments...>());
                }};
    }

private:
    template <class Class, class... Arguments, std::size_t... I>
    static std::shared_ptr<Base> Build(const std::vector<Parameter>& parameters, const std::vector<std::string>& values,
                                       std::index_sequence<I...>) {
        return std::make_shared<Class>(Read<Arguments>(parameters[I].Name, values.at(I))...);
    }
    template <class Value> static Value Read(const std::string& name, const std::string& json) {
        Value value{};
        try {
            FromJson(json, value, ThrowJsonError);
        } catch (const Exception& problem) { throw ArgumentException("Param '" + name + "': " + problem.Message()); }
        return value;
    }
};

}
