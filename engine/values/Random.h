#pragma once

namespace Engine {

// A source of random numbers. The same seed gives the same numbers on every machine and with every build.
class Random {
public:
    // Seeded by chance.
    Random();
    explicit Random(std::uint64_t seed);

    // The source for all that needs none of its own. Assign a seeded one to it to repeat a run. Every thread has its
    // own, so that work in the background changes nothing in the game's.
    static Random& Global();

    std::uint64_t Next();
    // From `from` up to, but not including, `to`; `from` where there is nothing between them.
    int Int(int from, int to);
    // Both ends can come.
    float Float() { return Float(0, 1); }
    float Float(float from, float to);

    // One element of a list that is not empty.
    template <class List> auto& Pick(List& list) { return list[Int(0, static_cast<int>(std::size(list)))]; }
    template <class List> void Shuffle(List& list) {
        for (int left = static_cast<int>(std::size(list)); left > 1; --left) std::swap(list[left - 1], list[Int(0, left)]);
    }

    // These bytes come from the system's source, which nobody can foresee: for seeds, ids and secrets. Any thread may call them.
    static std::string SecureBytes(std::size_t count);
    static int SecureInt(int from, int to);

private:
    std::array<std::uint64_t, 4> _state;
};

}
