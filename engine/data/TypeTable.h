/*
 * Makes the table of a type at compile time. Describe sorts the type into a kind and hooks in
 * functions that take untyped pointers and cast them back to T, so a table may only be used with
 * values of its own type. Tables refer to each other by address, which is how a list reaches the
 * table of its elements. Functions that fill a holder build the new content apart and store it
 * last, so a throwing callback leaves the holder as it was. Members alone wait for run time:
 * ListMembers runs them through a TypeBuilder when Type::Members is first called.
 */
#pragma once

#include "engine/data/Type.h"

// How a type's table is made of what the type is: part of Type.h, kept apart because its readers needn't know it. All that
// can be done without templates is done elsewhere, so that a record compiles quickly.
namespace Engine::TypeTables {

// Only std::shared_ptr counts as a pointer here; a raw pointer or std::unique_ptr doesn't match.
template <class T> struct PointerTo : std::false_type {};
template <class T> struct PointerTo<std::shared_ptr<T>> : std::true_type {};
template <class T> struct OptionalOf : std::false_type {};
template <class T> struct OptionalOf<std::optional<T>> : std::true_type {};
template <class T> struct ArrayOf : std::false_type {};
template <class T, std::size_t Count> struct ArrayOf<std::array<T, Count>> : std::true_type {};

// A std::set has a key_type but no mapped_type, so it is a list and not a map.
template <class T>
concept IsMap = requires {
    typename T::key_type;
    typename T::mapped_type;
};
// Maps and std::string pass this test as well, so Describe has to sort them out before it asks.
template <class T>
concept IsList = requires(const T& list) {
    typename T::value_type;
    list.begin() != list.end();
};
// A class that inherits a public Members from its base passes too, and then lists what the base
// lists.
template <class T>
concept ListsMembers = requires(TypeBuilder<T>& type) {
    T::Members(type);
};
template <class T>
concept HasListedMembers = requires(TypeBuilder<T>& type) {
    TypeTraits<T>::Members(type);
};
template <class T>
concept WritesJson = requires(const T& value, JsonWriter& writer) {
    value.WriteJson(writer);
};
template <class T>
concept ReadsJson = requires(T value, const JsonView& json) {
    value.ReadJson(json);
};
template <class T>
concept HasText = requires(const T& value) {
    value.ToText();
};
// Assigning to an optional of T lets Parse return either T or std::optional<T>.
template <class T>
concept IsParsed = requires(std::optional<T>& value, std::string_view text) {
    value = T::Parse(text);
};
template <class T>
concept HasCustom = requires {
    TypeTraits<T>::Custom();
};

[[noreturn]] void ThrowNotMade(const std::type_info& type);
[[noreturn]] void ThrowTooMany(std::size_t size);
std::string BytesToText(const void* bytes);
bool ParseBytes(void* bytes, std::string_view text);

using Use = CallRef<const void*, const void*>;
using Fill = CallRef<void*, void*>;

template <class T> void UseContent(const void* holder, Use use) {
    const T& content = *static_cast<const T*>(holder);
    // An empty holder leads to no call at all. std::addressof gives the real address even where
    // the class overloads the & operator.
    if (content) use(nullptr, std::addressof(*content));
}
template <class T> void ClearContent(void* holder) { static_cast<T*>(holder)->reset(); }
template <class T> void FillPointer(void* holder, std::size_t, Fill fill) {
    using Content = typename T::element_type;
    // Decided at compile time, so a pointer to an abstract base still gets a table and can be
    // read; only filling it throws.
    if constexpr (std::is_abstract_v<Content> || !std::is_default_constructible_v<Content>)
        ThrowNotMade(typeid(Content));
    else {
        // The new object has an owner before it is filled, so it is freed if fill throws. Others
        // who share the old object keep it unchanged.
        std::shared_ptr<Content> content(new Content());
        fill(nullptr, content.get());
        *static_cast<T*>(holder) = std::move(content);
    }
}
template <class T> void FillOptional(void* holder, std::size_t, Fill fill) {
    typename T::value_type content{};
    fill(nullptr, &content);
    *static_cast<T*>(holder) = std::move(content);
}

template <class T> void UseElements(const void* list, Use use) {
    // A container such as std::vector<bool> gives temporaries here, so the pointer is good only
    // during the call.
    for (const typename T::value_type& element : *static_cast<const T*>(list)) use(nullptr, &element);
}
template <class T> void ClearElements(void* list) {
    T& elements = *static_cast<T*>(list);
    // std::array has no clear(); its elements go back to their initial values instead. Maps are
    // cleared by this function too.
    if constexpr (requires { elements.clear(); })
        elements.clear();
    else
        elements = T();
}
template <class T> void AddElement(void* list, std::size_t index, Fill fill) {
    T& elements = *static_cast<T*>(list);
    typename T::value_type element{};
    if constexpr (ArrayOf<T>::value) {
        // Checked before filling: in an array of 3, index 3 throws and the callback isn't run.
        if (index >= elements.size()) ThrowTooMany(elements.size());
        fill(nullptr, &element);
        elements[index] = std::move(element);
    } else {
        fill(nullptr, &element);
        // The first way that compiles is taken, and index plays no part. A std::set ends up at
        // insert, which drops an element it already has.
        if constexpr (requires { elements.push_back(std::move(element)); })
            elements.push_back(std::move(element));
        else if constexpr (requires { elements.Add(std::move(element)); })
            elements.Add(std::move(element));
        else
            elements.insert(std::move(element));
    }
}

template <class T> void UseEntries(const void* map, Use use) {
    for (const auto& [key, value] : *static_cast<const T*>(map)) use(&key, &value);
}
template <class T> void AddEntry(void* map, std::size_t, Fill fill) {
    typename T::key_type key{};
    typename T::mapped_type value{};
    // Key and value are both filled before the map is touched. Since the entry is assigned, the
    // later of two equal keys wins.
    fill(&key, &value);
    (*static_cast<T*>(map))[std::move(key)] = std::move(value);
}

template <class T> void ListMembers(MemberList& members) {
    TypeBuilder<T> type(members);
    // Members of the type's own go before those in TypeTraits when both exist.
    if constexpr (ListsMembers<T>)
        T::Members(type);
    else
        TypeTraits<T>::Members(type);
}

// typeid looks at the object itself only when T has virtual functions, which DescribeClass checks
// before hooking this in.
template <class T> const std::type_info& DynamicInfo(const void* object) { return typeid(*static_cast<const T*>(object)); }
template <class T> void WriteJson(const void* value, JsonWriter& writer) { static_cast<const T*>(value)->WriteJson(writer); }
template <class T> void ReadJson(void* value, const JsonView& json) { static_cast<T*>(value)->ReadJson(json); }
template <class T> std::string ToText(const void* value) { return static_cast<const T*>(value)->ToText(); }
template <class T> bool Parse(void* value, std::string_view text) {
    std::optional<T> parsed = T::Parse(text);
    // When the text doesn't parse, the value isn't touched and the caller learns it from the
    // result.
    if (parsed) *static_cast<T*>(value) = std::move(*parsed);
    return parsed.has_value();
}
// Where a type has == but no <=>, unordered means no more than "not equal"; such a result can't be
// used for sorting.
template <class T> std::partial_ordering Compare(const void* left, const void* right) {
    if constexpr (requires(const T& value) { value <=> value; })
        return *static_cast<const T*>(left) <=> *static_cast<const T*>(right);
    else
        return *static_cast<const T*>(left) == *static_cast<const T*>(right) ? std::partial_ordering::equivalent
                                                                             : std::partial_ordering::unordered;
}
template <class T> void Assign(void* to, const void* from) { *static_cast<T*>(to) = *static_cast<const T*>(from); }

// The forms that a class has of its own.
template <class T> constexpr void DescribeClass(Type& type) {
    // Without listed members the kind stays Custom, even when the class has a text or JSON form.
    if constexpr (ListsMembers<T> || HasListedMembers<T>) {
        type.Kind = TypeKind::Object;
        type.ListMembers = &ListMembers<T>;
        type.Listed = &TypeTable<T>::Listed;
    }
    if constexpr (std::is_polymorphic_v<T>) type.DynamicInfo = &DynamicInfo<T>;
    if constexpr (WritesJson<T>) type.WriteJson = &WriteJson<T>;
    if constexpr (ReadsJson<T>) type.ReadJson = &ReadJson<T>;
    if constexpr (HasText<T>) type.ToText = &ToText<T>;
    if constexpr (IsParsed<T>) type.Parse = &Parse<T>;
    // A type with <=> but no == gets no Compare, because std::equality_comparable asks for ==.
    if constexpr (std::equality_comparable<T>) type.Compare = &Compare<T>;
    // A class with Members of its own gets no Assign, even if it could be copied. One described
    // through TypeTraits may get it.
    if constexpr (!ListsMembers<T> && std::is_copy_assignable_v<T> && (HasText<T> || std::is_trivially_copyable_v<T>))
        type.Assign = &Assign<T>;
    if constexpr (HasCustom<T>) type.Custom = &TypeTraits<T>::Custom;
    // Parse or ReadJson alone isn't enough: there must be members, a way to write the value, or
    // Custom().
    static_assert(ListsMembers<T> || HasListedMembers<T> || WritesJson<T> || HasText<T> || HasCustom<T>,
                  "This type has no `static void Members(auto& type)` and no form of its own.");
}

// The order of the tests matters, since a type can pass several: bool is also integral,
// std::string also looks like a list, and so does each map. The first match wins.
template <class T> constexpr Type Describe() {
    static_assert(sizeof(T) > 0, "Include the header of this type.");
    Type type{.Size = sizeof(T), .Info = &typeid(T)};
    if constexpr (std::same_as<T, bool>) {
        type.Kind = TypeKind::Bool;
    } else if constexpr (std::integral<T>) {
        type.Kind = TypeKind::Int;
        type.IsSigned = std::is_signed_v<T>;
    } else if constexpr (std::floating_point<T>) {
        type.Kind = sizeof(T) == sizeof(float) ? TypeKind::Float : TypeKind::Double;
    } else if constexpr (std::same_as<T, std::string>) {
        type.Kind = TypeKind::Text;
    } else if constexpr (std::is_enum_v<T>) {
        type.Kind = TypeKind::Enum;
        type.IsSigned = std::is_signed_v<std::underlying_type_t<T>>;
        type.Names = &EnumNames::Of<T>;
    } else if constexpr (std::same_as<T, std::vector<std::byte>>) {
        // Stands before the lists, so bytes become one Base64 text instead of a list of numbers.
        // The kind stays Custom.
        type.ToText = &BytesToText;
        type.Parse = &ParseBytes;
        type.Assign = &Assign<T>;
    } else if constexpr (PointerTo<T>::value) {
        type.Kind = TypeKind::Pointer;
        // Only the address of the other table is needed, so types may refer to each other in a
        // circle, such as a node that holds pointers to nodes.
        type.Element = &TypeOf<typename T::element_type>();
        type.Each = &UseContent<T>;
        type.Clear = &ClearContent<T>;
        type.Add = &FillPointer<T>;
    } else if constexpr (OptionalOf<T>::value) {
        type.Kind = TypeKind::Optional;
        type.Element = &TypeOf<typename T::value_type>();
        type.Each = &UseContent<T>;
        type.Clear = &ClearContent<T>;
        type.Add = &FillOptional<T>;
    } else if constexpr (ListsMembers<T> || WritesJson<T>) {
        // Asked before maps and lists, so a collection class with members or a WriteJson of its
        // own is described by these.
        DescribeClass<T>(type);
    } else if constexpr (IsMap<T>) {
        using Key = typename T::key_type;
        // A key that is a class other than std::string needs both directions, or it could be
        // written but not read back.
        static_assert(std::is_scalar_v<Key> || std::same_as<Key, std::string> || (HasText<Key> && IsParsed<Key>),
                      "A key needs `std::string ToText() const` and `static std::optional<T> Parse(std::string_view)`.");
        type.Kind = TypeKind::Map;
        type.Key = &TypeOf<Key>();
        type.Element = &TypeOf<typename T::mapped_type>();
        type.Each = &UseEntries<T>;
        type.Clear = &ClearElements<T>;
        type.Add = &AddEntry<T>;
    } else if constexpr (IsList<T>) {
        type.Kind = TypeKind::List;
        type.Element = &TypeOf<typename T::value_type>();
        type.Each = &UseElements<T>;
        type.Clear = &ClearElements<T>;
        type.Add = &AddElement<T>;
    } else {
        // Types described only through TypeTraits arrive here, unless they can be iterated: then
        // they have already become a map or a list.
        DescribeClass<T>(type);
    }
    return type;
}

}

namespace Engine {

// constinit makes the compiler refuse a table that would need code at startup, so constructors of
// global objects can already use it.
template <class T> constinit const Type TypeTable<T>::Data = TypeTables::Describe<T>();
// Starts as null, which tells Type::Members that the list has yet to be made.
template <class T> constinit std::atomic<const MemberList*> TypeTable<T>::Listed;

// The key and the name differ in case: JSON has "x", while a MemberPath must say "X".
template <> struct TypeTraits<Vec2> {
    static void Members(auto& type) { type.Field("x", &Vec2::X, "X").Field("y", &Vec2::Y, "Y"); }
};
template <> struct TypeTraits<Rect> {
    // The order counts for SetMembers: "1 2 30 40" gives x 1, y 2, width 30 and height 40.
    static void Members(auto& type) {
        type.Field("x", &Rect::X, "X")
            .Field("y", &Rect::Y, "Y")
            .Field("width", &Rect::Width, "Width")
            .Field("height", &Rect::Height, "Height");
    }
};

}
