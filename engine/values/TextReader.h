#pragma once

namespace Engine {

// Reads a text of a fixed form from left to right. Once something else stands there than what was asked for, it has
// failed for good; so a whole form is read in one go and `Ok` is asked at the end.
struct TextReader {
    std::string_view Rest;
    bool Ok = true;

    // Takes the character if it comes next; not finding it is no failure.
    bool Take(char wanted) {
        if (!Ok || !Rest.starts_with(wanted)) return false;
        Rest.remove_prefix(1);
        return true;
    }
    void Expect(char wanted) { Ok = Take(wanted); }

    // A number of so many digits.
    int Number(std::size_t fewest, std::size_t most) {
        int value = 0;
        std::size_t count = 0;
        for (; count < most && count < Rest.size() && Rest[count] >= '0' && Rest[count] <= '9'; ++count)
            value = value * 10 + (Rest[count] - '0');
        Ok = Ok && count >= fewest;
        Rest.remove_prefix(count);
        return value;
    }

    // The digits after a point as ticks of 100 ns; what is finer is dropped.
    int FractionTicks() {
        const std::size_t length = Rest.size();
        int ticks = Number(1, 7);
        for (std::size_t count = length - Rest.size(); count < 7; ++count) ticks *= 10;
        Rest.remove_prefix(std::min(Rest.find_first_not_of("0123456789"), Rest.size()));
        return ticks;
    }
};

}
