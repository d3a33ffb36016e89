/*
 * Checks the counters behind item IDs and hashes: they count in base 36, from 0 to 9 and on to Z,
 * carry to the left and keep leading zeros.
 */
#include "backend-data/core/HashGenerator.h"
#include "engine/values/Exception.h"

#include <gtest/gtest.h>

using namespace QUELVOAPI;
using Data::HashGenerator;

TEST(HashGenerator, CountsWithDigitsAndLetters) {
    // After the last value the count starts over with one place more.
    for (const auto& [last, next] : std::map<std::string, std::string>{{"000", "001"}, {"009", "00A"}, {"0ZZ", "100"}, {"ZZZ", "0000"}})
        EXPECT_EQ(HashGenerator::GenerateNextHashValue(last), next);

    // Both input and output: empty starts the count at 000, and each call leaves the value for the
    // next.
    std::string lastID;
    EXPECT_EQ(HashGenerator::GenerateItemID("CP", lastID), "CP-000");
    EXPECT_EQ(HashGenerator::GenerateItemID("CP", lastID), "CP-001");

    EXPECT_EQ(HashGenerator::GenerateItemHash("CP-001", ""), "CP-001-0000000");
    EXPECT_EQ(HashGenerator::GenerateItemHash("CP-001", "00000ZZ"), "CP-001-0000100");
    EXPECT_THROW(HashGenerator::GenerateItemHash("CP-001", "00000zz"), ArgumentException);
}
