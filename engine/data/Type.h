#pragma once

#include "engine/data/CallRef.h"
#include "engine/data/EnumNames.h"
#include "engine/values/Box.h"
#include "engine/values/Geometry.h"

namespace Engine {

class JsonView;
class JsonWriter;
class MemberList;
struct Member;

enum class TypeKind : std::uint8_t { Bool, Int, Float, Double, Text, Enum, Object, List, Map, Optional, Pointer, Custom };

// Derive from it what another library has to know of types of its own, and give it in TypeTraits<T>::Custom().
struct CustomType {
    virtual ~CustomType() = default;
};

// Says of a type that can't say it itself what it is: `static void Members(auto& type)` as the type would have it, or
// `static const CustomType& Custom()`.
template <class T> struct TypeTraits {};

// What the program knows of a type at run time. It comes from the type itself:
//
//     static void Members(auto& type) { type.Field("Volatage", &OverclockInfo::Voltage, "Voltage").Field("Clock", &OverclockInfo::Clock); }
//
// A type may have a JSON form of its own, `void WriteJson(JsonWriter&) const` and `void ReadJson(const JsonView&)`, and a
// text form, `std::string ToText() const` and `static std::optional<T> Parse(std::string_view)`; this is its JSON form too
// when it lists no members.
struct Type {
    TypeKind Kind = TypeKind::Custom;
    bool IsSigned = false;
    std::uint32_t Size = 0;
    const std::type_info* Info = nullptr;

    // Of what a list, a map, an optional or a pointer holds. They are all handled alike: a list's keys are null, and a
    // pointer holds one element or none.
    const Type* Element = nullptr;
    const Type* Key = nullptr;
    void (*Each)(const void* holder, CallRef<const void*, const void*> use) = nullptr;
    void (*Clear)(void* holder) = nullptr;
    // Adds an element once it is filled, or none when filling it throws. `index` is its place in an array of fixed length.
    void (*Add)(void* holder, std::size_t index, CallRef<void*, void*> fill) = nullptr;

    // The members are listed when somebody first asks for them.
    void (*ListMembers)(MemberList& members) = nullptr;
    std::atomic<const MemberList*>* Listed = nullptr;
    // The class that an object has in truth; null where there can be no other.
    const std::type_info& (*DynamicInfo)(const void* object) = nullptr;
    const EnumNames& (*Names)() = nullptr;

    void (*WriteJson)(const void* value, JsonWriter& writer) = nullptr;
    void (*ReadJson)(void* value, const JsonView& json) = nullptr;
    std::string (*ToText)(const void* value) = nullptr;
    bool (*Parse)(void* value, std::string_view text) = nullptr;
    std::partial_ordering (*Compare)(const void* left, const void* right) = nullptr;
    void (*Assign)(void* to, const void* from) = nullptr;
    const CustomType& (*Custom)() = nullptr;

    std::string Name() const;
    // Reads an integer or enum of whatever size. One of 64 bits without a sign stands for its bits.
    std::int64_t IntAt(const void* value) const;
    // Says whether it fits.
    bool SetInt(void* value, std::int64_t number) const;

    std::span<const Member> Members() const;
    // Finds a member by its key: exactly, else whatever its case. Null when there is none.
    const Member* FindKey(std::string_view key) const;
    // Finds a member by its name in the code.
    const Member* FindMember(std::string_view name) const;
};

// A type's table. A record used in many files costs each of them its whole tree of members; it can be made once instead:
// `extern template struct Engine::TypeTable<User>;` in its header, `template struct Engine::TypeTable<User>;` in its source.
template <class T> struct TypeTable {
    static const Type Data;
    static std::atomic<const MemberList*> Listed;
};
template <class T> constexpr const Type& TypeOf() { return TypeTable<T>::Data; }

// One member of a type: a field, or a property with a getter and perhaps a setter.
struct Member {
    struct Accessor {
        virtual ~Accessor() = default;
        virtual void Read(const void* object, CallRef<const void*> use) const = 0;
        virtual void Change(void* object, CallRef<void*> change) const = 0;
    };

    std::string Key = {};
    // The key as it stands in JSON: with its quotes and colon.
    std::string Written = {};
    std::string Name = {};
    const Engine::Type* Type = nullptr;
    std::size_t Offset = 0;
    std::unique_ptr<const Accessor> Property = nullptr;
    bool IsReadOnly = false;
    bool IsLeftOutWhenNull = false;
    bool IsMerged = false;

    void Read(const void* object, CallRef<const void*> use) const {
        if (Property)
            Property->Read(object, use);
        else
            use(static_cast<const std::byte*>(object) + Offset);
    }
    void Change(void* object, CallRef<void*> change) const {
        if (Property)
            Property->Change(object, change);
        else
            change(static_cast<std::byte*>(object) + Offset);
    }
};

// A type's members, in the order of their keys in JSON.
class MemberList {
public:
    Member& Add(std::string_view key, std::string_view name, const Type& type);
    Member& Last() { return _members.back(); }
    // The first of two with one key counts.
    void RemoveHidden();

    std::span<const Member> All() const { return _members; }

private:
    std::vector<Member> _members;
};

// What `Members(auto& type)` is given. A class may call Base::Members(type) where it wants those of its base; before that
// it lists its own, if one of them is to hide one of the base with the same key.
template <class T> class TypeBuilder {
public:
    explicit TypeBuilder(MemberList& members) : _members(members) {}

    // `name` is the member's name in the code where it is not the key.
    template <class Value, class Owner> TypeBuilder& Field(std::string_view key, Value Owner::*field, std::string_view name = {}) {
        Value T::*own = field;
        _members.Add(key, name, TypeOf<Value>()).Offset = std::bit_cast<std::size_t>(own);
        return *this;
    }

    // What lies in a box is a member as if there were none.
    template <class Value, class Owner> TypeBuilder& Field(std::string_view key, Box<Value> Owner::*field, std::string_view name = {}) {
        struct Accessor final : Member::Accessor {
            explicit Accessor(Box<Value> T::*box) : Content(box) {}
            void Read(const void* object, CallRef<const void*> use) const override { use(&*(static_cast<const T*>(object)->*Content)); }
            void Change(void* object, CallRef<void*> change) const override { change(&*(static_cast<T*>(object)->*Content)); }
            Box<Value> T::*Content;
        };
        _members.Add(key, name, TypeOf<Value>()).Property.reset(new Accessor(field));
        return *this;
    }

    // A value with rules. Without a setter it is written but not read.
    template <class Getter, class Setter = std::nullptr_t>
    TypeBuilder& Property(std::string_view key, Getter get, Setter set = nullptr, std::string_view name = {}) {
        using Value = std::remove_cvref_t<std::invoke_result_t<Getter, const T&>>;
        struct Accessor final : Member::Accessor {
            Accessor(Getter get, Setter set) : Get(get), Set(set) {}
            void Read(const void* object, CallRef<const void*> use) const override {
                const Value& value = std::invoke(Get, *static_cast<const T*>(object));
                use(&value);
            }
            void Change(void* object, CallRef<void*> change) const override {
                if constexpr (!std::same_as<Setter, std::nullptr_t>) {
                    Value value = std::invoke(Get, *static_cast<const T*>(object));
                    change(&value);
                    std::invoke(Set, *static_cast<T*>(object), std::move(value));
                }
            }
            Getter Get;
            Setter Set;
        };
        Member& member = _members.Add(key, name, TypeOf<Value>());
        member.Property.reset(new Accessor(get, set));
        member.IsReadOnly = std::same_as<Setter, std::nullptr_t>;
        return *this;
    }

    // What follows is said of the member before it.

    TypeBuilder& LeaveOutNull() {
        _members.Last().IsLeftOutWhenNull = true;
        return *this;
    }
    // What is read is added to what the collection holds, instead of replacing it.
    TypeBuilder& Merge() {
        _members.Last().IsMerged = true;
        return *this;
    }

private:
    MemberList& _members;
};

}

#include "engine/data/TypeTable.h"
