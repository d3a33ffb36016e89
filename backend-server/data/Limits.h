#pragma once

namespace Server {

// How often something may be tried that is worth guessing or costs others something: entering a password, asking for a
// code. A subject that was tried too often rests until a quarter of an hour after its last try. Kept in memory alone.
class Limits {
public:
    explicit Limits(std::function<std::int64_t()> now);

    // Counts a try before it is made, so that many at once count too. Throws a Refusal when there were `most` already,
    // which doesn't prolong the rest.
    void Take(const std::string& subject, int most);
    // The same, for those who have another answer: says whether there were fewer.
    bool TryTake(const std::string& subject, int most);
    // A try that was right doesn't count.
    void GiveBack(const std::string& subject);
    void Forget(const std::string& subject);

private:
    struct Tries {
        int Count = 0;
        std::int64_t Last = 0;
    };

    std::function<std::int64_t()> _now;
    std::unordered_map<std::string, Tries> _tries;
    std::int64_t _nextSweep = 0;
};

}
