#pragma once

namespace Engine {

// Tells whether something still lives. It may be kept for as long as one likes, copied freely and asked on any thread.
class Life {
public:
    constexpr Life() = default;

    bool IsAlive() const { return _number != 0 && Place(_slot).load(std::memory_order_relaxed) == _number; }
    bool operator==(const Life&) const = default;

    // Takes a place in the table of the living, and gives it back.
    static Life Begin();
    void End();

private:
    static constexpr std::uint32_t ChunkBits = 12;
    static constexpr std::uint32_t ChunkCount = 4096;
    using Chunk = std::array<std::atomic<std::uint32_t>, 1u << ChunkBits>;

    static std::atomic<std::uint32_t>& Place(std::uint32_t slot) { return (*Chunks[slot >> ChunkBits])[slot & ((1u << ChunkBits) - 1)]; }

    static inline constinit std::array<Chunk*, ChunkCount> Chunks{};

    std::uint32_t _slot = 0;
    std::uint32_t _number = 0;
};

// The base of all that can be referred to by a Ref and can own handlers and routines: these end with it.
// A copy is somebody else and begins a life of its own.
class Listener {
public:
    Listener() : _life(Life::Begin()) {}
    Listener(const Listener&) : Listener() {}
    Listener& operator=(const Listener&) { return *this; }

    Life GetLife() const { return _life; }

protected:
    ~Listener() { EndLife(); }

    // From now on it counts as gone for everybody, although its memory may still be in use.
    void EndLife() { _life.End(); }

private:
    Life _life;
};

[[noreturn]] void ThrowGone(const std::type_info& type);

// A handle to a scene object, a component or another Listener. It never keeps it alive: it reads as empty from the
// moment that the object is destroyed. Going through an empty one throws instead of crashing.
template <class T> class Ref {
public:
    constexpr Ref() = default;
    constexpr Ref(std::nullptr_t) {}
    Ref(T* object) : _object(object), _life(object ? object->GetLife() : Life()) {}
    template <class U>
    requires std::convertible_to<U*, T*> Ref(const Ref<U>& other) : Ref(other.Get()) {}

    T* Get() const { return _life.IsAlive() ? _object : nullptr; }
    explicit operator bool() const { return _life.IsAlive(); }
    T* operator->() const {
        if (!_life.IsAlive()) ThrowGone(typeid(T));
        return _object;
    }
    T& operator*() const { return *operator->(); }
    bool operator==(const Ref& other) const { return Get() == other.Get(); }
    bool operator==(const T* other) const { return Get() == other; }
    bool operator==(std::nullptr_t) const { return !_life.IsAlive(); }

private:
    T* _object = nullptr;
    Life _life;
};

}
